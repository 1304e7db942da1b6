/*
 * Declares a Machine whose finished cycles gather in an OutputBatch until a callback releases them
 * as a balloon. The upgraded parameter helps to price that balloon, and the two visual handles
 * follow the batch and the speed.
 */
#pragma once

#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/UpgradedParam.h"

class ArrowInformer;

/// Stands on a balcony and blows up a balloon with every hundred turns. Finished balloons leave together, as one.
class BalloonPumper : public Machine {
public:
    BalloonPumper();
    ~BalloonPumper() override;

    double getOutputCoefFromParams() const override;
    // Points at a member, so the result must not outlive the machine.
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramProducedBalloonsValue}; }
    std::string buildInfoTextString() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void applyObjScaleX2Visuals() override;

private:
    void releaseBalloons(double number);

    const UpgradedParam paramProducedBalloonsValue;
    OutputBatch balloons_;

    Ref<Sprite> inflated_;
    Ref<ArrowInformer> speedGauge_;
};
