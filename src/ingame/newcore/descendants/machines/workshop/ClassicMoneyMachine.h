/*
 * Declares a machine whose worth comes from one upgradable price, an optional ore link and a
 * boost, and which gathers its coins in a batch before dropping them.
 */
#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

class ArrowInformer;
class IDepletableBonusProvider;
class LongScrewOfSegments;
class RoundDoor;
class SteamStream;
class WaterInformer;

/// The heart of the workshop: it strikes a coin every ten radians.
class ClassicMoneyMachine : public Machine {
public:
    ClassicMoneyMachine();
    // Defined in the .cpp, where the visual classes that are merely declared above are complete.
    ~ClassicMoneyMachine() override;

    double getOutputCoefFromParams() const override;  ///< the value of the next coin
    // The list points into this object, so it must not outlive the machine.
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramProducedCoinPrice}; }
    // outputVal is multiplied in here because getOutputCoefFromParams() leaves it out, just as the
    // minting code multiplies it in separately.
    std::string buildInfoTextString() const override { return buildMintInfo(outputVal * getOutputCoefFromParams()); }
    bool isSellable() const override { return false; }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    IDepletableBonusProvider* findOre() const;
    double getValueWithoutOre() const;
    void releaseCoins(const OutputBatch::Load& load);

    const UpgradedParam paramProducedCoinPrice;
    OutputBatch coins_;

    Ref<ArrowInformer> speedGauge_;
    // insideInitVisuals() fills these in the order coin, ore, boost, which fixes their places from
    // right to left.
    Ref<WaterInformer> coinGauge_, oreGauge_, boostGauge_;
    Ref<RoundDoor> door_;
    Ref<SteamStream> steam_;
    Ref<LongScrewOfSegments> screw_;
    Ref<DisplayObject> spiral_;
    Ref<ImageModifier> whistleTilt_;
};
