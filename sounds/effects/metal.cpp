/*
 * Puts together knocks, drilling and falling ore from struck bodies, filtered noise and low tones.
 * One helper strings together strikes of uneven pitch and loudness that weaken as the series goes
 * on, and the ore effects lay them over a wagon, a slide or a stove door with its flames.
 */
#include "effect.h"

namespace {
Wave stones(int count, const Curve& gap, double hertz, Dice& dice) {
    return series(count, gap, [&](double part) {
        return strike(STONE, dice.near(hertz, .4), dice) * dice.between(.4, 1) * (1 - .5 * part);
    });
}
}  // namespace

EFFECT("hammerHit", 5) {
    const Wave blow = tone(.08, {260, 110}).dying(.08) + noise(.02, dice).lowpass(2500).dying(.015);
    return (strike(ANVIL, dice.near(640), dice, .8).lowpass(4500) + blow).in(WORKSHOP);
}

EFFECT("metalKnock", 4) { return strike(BOILER, dice.near(330, .08), dice).lowpass(2800).in(CABINET); }

// Teeth biting into rock, driven from above.
EFFECT("drill", 6) {
    const Wave teeth = series(18, dice.near(.026), [&](double) {
        return noise(.035, dice).bandpass(dice.near(1300, .3), 1.5).dying(.03) * dice.between(.5, 1);
    });
    const Wave motor = tone(teeth.seconds(), {75, 104, 98, 96}, REED).lowpass(900);
    // Exactly seven times the motor's pitch at every point (75 gives 525, 104 gives 728), so the
    // two curves must be changed together.
    const Wave shaft = tone(teeth.seconds(), {525, 728, 686, 672}, PIPE);
    return (teeth + motor * .04 + shaft * .04).faded(.04, .15);
}

EFFECT("oreLoad", 5, 4) {
    const Wave wagon =
        series(4, .1, [&](double part) { return strike(PLATE, dice.near(290, .1), dice, .5) * (.5 - .35 * part); });
    return stones(14, {.02, .06}, 900, dice) + wagon.lowpass(2500);
}

EFFECT("oreUnload", 5) {
    const Wave slide = noise(.8, dice).bandpass({500, 900, 400}).shaped({0, 1, .7, .3, 0});
    // The stones come thickest in the middle, where the gap shrinks from .035 to .012 seconds.
    return (stones(34, {.035, .012, .035}, 680, dice) + slide * .35).in(WORKSHOP);
}

// The stove door claps, coal goes in, the flames leap up.
EFFECT("oreBoosted", 1, -10) {
    const Wave flames = noise(.5, dice).bandpass({250, 900, 600, 350}, .7).shaped({0, 1, .6, .3, .1, 0});
    const Wave door = strike(BOILER, 280, dice, .6);
    return (door * .5 + stones(6, .03, 800, dice).after(.03) * .6 + flames.after(.06)).in(CABINET);
}
