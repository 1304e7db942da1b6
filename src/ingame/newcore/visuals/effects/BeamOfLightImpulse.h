#pragma once

#include "ingame/newcore/visuals/effects/SimplePooledEffect.h"

/// A pulse that runs along a beam of light to a point of the world.
class BeamOfLightImpulse : public SimplePooledEffect {
public:
    BeamOfLightImpulse();

    void startEffect(Point target);
    void doStep(double ingameSeconds) override;

private:
    Ref<DisplayObject> pulse_, light_;
    double age_ = 0;
};
