#pragma once

#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

class RoundDoor;
class SegmentedTableau;
class WaterInformer;

/// The earliest edition's one source of coins. The more ore it holds, the more a coin is worth; each uses up a little.
class OldMoneyMachine : public Machine {
public:
    OldMoneyMachine();
    ~OldMoneyMachine() override;

    double oreInside = 0;
    void receiveOre(double amount) { oreInside += amount; }

    double getOutputCoefFromParams() const override { return 2 * (1 + std::sqrt(oreInside)); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramCoinValue}; }
    std::string buildInfoTextString() const override { return buildMintInfo(getValueOfCoin()); }
    bool isSellable() const override { return false; }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void registerIncomingConnection(Connection* link, bool isFirstTime) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;

private:
    double getValueOfCoin() const { return outputVal * getOutputCoefFromParams() * paramCoinValue.value(); }
    void releaseCoins(const OutputBatch::Load& load);

    const UpgradedParam paramCoinValue;
    OutputBatch coins_;

    Ref<SegmentedTableau> tableau_;
    Ref<RoundDoor> door_;
    Ref<WaterInformer> coinGauge_, oreGauge_;
    int oreDigits_ = 1;  // the ore gauge is full at this power of ten
};
