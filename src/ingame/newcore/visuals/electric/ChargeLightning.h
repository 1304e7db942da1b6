#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A spark that appears more often the greater its charge is, and never below a charge of 1.
class ChargeLightning : public Sprite {
public:
    ChargeLightning();

    void setNewCharge(double charge);
    void showCharge();  ///< at each refresh of its owner's picture

private:
    Ref<Image> spark_;
    double showProb_ = 0;
};
