/*
 * Covers a band with tiles that start at multiples of their width, leaving at least half a tile
 * spare at either end.
 */
#include "ingame/newcore/descendants/bgds/underwater/Frieze.h"

#include "service/display.h"

void Frieze::layOver(const Rect& band) {
    removeAll();
    if (band.isEmpty()) return;
    for (double left = std::floor(band.left / tileWidth_ - .5) * tileWidth_; left < band.right + tileWidth_ / 2;
         left += tileWidth_)
        Routines::buildImageFromTexture(tile_, this, left, band.top, TOP_LEFT)->setSize(tileWidth_, band.height());
}
