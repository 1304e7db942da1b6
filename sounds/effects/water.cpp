#include "effects/effect.h"

namespace {

// A bubble's pitch climbs as it nears the surface.
Sound bubble(double hertz, Dice& dice) {
    double pitch = dice.near(hertz, 0.25), seconds = 45 / pitch;
    return tone(seconds, {pitch, pitch * 1.25, pitch * 1.9}).dying(seconds * 1.2).faded(0.004, seconds * 0.3);
}

Sound bubbles(int count, const Curve& gap, double hertz, Dice& dice) {
    return series(count, gap, [&](double) { return bubble(hertz, dice) * dice.between(0.4, 1); });
}

}  // namespace

const Effects waterEffects{
    {"waterBubble", 6, [](Dice& dice, int) { return bubbles(3, dice.near(0.06, 0.3), 620, dice); }},
    {"sonar", 5,
     [](Dice& dice, int) { return tone(0.22, dice.near(1150, 0.03)).dying(0.3).faded(0.006, 0.1).in(CAVE); }},
    // The screw beats slowly, heard through water.
    {"submarine", 4,
     [](Dice& dice, int) {
         Sound screw = series(5, dice.near(0.17), [&](double) {
             return noise(0.2, dice).bandpass(380).shaped({0, 1, 0.3, 0}) +
                    tone(0.2, {190, 150}, PIPE).faded(0.06, 0.1) * 0.4;
         });
         return (screw + bubbles(3, 0.25, 700, dice) * 0.3).faded(0.1, 0.3).lowpass(1600);
     }},
    {"subCreated", 3,
     [](Dice& dice, int) {
         Sound hatch = strike(BOILER, dice.near(230), dice).lowpass(1800);
         Sound air = noise(0.35, dice).bandpass({1400, 600}).shaped({0, 1, 0.3, 0});
         return (hatch + air.after(0.1) * 0.6 + bubbles(6, {0.04, 0.09}, 560, dice).after(0.2) * 0.7)
             .in(CABINET);
     }},
    {"crabMove", 5,
     [](Dice& dice, int) {
         return series(6, {0.045, 0.07, 0.05}, [&](double) {
             return strike(TICK, dice.near(1250, 0.2), dice) + strike(STONE, dice.near(800, 0.1), dice) * 0.5;
         });
     }},
};
