/*
 * Weighs a turned angle by its speed: a quarter of optimalOmega counts as an eighth of it, half as
 * a quarter, four times as three times.
 */
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"

double OptimalOmegaChecker::bendPhiFunction(double phi, double seconds) {
    adjustedOmega = outputOmega = 0;
    if (seconds < .0001) return 0;
    adjustedOmega = phi / seconds;
    const double ratio = adjustedOmega / optimalOmega;
    outputOmega = optimalOmega * (ratio < .5 ? .5 * ratio : ratio < 1 ? ratio * ratio : 1 + std::log2(ratio));
    return outputOmega * seconds;
}
