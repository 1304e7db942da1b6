#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

class RoundDoor;

/// The pavilion on the first island: it strikes a coin every ten radians, and rolls it down to the chest.
class IslandBank : public Machine {
public:
    IslandBank();
    ~IslandBank() override;

    double getOutputCoefFromParams() const override;  ///< the value of the next coin
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramStandardUpgrade}; }
    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    void releaseCoins(const OutputBatch::Load& load);

    const UpgradedParam paramStandardUpgrade;
    OutputBatch coins_;
    Ref<RoundDoor> door_;
};
