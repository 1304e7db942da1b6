#include "instruments.h"

#include <cmath>
#include <numbers>

#include "sources.h"

namespace {
constexpr double HELD = 5;  // seconds that the longest note lasts

// The harmonics of a plucked string: none where it is held, and the high ones die first.
Body string(double pluckedAt, double brightness, double ring) {
    Body body;
    for (int n = 1; n <= 14; ++n)
        body.push_back({n * std::sqrt(1 + .0002 * n * n),
                        std::sin(std::numbers::pi * n * pluckedAt) * std::pow(n, -brightness),
                        ring * std::pow(n, -.8)});
    return body;
}

const Body COMB{{1, 1, 2.6}, {2, .1, 1.2}, {3.01, .05, .6}, {6.27, .12, .25}, {17.5, .02, .05}};
const Body CHIME{{1, 1, 3}, {2.76, .16, 1}, {5.4, .05, .3}};
const Body BARS{{1, 1, .5}, {3.98, .22, .15}, {9.2, .05, .05}};
const Body HARP = string(.35, 1.7, 2.6), BASS = string(.25, 1.3, 1.6);

// Deep things ring longer than high ones.
Wave ringing(const Body& body, double hertz, Dice& dice) {
    return strike(body, hertz, dice, std::clamp(std::sqrt(440 / hertz), .5, 1.5));
}

// Two of each, a little apart, so that the air between them moves.
Wave pair(double hertz, const Timbre& timbre, double apart) {
    return tone(HELD, hertz * (1 - apart), timbre) + tone(HELD, hertz * (1 + apart), timbre);
}
}  // namespace

const std::map<std::string, Instrument> INSTRUMENTS{
    {"musicbox", {[](double hertz, Dice& dice) { return ringing(COMB, hertz, dice); }, 3}},
    {"chimes", {[](double hertz, Dice& dice) { return ringing(CHIME, hertz, dice); }, 3}},
    {"marimba", {[](double hertz, Dice& dice) { return ringing(BARS, hertz, dice); }, 1}},
    {"harp", {[](double hertz, Dice& dice) { return ringing(HARP, hertz, dice); }, .8}},
    {"bass", {[](double hertz, Dice& dice) { return ringing(BASS, hertz, dice); }, .15}},
    {"pipe",
     {[](double hertz, Dice& dice) {
          const Wave breath = noise(HELD, dice).bandpass(hertz * 2, 3) * .05;
          return (pair(hertz, PIPE, .0006) + breath).faded(.05, 0);
      },
      .12}},
    {"concertina",
     {[](double hertz, Dice&) { return pair(hertz, REED, .0015).lowpass(2200).faded(.07, 0); }, .1}},
    {"strings",
     {[](double hertz, Dice&) {
          return (pair(hertz, REED, .002) + pair(hertz, REED, .0007)).lowpass(1100).faded(.5, 0);
      },
      .9}},
    {"clock",
     {[](double hertz, Dice& dice) {
          return strike(TICK, hertz, dice) + strike(WOOD, hertz * .4, dice) * .5;
      },
      1}},
};
