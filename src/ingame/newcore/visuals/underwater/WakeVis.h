#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// An eddy that comes and goes, each time somewhere else in a cone over its parent's origin.
class WakeVis : public BasicMachineVisual {
public:
    WakeVis();
    void doAnimStep(double step) override;

private:
    void restart();

    Ref<ImageModifier> swirl_;
};
