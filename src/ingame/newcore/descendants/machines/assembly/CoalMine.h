#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/visuals/drillParts.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"

/// Stands over a deposit or a cavern, digs its coal and drops it beside itself, where a heap grows.
class CoalMine : public Machine {
public:
    CoalMine();

    std::string buildInfoTextString() const override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    double yield_ = 2;  ///< coal for each unit that it takes from the ground
    bool isHeard_ = true;

    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void applyObjScaleX2Visuals() override;

private:
    double getCoalUnderground() const;
    void dropCoal(const OutputBatch::Load& load);

    OutputBatch coal_;

    Ref<BucketWheel> buckets_;
    Ref<RectSliderInformer> progress_;
    Ref<ArrowInformer> speedGauge_;
    Ref<ImageModifier> squeeze_;
};
