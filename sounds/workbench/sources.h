#pragma once

#include <initializer_list>
#include <vector>

#include "curve.h"
#include "dice.h"
#include "wave.h"

// The loudness of a tone's harmonics, the first one being the pitch itself.
using Timbre = std::vector<double>;

extern const Timbre SINE;
extern const Timbre REED;  // every harmonic: harmonicas, engines, buzzing
extern const Timbre PIPE;  // mostly the odd ones: stopped organ pipes, hollow things

Wave tone(double seconds, const Curve& hertz, const Timbre& timbre = SINE);

// The raw material of air and friction, to be filtered.
Wave noise(double seconds, Dice& dice);

// One way in which a struck thing swings; its pitch is a multiple of the deepest one.
struct Mode {
    double pitch, loudness, ring;  // `ring` in seconds
};

using Body = std::vector<Mode>;

extern const Body COIN;      // a small bright disc
extern const Body BELL;      // a steel bar over a resonator
extern const Body ANVIL;     // a heavy block of iron
extern const Body PLATE;     // sheet metal
extern const Body BOILER;    // a hollow vessel
extern const Body TICK;      // a tooth of brass falling on the next
extern const Body WOOD;      // a box of oak
extern const Body STONE;     // a piece of ore
extern const Body MEMBRANE;  // stretched cloth

// No two strokes are alike: each meets the body at a slightly different place. `ring` stretches its ringing.
Wave strike(const Body& body, double hertz, Dice& dice, double ring = 1);

// Sounds that follow each other: the gaps between them change along a curve, and `make(part)` gives each of
// them, with `part` running from 0 for the first one to 1 for the last.
template <class Make>
Wave series(int count, const Curve& gap, Make make) {
    Wave all;
    double start = 0;
    for (int n = 0; n < count; ++n) {
        double part = count > 1 ? double(n) / (count - 1) : 0;
        all += make(part).after(start);
        start += gap.at(part);
    }
    return all;
}
