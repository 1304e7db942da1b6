#pragma once

#include "ingame/newcore/service/TimedBonus.h"

class SaveReader;
class SaveWriter;

/// The world's bonuses that last for a while, one of each type. Moments are modelled time.
class TimedBonusesController {
public:
    void createTimedBonus(const TimedBonus& bonus);  ///< merges with one of its type
    TimedBonus* findTimedBonusOfType(int type);
    void toggleBonusPause(int type);
    /// While missed time is played, a bonus that the player has just got or resumed waits until that is over.
    void calcBonusesExpirationAtMoment(double moment, bool isCatchingUp = false);
    void react2ClockChange(double seconds);  ///< each keeps what is left of it

    double getTapCoef() const;
    double getSpeedCoefActingFromTo(double from, double to) const;  ///< at least 1

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    std::vector<TimedBonus> activeTimedBonuses_;
    double lastCheckingTime_ = 0;
    bool isCatchingUp_ = false;
};
