#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"
#include "ingame/newcore/worlds/assembly/DepositsFogOfWar.h"

/// The sonar: it rings at one hidden cell of the ground until it knows what is there. Its world chooses the cell, and
/// is told when it is explored.
class UndergroundSearcher : public Machine {
public:
    UndergroundSearcher();

    DepositsFogOfWar::Cell waveTargetPointInGrid;
    double sentryProgressStored = 0;
    void startLookingAtCoords(DepositsFogOfWar::Cell cell, Point middle);  ///< slows with the cube of the distance
    double getDiscoveryProbability() const { return 1; }

    double getOutputCoefFromParams() const override;  ///< what one stroke counts for
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramSearchPower}; }
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void onSnapped2NewPosition() override { performStartWorldCallback(); }
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    double getChecksLeft() const;
    void aimWave();

    const UpgradedParam paramSearchPower;
    double checks2Process_ = 0;  // made, but not yet turned into progress
    double sentryProgressRequired_ = 10, sentryProgressGrowthEachCycleCompletion_ = .2;
    Point waveTargetPointInWorld_;

    Ref<DisplayObject> wave_;
    Ref<ImageModifier> waveFlight_;
    std::vector<Ref<ImageModifier>> ringing_;
    Ref<RectSliderInformer> progress_;
    Ref<ArrowInformer> strokeGauge_;
};
