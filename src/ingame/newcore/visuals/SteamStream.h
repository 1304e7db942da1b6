#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A short jet of steam.
class SteamStream : public Sprite {
public:
    explicit SteamStream(Texture* jet = nullptr, Texture* cloud = nullptr);  ///< the usual ones where none are given

    void start();
    bool isActive() const { return stepsLeft_ > 0; }
    void makeStep();  ///< at each refresh of its owner's picture

private:
    Ref<Image> jet_, cloud_;
    int stepsLeft_ = 0;
};
