/*
 * Lays the sky as three still pictures, which are removed and made again at every resize.
 */
#include "ingame/newcore/descendants/bgds/islands/Sky4IslandsBGD.h"

#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"

void Sky4IslandsBGD::react2ScreenResize() {
    constexpr Point PAINTED{2400, 1700};  // the widest sky, of which a phone sees the middle
    const Point screen = ConstLibrary::gameSize() + Point{20, 20}, half = screen * .5;
    // The larger ratio covers the screen both ways. If it is 1200 by 1700 with its margin, the
    // scale is 1 and half the width of the clouds is seen.
    const double scale = std::max(screen.x / PAINTED.x, screen.y / PAINTED.y);
    const auto lay = [this](Texture* picture, Point at, Anchor anchor, Point size) {
        Routines::buildImageFromTexture(picture, this, at.x, at.y, anchor)->setSize(size.x, size.y);
    };
    removeAll();
    lay(Assets::ART_SKYHAZE, {}, CENTER, screen);
    lay(Assets::ART_SKYGLARE, half * -1, TOP_LEFT, Point{1300, 1400} * scale);
    lay(Assets::ART_SKYCLOUDS, {0, half.y}, BOTTOM_CENTER, Point{PAINTED.x, 1200} * scale);
}
