#pragma once

#include "ingame/newcore/descendants/machines/shared/BasicPortal.h"

class InductivityVis;
class ShadowedTextFieldOld;
class Whirlpool;

/// The mill's portal. The deeper its cellar lies, the more it yields.
class Portal : public BasicPortal {
public:
    Portal();
    ~Portal() override;

    void defineDepthBonus(double depth) { currentDepth_ = depth; }  ///< below the ground line
    double getOutputCoefFromParams() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void onSnapped2NewPosition() override { performStartWorldCallback(); }
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;
    bool reaction2MouseDown() override;

private:
    double currentDepth_ = 0;

    Ref<Whirlpool> whirl_;
    std::array<Ref<InductivityVis>, 2> coils_;
    Ref<ShadowedTextFieldOld> gainLabel_, totalLabel_;
    Ref<ImageModifier> gainSign_;
};
