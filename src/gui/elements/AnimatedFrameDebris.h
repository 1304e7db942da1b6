#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// Dust and scratches of an old film, in new places on every frame.
class AnimatedFrameDebris : public Sprite {
public:
    explicit AnimatedFrameDebris(const Rect& area = {});

    void setNewRect(const Rect& area) { area_ = area; }
    void doStep();

private:
    std::array<Ref<Clip>, 4> pieces_;
    Rect area_;
};
