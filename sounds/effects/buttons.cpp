#include "effect.h"

EFFECT("buttonDown", 3) { return strike(WOOD, dice.near(390), dice) + strike(TICK, dice.near(1500), dice) * .6; }

EFFECT("buttonUp", 3, -1) { return strike(WOOD, dice.near(640), dice, .6) + strike(TICK, dice.near(2100), dice) * .6; }

// A till: the drawer springs open, the bell rings, coins settle.
EFFECT("purchaseComplete", 1) {
    const Wave drawer = strike(WOOD, 240, dice) + strike(PLATE, 620, dice, .4) * .4;
    const Wave bell = strike(BELL, 1175, dice) + strike(BELL, 1760, dice).after(.09);
    const Wave coins = series(5, {.05, .09}, [&](double) { return strike(COIN, dice.near(2500, .1), dice, .5); });
    return (drawer + bell.after(.08) * .7 + coins.after(.14) * .12).in(WORKSHOP);
}

// The claw pulls the film on while the motor gathers speed.
EFFECT("movieProjector", 1) {
    const Wave claw = series(22, {.075, .045, .045, .045}, [&](double) {
        return strike(TICK, dice.near(1250, .08), dice) + noise(.03, dice).bandpass(1700).dying(.03) * .7;
    });
    const Wave motor = tone(claw.seconds(), {70, 132, 135, 135}, REED).lowpass(700);
    return (claw + motor * .12).faded(.15, .5).in(CABINET);
}
