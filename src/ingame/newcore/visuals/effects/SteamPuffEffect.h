#pragma once

#include "service/PooledObject.h"
#include "service/UltimateTweener.h"

/// A little cloud that fades.
class SteamPuffEffect : public PooledObject {
public:
    SteamPuffEffect();
    static void fill(const Rect& zone, Sprite* container);  ///< the larger the zone, the more clouds
    void setProperties(Point at, Sprite* container);

private:
    UltimateTweener tween_;
};
