/*
 * Keeps the list of effects, created on first use because declarations run before main.
 */
#include "effect.h"

std::vector<Effect>& effects() {
    static std::vector<Effect> all;
    return all;
}

bool declare(const Effect& effect) {
    effects().push_back(effect);
    return true;
}
