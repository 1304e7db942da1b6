// Distances and turns. A direction is measured clockwise from straight up, in radians.
#pragma once

#include <span>

#include "platform/geometry.h"

namespace Routines {
inline bool isDistBetweenPointsSmallerThan(Point a, Point b, double threshold) {
    const Point way = b - a;
    return way.x * way.x + way.y * way.y <= threshold * threshold;
}

inline double getDistBetweenPoints(Point a, Point b) {
    const Point way = b - a;
    return std::sqrt(way.x * way.x + way.y * way.y);
}

inline Point pointBetween(Point from, Point to, double share) { return from + (to - from) * share; }
inline Point toWholeUnits(Point pt) { return {std::trunc(pt.x), std::trunc(pt.y)}; }
inline Rect toWholeRect(const Rect& rct) {
    return {std::trunc(rct.left), std::trunc(rct.top), std::trunc(rct.right), std::trunc(rct.bottom)};
}

inline double getAngleFromTo(Point from, Point to) { return std::atan2(to.x - from.x, from.y - to.y); }

/// phi1 - phi0 by the shorter way round: from -PI to PI.
inline double subtractAngles(double phi1, double phi0) { return std::remainder(phi1 - phi0, 2 * PI); }

inline Matrix turnAboutOrigin(double phi) {
    return {std::cos(phi), std::sin(phi), -std::sin(phi), std::cos(phi), 0, 0};
}
[[nodiscard]] inline Point rotatePointByAngle(Point pt, double phi) { return turnAboutOrigin(phi)(pt); }
[[nodiscard]] inline Rect rotateRect(const Rect& rct, double rot) { return turnAboutOrigin(rot)(rct); }

/// Mirrors a rectangle where a scale is -1; it never changes its size.
[[nodiscard]] Rect scaleRect(Rect rct, double scaleX, double scaleY);

[[nodiscard]] inline Rect addFrameAroundRect(const Rect& rct, double frame) {
    return {rct.left - frame, rct.top - frame, rct.right + frame, rct.bottom + frame};
}

/// Unlike `Rect::meets`, also true when they only share an edge.
inline bool doRectsTouch(const Rect& a, const Rect& b) {
    return a.left <= b.right && a.right >= b.left && a.top <= b.bottom && a.bottom >= b.top;
}

/// What two rectangles share; empty and at the origin when they do not meet.
[[nodiscard]] inline Rect intersectRects(const Rect& a, const Rect& b) {
    if (!a.meets(b)) return {};
    return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right), std::min(a.bottom, b.bottom)};
}

/// The nearest point that lies inside, at least `margin` from the edges.
[[nodiscard]] inline Point keepInsideRect(Point pt, const Rect& rct, double margin) {
    return {std::min(std::max(pt.x, rct.left + margin), rct.right - margin),
            std::min(std::max(pt.y, rct.top + margin), rct.bottom - margin)};
}

/// The index of the first such point, or -1.
int findPointXYIdInArray(std::span<const Point> ar, int ptx, int pty);
}  // namespace Routines
