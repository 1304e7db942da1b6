#include "effect.h"

namespace {
Wave coin(double hertz, Dice& dice) { return strike(COIN, dice.near(hertz), dice); }

// A coin falls among others, bounces ever lower and lies still.
Wave bouncing(double hertz, int bounces, Dice& dice) {
    const double pitch = dice.near(hertz, .15), fall = dice.near(.11, .15);
    return series(bounces, {fall, fall * .3}, [&](double part) {
        return (strike(COIN, pitch, dice) + strike(COIN, dice.near(hertz, .3), dice, .6) * .7) * (1 - .8 * part);
    });
}

// Circles on its edge, faster and flatter, until it lies still.
Wave rolling(double hertz, int turns, Dice& dice) {
    const double pitch = dice.near(hertz), turn = dice.near(.062, .1);
    return series(turns, {turn, turn * .6, turn * .2},
                  [&](double part) { return strike(COIN, pitch, dice, .5 - .3 * part) * (.25 - .15 * part); });
}

Wave minted(double hertz, Dice& dice) {
    const Wave hatch =
        strike(PLATE, dice.near(hertz * .25), dice, .4) * .5 + strike(WOOD, dice.near(hertz * .12), dice);
    return hatch + bouncing(hertz, 2, dice).after(.07);
}
}  // namespace

EFFECT("coinProduced", 3, -8) { return minted(1500, dice).in(WORKSHOP); }
EFFECT("coinProducedSmall", 3, -3) { return minted(1900, dice); }

// A handful on top of the others in the chest.
EFFECT("coinDrop", 5, -10) {
    const Wave handful = series(
        5, {.03, .08}, [&](double part) { return strike(COIN, dice.near(1700, .18), dice, .7) * (1 - .6 * part); });
    return handful + strike(WOOD, dice.near(230), dice) * .8;
}

EFFECT("coinDropSmall", 5, -11) { return bouncing(1600, 2 + variant % 3, dice); }
EFFECT("coinDropAndRoll", 5) { return bouncing(1600, 3, dice) + rolling(1600, 22, dice).after(.22); }
EFFECT("coinDropAndRollSmall", 5, -5) { return bouncing(1900, 2, dice) + rolling(1900, 14, dice).after(.12); }

// The coin is worth more now: it rings, and then again a fifth higher.
EFFECT("coinBoosted", 5) {
    const double pitch = dice.near(1480, .03);
    const Wave leap = strike(BELL, pitch, dice, .4) + strike(BELL, pitch * 1.5, dice, .5).after(.06);
    return coin(2300, dice) * .4 + leap * .7;
}

// The press comes down on the blank, which rings under it.
EFFECT("stamp", 6, -6) {
    const Wave press = tone(.12, {210, 90}).dying(.12) * 1.5 + strike(ANVIL, dice.near(460), dice, .35);
    return (press + coin(2200, dice).after(.02) * .2 + noise(.1, dice).lowpass(1500).dying(.06)).in(WORKSHOP);
}
