#pragma once

#include "platform/Sprite.h"

/// A dashed line with round corners: round a place that is still free, or a machine that is looking for one.
class DashedFrame : public Sprite {
public:
    void surround(const Rect& area);  ///< just inside its edges
    void setTint(uint32_t rgb);

private:
    uint32_t tint_ = 0xFFFFFF;
};
