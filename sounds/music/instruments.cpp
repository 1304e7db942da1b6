#include "music/instruments.h"

#include <cmath>
#include <numbers>

#include "workbench/sources.h"

namespace {

// The harmonics of a plucked string: none where it is held, and the high ones die first.
Body string(double pluckedAt, double brightness, double ring) {
    Body body;
    for (int n = 1; n <= 14; ++n)
        body.push_back({n * std::sqrt(1 + 0.0002 * n * n),
                        std::sin(std::numbers::pi * n * pluckedAt) * std::pow(n, -brightness),
                        ring * std::pow(n, -0.8)});
    return body;
}

const Body COMB{{1, 1, 2.6}, {2, 0.1, 1.2}, {3.01, 0.05, 0.6}, {6.27, 0.12, 0.25}, {17.5, 0.02, 0.05}};
const Body CHIME{{1, 1, 3}, {2.76, 0.16, 1}, {5.4, 0.05, 0.3}};
const Body BARS{{1, 1, 0.5}, {3.98, 0.22, 0.15}, {9.2, 0.05, 0.05}};
const Body HARP = string(0.35, 1.7, 2.6), BASS = string(0.25, 1.3, 1.6);

// Deep things ring longer than high ones.
Sound ringing(const Body& body, double hertz, Dice& dice) {
    return strike(body, hertz, dice, std::clamp(std::sqrt(440 / hertz), 0.5, 1.5));
}

// Two of each, a little apart, so that the air between them moves.
Sound pair(double hertz, const Timbre& timbre, double apart) {
    return tone(8, hertz * (1 - apart), timbre) + tone(8, hertz * (1 + apart), timbre);
}

}  // namespace

const std::map<std::string, Instrument> INSTRUMENTS{
    {"musicbox", {[](double hertz, Dice& dice) { return ringing(COMB, hertz, dice); }, 3}},
    {"chimes", {[](double hertz, Dice& dice) { return ringing(CHIME, hertz, dice); }, 3}},
    {"marimba", {[](double hertz, Dice& dice) { return ringing(BARS, hertz, dice); }, 1}},
    {"harp", {[](double hertz, Dice& dice) { return ringing(HARP, hertz, dice); }, 0.8}},
    {"bass", {[](double hertz, Dice& dice) { return ringing(BASS, hertz, dice); }, 0.15}},
    {"pipe",
     {[](double hertz, Dice& dice) {
          Sound breath = noise(8, dice).bandpass(hertz * 2, 3) * 0.05;
          return (pair(hertz, PIPE, 0.0006) + breath).faded(0.05, 0);
      },
      0.12}},
    {"concertina",
     {[](double hertz, Dice&) { return pair(hertz, REED, 0.0015).lowpass(2200).faded(0.07, 0); }, 0.1}},
    {"strings",
     {[](double hertz, Dice&) {
          return (pair(hertz, REED, 0.002) + pair(hertz, REED, 0.0007)).lowpass(1100).faded(0.5, 0);
      },
      0.9}},
    {"clock",
     {[](double hertz, Dice& dice) {
          return strike(TICK, hertz, dice) + strike(WOOD, hertz * 0.4, dice) * 0.5;
      },
      1}},
};
