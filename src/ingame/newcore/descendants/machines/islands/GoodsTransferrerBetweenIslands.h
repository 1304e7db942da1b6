#pragma once

#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "ingame/newcore/service/UpgradedParam.h"

class RailWithGoodsVis;

/// A way from the island that it stands on to another, which it boosts with the first one's goods. It is placed in two
/// steps, and does nothing until the player has led its far end to an island and approved that.
class GoodsTransferrerBetweenIslands : public Machine {
public:
    static constexpr int FAR_PIN = 1;

    ~GoodsTransferrerBetweenIslands() override;

    double cumulativeGoodsTransferred = 0;

    virtual bool canSpan(const ConnectorPin& base, const ConnectorPin& end) const;  ///< two pins of islands
    FloatingIsland* findIslandTo() const;
    void receiveGoods2Transfer(double amount) { goods2Transfer_ += amount; }
    void approveBridgeConnection();

    double getOutputCoefFromParams() const override { return 1 + paramStandardUpgrade.value(); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramStandardUpgrade}; }
    std::string buildInfoTextString() const override;

    bool canReachWithPin2OuterPin(const ConnectorPin*, const std::vector<ConnectorPin*>&,
                                  const ConnectorPin* outer) const override;
    bool canPlacePin2WorldPositions(const ConnectorPin*, Point) const override { return true; }
    bool isPointInLongTapReactingRect(Point at) const override;
    void createOnscreenButtons4PossibleActions() override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void registerIncomingConnection(Connection* link, bool isFirstTime) override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    struct Traits {
        Point farEnd;  ///< where the far end is when it is bought
        const char* approvalHint;
        double briskness;  ///< how busy a flow of goods makes its traffic
    };
    explicit GoodsTransferrerBetweenIslands(const Traits& traits);

    void makeFarPin(ConnectionType type);
    virtual void layWay() = 0;  ///< to the far end; also lays the path of the traffic
    void modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place) override;

    Point bridgeEnd_;  // before it is mirrored or turned
    Ref<RailWithGoodsVis> traffic_;

private:
    void redraw();

    const Traits traits_;
    const UpgradedParam paramStandardUpgrade;
    FloatingIsland::Kind goodsTypeId_ = FloatingIsland::SNOW;
    double goods2Transfer_ = 0;
    double time2CalcSpeed_ = 0, goods2CalcSpeed_ = 0;  // sums that fade
};
