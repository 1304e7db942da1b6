#pragma once

#include "ingame/newcore/descendants/machines/city/UnfoldingBuilding.h"

class SegmentedDigInformer;

/// The heart of the city. Its crystal drives a row of houses on either side, and their money is the player's once it
/// has flown here.
class UnfoldingCentralBank : public UnfoldingBuilding {
public:
    UnfoldingCentralBank();
    ~UnfoldingCentralBank() override;

    bool isSellable() const override { return false; }
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void buildPieces() override;

private:
    Ref<SegmentedDigInformer> counter_;
    double lastWorldMoney_ = 0;
};
