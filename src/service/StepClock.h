#pragma once

#include "platform/Clock.h"

/// Tells what moves frame by frame how far to go. After a hitch it goes on from where it was, rather than jump.
class StepClock {
public:
    explicit StepClock(double longestStep) : longestStep_(longestStep) {}

    double takeStep() {  ///< seconds since the last one
        const int64_t now = Clock::milliseconds();
        return std::min(longestStep_, double(now - std::exchange(lastStep_, now)) / 1000);
    }

private:
    double longestStep_;
    int64_t lastStep_ = Clock::milliseconds();
};
