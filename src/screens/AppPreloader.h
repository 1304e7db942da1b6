#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// What the player sees while pictures and sounds are being loaded. Its own few pictures come before all others.
class AppPreloader : public Sprite {
public:
    AppPreloader();

    void showPercentage(double share);  ///< from 0 to 1
    void react2Resize();

    // The consent gate takes the preloader over as its background and moves these; the start screen hangs on the same wall.
    Ref<Image> background, gameLogo, corvaneLogo, ukrImg, gauge;
};
