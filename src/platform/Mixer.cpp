#include "platform/Mixer.h"

#include "platform/Tape.h"

namespace {
constexpr float SOFTNESS = .01f;  // the share of a change of volume that each frame makes: no step, no click
constexpr float SILENCE = 1e-4f;

/// Bends what would be cut off at full volume when many sounds meet.
float soften(float sample) {
    constexpr float KNEE = .75f;
    const float excess = std::abs(sample) - KNEE;
    return excess <= 0 ? sample : std::copysign(KNEE + (1 - KNEE) * std::tanh(excess / (1 - KNEE)), sample);
}
}  // namespace

Voice::Voice(std::shared_ptr<Tape> tape, int64_t from, int64_t to, double speed)
    : tape_(std::move(tape)), playedTo_(from), to_(to), speed_(float(speed)) {}

void Voice::setVolume(double volume, double pan) {
    wantedLeft_ = float(volume * std::min(1., 1 - pan));
    wantedRight_ = float(volume * std::min(1., 1 + pan));
}

void Voice::unpack() { tape_->unpack(playedTo_.load(std::memory_order_acquire)); }

bool Voice::addTo(float* frames, int count) {
    const float wantedLeft = isStopped_ ? 0 : wantedLeft_.load();
    const float wantedRight = isStopped_ ? 0 : wantedRight_.load();
    const int64_t from = playedTo_;
    const int64_t to = std::min(to_, tape_->unpackedTo() - 1);  // each frame leads over to the next
    if (!hasBegun_ && to > from) {
        hasBegun_ = true;
        if (from == 0) left_ = wantedLeft, right_ = wantedRight;  // the first stroke keeps its edge
    }

    const size_t size = tape_->size(), channels = tape_->channels();
    const auto after = [size](size_t place) { return place + 1 == size ? 0 : place + 1; };
    // Twice as fast as the fields, which every write to the frames might change
    float left = left_, right = right_, between = between_;
    int64_t frame = from;
    for (size_t place = size_t(from) % size; count > 0 && frame < to; --count, frames += 2) {
        const int16_t *now = tape_->samples() + place * channels, *next = tape_->samples() + after(place) * channels;
        const auto sample = [&](size_t ear) {
            return (float(now[ear]) + between * float(next[ear] - now[ear])) / 32768;
        };
        left += (wantedLeft - left) * SOFTNESS;
        right += (wantedRight - right) * SOFTNESS;
        frames[0] += left * sample(0);
        frames[1] += right * sample(channels - 1);
        for (between += speed_; between >= 1; --between, ++frame) place = after(place);
    }
    left_ = left, right_ = right, between_ = between;
    playedTo_.store(frame, std::memory_order_release);
    const bool isSilent = frame == from || std::max(left_, right_) < SILENCE;
    return frame < to_ && !(isStopped_ && isSilent);
}

void Mixer::add(Voice* voice, int64_t now) {
    voice->addedAt_ = now;
    voice->next_ = added_;
    while (!added_.compare_exchange_weak(voice->next_, voice)) {
    }
}

void Mixer::mix(float* frames, int count, int64_t now) {
    for (Voice* voice = added_.exchange(nullptr); voice;) {
        Voice* const next = std::exchange(voice->next_, heard_);
        heard_ = std::exchange(voice, next);
    }
    std::fill_n(frames, 2 * count, 0.f);
    if (!heard_) return;
    for (Voice** link = &heard_; Voice* voice = *link;) {
        const int64_t early = voice->hasBegun_ ? 0 : voice->addedAt_ + count - now;
        const int silence = int(std::clamp<int64_t>(early, 0, count));
        if (voice->addTo(frames + 2 * silence, count - silence)) {
            link = &voice->next_;
        } else {
            *link = voice->next_;
            voice->isOver_ = true;  // from here on it may be gone
        }
    }
    std::transform(frames, frames + 2 * count, frames, soften);
}
