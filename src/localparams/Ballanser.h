#pragma once

/// Numbers that balance the worlds.
struct Ballanser {
    static constexpr double depositFoundCoef = .125;  ///< chance that a deep drill comes upon a deposit
};
