// Links that carry rotation through the air and let it be seen: a whirl, a spark, a ray of the sun.
#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/visuals/LightningTrack.h"
#include "service/ImageModifier.h"

/// Lies at its source, and is drawn from there.
class FieldLink : public Connection {
protected:
    void onConnected(bool) override;
    Point way() const;
    Ref<ImageModifier> buildWhirl(double wait);  ///< sets out at this share of its cycle, again and again
};

/// From a narrativium machine or a crystal: a whirl wanders over to the target.
class DistantFieldConnection2Cog : public FieldLink {
public:
    DistantFieldConnection2Cog();
    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<ImageModifier> flight_;
};

/// From a thunder cloud to its receiver, as strong as both together.
class LightningConnection : public FieldLink {
public:
    LightningConnection() { layersIds = {5}; }
    void initVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<LightningTrack> lightning_;
};

/// From the mechanical sun to a crystal. The sun moves and grows, so the ray is aimed anew now and then.
class SunLightConnection : public FieldLink {
public:
    SunLightConnection();
    void initVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    void aim();

    Ref<Image> ray_;
    Ref<ImageModifier> flight_;
    double aimedAt_ = 0;  // in-game moment
};
