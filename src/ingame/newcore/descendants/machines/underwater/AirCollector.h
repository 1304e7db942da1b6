#pragma once

#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

class RectSliderInformer;

/// The captain's base. It gathers oxygen and makes a coin of every full tank; each level lifts it towards the surface.
class AirCollector : public Machine {
public:
    AirCollector();
    ~AirCollector() override;

    UpgradedParam paramMaxGasCapacity, paramGas2CoinCoef;
    double oxygenCollected = 0;
    std::vector<double> receivedBonusesOfTypes;  ///< bonus points by gas: each adds 10 %; a tank uses up one of each

    void incCollectedOxygenBy(double amount);
    void receiveBonusOfType(double points, int gas);

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    double getOutputCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramGas2CoinCoef}; }
    bool isSellable() const override { return false; }

    std::string getLocalizedName() const override;
    std::string getLocalizedExplanation() const override;
    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void modParamsFromUpgradeLevel(int levels) override;
    void insideInitVisuals() override;

private:
    void releaseCoin(const OutputBatch::Load& load);

    OutputBatch coins_;
    Ref<RectSliderInformer> gauge_;
    Ref<ImageModifier> hatchSwing_, boltSpin_;
};
