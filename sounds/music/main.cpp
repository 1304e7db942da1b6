// Plays a score into an Ogg file: music <score> <file>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numbers>

#include "instruments.h"
#include "master.h"
#include "room.h"
#include "score.h"

namespace {
constexpr double LEVEL = -16, STRETCH = 20, QUALITY = .1;

void addNote(Wave& track, const Note& note, const Wave& tone, double start, double loudness, double release) {
    const size_t from = size_t(start * RATE), held = size_t(note.length * RATE);
    const size_t length =
        std::min({tone.samples.size(), held + size_t(release * RATE), track.samples.size() - from});
    for (size_t n = 0; n < length; ++n) {
        const double fading = n < held ? 1 : 1 - double(n - held) / (release * RATE);
        track.samples[from + n] += float(loudness * fading * fading) * tone.samples[n];
    }
}

Wave perform(const Voice& voice, double seconds) {
    const Instrument& instrument = INSTRUMENTS.at(voice.instrument);
    Dice dice(voice.name);
    std::map<int, Wave> tones;
    Wave track(seconds);
    for (const Note& note : voice.notes) {
        auto [tone, fresh] = tones.try_emplace(note.pitch);
        if (fresh) {
            const Wave played = instrument.play(440 * std::exp2((note.pitch - 69) / 12.0), dice);
            tone->second = played * amplitude(-loudness({played}, .3));  // the score alone says who is louder
        }
        // Nobody plays like a machine, not even a good one.
        addNote(track, note, tone->second, note.start + dice.between(0, .012), dice.near(note.loudness, .08),
                instrument.release);
    }
    return track * amplitude(voice.loudness);
}
}  // namespace

int main(int, char** arguments) try {
    Score score = readScore(arguments[1]);
    Wave left(score.seconds), right = left, all = left;
    for (const Voice& voice : score.voices) {
        const Wave track = perform(voice, score.seconds);
        const double angle = (voice.place + 1) * std::numbers::pi / 4;
        left += track * std::cos(angle);
        right += track * std::sin(angle);
        all += track;
    }
    Stereo room = echo(all, HALL);
    Channels channels;
    for (Wave channel : {left + room.left, right + room.right}) {
        channel.samples.resize(left.samples.size());
        channels.push_back(channel.faded(0, 1));
    }
    writeOgg(arguments[2], levelled(channels, STRETCH, LEVEL), QUALITY);
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
