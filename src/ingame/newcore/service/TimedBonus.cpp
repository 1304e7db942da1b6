#include "ingame/newcore/service/TimedBonus.h"

#include "service/SavedNumbers.h"

void TimedBonus::setUnPaused(double moment) {
    moveInTime(moment - momentOfPause);
    momentOfPause = -1;
}

void TimedBonus::moveInTime(double seconds) {
    timeOfStart += seconds;
    timeOfEnd += seconds;
    if (isPaused()) momentOfPause += seconds;
}

double TimedBonus::calcEffectiveBonusValFromTo(double from, double to) const {
    if (isPaused() || from >= timeOfEnd) return 1;
    return to <= timeOfEnd ? bonusVal : (timeOfEnd - from) / (to - from) * bonusVal;
}

// What the other one gains (value above 1, times duration) makes this one both higher and longer, by the same factor.
void TimedBonus::acquireProps(const TimedBonus& other) {
    const auto gain = [](const TimedBonus& bonus) {
        return (bonus.timeOfEnd - bonus.timeOfStart) * (bonus.bonusVal - 1);
    };
    const double added = std::max(0., gain(other)), own = gain(*this) > 0 ? gain(*this) : 1;
    const double growth = std::sqrt((added + own) / own);
    bonusVal = 1 + (bonusVal - 1) * growth;
    timeOfEnd += (timeOfEnd - timeOfStart) * (growth - 1);
}

void TimedBonus::save2Ar(SaveWriter& to) const {
    for (double value : {double(bonusType), bonusVal, momentOfPause, timeOfStart, timeOfEnd}) to.write(value);
}

void TimedBonus::loadFromAr(SaveReader& from) {
    bonusType = from.whole();
    bonusVal = std::min(from.number(), 1e6);  // more could drive the in-game clock out of its range
    momentOfPause = from.number();
    timeOfStart = from.number();
    timeOfEnd = from.number();
}
