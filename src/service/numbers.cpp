/*
 * Cuts decimals down to bounded whole numbers and evaluates growth curves piece by piece: where
 * the input lies decides the formula, and neighbouring pieces meet in the same value.
 */
#include "service/numbers.h"

int toWhole(double number) {
    constexpr double MOST = 2.1e9;  // leaves room to add to it
    return std::isnan(number) ? 0 : int(std::clamp(number, -MOST, MOST));
}

double Routines::getValFromPartiallyLinearFunction(double val, std::initializer_list<Point> points) {
    // The strict comparison leaves val at or right of the last point and left of the next, so the
    // division below never meets a width of zero, even where two points share an x. At least one
    // point is needed.
    const Point* next = std::find_if(points.begin(), points.end(), [val](Point each) { return val < each.x; });
    if (next == points.begin()) return next->y;
    const Point& last = next[-1];
    if (next == points.end()) return last.y;
    return last.y + (next->y - last.y) * (val - last.x) / (next->x - last.x);
}

double Routines::buildLinearAndAsymptoticGrowth(double inVal, double transition, double out4Min, double out4Infty,
                                                double out4Transition) {
    const double slope = (out4Transition - out4Min) / transition;
    if (inVal < transition) return out4Min + slope * inVal;
    // An arc tangent ends at PI / 2, so this factor makes the curve end at out4Infty; slope /
    // reach inside it keeps the steepness unbroken at the transition.
    const double reach = (out4Infty - out4Transition) / (PI / 2);
    return reach == 0 ? out4Infty : out4Transition + reach * std::atan(slope / reach * (inVal - transition));
}

double Routines::buildRootAndAsymptoticGrowth(double inVal, double transition, double out4Min, double out4Infty,
                                              double out4Transition) {
    if (inVal >= transition) return out4Infty - (out4Infty - out4Transition) * transition / inVal;
    const auto fourthRoot = [](double n) { return std::sqrt(std::sqrt(n)); };
    const double slope = (out4Transition - out4Min) / (fourthRoot(transition) - 1);
    return out4Min + slope * (fourthRoot(std::max(inVal, 0.)) - 1);
}
