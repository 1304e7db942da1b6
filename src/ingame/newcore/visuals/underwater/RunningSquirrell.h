#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// Bounds to the right in a diving helmet, once in two units of its steps.
class RunningSquirrell : public BasicMachineVisual {
public:
    RunningSquirrell();
};
