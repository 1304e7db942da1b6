#pragma once

#include "platform/Sprite.h"

/// An arc that flickers down and to the right from its origin, for some frames at a time.
class LighningAnim : public Sprite {
public:
    LighningAnim();

    bool isRunning() const { return stepsLeft_ > 0; }
    void startRunning() { stepsLeft_ = 14; }
    void makeStep();  ///< at each refresh of its owner's picture

private:
    int stepsLeft_ = 0;
};
