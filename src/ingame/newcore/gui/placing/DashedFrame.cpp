/*
 * Builds a dashed outline out of single pictures, side by side: each side is laid out as if it
 * were the top one, then turned round the centre by its number of quarter turns.
 */
#include "ingame/newcore/gui/placing/DashedFrame.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static constexpr double CORNER = 22, DASH = 30;  // the pictures' widths

void DashedFrame::surround(const Rect& area) {
    removeAll();
    const Point half{std::max(0., area.width() / 2 - CORNER), std::max(0., area.height() / 2 - CORNER)};
    for (int side = 0; side < 4; ++side) {
        const Point end = side % 2 == 0 ? half : Point{half.y, half.x};  // of this side, as if it were the top
        const auto lay = [&](Texture* picture, double x, double width) {
            const Point at = area.center() + Routines::rotatePointByAngle({x, -end.y - CORNER}, side * PI / 2);
            const Ref<Image> dash = Routines::buildImageFromTexture(picture, this, at.x, at.y, TOP_LEFT);
            dash->setWidth(width);
            dash->setRotation(side * PI / 2);
        };
        // A whole number of dashes is stretched to fill the side. If the area is 200 wide, 156
        // remain between the corners, which gives 5 dashes of 31.2 each.
        const double dashes = std::round(2 * end.x / DASH);
        for (double i = 0; i < dashes; ++i)
            lay(Assets::ART_DASHEDLINE, (2 * i / dashes - 1) * end.x, 2 * end.x / dashes);
        lay(Assets::ART_DASHEDCORNER, end.x, CORNER);
    }
    // The pictures have just been made anew, so they need the last colour again.
    setTint(tint_);
}

void DashedFrame::setTint(uint32_t rgb) {
    tint_ = rgb;
    for (const Ref<DisplayObject>& dash : children()) as<Image>(dash)->setTint(rgb);
}
