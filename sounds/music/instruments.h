#pragma once

#include <map>
#include <string>

#include "dice.h"
#include "wave.h"

struct Instrument {
    Wave (*play)(double hertz, double seconds, Dice& dice);  // what is struck ignores `seconds`
    double release;                                          // seconds from the end of a note to its silence
};

extern const std::map<std::string, Instrument> INSTRUMENTS;
