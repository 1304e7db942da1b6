/*
 * Builds the sounds of air, springs and propellers from filtered noise, tones and struck bodies.
 * One helper filters noise and gives it a course of strength; the bellows lay two such breaths,
 * out and in, over the knock of a flap, while the propeller mixes reed tones with noise. The
 * effects choose pitches with the dice and pass the same dice on to the helpers.
 */
#include "effect.h"

namespace {
Wave breath(double seconds, const Curve& hertz, const Curve& strength, Dice& dice) {
    return noise(seconds, dice).bandpass(hertz, .8).shaped(strength).lowpass(4000);
}

// Presses the air out, as soon as it is asked to, and draws new air in through the flap.
Wave bellows(double seconds, double hertz, Dice& dice) {
    const Wave flap = strike(WOOD, dice.near(hertz * .35), dice, .7) * .3;
    // Out takes .65 of the time and in starts at .6, so they overlap a little. With .62 seconds,
    // out ends at .40 and in runs from .37 to .65.
    const Wave out = breath(seconds * .65, {hertz * 1.6, hertz * .7}, {.5, 1, .4, .15, 0}, dice);
    const Wave in = breath(seconds * .45, {hertz, hertz * 1.5}, {0, .5, 0}, dice);
    return (flap + out + in.after(seconds * .6)).faded(0, .15);
}

Wave propeller(const Curve& hertz, Dice& dice) {
    const Wave spring = tone(.9, hertz, REED).lowpass(1300);
    const Wave blades = tone(.9, hertz, REED).bandpass(1000, 1.6).highpass(600);
    return spring * .2 + blades * 1.2 + noise(.9, dice).bandpass(700).shaped({0, .5, .5, 0});
}
}  // namespace

EFFECT("pumpSound", 5, -12) { return bellows(dice.near(.62), dice.near(620), dice); }
EFFECT("pumpSoundSmall", 5, 8) { return bellows(dice.near(.34), dice.near(1300), dice); }
EFFECT("airBlow", 3) { return breath(.5, {dice.near(1500), 500}, {0, 1, .5, .25, .1, 0}, dice); }

EFFECT("steam", 5) {
    return breath(dice.near(.8, .1), {1800, 3000, 2600}, {0, 1, .7, .5, .3, .15, 0}, dice).in(WORKSHOP);
}

EFFECT("steamSmall", 5) { return breath(dice.near(.32, .1), {2400, 3200}, {0, 1, .5, .2, 0}, dice); }

EFFECT("balloonTap", 5) {
    const double skin = dice.near(230, .1);
    const Wave rubber = strike(MEMBRANE, skin * 3.1, dice, .6);
    return strike(MEMBRANE, skin, dice) + rubber + tone(.16, {skin * 2.2, skin * 1.5}).dying(.14) * .5;
}

// A spring mattress throws the coin back.
EFFECT("jump", 7) {
    const double spring = dice.near(250, .12);
    const Curve swinging{spring * .7,  spring * 1.3, spring,       spring * 1.35, spring * 1.1,
                         spring * 1.4, spring * 1.2, spring * 1.4, spring * 1.3};
    const Wave coil = tone(.42, swinging, REED).dying(.4);
    return coil.lowpass({1800, 700}) + coil.bandpass(900, 1.5) + strike(MEMBRANE, 160, dice) * .6;
}

EFFECT("buzzTakeOff", 5) {
    const double speed = dice.near(150, .08);
    // At a speed of 150 the pitch climbs from 75 to 195 hertz.
    return propeller({speed * .5, speed, speed * 1.25, speed * 1.3}, dice).faded(.12, .4);
}

EFFECT("buzzLand", 5) {
    const double speed = dice.near(150, .08);
    // The knock is added outside the fade, which would otherwise weaken it: it falls at .8 of the
    // propeller's .9 seconds.
    return propeller({speed * 1.3, speed * 1.1, speed * .8, speed * .4}, dice).faded(.15, .3) +
           strike(WOOD, dice.near(330), dice).after(.8) * .5;
}
