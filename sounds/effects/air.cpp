#include "effects/effect.h"

namespace {

Sound breath(double seconds, const Curve& hertz, const Curve& strength, Dice& dice) {
    return noise(seconds, dice).bandpass(hertz, 0.8).shaped(strength).lowpass(4000);
}

// Draws air in through the flap and presses it out again.
Sound bellows(double seconds, double hertz, Dice& dice) {
    Sound flap = strike(WOOD, dice.near(hertz * 0.35), dice, 0.7) * 0.3;
    Sound in = breath(seconds * 0.45, {hertz, hertz * 1.5}, {0, 0.5, 0}, dice);
    Sound out = breath(seconds * 0.65, {hertz * 1.6, hertz * 0.7}, {0, 1, 0.5, 0.2, 0}, dice);
    return in + (flap + out).after(seconds * 0.42);
}

Sound propeller(const Curve& hertz, Dice& dice) {
    Sound spring = tone(0.9, hertz, REED).lowpass(1300);
    return spring * 0.5 + noise(0.9, dice).bandpass(700).shaped({0, 0.5, 0.5, 0});
}

}  // namespace

const Effects airEffects{
    {"pumpSound", 5, [](Dice& dice, int) { return bellows(dice.near(0.62), dice.near(620), dice); }},
    {"pumpSoundSmall", 5, [](Dice& dice, int) { return bellows(dice.near(0.34), dice.near(950), dice); }},
    {"airBlow", 3,
     [](Dice& dice, int) {
         return breath(0.5, {dice.near(1500), 500}, {0, 1, 0.5, 0.25, 0.1, 0}, dice);
     }},
    {"steam", 5,
     [](Dice& dice, int) {
         return breath(dice.near(0.8, 0.1), {1800, 3000, 2600}, {0, 1, 0.7, 0.5, 0.3, 0.15, 0}, dice)
             .in(WORKSHOP);
     }},
    {"steamSmall", 5,
     [](Dice& dice, int) {
         return breath(dice.near(0.32, 0.1), {2400, 3200}, {0, 1, 0.5, 0.2, 0}, dice);
     }},
    {"balloonTap", 5,
     [](Dice& dice, int) {
         double skin = dice.near(230, 0.1);
         return strike(MEMBRANE, skin, dice) + tone(0.16, {skin * 2.2, skin * 1.5}).dying(0.14) * 0.5;
     }},
    // A spring mattress throws the coin back.
    {"jump", 7,
     [](Dice& dice, int) {
         double spring = dice.near(250, 0.12);
         Curve swinging{spring * 0.7, spring * 1.3, spring,       spring * 1.35, spring * 1.1,
                        spring * 1.4, spring * 1.2, spring * 1.4, spring * 1.3};
         return tone(0.42, swinging, REED).lowpass({1800, 700}).dying(0.4) +
                strike(MEMBRANE, 160, dice) * 0.6;
     }},
    {"buzzTakeOff", 5,
     [](Dice& dice, int) {
         double speed = dice.near(150, 0.08);
         return propeller({speed * 0.5, speed, speed * 1.25, speed * 1.3}, dice).faded(0.12, 0.4);
     }},
    {"buzzLand", 5,
     [](Dice& dice, int) {
         double speed = dice.near(150, 0.08);
         return propeller({speed * 1.3, speed * 1.1, speed * 0.8, speed * 0.4}, dice).faded(0.15, 0.3) +
                strike(WOOD, dice.near(330), dice).after(0.8) * 0.5;
     }},
};
