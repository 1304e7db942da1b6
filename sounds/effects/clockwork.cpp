#include "effect.h"

namespace {
Wave tick(double hertz, Dice& dice) {
    return strike(TICK, dice.near(hertz), dice) + strike(WOOD, dice.near(hertz * .36), dice, .5) * .4;
}

Wave ticking(int count, double gap, double hertz, Dice& dice) {
    return series(count, gap, [&](double) { return tick(hertz, dice) * dice.near(1, .3); }).in(CABINET);
}
}  // namespace

EFFECT("cogTick", 7) { return ticking(1, 0, dice.near(1900, .1), dice); }
EFFECT("cogTickAlt", 3) { return ticking(1, 0, dice.near(1350, .1), dice); }
EFFECT("cogTickFast", 3) { return ticking(4, .06, dice.near(1900), dice); }
EFFECT("cogTickVeryFast", 3) { return ticking(9, .028, dice.near(2000), dice); }

// A freewheel, from single clicks to a whirr. The game strings these together, up to twenty in a second.
EFFECT("newBycicleSound", 5, -11) {
    const double gap = .05 / (1 + variant);
    const Wave clicks = series(1 + 2 * variant, gap, [&](double part) {
        return strike(TICK, dice.near(3300 + 200 * variant), dice, .35) * (1 - .5 * part);
    });
    return clicks + noise(.09, dice).bandpass(2600 + 250 * variant).faded(.03, .06) * (.12 * variant);
}

// The key turns, the ratchet clicks, the spring tightens.
EFFECT("windUp", 5) {
    const double key = dice.near(1250);
    const Wave ratchet = series(6, {.075, .05, .06}, [&](double part) { return tick(key * (1 + .35 * part), dice); });
    const Wave spring = tone(ratchet.seconds(), {150, 190, 235}, REED).bandpass({500, 900}).faded(.1, .12);
    return (ratchet + spring * .12).in(CABINET);
}
