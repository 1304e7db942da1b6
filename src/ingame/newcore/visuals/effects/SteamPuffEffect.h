#pragma once

#include "service/PooledObject.h"
#include "service/UltimateTweener.h"

/// A little cloud that fades.
class SteamPuffEffect : public PooledObject {
public:
    SteamPuffEffect();
    static void fill(const Rect& zone, Sprite* container);  ///< more of them for a larger one
    void setProperties(Point at, Sprite* container);

private:
    UltimateTweener tween_;
};
