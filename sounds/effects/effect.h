#pragma once

#include <string>
#include <vector>

#include "workbench/room.h"
#include "workbench/sources.h"

// A sound effect: the dice make each of its variants a little different. The number of the variant is there
// for those few that run through a scale.
struct Effect {
    std::string code;
    int variants;
    Sound (*make)(Dice& dice, int variant);
    double softer = 0;  // decibels below the other effects, for those that the game plays in a dense row
};

using Effects = std::vector<Effect>;

extern const Effects buttonEffects, clockworkEffects, coinEffects, metalEffects, woodEffects, airEffects,
    electricEffects, waterEffects;
