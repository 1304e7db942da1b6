#pragma once

#include "platform/Image.h"

/// Sparks that crackle round a coin for a moment.
class ElectricCoinAnim : public Clip {
public:
    ElectricCoinAnim();

    void startRunning() { stepsLeft_ = 14; }
    void makeStep();  ///< at each refresh of its owner's picture

private:
    int stepsLeft_ = 0;
};
