// What is heard at one moment. Three threads share it, and none waits for another: the game starts and
// changes voices, a worker unpacks ahead of them, the audio device mixes them.
#pragma once

#include <atomic>

class Tape;

/// One playing of a recording, from one frame to another.
class Voice {
public:
    Voice(std::shared_ptr<Tape> tape, int64_t from, int64_t to, double speed = 1);

    void setVolume(double volume, double pan);
    void stop() { isStopped_ = true; }
    bool isStopped() const { return isStopped_; }

    void unpack();

    double speed() const { return speed_; }
    bool isOver() const { return isOver_; }  ///< the mixer has let go of it

private:
    friend class Mixer;
    bool addTo(float* frames, int count);  // false once it has ended

    const std::shared_ptr<Tape> tape_;
    std::atomic<int64_t> playedTo_;
    const int64_t to_;
    const float speed_;
    std::atomic<float> wantedLeft_ = 1, wantedRight_ = 1;
    std::atomic<bool> isStopped_ = false, isOver_ = false;

    // Only the mixer's.
    Voice* next_ = nullptr;
    int64_t addedAt_ = 0;
    bool hasBegun_ = false;
    float left_ = 0, right_ = 0;
    float between_ = 0;  // the share of the way to the next frame
};

/// Moments are counted in frames. What is added begins one block later, wherever in a block that is: if it had to wait
/// for the next one, steady ticking would limp.
class Mixer {
public:
    void add(Voice* voice, int64_t now);  ///< it must live until it is over
    void mix(float* frames, int count, int64_t now);

private:
    std::atomic<Voice*> added_ = nullptr;
    Voice* heard_ = nullptr;
};
