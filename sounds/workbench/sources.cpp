#include "workbench/sources.h"

#include <cmath>
#include <numbers>

const Timbre SINE{1};
const Timbre REED{1, 0.7, 0.55, 0.4, 0.3, 0.22, 0.16, 0.12, 0.08, 0.06, 0.04, 0.03};
const Timbre PIPE{1, 0.06, 0.25, 0.03, 0.08, 0.01, 0.03};

const Body COIN{{1, 1, 0.35},       {1.006, 0.7, 0.33}, {1.73, 0.5, 0.22}, {2.33, 0.45, 0.2},
                {2.345, 0.3, 0.18}, {3.91, 0.1, 0.08},  {4.11, 0.06, 0.06}};
const Body BELL{{1, 1, 1.2}, {2.76, 0.3, 0.5}, {5.4, 0.12, 0.2}, {8.93, 0.04, 0.08}};
const Body ANVIL{{1, 0.8, 0.35},    {1.58, 1, 0.5},    {2.24, 0.5, 0.4},
                 {2.92, 0.4, 0.25}, {3.83, 0.2, 0.15}, {5.1, 0.1, 0.1}};
const Body PLATE{{1, 1, 0.3},       {1.52, 0.8, 0.26}, {1.94, 0.7, 0.22}, {2.71, 0.5, 0.2},
                 {3.14, 0.4, 0.15}, {4.03, 0.3, 0.12}, {5.3, 0.2, 0.09}};
const Body BOILER{{1, 1, 0.3}, {1.62, 0.6, 0.35}, {2.41, 0.5, 0.25}, {3.56, 0.25, 0.18}, {4.9, 0.12, 0.1}};
const Body TICK{{1, 1, 0.05}, {1.83, 0.5, 0.035}, {2.9, 0.3, 0.02}, {4.3, 0.1, 0.012}};
const Body WOOD{{1, 1, 0.11}, {1.57, 0.6, 0.08}, {2.2, 0.4, 0.05}, {3.05, 0.25, 0.03}, {4.4, 0.1, 0.02}};
const Body STONE{{1, 1, 0.05}, {1.41, 0.8, 0.04}, {2.13, 0.5, 0.025}, {3.3, 0.2, 0.015}};
const Body MEMBRANE{{1, 1, 0.2}, {1.59, 0.5, 0.13}, {2.14, 0.3, 0.09}, {2.65, 0.2, 0.07}, {3.5, 0.1, 0.05}};

Sound tone(double seconds, const Curve& hertz, const Timbre& timbre) {
    Sound sound(seconds);
    double turn = 0, last = std::max<double>(1, double(sound.samples.size()) - 1);
    for (size_t n = 0; n < sound.samples.size(); ++n) {
        double pitch = hertz.at(double(n) / last);
        turn = std::fmod(turn + 2 * std::numbers::pi * pitch / RATE, 2 * std::numbers::pi);
        // Each harmonic follows from the two below it; those too high for the sample rate would fold back.
        double below = 0, swing = std::sin(turn), step = 2 * std::cos(turn), sum = 0;
        for (size_t h = 0; h < timbre.size() && pitch * double(h + 1) < RATE * 0.45; ++h) {
            sum += timbre[h] * swing;
            double above = step * swing - below;
            below = swing;
            swing = above;
        }
        sound.samples[n] = float(sum);
    }
    return sound;
}

Sound noise(double seconds, Dice& dice) {
    Sound sound(seconds);
    for (float& sample : sound.samples) sample = float(dice.between(-1, 1));
    return sound;
}

Sound strike(const Body& body, double hertz, Dice& dice, double ring) {
    constexpr double CONTACT = 0.0008;  // seconds that the hammer touches the body
    double longest = 0;
    for (const Mode& mode : body) longest = std::max(longest, mode.ring);
    Sound sound(longest * ring);
    for (const Mode& mode : body) {
        double loudness = dice.near(mode.loudness, 0.2),
               turn = 2 * std::numbers::pi * hertz * mode.pitch / RATE;
        if (turn > std::numbers::pi * 0.9) continue;
        // A dying sine, each sample made of the two before it.
        double kept = std::pow(0.001, 1 / (mode.ring * ring * RATE));
        double swing = loudness * std::sin(turn), before = 0, step = 2 * kept * std::cos(turn);
        size_t length = std::min(sound.samples.size(), size_t(mode.ring * ring * RATE));
        for (size_t n = 0; n < length; ++n) {
            sound.samples[n] += float(swing);
            double next = step * swing - kept * kept * before;
            before = swing;
            swing = next;
        }
    }
    return sound.faded(CONTACT, 0);
}
