/*
 * Lays copies of one picture over a band, with enough to spare at both ends for a slide of half a
 * tile.
 */
#include "ingame/newcore/descendants/bgds/Frieze.h"

#include "service/display.h"

void Frieze::layOver(const Rect& band) {
    // With tiles of 720, a band from 0 to 1000 is covered from -720 to 1440.
    const Rect needed{std::floor(band.left / tileWidth_ - 1) * tileWidth_, band.top,
                      std::ceil(band.right / tileWidth_ + .5) * tileWidth_, band.bottom};
    if (needed == std::exchange(laid_, needed)) return;
    removeAll();
    if (band.isEmpty()) return;
    for (double left = needed.left; left < needed.right; left += tileWidth_)
        addTile({left, band.top, left + tileWidth_, band.bottom});
}

void Frieze::addTile(const Rect& place) {
    const Ref<Image> tile = Routines::buildImageFromTexture(tile_, this, place.left, place.top, TOP_LEFT);
    tile->setSize(place.width(), place.height());
    tile->setTint(tint_);
}
