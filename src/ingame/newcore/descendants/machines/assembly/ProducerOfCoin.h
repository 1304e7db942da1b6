#pragma once

#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

class ArrowInformer;
class OpeningDoors;

/// The mill's money machine: it strikes a coin every twenty radians, and lets one out each second at most.
class ProducerOfCoin : public Machine {
public:
    ProducerOfCoin();
    ~ProducerOfCoin() override;

    double getOutputCoefFromParams() const override;  ///< the value of the next coin
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramProducedCoinPrice}; }
    std::string buildInfoTextString() const override { return buildMintInfo(outputVal * getOutputCoefFromParams()); }
    bool isSellable() const override;

    void createConnectionPointsAndPins() override;
    void initializeItemProcessing(ItemTransported* item) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void applyObjScaleX2Visuals() override;

private:
    void releaseCoins(const OutputBatch::Load& load);

    const UpgradedParam paramProducedCoinPrice;
    OutputBatch coins_;

    Ref<OpeningDoors> doors_;
    Ref<ArrowInformer> cycleGauge_, speedGauge_;
    Ref<ImageModifier> squash_;
};
