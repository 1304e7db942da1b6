/*
 * Scales one draw from `Chance` to a range, or to the sum of some weights.
 */
#include "service/chance.h"

#include <numeric>

#include "platform/Clock.h"

double Routines::randomNumberFromToIncl(double a, double b) {
    const double share = std::min(Chance::next() * 1.000001, 1.);  // so that the upper bound can come up
    return std::lerp(std::min(a, b), std::max(a, b), share);
}

int Routines::getRandomIndexFromWeightedAr(std::span<const double> ar) {
    const double sum = std::accumulate(ar.begin(), ar.end(), 0.);
    if (sum <= 0) return -1;
    double rest = Chance::next() * sum;
    int chosen = -1;
    // Walks through the weights, using up the draw: for 1, 0, 3 and a draw of 2.5, the first
    // leaves 1.5, which falls within the third. Weights of zero or less are skipped, though
    // negative ones do lower the sum.
    for (size_t i = 0; i < ar.size(); ++i) {
        if (ar[i] <= 0) continue;
        chosen = int(i);
        if (rest < ar[i]) break;
        rest -= ar[i];
    }
    // If rounding leaves a remnant after the last weight, the last index with a positive weight
    // stands.
    return chosen;
}
