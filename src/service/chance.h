// Random numbers and choices.
#pragma once

#include <span>

namespace Routines {
/// From the smaller bound to the larger, both included.
double randomNumberFromToIncl(double a, double b);

/// An index, each as likely as its share of all weights; -1 when there is no weight at all.
int getRandomIndexFromWeightedAr(std::span<const double> ar);

/// The same for lists that are known to hold some weight.
inline int findCellOfWeightedArray(std::span<const double> arWeights) {
    return getRandomIndexFromWeightedAr(arWeights);
}
}  // namespace Routines
