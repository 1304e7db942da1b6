// What is heard at one moment. Three threads share it, and none waits for another: the game starts and
// changes voices, a worker unpacks ahead of them, the audio device mixes them.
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

    // Only the mixer's.
    Voice* next_ = nullptr;
    int64_t addedAt_ = 0;
    bool hasBegun_ = false;
    float presence_;  // from 0 to 1: what starts or stops on its way does so softly
};

/// Moments are counted in frames. What is added begins one block later, wherever in a block that is: if it had to wait
/// for the next one, steady ticking would limp.
class Mixer {
public:
    /// All that is played is made so many times louder. The music is asked for at a tenth of its volume.
    explicit Mixer(float gain = 3.5) : gain_(gain) {}

    void add(Voice* voice, int64_t now);  ///< it must live until it is over
    void mix(float* frames, int count, int64_t now);

private:
    const float gain_;
    std::atomic<Voice*> added_ = nullptr;
    Voice* heard_ = nullptr;
};
