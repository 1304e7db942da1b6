#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// The fog over an unknown cell: thirteen puffs that heave. Its steps are seconds.
class HidingClouds : public BasicMachineVisual {
public:
    HidingClouds();

    void gather();        ///< out of nothing, round the origin
    void lift(Point at);  ///< there, it drifts apart and is gone
    void doAnimStep(double seconds) override;

private:
    std::array<Point, 13> homes_;
    double age_ = 0;
    double density_ = 1, growth_ = 1;  // 0 to 1, and its change in a second
};
