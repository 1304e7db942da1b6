#include "effects/effect.h"

namespace {

Sound tick(double hertz, Dice& dice) {
    return strike(TICK, dice.near(hertz), dice) + strike(WOOD, dice.near(hertz * 0.36), dice, 0.5) * 0.4;
}

Sound ticking(int count, double gap, double hertz, Dice& dice) {
    return series(count, gap, [&](double) { return tick(hertz, dice) * dice.near(1, 0.3); }).in(CABINET);
}

}  // namespace

const Effects clockworkEffects{
    {"cogTick", 7, [](Dice& dice, int) { return ticking(1, 0, dice.near(1900, 0.1), dice); }},
    {"cogTickAlt", 3, [](Dice& dice, int) { return ticking(1, 0, dice.near(1350, 0.1), dice); }},
    {"cogTickFast", 3, [](Dice& dice, int) { return ticking(4, 0.06, dice.near(1900), dice); }},
    {"cogTickVeryFast", 3, [](Dice& dice, int) { return ticking(9, 0.028, dice.near(2000), dice); }},
    // A freewheel, from single clicks to a whirr. The game strings these together, up to twenty in a second.
    {"newBycicleSound", 5,
     [](Dice& dice, int speed) {
         double gap = 0.05 / (1 + speed);
         Sound clicks = series(1 + 2 * speed, gap, [&](double part) {
             return strike(TICK, dice.near(1300 + 130 * speed), dice) * (1 - 0.5 * part);
         });
         return clicks + noise(0.09, dice).bandpass(900 + 250 * speed).faded(0.03, 0.06) * (0.12 * speed);
     },
     8},
    // The key turns, the ratchet clicks, the spring tightens.
    {"windUp", 5,
     [](Dice& dice, int) {
         double key = dice.near(1250);
         Sound ratchet =
             series(6, {0.075, 0.05, 0.06}, [&](double part) { return tick(key * (1 + 0.35 * part), dice); });
         Sound spring = tone(ratchet.seconds(), {150, 190, 235}, REED).bandpass({500, 900}).faded(0.1, 0.12);
         return (ratchet + spring * 0.12).in(CABINET);
     }},
};
