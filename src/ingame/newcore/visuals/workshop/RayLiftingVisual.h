#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// A ray that reaches down, lifts a lump of ore and withdraws, in four units of its steps.
class RayLiftingVisual : public BasicMachineVisual {
public:
    RayLiftingVisual();

    void startAnimation(double depth);
    bool isAnimating() const { return elapsed_ < DURATION; }
    void doAnimStep(double step) override;

private:
    static constexpr double DURATION = 4;
    void show();

    Ref<DisplayObject> ore_, ray_;
    double depth_ = 0, elapsed_ = DURATION;
};
