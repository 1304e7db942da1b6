#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"

class ArrowInformer;
class RectSliderInformer;

/// Taps in the player's place. It swings by itself, and faster when a cog drives it.
class HittingHammer : public Machine {
public:
    HittingHammer();
    ~HittingHammer() override;

    UpgradedParam paramHitRate, paramHitStrength;

    double getOmegaCoefFromParams() const override { return paramHitRate.value(); }
    double getOutputCoefFromParams() const override;
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramHitRate, &paramHitStrength}; }
    std::string buildInfoTextString() const override { return buildHammerInfo(); }
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;
    DisplayObject* hitTest(Point own) override;

protected:
    void handleCurrentStateCompletion() override;
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;
    void applyObjScaleX2Visuals() override;

private:
    Ref<Sprite> joint_, dials_;
    Ref<ArrowInformer> speedGauge_;
    Ref<RectSliderInformer> chargeBar_;
    Ref<ImageModifier> swing_, bounce_;
};
