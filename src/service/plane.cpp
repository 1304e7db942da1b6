/*
 * Mirrors rectangles about the axes and looks up whole-number points.
 */
#include "service/plane.h"

Rect Routines::scaleRect(Rect rct, double scaleX, double scaleY) {
    // The sides swap as they are negated, so left stays the smaller one: 2 to 5 becomes -5 to -2.
    if (scaleX == -1) rct = {-rct.right, rct.top, -rct.left, rct.bottom};
    if (scaleY == -1) rct = {rct.left, -rct.bottom, rct.right, -rct.top};
    return rct;
}

int Routines::findPointXYIdInArray(std::span<const Point> ar, int ptx, int pty) {
    const auto found = std::find(ar.begin(), ar.end(), Point{double(ptx), double(pty)});
    return found == ar.end() ? -1 : int(found - ar.begin());
}
