#pragma once

#include "platform/Ref.h"

/// Calls a function after a delay, once, several times or for ever. Timers fire between frames, each at most once a
/// frame, in the order in which they were started. A timer stops when its owner is destroyed, even if its own function
/// does that.
class Timer {
public:
    static constexpr int FOREVER = 0;

    Timer(double milliseconds, int times, std::function<void()> tick);
    ~Timer();
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;

    void start();  ///< goes on counting if it was stopped half-way
    void stop();
    void reset();  ///< stops and forgets the ticks so far
    void restart() { reset(), start(); }

    void setDelay(double milliseconds);  ///< a running timer starts its current wait afresh
    bool isRunning() const;
    int ticks() const;  ///< since the last reset

    static void runDue();  ///< for whoever owns the frame loop

private:
    struct State;
    static std::vector<Ref<State>>& running_;  // in the order in which they were started
    Ref<State> state_;
};
