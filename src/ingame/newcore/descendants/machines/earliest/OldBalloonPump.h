#pragma once

#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

class Clip;

/// Blows up balloons, driven by a chain from the money machine or from the pump below. Each batch of balloons leaves as
/// one. Batches double in size while the pump keeps up, and halve when it doesn't.
class OldBalloonPump : public Machine {
public:
    OldBalloonPump();
    ~OldBalloonPump() override;

    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramBalloonOutput}; }
    std::string buildInfoTextString() const override {
        return buildPumpInfo(getValueOfBalloon(), getCyclesPerMinute());
    }
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void seldomActualizeParams() override;
    void insideInitVisuals() override;

private:
    double getValueOfBalloon() const { return outputVal * getOutputCoefFromParams() * paramBalloonOutput.value(); }
    void releaseBalloons(double number);

    const UpgradedParam paramBalloonOutput;
    OutputBatch balloons_;
    double batchSize_ = 1;
    int checksSinceRelease_ = 0;

    Ref<Clip> inflation_;
    Ref<ImageModifier> swelling_;
    Ref<DisplayObject> bellows_;
};
