#include "effects/effect.h"

namespace {

Sound sparks(int count, double seconds, Dice& dice) {
    Sound all;
    for (int n = 0; n < count; ++n) {
        Sound spark = noise(0.012, dice).bandpass(dice.between(1200, 3600), 2).dying(0.01);
        all = all + spark.after(dice.between(0, seconds)) * dice.between(0.3, 1);
    }
    return all;
}

// Bowls of glass, a little out of tune with each other.
Sound glass(double hertz, Dice& dice) {
    return strike(BELL, hertz, dice) + strike(BELL, hertz * 1.007, dice) +
           strike(BELL, hertz * 1.498, dice) * 0.5;
}

}  // namespace

const Effects electricEffects{
    {"electricity", 5,
     [](Dice& dice, int) {
         Sound arc =
             series(50, 0.01, [&](double) { return noise(0.01, dice).dying(0.012) * dice.between(0.2, 1); });
         return arc.bandpass({1100, 2100, 1400}, 1.5).shaped({0.3, 1, 0.4, 0.8, 0.2, 0}) +
                sparks(14, 0.4, dice) * 0.7;
     }},
    {"zapSmall", 5,
     [](Dice& dice, int) {
         double top = dice.near(1700, 0.1);
         return tone(0.18, {top, top * 0.5, top * 0.25}, REED).lowpass(3200).dying(0.2) * 0.5 +
                sparks(7, 0.12, dice);
     }},
    {"beam", 5,
     [](Dice& dice, int) {
         double pitch = dice.near(440, 0.03);
         Sound light = tone(0.8, {pitch, pitch * 1.5, pitch * 1.5}, PIPE) +
                       tone(0.8, {pitch, pitch * 1.51, pitch * 1.51}, PIPE);
         return (light + noise(0.8, dice).bandpass({1000, 3000}, 4) * 0.6)
             .shaped({0, 1, 0.7, 0.3, 0})
             .in(WORKSHOP);
     }},
    {"portalTap", 3, [](Dice& dice, int) { return glass(dice.near(560, 0.12), dice).in(WORKSHOP); }},
    {"portalOpen", 1,
     [](Dice& dice, int) {
         Sound bowls = series(6, {0.16, 0.12},
                              [&](double part) { return glass(330 * (1 + part), dice) * (0.4 + part); });
         Sound wind = noise(1.5, dice).bandpass({300, 1800, 900}, 3).shaped({0, 0.4, 1, 0.4, 0});
         return (bowls + wind).in(HALL);
     }},
};
