#pragma once

#include "ingame/newcore/descendants/machines/islands/GoodsTransferrerBetweenIslands.h"

class CableWayVis;

/// Baskets on a rope between two trestles, each standing outward on its island. It may run in any direction.
class CableWayBetweenIslands : public GoodsTransferrerBetweenIslands {
public:
    CableWayBetweenIslands();
    ~CableWayBetweenIslands() override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void registerOutgoingConnection(Connection* link, bool isFirstTime) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;
    void layWay() override;

private:
    double otherRot_ = 0;  // of the far trestle, in the world
    Ref<Sprite> farStand_;
    Ref<CableWayVis> rope_;
    std::array<Ref<DisplayObject>, 2> rollers_;
};
