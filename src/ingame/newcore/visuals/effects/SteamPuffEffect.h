#pragma once

#include "service/PooledObject.h"
#include "service/UltimateTweener.h"

/// A little cloud that fades.
class SteamPuffEffect : public PooledObject {
public:
    SteamPuffEffect();
    void setProperties(Point at, Sprite* container);

private:
    UltimateTweener tween_;
};
