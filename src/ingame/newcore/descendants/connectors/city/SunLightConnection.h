#pragma once

#include "ingame/newcore/descendants/connectors/fieldLinks.h"

/// From the mechanical sun to a crystal. The sun moves and grows, so each ray is aimed anew, and its light is measured
/// every ten seconds.
class SunLightConnection : public FieldLink {
public:
    SunLightConnection();
    void initVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void onConnected(bool) override {}  ///< `aim` places it, for each ray anew

private:
    void aim();

    Ref<Image> ray_;
    Ref<ImageModifier> flight_;
    double measuredAt_ = 0;  // in-game moment
};
