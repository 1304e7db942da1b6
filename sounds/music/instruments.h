#pragma once

#include <map>
#include <string>

#include "dice.h"
#include "wave.h"

struct Instrument {
    Wave (*play)(double hertz, Dice& dice);  // as long as it can sound
    double release;                          // seconds that it takes to fall silent after the end of a note
};

extern const std::map<std::string, Instrument> INSTRUMENTS;
