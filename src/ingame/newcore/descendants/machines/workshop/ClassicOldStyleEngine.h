#pragma once

#include "ingame/newcore/descendants/machines/shared/CogEngine.h"

/// The steam engine of the workshop.
class ClassicOldStyleEngine : public FacingEngine {
public:
    ClassicOldStyleEngine() { isMovingInAnimation = true; }
    void setCreatedAndCurrentMoment(double ingameMoment) override;

protected:
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int) override { return buildPaintedRing(radius, 0, Teeth::Brass); }
};
