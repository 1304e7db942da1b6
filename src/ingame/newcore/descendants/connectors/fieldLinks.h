// Links that carry rotation through the air and let it be seen: a whirl, a spark, a ray of the sun.
#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/visuals/LightningTrack.h"
#include "service/ImageModifier.h"

/// From a narrativium machine or a crystal: a whirl wanders over to the target.
class DistantFieldConnection2Cog : public Connection {
public:
    DistantFieldConnection2Cog();
    void initProperties(Arguments& from) override;
    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<ImageModifier> flight_;
};

/// From a thunder cloud to its receiver, as strong as both together.
class LightningConnection : public Connection {
public:
    LightningConnection() { layersIds = {5}; }
    void initProperties(Arguments& from) override;
    void initVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<LightningTrack> lightning_;
};

/// From the mechanical sun to a crystal. The sun moves and grows, so the ray is aimed anew now and then.
class SunLightConnection : public Connection {
public:
    SunLightConnection();
    void initProperties(Arguments& from) override;
    void initVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    void aim();

    Ref<Image> ray_;
    Ref<ImageModifier> flight_;
    double aimedAt_ = 0;  // in-game moment
};
