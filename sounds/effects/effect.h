// How a sound effect is declared: with the code by which the game asks for it, the number of its variants, and its
// sound:
//
//     EFFECT("coinDropSmall", 5, -3) { return strike(COIN, dice.near(2300), dice); }
//
// The dice make every variant a little different; the few effects whose variants form a scale read `variant`. All
// effects are equally loud, except for the decibels given as the third value.
#pragma once

#include <string>
#include <vector>

#include "room.h"
#include "sources.h"

struct Effect {
    Wave (*make)(Dice& dice, int variant);
    std::string code;
    int variants;
    double louder = 0;
};

// Everything that is declared in this program.
std::vector<Effect>& effects();

bool declare(const Effect& effect);

#define PASTE_(a, b) a##b
#define PASTE(a, b) PASTE_(a, b)
#define EFFECT(...)                                                                                               \
    static Wave PASTE(make, __LINE__)(Dice&, int);                                                                \
    [[maybe_unused]] static const bool PASTE(declared, __LINE__) = declare({PASTE(make, __LINE__), __VA_ARGS__}); \
    static Wave PASTE(make, __LINE__)([[maybe_unused]] Dice & dice, [[maybe_unused]] int variant)
