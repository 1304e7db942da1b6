#pragma once

#include "ingame/newcore/descendants/machines/shared/CogEngine.h"

/// An engine set into the rock of a floating island. The island's boost speeds it up, too.
class IslandEngine : public CogEngine {
public:
    IslandEngine();
    void createConnectionPointsAndPins() override;

protected:
    double speed() const override;
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int) override { return buildPaintedRing(radius, 6, Teeth::Brass); }
};
