#include "effects/effect.h"

namespace {

Sound coin(double hertz, Dice& dice) { return strike(COIN, dice.near(hertz), dice); }

// Falls, bounces ever lower and lies still.
Sound bouncing(double hertz, int bounces, Dice& dice) {
    double pitch = dice.near(hertz), fall = dice.near(0.11, 0.15);
    return series(bounces, {fall, fall * 0.3},
                  [&](double part) { return strike(COIN, pitch, dice) * (1 - 0.8 * part); });
}

// Circles on its edge, faster and flatter, until it lies still.
Sound rolling(double hertz, int turns, Dice& dice) {
    double pitch = dice.near(hertz), turn = dice.near(0.062, 0.1);
    return series(turns, {turn, turn * 0.6, turn * 0.2}, [&](double part) {
        return strike(COIN, pitch, dice, 0.5 - 0.3 * part) * (0.25 - 0.15 * part);
    });
}

Sound minted(double hertz, Dice& dice) {
    Sound hatch =
        strike(PLATE, dice.near(hertz * 0.25), dice, 0.4) * 0.5 + strike(WOOD, dice.near(hertz * 0.12), dice);
    return hatch + bouncing(hertz, 2, dice).after(0.07);
}

}  // namespace

const Effects coinEffects{
    {"coinProduced", 3, [](Dice& dice, int) { return minted(1950, dice).in(WORKSHOP); }},
    {"coinProducedSmall", 3, [](Dice& dice, int) { return minted(2350, dice); }},
    // A handful on top of the others in the chest.
    {"coinDrop", 5,
     [](Dice& dice, int) {
         Sound handful = series(5, {0.03, 0.08}, [&](double part) {
             return strike(COIN, dice.near(2200, 0.18), dice, 0.7) * (1 - 0.6 * part);
         });
         return handful + strike(WOOD, dice.near(230), dice) * 0.8;
     }},
    {"coinDropSmall", 5, [](Dice& dice, int) { return bouncing(2350, 3, dice); }, 3},
    {"coinDropAndRoll", 5,
     [](Dice& dice, int) { return bouncing(2100, 3, dice) + rolling(2100, 22, dice).after(0.22); }},
    {"coinDropAndRollSmall", 5,
     [](Dice& dice, int) { return bouncing(2350, 2, dice) + rolling(2350, 14, dice).after(0.12); }},
    // The coin is worth more now: a fifth leaps up from it.
    {"coinBoosted", 5,
     [](Dice& dice, int) {
         double pitch = dice.near(1480, 0.03);
         Sound leap = strike(BELL, pitch, dice, 0.4) + strike(BELL, pitch * 1.5, dice, 0.5).after(0.06);
         return coin(2300, dice) * 0.4 + leap * 0.7;
     }},
    // The press comes down on the blank, which rings under it.
    {"stamp", 6,
     [](Dice& dice, int) {
         Sound press = tone(0.12, {210, 90}).dying(0.12) * 1.5 + strike(ANVIL, dice.near(460), dice, 0.35);
         return (press + coin(2200, dice).after(0.02) * 0.2 + noise(0.1, dice).lowpass(1500).dying(0.06))
             .in(WORKSHOP);
     }},
};
