/*
 * Works out what a room answers to a sound. Each sample enters eight delay lines at once; what
 * leaves them, weaker and duller, is mixed and fed back with the next sample, while each ear
 * listens to four of the lines.
 */
#include "room.h"

#include <array>
#include <cmath>
#include <numbers>

// Eight paths between the walls, all of a different length; where they meet, each feeds all others.
Stereo echo(const Wave& sound, const Room& room) {
    constexpr size_t PATHS = 8;
    constexpr std::array<double, PATHS> LENGTHS{.43, .53, .61, .71, .79, .89, .97, 1.09};
    constexpr double SPEED_OF_SOUND = 343;

    std::array<std::vector<float>, PATHS> paths;
    std::array<float, PATHS> kept{}, dulled{};
    for (size_t p = 0; p < PATHS; ++p) {
        const double seconds = room.size * LENGTHS[p] / SPEED_OF_SOUND;
        paths[p].resize(size_t(seconds * RATE));
        // After `ring` seconds a thousandth is left: a path of .1 seconds in a room that rings for
        // 2 keeps .001 to the power of .05, about .71, on each pass.
        kept[p] = float(std::pow(.001, seconds / room.ring));
    }
    const float passes = float(1 - std::exp(-2 * std::numbers::pi * room.dull / RATE));

    Stereo answer{Wave(sound.seconds() + room.ring), Wave(sound.seconds() + room.ring)};
    const float in = float(room.share / std::sqrt(double(PATHS)));
    for (size_t n = 0; n < answer.left.samples.size(); ++n) {
        std::array<float, PATHS> arriving;
        float sum = 0;
        for (size_t p = 0; p < PATHS; ++p) {
            dulled[p] += passes * (paths[p][n % paths[p].size()] - dulled[p]);
            sum += arriving[p] = kept[p] * dulled[p];
        }
        const float fresh = n < sound.samples.size() ? in * sound.samples[n] : 0;
        // Refills the slot just read, which comes round again after one path length. Taking a
        // quarter of the sum from each path mixes them without adding power, so the echo cannot
        // build up.
        for (size_t p = 0; p < PATHS; ++p) paths[p][n % paths[p].size()] = fresh + arriving[p] - sum * (2.0f / PATHS);
        answer.left.samples[n] = arriving[0] - arriving[2] + arriving[4] - arriving[6];
        answer.right.samples[n] = arriving[1] - arriving[3] + arriving[5] - arriving[7];
    }
    return answer;
}
