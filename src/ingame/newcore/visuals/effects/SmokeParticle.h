#pragma once

#include "ingame/newcore/visuals/SmokeAnimation.h"
#include "platform/Timer.h"
#include "service/PooledObject.h"

/// One round of smoke, left behind by something that moves on.
class SmokeParticle : public PooledObject {
public:
    SmokeParticle() { touchable = false; }
    void setProperties(Point at, Sprite* container);

private:
    static constexpr int STEPS = 100;
    void makeStep();

    SmokeAnimation* const smoke_ = add(make<SmokeAnimation>(STEPS, true));
    Timer steps_{16, STEPS, [this] { makeStep(); }};
};
