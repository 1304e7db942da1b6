#include "platform/Mixer.h"

#include "platform/Tape.h"

namespace {
constexpr float SOFTNESS = .01f;  // how much of a volume change each frame makes: a sudden step would click
constexpr float SILENCE = 1e-4f;

/// Rounds off the peaks that would be cut off when many sounds meet.
float soften(float sample) {
    constexpr float KNEE = .75f;
    const float excess = std::abs(sample) - KNEE;
    return excess <= 0 ? sample : std::copysign(KNEE + (1 - KNEE) * std::tanh(excess / (1 - KNEE)), sample);
}
}  // namespace

Voice::Voice(std::shared_ptr<Tape> tape, int64_t from, double volume, double pan)
    : tape_(std::move(tape)),
      playedTo_(from),
      left_(float(volume * std::min(1., 1 - pan))),
      right_(float(volume * std::min(1., 1 + pan))),
      presence_(from == 0) {}  // played from its beginning, a sound keeps its sharp attack

void Voice::unpack() { tape_->unpack(playedTo_.load(std::memory_order_acquire)); }

bool Voice::addTo(float* frames, int count) {
    const int64_t from = playedTo_, to = std::clamp(tape_->unpackedTo(), from, from + count);
    const size_t size = tape_->size(), channels = tape_->channels();
    const float wanted = isStopped_ ? 0 : 1;
    float presence = presence_;  // a local copy is twice as fast: any write to `frames` might change the field
    size_t place = size_t(from) % size;
    for (int64_t frame = from; frame < to; ++frame, frames += 2) {
        const int16_t* const samples = tape_->samples() + place * channels;
        presence += (wanted - presence) * SOFTNESS;
        frames[0] += presence * left_ * float(samples[0]) / 32768;
        frames[1] += presence * right_ * float(samples[channels - 1]) / 32768;
        if (++place == size) place = 0;
    }
    presence_ = presence;
    hasBegun_ |= to > from;
    playedTo_.store(to, std::memory_order_release);
    const bool isSilent = to == from || presence < SILENCE;
    return to < tape_->length() && !(isStopped_ && isSilent);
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
    std::transform(frames, frames + 2 * count, frames, [this](float sum) { return soften(gain_ * sum); });
}
