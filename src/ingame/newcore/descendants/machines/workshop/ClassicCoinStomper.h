#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"

class ArrowInformer;
class MultilangTextFieldOld;

/// A press over a track. It stores the turns of its own slow screw, of taps and of hammers, and spends them all on the
/// next coin. The first stomper brings a trampoline along, which throws coins to the newest stomper.
class ClassicCoinStomper : public Machine {
public:
    ClassicCoinStomper();
    ~ClassicCoinStomper() override;

    double storedBoostRounds = 0;

    bool canTakeMovedObjectThroughJoint(const ItemTransported*, const Joint*) const override {
        return storedBoostRounds > 0;
    }
    void performBlitzEffectOnItem(ItemTransported* item) override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramCoinIncreaseCoef}; }
    std::string buildInfoTextString() const override {
        return buildUpgradeLevelInfo() + '\n' + buildTotalEarningsInfo();
    }
    bool isSellable() const override { return false; }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void onCreated() override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;

private:
    double getIncrease() const;  // of the next coin, as a share of its value

    const UpgradedParam paramCoinIncreaseCoef;
    Ref<ImageModifier> stamp_, squash_;
    Ref<ArrowInformer> gauge_;
    Ref<MultilangTextFieldOld> label_;
};
