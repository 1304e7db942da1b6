#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// Jaws that point to the left of their hinge. Stepped with seconds.
class IronMouth : public BasicMachineVisual {
public:
    IronMouth();
    void initOpenAnimation() { runAnimations(1); }  ///< they gape for five seconds
};
