/*
 * Declares a machine whose output coefficient is its one upgraded parameter, and which keeps
 * references to the picture parts that move.
 */
#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "platform/Image.h"

class BellowsVis;

/// Hover beside the rotor of a windmill and give it a push every two seconds.
class Bellows : public Machine {
public:
    Bellows();
    ~Bellows() override;

    double getOutputCoefFromParams() const override { return paramBlowingPower.value(); }
    // The pointer leads into this object, so it is good only as long as the machine lives.
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramBlowingPower}; }
    std::string buildInfoTextString() const override { return buildUpgradeLevelInfo(); }
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    void showStroke();

    const UpgradedParam paramBlowingPower;
    Ref<BellowsVis> folds_;
    Ref<Image> tank_, upperRod_, lowerRod_;
};
