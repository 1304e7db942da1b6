#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// A heap of ore that is thrown to one spot of its owner, and is seen only on the way. Stepped with seconds.
class OreFlight : public BasicMachineVisual {
public:
    explicit OreFlight(Point target, double height = 100);  ///< of its arc

    bool fadesIn = false;
    bool isSwallowed = false;  ///< it shrinks into the spot
    std::function<void()> onLanding;

    bool isFlying() const { return visible(); }
    void start(Point from);  ///< in its owner's space; a heap that is in the air flies on
    void doAnimStep(double seconds) override;

private:
    const Point target_;
    const double height_;
    Point from_;
    double share_ = 0;
};
