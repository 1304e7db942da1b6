#pragma once

#include "ingame/newcore/descendants/machines/islands/GoodsTransferrerBetweenIslands.h"

class CableWayVis;
class GoodsForecast;

/// Baskets on a rope between two trestles, each standing outward on its island. It may run in any direction.
class CableWayBetweenIslands : public GoodsTransferrerBetweenIslands {
public:
    CableWayBetweenIslands();
    ~CableWayBetweenIslands() override;

    /// How many times as much the bank would earn with one from there to where it does most.
    static double findGrowthAt(const GoodsForecast& forecast, const ConnectorPin& base);

    double rateSeat(const ConnectorPin& seat) const override;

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
