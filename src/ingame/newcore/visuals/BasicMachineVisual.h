#pragma once

#include "platform/Sprite.h"

/// A moving part of a machine's picture, stepped with the machine.
class BasicMachineVisual : public Sprite {
public:
    bool isPhiBased = false;  ///< steps are angles that the machine turned, backwards too; otherwise seconds

    virtual void doAnimStep(double step) = 0;
};
