#pragma once

#include "ingame/newcore/descendants/machines/shared/ContainerOfResources.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/visuals/drillParts.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"

/// Bores into the sea bed, each step harder than the last. When the world lets it find a deposit, it stops to turn that
/// into coins.
class Drill : public ResourceConsumer {
public:
    Drill();

    static constexpr double BARREN_DEPTH = 100;  ///< down to which it finds nothing

    double currentDepth = 10;
    bool isDigging = true;
    double storedResources = 0;  ///< ore that is not yet enough for a coin

    void stopDrilling() { isDigging = false; }
    void startDrilling();
    void react2SpentSource() override { startDrilling(); }
    void receiveResource(double amount, int oreType) override;

    double getOutputCoefFromParams() const override { return paramCoinValue.value() * getBoostFactor(); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramCoinValue}; }
    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void modParamsFromUpgradeLevel(int levels) override;
    void seldomActualizeParams() override;
    void insideInitVisuals() override;

private:
    void releaseCoins(const OutputBatch::Load& load);
    void buildBody();
    void showDepth(bool isAnimated);

    const UpgradedParam paramCoinValue;
    OutputBatch coins_;

    Ref<DrillShaftVis> shaft_;
    Ref<DrillScrewVis> screw_;
    Ref<DrillPointVis> point_;
    Ref<Image> heap_;  // of what it has loosened
    Ref<RectSliderInformer> oreGauge_, drillingGauge_;
    Ref<ArrowInformer> speedGauge_;
    Ref<ImageModifier> doorLift_;
};
