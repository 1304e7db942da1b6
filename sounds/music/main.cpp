// Plays a score into an Ogg file: music <score> <file>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numbers>

#include "instruments.h"
#include "master.h"
#include "notation.h"
#include "room.h"
#include "score.h"

namespace {
constexpr double LEVEL = -16, STRETCH = 20;

// What reaches the two ears straight, and what the room hears.
struct Stage {
    Wave left, right, all;
};

void perform(const Voice& voice, Stage& stage) {
    const Instrument& instrument = known(INSTRUMENTS, voice.instrument);
    // A place of -1 sends everything left, 1 everything right, and 0 gives both ears .71. The
    // squares of the two factors add up to 1, so a voice keeps its power wherever it stands.
    const double angle = (voice.place + 1) * std::numbers::pi / 4;
    const float toLeft = float(std::cos(angle)), toRight = float(std::sin(angle));
    Dice dice(voice.name);
    double longest = 0;
    // Each pitch is played once and reused, so its tone must last for the longest note and the
    // release after it.
    for (const Note& note : voice.notes) longest = std::max(longest, note.length + instrument.release);
    std::map<int, Wave> tones;
    for (const Note& note : voice.notes) {
        auto [tone, isNew] = tones.try_emplace(note.pitch);
        if (isNew) {
            const Wave played = instrument.play(440 * std::exp2((note.pitch - 69) / 12.0), longest, dice);
            // Brings the loudest .3 seconds of the tone to the voice's loudness: measured at -20
            // for a voice of -26, it is scaled by amplitude(-6), about .5.
            tone->second = played * amplitude(voice.loudness - loudness({played}, .3));
        }
        // No musician is as exact as a machine.
        const size_t start = size_t((note.start + dice.between(0, .012)) * RATE);
        const double loudness = dice.near(note.loudness, .08);

        const std::vector<float>& samples = tone->second.samples;
        const size_t held = size_t(note.length * RATE), release = size_t(instrument.release * RATE);
        const size_t end = std::min({samples.size(), held + release, stage.all.samples.size() - start});
        for (size_t n = 0; n < end; ++n) {
            // Falls from 1 to 0 over the release and is squared below, so halfway through a
            // quarter is left. With no release, `n` stays below `held` and nothing is divided by
            // 0.
            const double fading = n < held ? 1 : 1 - double(n - held) / double(release);
            const float sample = float(loudness * fading * fading) * samples[n];
            stage.left.samples[start + n] += toLeft * sample;
            stage.right.samples[start + n] += toRight * sample;
            stage.all.samples[start + n] += sample;
        }
    }
}
}  // namespace

int main(int, char** arguments) try {
    const Score score = readScore(arguments[1]);
    const Wave silence(score.seconds);
    Stage stage{silence, silence, silence};
    for (const Voice& voice : score.voices) perform(voice, stage);
    const Stereo room = echo(stage.all, HALL);
    Channels channels{stage.left += room.left, stage.right += room.right};
    for (Wave& channel : channels) {
        // The echo outlasts the score by the room's ring, so the channel is brought back to the
        // score's length before `faded` gets it.
        channel.samples.resize(silence.samples.size());
        channel = channel.faded(0, 1);
    }
    record(arguments[2], channels, STRETCH, LEVEL);
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
