#pragma once

#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"
#include "ingame/newcore/visuals/underwater/GasGauge.h"

/// A tank at the side of the base. Each load of its gas is a point for the base's next coins. Made from: x, y, the gas.
class ExpandedAirConvertor : public BubbleCatcher {
public:
    ExpandedAirConvertor();

    int gasTypeId = 0;
    double gasCollected = 0, gasCapacity = 10;
    double boostFromGas2Transmit = 0;  ///< until its link takes it to the base

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop) override;
    bool hasActualParams(const std::vector<double>& gas) const override { return gas.empty() || gas[0] == gasTypeId; }
    bool isSellable() const override { return incomingConnections().empty(); }
    std::string buildInfoTextString() const override;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    Ref<GasGauge> gauge_;
};
