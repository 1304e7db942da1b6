/*
 * Measures loudness from blocks of stereo sound. take weights the samples, stores one power for
 * each block and, if asked for, follows the power in narrow bands. loudness and loudestMinute work
 * later from the stored powers alone, so they can be asked at any time without disturbing the
 * measurement.
 */
#include "LoudnessMeter.h"

#include <numeric>

#include "platform/Tape.h"
#include "platform/geometry.h"

static constexpr double SILENCE = -70;  // LUFS

// A band-pass that leaves its middle frequency at full strength. Dividing the sine by 8.6 gives a
// quality of 4.3, about a third of an octave wide.
LoudnessMeter::Filter LoudnessMeter::Filter::around(double hertz) {
    const double turn = 2 * PI * hertz / FRAMES_PER_SECOND, width = std::sin(turn) / 8.6, scale = 1 + width;
    return Filter({width / scale, 0, -width / scale, -2 * std::cos(turn) / scale, (1 - width) / scale});
}

// Keeps two sums from earlier samples, so each channel needs its own filter, fed in order.
double LoudnessMeter::Filter::pass(double sample) {
    const auto& [b0, b1, b2, a1, a2] = numbers_;
    const double passed = b0 * sample + first_;
    first_ = b1 * sample - a1 * passed + second_;
    second_ = b2 * sample - a2 * passed;
    return passed;
}

// The weights and the silences are those of ITU-R BS.1770, from which LUFS come.
LoudnessMeter::LoudnessMeter(bool hasColours) {
    weights_.fill({Filter({1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, .73248077421585}),
                   Filter({1, -2, 1, -1.99004745483398, .99007225036621})});
    // Steps of a third of an octave, from 125 up to 8000 hertz: 19 bands.
    for (double hertz = 125; hasColours && hertz < 9000; hertz *= std::exp2(1. / 3))
        bands_.push_back(Filter::around(hertz));
    colours_.resize(bands_.size());
}

void LoudnessMeter::take(Block heard) {
    double power = 0;
    for (size_t i = 0; i < heard.size(); ++i) {
        // Left and right alternate, hence i % 2. The block is a copy, and the bands below hear the
        // weighted samples.
        for (Filter& filter : weights_[i % 2]) heard[i] = filter.pass(heard[i]);
        power += heard[i] * heard[i];
    }
    powers_.push_back(power / BLOCK);
    for (size_t band = 0; band < bands_.size(); ++band) {
        colours_[band] *= .87;  // an ear, too, goes on hearing a sound for a moment
        for (size_t i = 0; i < heard.size(); i += 2) {
            const double sample = bands_[band].pass(heard[i] + heard[i + 1]);
            colours_[band] += sample * sample;
        }
    }
}

double LoudnessMeter::loudness(size_t from, size_t to) const {
    constexpr size_t STRETCH = .4 * FRAMES_PER_SECOND / BLOCK;
    const auto toLufs = [](double power) { return 10 * std::log10(power) - .691; };
    std::vector<double> stretches;
    // Stretches of .4 seconds begin every .1 seconds and overlap; a recording shorter than one
    // counts as silence.
    for (; from + STRETCH <= to; from += STRETCH / 4) {
        const auto first = powers_.begin() + std::ptrdiff_t(from);
        stretches.push_back(std::accumulate(first, first + STRETCH, 0.) / STRETCH);
    }
    // First silence is left out, then whatever is nearly silent beside the rest.
    double loudness = SILENCE + 10;
    for (int round = 0; round < 2; ++round) {
        // The first limit is -60 - 10 = -70. If the rest then averages -20, the second round drops
        // what is at -30 or below.
        std::erase_if(stretches, [&](double power) { return toLufs(power) <= loudness - 10; });
        if (stretches.empty()) return SILENCE;
        loudness = toLufs(std::accumulate(stretches.begin(), stretches.end(), 0.) / double(stretches.size()));
    }
    return loudness;
}

double LoudnessMeter::loudestMinute() const {
    constexpr size_t MINUTE = 60 * FRAMES_PER_SECOND / BLOCK;
    double loudest = SILENCE;
    // The window moves on by ten seconds. The first round runs even when there is less than a
    // minute, and takes what there is.
    for (size_t from = 0; from == 0 || from + MINUTE <= powers_.size(); from += MINUTE / 6)
        loudest = std::max(loudest, loudness(from, std::min(from + MINUTE, powers_.size())));
    return loudest;
}
