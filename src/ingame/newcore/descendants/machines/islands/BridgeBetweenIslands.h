#pragma once

#include "ingame/newcore/descendants/machines/islands/GoodsTransferrerBetweenIslands.h"

class RailRoadVis;

/// Carts on rails, from an island's flank to the flank of another; it cannot be steep.
class BridgeBetweenIslands : public GoodsTransferrerBetweenIslands {
public:
    BridgeBetweenIslands();
    ~BridgeBetweenIslands() override;

    bool canSpan(const ConnectorPin& base, const ConnectorPin& end) const override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
    void layWay() override;

private:
    Ref<Sprite> span_, girder_, farGate_;
    Ref<RailRoadVis> rails_;
};
