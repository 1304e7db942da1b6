#pragma once

class SaveReader;
class SaveWriter;

/// A multiplier that holds for a span of modelled time and can be paused.
struct TimedBonus {
    static constexpr int BON_TIMEFASTER = 1, BON_CLICKMOREPOWERFUL = 2;

    int bonusType = BON_TIMEFASTER;
    double bonusVal = 1;
    double timeOfStart = 0, timeOfEnd = 0;
    double momentOfPause = -1;  ///< -1: it runs
    bool isWaiting = false;     ///< it was given or resumed while missed time is played, and starts only after that

    bool isPaused() const { return momentOfPause > 0; }
    void setPaused(double moment) { momentOfPause = moment; }
    void setUnPaused(double moment);  ///< its span moves on by the length of the pause
    void moveInTime(double seconds);

    void acquireProps(const TimedBonus& other);
    double calcEffectiveBonusValFromTo(double from, double to) const;

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);
};
