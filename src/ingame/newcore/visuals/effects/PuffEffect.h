#pragma once

#include "service/PooledObject.h"
#include "service/UltimateTweener.h"

/// Small stars that whirl apart.
class PuffEffect : public PooledObject {
public:
    PuffEffect();
    void setProperties(Point at, Sprite* container);

private:
    UltimateTweener flight_, fading_;
};
