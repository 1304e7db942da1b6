#pragma once

#include <algorithm>

/// Says whether something is due again, `seconds` after the last time. A clock that is set back does not hold it up.
class Interval {
public:
    explicit Interval(double seconds) : seconds_(seconds) {}

    bool isDue(double now) {
        last_ = std::min(last_, now);
        if (now - last_ <= seconds_) return false;
        last_ = now;
        return true;
    }
    void makeDue() { last_ = 0; }

private:
    double seconds_, last_ = 0;
};
