#pragma once

#include "ingame/newcore/basics/Machine.h"

class BlinkingCrystalVis;

/// A rare find of the scouts. Its field drives the small engines around it.
class AtlantisCrystal : public Machine {
public:
    AtlantisCrystal();
    ~AtlantisCrystal() override;

    bool isSellable() const override { return false; }
    std::string getLocalizedName() const override;
    std::string getLocalizedExplanation() const override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    Ref<BlinkingCrystalVis> crystal_;
};
