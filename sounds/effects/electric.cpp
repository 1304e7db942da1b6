/*
 * Makes electric and glassy sounds. Sparks are short bursts of noise scattered at random times, so
 * they may overlap; they are laid over the crackling arc and the falling tone of the zap. The beam
 * mixes tones with noise, and both portal effects are built on the same glass bowls.
 */
#include "effect.h"

namespace {
Wave sparks(int count, double seconds, Dice& dice) {
    Wave all;
    for (int n = 0; n < count; ++n) {
        const Wave spark = noise(.012, dice).bandpass(dice.between(1200, 3600), 2).dying(.01);
        all += spark.after(dice.between(0, seconds)) * dice.between(.3, 1);
    }
    return all;
}

// Bowls of glass, a little out of tune with each other.
Wave glass(double hertz, Dice& dice) {
    // At 560 hertz the second bowl sounds at 563.9, and the two beat about four times a second.
    return strike(BELL, hertz, dice) + strike(BELL, hertz * 1.007, dice) + strike(BELL, hertz * 1.498, dice) * .5;
}
}  // namespace

EFFECT("electricity", 5) {
    const Wave arc = series(50, .01, [&](double) { return noise(.01, dice).dying(.012) * dice.between(.2, 1); });
    return arc.bandpass({1000, 1900, 1300}, 1.5).lowpass(4000).shaped({.3, 1, .4, .8, .2, 0}) +
           sparks(14, .4, dice) * .7;
}

EFFECT("zapSmall", 5, -3) {
    const double top = dice.near(1700, .1);
    return tone(.18, {top, top * .5, top * .25}, REED).lowpass(3200).dying(.2) * .5 + sparks(7, .12, dice);
}

EFFECT("beam", 5) {
    const double pitch = dice.near(440, .03);
    // Both tones start on the same pitch and then part: from 440 they climb to 660 and 664.4,
    // which makes them shimmer.
    const Wave light =
        tone(.8, {pitch, pitch * 1.5, pitch * 1.5}, PIPE) + tone(.8, {pitch, pitch * 1.51, pitch * 1.51}, PIPE);
    return (light + noise(.8, dice).bandpass({1000, 3000}, 4) * .6).shaped({0, 1, .7, .3, 0}).in(WORKSHOP);
}

EFFECT("portalTap", 3) { return glass(dice.near(560, .12), dice).in(WORKSHOP); }

EFFECT("portalOpen", 1) {
    const Wave bowls = series(6, {.16, .12}, [&](double part) { return glass(330 * (1 + part), dice) * (.4 + part); });
    const Wave wind = noise(1.5, dice).bandpass({300, 1800, 900}, 3).shaped({0, .4, 1, .4, 0});
    return (bowls + wind).in(HALL);
}
