#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"

/// Three puffs of smoke that swell, drift to the right and are gone, again and again.
class SmokeAnimation : public BasicMachineVisual {
public:
    /// `doesFirstSwell`: the first puff swells from nothing; otherwise it bursts out, as from a chimney.
    explicit SmokeAnimation(double cycle, bool doesFirstSwell = false);
    void restart() { runAnimations(ImageModifier::FOREVER); }
};
