#pragma once

#include "platform/Sprite.h"
#include "platform/Timer.h"

/// Keeps hurried taps from a sprite's buttons for a moment: they were meant for what lay in its place before.
class HurriedTaps {
public:
    explicit HurriedTaps(Sprite& sprite) : sprite_(sprite) {}

    void letPass() {
        sprite_.isOneTarget = true;
        moment_.restart();
    }

private:
    Sprite& sprite_;
    Timer moment_{500, 1, [this] { sprite_.isOneTarget = false; }};
};
