#pragma once

#include "ingame/newcore/descendants/machines/shared/CogEngine.h"

/// The steam engine of the workshop. The steam that it lets off rises to the vapour collector.
class ClassicOldStyleEngine : public FacingEngine {
public:
    ClassicOldStyleEngine() { isMovingInAnimation = true; }
    void setCreatedAndCurrentMoment(double ingameMoment) override;
    void calcStateInMoment(double ingameMoment) override;
    void getRotatedBy(double angle) override;
    Point getVent() const;  ///< relative to its position; turns with it

protected:
    void releaseSteam() override;
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int) override { return buildPaintedRing(radius, 0, Teeth::Brass); }
};
