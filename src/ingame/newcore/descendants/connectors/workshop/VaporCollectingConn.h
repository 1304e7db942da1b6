#pragma once

#include "ingame/newcore/descendants/connectors/ConnWithDeltas.h"

class Image;
class ImageModifier;

/// The way on which a machine's steam rises to the vapour collector, cloud by cloud.
class VaporCollectingConn : public ConnWithDeltas {
public:
    VaporCollectingConn();
    ~VaporCollectingConn() override;

    void initVaporTransmission(double amount);  ///< lost unless the collector stands higher

    void initVisuals() override;
    void rebuildVisuals() override { layCloudsWay(); }
    void calcStateInMoment(double ingameMoment) override { BasicGameObject::calcStateInMoment(ingameMoment); }
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void updateVisuals() override;

private:
    void layCloudsWay();

    Ref<ImageModifier> rising_;
};
