/*
 * Makes raw sounds from nothing: steady or gliding tones, noise, and strokes on a body. Tones are
 * summed from harmonics, strokes from dying sines, and both get their sines by recurrence rather
 * than a call of `sin` per sample and partial. Results are not scaled to 1, so a rich timbre can
 * go beyond it.
 */
#include "sources.h"

#include <cmath>
#include <numbers>

const Timbre SINE{1};
const Timbre REED{1, .7, .55, .4, .3, .22, .16, .12, .08, .06, .04, .03};
const Timbre PIPE{1, .06, .25, .03, .08, .01, .03};

const Body COIN{{1, .5, .16},   {1.012, .35, .15}, {1.73, .6, .13}, {2.33, .6, .12},
                {2.36, .4, .1}, {3.91, .35, .07},  {4.11, .25, .05}};
const Body BELL{{1, 1, 1.2}, {2.76, .3, .5}, {5.4, .12, .2}, {8.93, .04, .08}};
const Body ANVIL{{1, .8, .35}, {1.58, 1, .5}, {2.24, .5, .4}, {2.92, .4, .25}, {3.83, .2, .15}, {5.1, .1, .1}};
const Body PLATE{{1, 1, .3},      {1.52, .8, .26}, {1.94, .7, .22}, {2.71, .5, .2},
                 {3.14, .4, .15}, {4.03, .3, .12}, {5.3, .2, .09}};
const Body BOILER{{1, 1, .3}, {1.62, .6, .35}, {2.41, .5, .25}, {3.56, .25, .18}, {4.9, .12, .1}};
const Body TICK{{1, 1, .05}, {1.83, .5, .035}, {2.9, .3, .02}, {4.3, .1, .012}};
const Body WOOD{{1, 1, .11}, {1.57, .6, .08}, {2.2, .4, .05}, {3.05, .25, .03}, {4.4, .1, .02}};
const Body STONE{{1, 1, .05}, {1.41, .8, .04}, {2.13, .5, .025}, {3.3, .2, .015}};
const Body MEMBRANE{{1, 1, .2}, {1.59, .5, .13}, {2.14, .3, .09}, {2.65, .2, .07}, {3.5, .1, .05}};

// The angle `turn` is added up sample by sample, so a gliding pitch bends without a jump. Keeping
// it within one turn preserves its precision in long tones.
Wave tone(double seconds, const Curve& hertz, const Timbre& timbre) {
    Wave sound(seconds);
    double turn = 0, last = std::max<double>(1, double(sound.samples.size()) - 1);
    for (size_t n = 0; n < sound.samples.size(); ++n) {
        const double pitch = hertz.at(double(n) / last);
        turn = std::fmod(turn + 2 * std::numbers::pi * pitch / RATE, 2 * std::numbers::pi);
        // Each harmonic follows from the two below it; those too high for the sample rate would fold back.
        double below = 0, swing = std::sin(turn), step = 2 * std::cos(turn), sum = 0;
        // The limit is 19845 hertz: at a pitch of 5000 the third harmonic sounds, the fourth, at
        // 20000, does not.
        for (size_t h = 0; h < timbre.size() && pitch * double(h + 1) < RATE * .45; ++h) {
            sum += timbre[h] * swing;
            double above = step * swing - below;
            below = swing;
            swing = above;
        }
        sound.samples[n] = float(sum);
    }
    return sound;
}

// Takes one number from the dice per sample, so the length decides how far the dice move on.
Wave noise(double seconds, Dice& dice) {
    Wave sound(seconds);
    for (float& sample : sound.samples) sample = float(dice.between(-1, 1));
    return sound;
}

Wave strike(const Body& body, double hertz, Dice& dice, double ring) {
    constexpr double CONTACT = .0008;  // seconds that the hammer touches the body
    // The mode that rings longest sets the length: BELL with a `ring` of 2 lasts 2.4 seconds.
    double longest = 0;
    for (const Mode& mode : body) longest = std::max(longest, mode.ring);
    Wave sound(longest * ring);
    for (const Mode& mode : body) {
        double loudness = dice.near(mode.loudness, .2), turn = 2 * std::numbers::pi * hertz * mode.pitch / RATE;
        // A mode above 19845 hertz is left out. Its loudness has been asked of the dice by then,
        // so the number of requests does not depend on `hertz`.
        if (turn > std::numbers::pi * .9) continue;
        // A dying sine, each sample made of the two before it.
        const double kept = std::pow(.001, 1 / (mode.ring * ring * RATE));
        double swing = loudness * std::sin(turn), before = 0, step = 2 * kept * std::cos(turn);
        // Each mode stops once it is down to a thousandth, which spares work on the short ones;
        // the `min` keeps it inside the sound.
        const size_t length = std::min(sound.samples.size(), size_t(mode.ring * ring * RATE));
        for (size_t n = 0; n < length; ++n) {
            sound.samples[n] += float(swing);
            const double next = step * swing - kept * kept * before;
            before = swing;
            swing = next;
        }
    }
    // Every sine starts at once, so a fade of about 35 samples softens the start. The end needs
    // none.
    return sound.faded(CONTACT, 0);
}
