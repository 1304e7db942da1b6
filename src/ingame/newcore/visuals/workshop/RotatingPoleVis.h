#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// Two balls that swing round a screw, half a turn in five units of its steps.
class RotatingPoleVis : public BasicMachineVisual {
public:
    RotatingPoleVis();
    void doAnimStep(double step) override;

private:
    void buildArm(double side);

    Ref<BasicMachineVisual> column_;
};
