#pragma once

#include <set>

class SaveReader;
class SaveWriter;

/// Does something once, as soon as a condition holds.
struct Trigger {
    std::function<bool()> condition;
    std::function<void()> action;
    bool deactivateOnFalse = false;  ///< tried only once
    int flag2IncreaseOnActivation = -1;
};

/// Tries the world's triggers, the newest first, and keeps the world's flags, which outlive them. What an action registers
/// takes the place of its trigger in that order, so that what comes again and again never gets ahead of the others.
class TriggerController {
public:
    void registerTrigger(Trigger trigger);
    void doChecking();  ///< about once a second
    void clearAll() { triggers_.clear(); }

    double getParamOfId(int flag) const;  ///< 0 until it is set
    void setParamOfId(int flag, double value);
    void increaseParamOfId(int flag) { setParamOfId(flag, getParamOfId(flag) + 1); }
    int getFlagOfActing() const { return flagOfActing_; }  ///< of the trigger that acts right now, or -1
    void resetProps();

    /// `unfinished`: flags whose last raise does not count, so that their triggers come back with the save.
    void save2Ar(SaveWriter& to, const std::set<int>& unfinished) const;
    void loadFromAr(SaveReader& from);

private:
    std::vector<std::shared_ptr<Trigger>> triggers_;  // an action may clear or fill the list while it is walked
    size_t nextPlace_ = 0;
    std::vector<double> flags_;
    int flagOfActing_ = -1;
};
