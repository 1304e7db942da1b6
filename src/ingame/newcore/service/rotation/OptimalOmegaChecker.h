#pragma once

/// Lets a machine work best near one speed: slower it wastes rotation, faster it gains little.
class OptimalOmegaChecker {
public:
    explicit OptimalOmegaChecker(double omega = 10) : optimalOmega(omega) {}

    const double optimalOmega;
    double adjustedOmega = 0;  ///< how fast the machine really turned in the last step
    double outputOmega = 0;    ///< and how much of it was of use

    double bendPhiFunction(double phi, double seconds);
};
