#pragma once

#include "platform/Sprite.h"

/// One picture, repeated side by side across the whole world. However far the row slides, it leaves no gap.
class Frieze : public Sprite {
public:
    Frieze(Ref<Texture> tile, double tileWidth, uint32_t tint = 0xFFFFFF)
        : tile_(std::move(tile)), tileWidth_(tileWidth), tint_(tint) {}

    void layOver(const Rect& band);
    void slideTo(double shift) { setX(std::remainder(shift, tileWidth_)); }

protected:
    virtual void addTile(const Rect& place);  ///< may stick out on the right, by half a tile

    const Ref<Texture> tile_;

private:
    const double tileWidth_;
    const uint32_t tint_;
    Rect laid_;  // what its tiles cover
};
