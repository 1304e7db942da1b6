/*
 * Makes bubbles, a sonar, a submarine and a crab. Bubbles are short rising tones strung into a
 * series, and the submarine effects lay them over a beating screw or a closing hatch. The sonar is
 * a lone tone, the crab a series of ticks and stones.
 */
#include "effect.h"

namespace {
// A bubble's pitch climbs as it nears the surface.
Wave bubble(double hertz, Dice& dice) {
    // A higher bubble is shorter: at 620 hertz it lasts about .073 seconds, at 500 it lasts .09.
    const double pitch = dice.near(hertz, .25), seconds = 45 / pitch;
    return tone(seconds, {pitch, pitch * 1.25, pitch * 1.9}).dying(seconds * 1.2).faded(.004, seconds * .3);
}

Wave bubbles(int count, const Curve& gap, double hertz, Dice& dice) {
    return series(count, gap, [&](double) { return bubble(hertz, dice) * dice.between(.4, 1); });
}
}  // namespace

EFFECT("waterBubble", 6, -16) { return bubbles(3, dice.near(.06, .3), 620, dice); }
EFFECT("sonar", 5) { return tone(.22, dice.near(1150, .03)).dying(.3).faded(.006, .1).in(CAVE); }

// The screw beats slowly, heard through water.
EFFECT("submarine", 4, -6) {
    const Wave screw = series(5, dice.near(.17), [&](double) {
        const Wave wash = noise(.2, dice).bandpass(380) + noise(.2, dice).bandpass({1000, 700}, 2) * 1.5;
        const Wave shaft = tone(.2, {190, 150}, PIPE) * .18 + tone(.2, {760, 600}) * .2;
        return wash.shaped({0, 1, .3, 0}) + shaft.faded(.06, .1);
    });
    // The lowpass comes last, so that screw and bubbles are muffled alike.
    return (screw + bubbles(3, .25, 700, dice) * .3).faded(.1, .3).lowpass(1600);
}

EFFECT("subCreated", 3) {
    const Wave hatch = (strike(BOILER, dice.near(230), dice) + strike(BOILER, dice.near(680), dice)).lowpass(1800);
    const Wave air = noise(.35, dice).bandpass({1400, 600}).shaped({0, 1, .3, 0});
    // The hatch sounds first, the air follows at .1 seconds and the bubbles at .2.
    return (hatch + air.after(.1) * .6 + bubbles(6, {.04, .09}, 560, dice).after(.2) * .7).in(CABINET);
}

EFFECT("crabMove", 5, 3) {
    return series(6, {.045, .07, .05}, [&](double) {
        return strike(TICK, dice.near(1250, .2), dice) + strike(STONE, dice.near(800, .1), dice) * .5;
    });
}
