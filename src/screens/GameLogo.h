#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "platform/Timer.h"

class AssetManager;

/// The game's name in brass pipes, centred on its position. The o of Gyrelore is a wheel that turns.
class GameLogo : public Sprite {
public:
    explicit GameLogo(const AssetManager& pictures);

    Rect measure(const Matrix& view) const override { return letters_->measure(view * letters_->matrix()); }

private:
    void turn();

    Ref<Image> wheel_, letters_;
    Timer frameTimer_;
};
