#pragma once

#include <random>
#include <string_view>

// Chance that falls the same way in every build: the same name throws the same numbers.
class Dice {
public:
    explicit Dice(std::string_view name) {
        std::seed_seq seed(name.begin(), name.end());
        engine_.seed(seed);
    }

    double between(double low, double high) { return low + (high - low) * double(engine_()) / double(engine_.max()); }

    // A value close to the given one: `spread` is the largest difference, as a share of it.
    double near(double value, double spread = .05) { return value * between(1 - spread, 1 + spread); }

private:
    std::mt19937 engine_;
};
