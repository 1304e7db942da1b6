#pragma once

#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"

/// A small engine of fixed speed, which only old saves still hold.
class ClassicSmallEngine : public Cogwheel {
public:
    ClassicSmallEngine() { ownOmega = 1, layersIds = {4}; }

protected:
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int) override { return buildPaintedRing(radius, 0, Teeth::Brass); }
};
