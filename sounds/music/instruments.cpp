#include "instruments.h"

#include <cmath>
#include <numbers>

#include "sources.h"

namespace {
// The harmonics of a plucked string: those with a node where it is plucked are silent, and the high ones die first.
Body string(double pluckedAt, double brightness, double ring) {
    Body body;
    for (int n = 1; n <= 24; ++n)
        body.push_back({n * std::sqrt(1 + .0002 * n * n),
                        std::sin(std::numbers::pi * n * pluckedAt) * std::pow(n, -brightness),
                        ring * std::pow(n, -.8)});
    return body;
}

const Body COMB{{1, 1, 2.6},     {2, .45, 1.8},   {3.01, .3, 1.3}, {4.03, .26, 1.1},
                {5.06, .18, .9}, {6.27, .42, .8}, {9.1, .16, .35}};
const Body CHIME{{1, 1, 3}, {2, .18, 1.6}, {2.76, .4, 1.4}, {5.4, .36, 1.1}, {8.93, .14, .5}};
const Body BARS{{1, 1, .5}, {3.98, .55, .3}, {6.1, .2, .16}, {9.2, .28, .12}};
const Body HARP = string(.19, .85, 2.6), BASS = string(.2, 1.05, 1.6);

// Deep things ring longer than high ones.
template <const Body& BODY>
Wave struck(double hertz, double, Dice& dice) {
    return strike(BODY, hertz, dice, std::clamp(std::sqrt(440 / hertz), .5, 1.5));
}

Wave clock(double hertz, double, Dice& dice) { return strike(TICK, hertz, dice) + strike(WOOD, hertz * .4, dice) * .5; }

// A tone, and a second one a little out of tune with it, so that they shimmer.
Wave pair(double hertz, double seconds, const Timbre& timbre, double apart) {
    return tone(seconds, hertz, timbre) + tone(seconds, hertz * (1 + apart), timbre) * .4;
}

// An open pipe of tin: it has the even harmonics too.
Wave pipe(double hertz, double seconds, Dice& dice) {
    static const Timbre TIN{1, .16, .32, .09, .16, .06, .09, .04, .04};
    const Wave breath = noise(seconds, dice).bandpass(hertz * 2, 3);
    return (pair(hertz, seconds, TIN, .002) + breath * .05).faded(.05, .1);
}

Wave concertina(double hertz, double seconds, Dice&) {
    return pair(hertz, seconds, REED, .004).lowpass(4200).faded(.07, .1);
}

Wave strings(double hertz, double seconds, Dice&) {
    return (pair(hertz, seconds, REED, .005) + pair(hertz, seconds, REED, -.004)).lowpass(2400).faded(.5, .1);
}
}  // namespace

const std::map<std::string, Instrument> INSTRUMENTS{
    {"musicbox", {struck<COMB>, 3}}, {"chimes", {struck<CHIME>, 3}},   {"marimba", {struck<BARS>, 1}},
    {"harp", {struck<HARP>, .8}},    {"bass", {struck<BASS>, .15}},    {"clock", {clock, 1}},
    {"pipe", {pipe, .12}},           {"concertina", {concertina, .1}}, {"strings", {strings, .9}},
};
