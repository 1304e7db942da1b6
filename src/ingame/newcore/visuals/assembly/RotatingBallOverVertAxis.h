#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"
#include "platform/Image.h"

/// A ball on an arm, which swings from right to left in half a turn. With its mirror image it seems to circle.
class RotatingBallOverVertAxis : public BasicMachineVisual {
public:
    RotatingBallOverVertAxis();
    void doAnimStep(double phi) override;

private:
    double phase_ = 0;
    Ref<Image> arm_, ball_, highlight_;
};
