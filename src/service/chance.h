// Random numbers and choices.
#pragma once

#include <span>

#include "platform/Clock.h"

namespace Routines {
/// From the smaller bound to the larger, both included.
double randomNumberFromToIncl(double a, double b);

inline int randomSign() { return Chance::next() < .5 ? -1 : 1; }

/// A random index, as likely as its share of all weights; -1 when there is no weight at all.
int getRandomIndexFromWeightedAr(std::span<const double> ar);

/// The same for lists that are known to hold some weight.
inline int findCellOfWeightedArray(std::span<const double> arWeights) {
    return getRandomIndexFromWeightedAr(arWeights);
}

/// A random one of those that fit, all equally likely; nullptr when none fits.
template <class List, class Condition>
auto chooseAny(const List& all, Condition fits) -> decltype(&**all.begin()) {
    decltype(&**all.begin()) chosen = nullptr;
    int met = 0;
    for (const auto& one : all)
        if (fits(*one) && Chance::next() * ++met < 1) chosen = &*one;
    return chosen;
}
}  // namespace Routines
