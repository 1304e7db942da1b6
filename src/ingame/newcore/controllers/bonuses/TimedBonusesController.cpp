/*
 * Holds at most one bonus of each type and removes it when its end has passed. Each check stores
 * its moment, and pausing, resuming and saving use that moment as the present. While missed time
 * is played, a new or resumed bonus waits: its end moves along with the clock, so it loses
 * nothing.
 */
#include "ingame/newcore/controllers/bonuses/TimedBonusesController.h"

#include "service/SavedNumbers.h"

void TimedBonusesController::createTimedBonus(const TimedBonus& bonus) {
    TimedBonus* active = findTimedBonusOfType(bonus.bonusType);
    if (active)
        active->acquireProps(bonus);
    else
        active = &activeTimedBonuses_.emplace_back(bonus);
    // This holds for a merged bonus too: one that was already running waits from now on.
    active->isWaiting = isCatchingUp_;
}

// The pointer leads into the vector, so adding a bonus or the next check for expiry may invalidate
// it.
TimedBonus* TimedBonusesController::findTimedBonusOfType(int type) {
    for (TimedBonus& bonus : activeTimedBonuses_)
        if (bonus.bonusType == type) return &bonus;
    return nullptr;
}

void TimedBonusesController::toggleBonusPause(int type) {
    TimedBonus* bonus = findTimedBonusOfType(type);
    if (!bonus) return;
    if (isCatchingUp_ && !bonus->isPaused() && !bonus->isWaiting) return;  // or it would keep time that is over
    bonus->isPaused() ? bonus->setUnPaused(lastCheckingTime_) : bonus->setPaused(lastCheckingTime_);
    bonus->isWaiting = isCatchingUp_;
}

void TimedBonusesController::calcBonusesExpirationAtMoment(double moment, bool isCatchingUp) {
    for (TimedBonus& bonus : activeTimedBonuses_) {
        // With the last check at 1000 and this one at 1060, an end at 1300 moves to 1360, so 300
        // seconds remain. The shift must come before the flag is cleared, or the last step of the
        // missed time would be lost to the bonus.
        if (bonus.isWaiting) bonus.moveInTime(moment - lastCheckingTime_);
        bonus.isWaiting &= isCatchingUp;
    }
    // Only after the loop, as each waiting bonus needs the previous moment.
    lastCheckingTime_ = moment;
    isCatchingUp_ = isCatchingUp;
    // A paused bonus stays whatever its end. One that ends exactly now is over.
    std::erase_if(activeTimedBonuses_,
                  [moment](const TimedBonus& bonus) { return !bonus.isPaused() && bonus.timeOfEnd <= moment; });
}

void TimedBonusesController::react2ClockChange(double seconds) {
    // Moves along with the ends, or the next check would take the clock's jump for time passed and
    // shift waiting bonuses twice.
    lastCheckingTime_ += seconds;
    for (TimedBonus& bonus : activeTimedBonuses_) bonus.moveInTime(seconds);
}

double TimedBonusesController::getTapCoef() const {
    double coef = 1;
    // Only the part above 1 is added, so a bonus of 3 gives 1 + 2 = 3.
    for (const TimedBonus& bonus : activeTimedBonuses_)
        if (bonus.bonusType == TimedBonus::BON_CLICKMOREPOWERFUL && !bonus.isPaused() && bonus.bonusVal > 1)
            coef += bonus.bonusVal - 1;
    return coef;
}

double TimedBonusesController::getSpeedCoefActingFromTo(double from, double to) const {
    double coef = 1;
    for (const TimedBonus& bonus : activeTimedBonuses_)
        if (bonus.bonusType == TimedBonus::BON_TIMEFASTER && !bonus.isWaiting)
            coef = std::max(coef, bonus.calcEffectiveBonusValFromTo(from, to));
    return coef;
}

void TimedBonusesController::save2Ar(SaveWriter& to) const {
    to.write(double(activeTimedBonuses_.size()));
    // Works on a copy, so that pausing it for the save leaves the live bonus as it is.
    for (TimedBonus bonus : activeTimedBonuses_) {
        // A bonus that has not begun yet is saved as paused, or the rest of the missed time would use it up.
        if (bonus.isWaiting && !bonus.isPaused()) bonus.setPaused(lastCheckingTime_);
        bonus.save2Ar(to);
    }
}

void TimedBonusesController::loadFromAr(SaveReader& from) {
    activeTimedBonuses_.resize(size_t(from.count(5)));
    for (TimedBonus& bonus : activeTimedBonuses_) bonus.loadFromAr(from);
}
