// Whole numbers, ranges, and the curves along which sizes, speeds and offsets grow.
#pragma once

#include <bit>

#include "platform/geometry.h"

/// Cuts off the decimals, and keeps within what an int holds with room to spare; 0 for what is no number.
int toWhole(double number);

namespace Routines {
/// Both bounds included, in either order.
inline bool isValBetween(double val, double bound1, double bound2) {
    return val >= std::min(bound1, bound2) && val <= std::max(bound1, bound2);
}

/// How full a gauge is, from 0 to 1; 0 of 0 is full.
inline double shareOf(double value, double max) { return value >= max ? 1 : max > 0 && value > 0 ? value / max : 0; }

inline int calcBitsInNumber(uint32_t n) { return std::popcount(n); }

/// From 0 to 1 as `t` goes there, slowly at both ends.
inline double easeInAndOut(double t) { return t < .5 ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t); }

/// From 0 straight up to 1 and down again, as `t` goes from 0 to 1.
inline double thereAndBack(double t) { return 1 - std::abs(2 * t - 1); }

/// The height at `val` of the line through these points, from left to right; it is level beyond both ends.
double getValFromPartiallyLinearFunction(double val, std::initializer_list<Point> points);

/// Rises evenly from `out4Min` at 0 to `out4Transition` at `transition`, then bends towards `out4Infty`.
double buildLinearAndAsymptoticGrowth(double inVal, double transition, double out4Min, double out4Infty,
                                      double out4Transition);

/// Rises as a fourth root from `out4Min` at 1, fast at first, and bends in the same way.
double buildRootAndAsymptoticGrowth(double inVal, double transition, double out4Min, double out4Infty,
                                    double out4Transition);
}  // namespace Routines
