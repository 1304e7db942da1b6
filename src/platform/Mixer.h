// What is heard at one moment. Three threads share it, and none waits for another: the game starts and
// stops voices, a worker unpacks ahead of them, the audio device mixes them.
#pragma once

#include <atomic>

class Tape;

/// One playing of a recording, from a frame to its end.
class Voice {
public:
    Voice(std::shared_ptr<Tape> tape, int64_t from, double volume = 1, double pan = 0);

    void stop() { isStopped_ = true; }
    void unpack();
    bool isOver() const { return isOver_; }  ///< the mixer has let go of it

private:
    friend class Mixer;
    bool addTo(float* frames, int count);  // false once it has ended

    const std::shared_ptr<Tape> tape_;
    std::atomic<int64_t> playedTo_;
    const float left_, right_;
    std::atomic<bool> isStopped_ = false, isOver_ = false;

    // Used only by the mixer
    Voice* next_ = nullptr;
    int64_t addedAt_ = 0;
    bool hasBegun_ = false;
    float presence_;  // from 0 to 1: fades a voice that starts or stops halfway
};

/// Moments are counted in frames. A voice begins exactly one block's length after it was added, even in the middle of a
/// block: if it waited for the next block to begin, steady ticking would limp.
class Mixer {
public:
    /// Everything plays `gain` times louder than asked for. The music is asked for at a tenth of its volume.
    explicit Mixer(float gain = 3.5) : gain_(gain) {}

    void add(Voice* voice, int64_t now);  ///< the voice must live until it `isOver`
    void mix(float* frames, int count, int64_t now);

private:
    const float gain_;
    std::atomic<Voice*> added_ = nullptr;
    Voice* heard_ = nullptr;
};
