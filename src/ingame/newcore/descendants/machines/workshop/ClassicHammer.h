#pragma once

#include "ingame/newcore/basics/Machine.h"

class ChargeLightning;

/// Winds itself up and hits the mine or stomper that it stands on. The fuller its generators, the harder it hits.
class ClassicHammer : public Machine {
public:
    ClassicHammer();
    ~ClassicHammer() override;

    void reduceBoostBy(double hits);

    double getOmegaCoefFromParams() const override { return 1 + .5 * upgradeLevel; }
    double getOutputCoefFromParams() const override;
    std::string buildInfoTextString() const override { return buildHammerInfo(); }
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    Ref<Sprite> joint_;
    Ref<ImageModifier> swing_;
    Ref<ChargeLightning> charge_;
};
