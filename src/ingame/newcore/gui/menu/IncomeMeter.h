#pragma once

#include <algorithm>
#include <cmath>
#include <deque>
#include <optional>

/// How much comes in a second, of earnings that come in lumps and with lulls. What is chance moves it little, but a real
/// change shows soon. Moments are in-game time, so that a bonus which speeds it up is no change.
class IncomeMeter {
public:
    void countEarning(double amount, double moment);
    void countFrom(double moment) { earnings_.assign(1, {0, moment}); }
    void forgetAll() { *this = {}; }
    bool isIdle() const { return earnings_.empty(); }
    std::optional<double> measure(double moment);  ///< nothing: it is not known yet

private:
    struct Earned {
        double amount, moment;
    };
    std::deque<Earned> earnings_;  // the first one only tells when the others began
    std::optional<double> mostThatCounts_;  // also after a change, of which too few tell as yet

    bool isAllToCome() const { return earnings_.size() == 1 && earnings_.front().amount == 0; }
    void learnMostThatCounts();
    double findCounted(const Earned& one) const { return std::min(one.amount, mostThatCounts_.value_or(INFINITY)); }
    std::optional<double> findChange(double moment) const;
};
