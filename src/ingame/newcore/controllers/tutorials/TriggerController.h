#pragma once

class SaveReader;
class SaveWriter;

/// Does something once, as soon as a condition holds.
struct Trigger {
    std::function<bool()> condition;
    std::function<void()> action;
    bool deactivateOnFalse = false;  ///< tried only once
    int flag2IncreaseOnActivation = -1;
};

/// Tries the world's triggers, the newest first, and keeps the world's flags, which outlive them.
class TriggerController {
public:
    void registerTrigger(Trigger trigger);
    void doChecking();  ///< about once a second
    void clearAll() { triggers_.clear(); }

    double getParamOfId(int flag) const;  ///< 0 until it is set
    void setParamOfId(int flag, double value);
    void increaseParamOfId(int flag) { setParamOfId(flag, getParamOfId(flag) + 1); }
    void resetProps();

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    std::vector<std::shared_ptr<Trigger>> triggers_;  // shared, as an action may clear or fill the list during a check
    std::vector<double> flags_;
};
