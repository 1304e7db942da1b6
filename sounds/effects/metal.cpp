#include "effects/effect.h"

namespace {

Sound stones(int count, const Curve& gap, double hertz, Dice& dice) {
    return series(count, gap, [&](double part) {
        return strike(STONE, dice.near(hertz, 0.4), dice) * dice.between(0.4, 1) * (1 - 0.5 * part);
    });
}

}  // namespace

const Effects metalEffects{
    {"hammerHit", 5,
     [](Dice& dice, int) {
         Sound blow = tone(0.08, {260, 110}).dying(0.08) + noise(0.02, dice).lowpass(2500).dying(0.015);
         return (strike(ANVIL, dice.near(640), dice, 0.8).lowpass(4500) + blow).in(WORKSHOP);
     }},
    {"metalKnock", 4,
     [](Dice& dice, int) { return strike(BOILER, dice.near(330, 0.08), dice).lowpass(2800).in(CABINET); }},
    // Teeth biting into rock, driven from above.
    {"drill", 6,
     [](Dice& dice, int) {
         Sound teeth = series(18, dice.near(0.026), [&](double) {
             return noise(0.035, dice).bandpass(dice.near(1300, 0.3), 1.5).dying(0.03) * dice.between(0.5, 1);
         });
         Sound motor = tone(teeth.seconds(), {75, 104, 98, 96}, REED).lowpass(900);
         return (teeth + motor * 0.09).faded(0.04, 0.15);
     }},
    {"oreLoad", 5,
     [](Dice& dice, int) {
         Sound wagon = series(4, 0.1, [&](double part) {
             return strike(PLATE, dice.near(290, 0.1), dice, 0.5) * (0.5 - 0.35 * part);
         });
         return stones(14, {0.02, 0.06}, 900, dice) + wagon.lowpass(2500);
     }},
    {"oreUnload", 5,
     [](Dice& dice, int) {
         Sound slide = noise(0.8, dice).bandpass({500, 900, 400}).shaped({0, 1, 0.7, 0.3, 0});
         return (stones(34, {0.035, 0.012, 0.035}, 680, dice) + slide * 0.35).in(WORKSHOP);
     }},
    // The stove door claps, coal goes in, the flames leap up.
    {"oreBoosted", 1,
     [](Dice& dice, int) {
         Sound flames =
             noise(1.1, dice).bandpass({250, 900, 600, 350}, 0.7).shaped({0, 1, 0.6, 0.35, 0.15, 0});
         Sound door = strike(BOILER, 280, dice, 0.6);
         return (door * 0.5 + stones(8, 0.03, 800, dice).after(0.05) * 0.6 + flames.after(0.12)).in(WORKSHOP);
     }},
};
