#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// Three puffs of smoke that swell, drift to the right and are gone, again and again.
class SmokeAnimation : public BasicMachineVisual {
public:
    explicit SmokeAnimation(double cycle);
    void restart() { runAnimations(ImageModifier::FOREVER); }
};
