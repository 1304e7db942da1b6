#pragma once

#include "ingame/newcore/descendants/machines/shared/CogEngine.h"

/// A small engine of fixed speed, which only old saves still hold.
class ClassicSmallEngine : public CogEngine {
public:
    ClassicSmallEngine() { layersIds = {4}; }
    double getOmegaCoefFromParams() const override { return 1; }

protected:
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int) override { return buildPaintedRing(radius, 0, Teeth::Brass); }
};
