#pragma once

#include "service/PooledObject.h"
#include "service/UltimateTweener.h"

/// A few squares that whirl out and in again.
class PuffEffect : public PooledObject {
public:
    PuffEffect();
    void setProperties(Point at, Sprite* container);

private:
    UltimateTweener tween_;
};
