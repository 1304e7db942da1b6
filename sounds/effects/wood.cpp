#include "effects/effect.h"

namespace {

// Wood that sticks and slips in its hinges.
Sound creak(double from, double to, Dice& dice) {
    return series(26, {0.02, 0.009, 0.015}, [&](double part) {
        return strike(WOOD, dice.near(from + (to - from) * part, 0.02), dice, 0.4) * dice.between(0.1, 0.2);
    });
}

Sound latch(Dice& dice) {
    return strike(TICK, dice.near(1300), dice) + strike(PLATE, dice.near(800), dice, 0.15) * 0.3;
}

}  // namespace

const Effects woodEffects{
    {"knockWood", 5,
     [](Dice& dice, int) {
         double chest = dice.near(270, 0.08);
         return series(2, dice.near(0.12),
                       [&](double part) { return strike(WOOD, chest, dice) * (1 - 0.4 * part); })
             .in(CABINET);
     }},
    {"doorOpen", 5,
     [](Dice& dice, int) { return (latch(dice) + creak(520, 700, dice).after(0.06)).in(WORKSHOP); }},
    {"doorClose", 5,
     [](Dice& dice, int) {
         Sound clap = strike(WOOD, dice.near(170), dice, 1.4) + latch(dice).after(0.03) * 0.5;
         return (creak(680, 540, dice) + clap.after(0.36)).in(WORKSHOP);
     }},
};
