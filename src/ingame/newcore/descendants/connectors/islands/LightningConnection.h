#pragma once

#include "ingame/newcore/descendants/connectors/fieldLinks.h"
#include "ingame/newcore/visuals/electric/LightningTrack.h"

/// From a thunder cloud to its receiver; the strengths of the two are multiplied.
class LightningConnection : public FieldLink {
public:
    LightningConnection() { layersIds = {5}; }
    void initVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<LightningTrack> lightning_;
};
