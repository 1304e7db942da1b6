#pragma once

#include "platform/Image.h"
#include "platform/Timer.h"
#include "service/PooledObject.h"

/// A spark from one point to another, for a blink.
class LightningTrack : public PooledObject {
public:
    LightningTrack();

    double offsetDist = 100;                                   ///< from the first point to where it begins
    void setProperties(Point from, Point to, Sprite* parent);  ///< in the parent's space, cut to whole units
    void setTint(uint32_t color) { lightning_->setTint(color); }

private:
    void blink();

    Ref<Image> lightning_;
    Timer blinking_;
};
