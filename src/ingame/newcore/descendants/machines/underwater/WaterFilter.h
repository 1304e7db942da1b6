#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/underwater/WakeVis.h"

/// Floats high in the water, whisks it through a sieve, and makes a coin of the gold that stays behind.
class WaterFilter : public Machine {
public:
    WaterFilter();

    double getOutputCoefFromParams() const override { return paramCoinValue.value(); }
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramCoinValue}; }
    std::string buildInfoTextString() const override { return buildMintInfo(outputVal * getOutputCoefFromParams()); }

    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    struct Paddle {
        Ref<DisplayObject> picture;
        double reach, lead;  // how far it swings, and its angle ahead of the shaft
    };

    const UpgradedParam paramCoinValue;
    OutputBatch coins_;

    std::vector<Paddle> paddles_;
    double shaftAngle_ = 0;
    std::array<Ref<WakeVis>, 10> wakes_;
    Ref<ArrowInformer> phaseGauge_, speedGauge_;
};
