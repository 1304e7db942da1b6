#pragma once

#include "ingame/newcore/descendants/connectors/ConnWithDeltas.h"
#include "ingame/newcore/visuals/workshop/SteamLineVisual.h"

/// Carries vapour from the collector or a balloon pump on to the next pump. To the machines, vapour is rotation.
class ClassicSteamLine : public ConnWithDeltas {
public:
    ClassicSteamLine() { layersIds = {4}; }
    void initVisuals() override { pipe_ = add(make<SteamLineVisual>(way())); }
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<SteamLineVisual> pipe_;
};
