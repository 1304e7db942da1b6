#pragma once

#include "platform/Timer.h"
#include "service/ImageModifier.h"
#include "service/PooledObject.h"

/// Three puffs of smoke that swell, drift to the right and are gone.
class SmokeParticle : public PooledObject {
public:
    SmokeParticle();
    void setProperties(Point at, Sprite* container);

private:
    static constexpr int STEPS = 100;
    void makeStep();

    std::vector<Ref<ImageModifier>> puffs_;
    Timer steps_{16, STEPS, [this] { makeStep(); }};
};
