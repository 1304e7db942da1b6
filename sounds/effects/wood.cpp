#include "effect.h"

namespace {
// Wood that sticks and slips in its hinges.
Wave creak(double from, double to, Dice& dice) {
    return series(26, {.02, .009, .015}, [&](double part) {
        return strike(WOOD, dice.near(from + (to - from) * part, .02), dice, .4) * dice.between(.1, .2);
    });
}

// The box booms and its boards clap; a phone plays only the boards.
Wave knock(double hertz, double ring, Dice& dice) {
    return strike(WOOD, hertz, dice, ring) * .6 + strike(WOOD, dice.near(1250, .15), dice, ring) * 1.2;
}

Wave latch(Dice& dice) { return strike(TICK, dice.near(1300), dice) + strike(PLATE, dice.near(800), dice, .15) * .3; }
}  // namespace

EFFECT("knockWood", 5, -18) {
    const double chest = dice.near(270, .08);
    return series(2, dice.near(.12), [&](double part) { return knock(chest, 1, dice) * (1 - .4 * part); }).in(CABINET);
}

EFFECT("doorOpen", 5, 3) { return (latch(dice) + creak(520, 700, dice).after(.06)).in(WORKSHOP); }

EFFECT("doorClose", 5, 3) { return (knock(dice.near(170), 1.4, dice) + latch(dice).after(.03) * .5).in(WORKSHOP); }
