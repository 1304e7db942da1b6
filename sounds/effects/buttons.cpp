#include "effects/effect.h"

const Effects buttonEffects{
    {"buttonDown", 3,
     [](Dice& dice, int) {
         return strike(WOOD, dice.near(390), dice) + strike(TICK, dice.near(1500), dice) * 0.6;
     }},
    {"buttonUp", 3,
     [](Dice& dice, int) {
         return strike(WOOD, dice.near(640), dice, 0.6) + strike(TICK, dice.near(2100), dice) * 0.6;
     }},
    // A till: the drawer springs open, the bell rings, coins settle.
    {"purchaseComplete", 1,
     [](Dice& dice, int) {
         Sound drawer = strike(WOOD, 240, dice) + strike(PLATE, 620, dice, 0.4) * 0.4;
         Sound bell = strike(BELL, 1175, dice) + strike(BELL, 1760, dice).after(0.09);
         Sound coins =
             series(5, {0.05, 0.09}, [&](double) { return strike(COIN, dice.near(2500, 0.1), dice, 0.5); });
         return (drawer + bell.after(0.08) * 0.7 + coins.after(0.14) * 0.12).in(WORKSHOP);
     }},
    // The claw pulls the film on while the motor gathers speed.
    {"movieProjector", 1,
     [](Dice& dice, int) {
         Sound claw = series(22, {0.075, 0.045, 0.045, 0.045}, [&](double) {
             return strike(TICK, dice.near(1250, 0.08), dice) +
                    noise(0.03, dice).bandpass(1700).dying(0.03) * 0.7;
         });
         Sound motor = tone(claw.seconds(), {70, 132, 135, 135}, REED).lowpass(700);
         return (claw + motor * 0.12).faded(0.15, 0.5).in(CABINET);
     }},
};
