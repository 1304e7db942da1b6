#pragma once

#include "ingame/newcore/descendants/machines/shared/CogEngine.h"

/// The engine in the middle of a floating island.
class IslandEngine : public CogEngine {
public:
    IslandEngine();
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int) override { return buildPaintedRing(radius, 6, Teeth::Brass); }
};
