#pragma once

#include "ingame/newcore/basics/Machine.h"

class BlinkingCrystalVis;
class ShadowedTextFieldOld;

/// A crystal on a cog beside the portal: the faster it is turned, the more the portal yields.
class ClassicPortalAmplifier : public Machine {
public:
    ClassicPortalAmplifier();
    ~ClassicPortalAmplifier() override;

    std::string buildInfoTextString() const override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void applyObjScaleX2Visuals() override;
    void seldomActualizeInterface() override;

private:
    std::string showCoef() const;

    Ref<BlinkingCrystalVis> crystal_;
    Ref<ShadowedTextFieldOld> label_;
};
