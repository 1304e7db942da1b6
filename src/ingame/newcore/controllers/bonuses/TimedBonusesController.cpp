#include "ingame/newcore/controllers/bonuses/TimedBonusesController.h"

#include "service/SavedNumbers.h"

void TimedBonusesController::createTimedBonus(const TimedBonus& bonus) {
    if (TimedBonus* active = findTimedBonusOfType(bonus.bonusType))
        active->acquireProps(bonus);
    else
        activeTimedBonuses_.push_back(bonus);
}

TimedBonus* TimedBonusesController::findTimedBonusOfType(int type) {
    for (TimedBonus& bonus : activeTimedBonuses_)
        if (bonus.bonusType == type) return &bonus;
    return nullptr;
}

void TimedBonusesController::toggleBonusPause(int type) {
    TimedBonus* bonus = findTimedBonusOfType(type);
    if (!bonus) return;
    bonus->isPaused() ? bonus->setUnPaused(lastCheckingTime_) : bonus->setPaused(lastCheckingTime_);
}

void TimedBonusesController::calcBonusesExpirationAtMoment(double moment) {
    lastCheckingTime_ = moment;
    std::erase_if(activeTimedBonuses_,
                  [moment](const TimedBonus& bonus) { return !bonus.isPaused() && bonus.timeOfEnd <= moment; });
}

void TimedBonusesController::react2ClockChange(double seconds) {
    for (TimedBonus& bonus : activeTimedBonuses_) bonus.moveInTime(seconds);
}

double TimedBonusesController::getTapCoef() const {
    double coef = 1;
    for (const TimedBonus& bonus : activeTimedBonuses_)
        if (bonus.bonusType == TimedBonus::BON_CLICKMOREPOWERFUL && !bonus.isPaused() && bonus.bonusVal > 1)
            coef += bonus.bonusVal - 1;
    return coef;
}

double TimedBonusesController::getSpeedCoefActingFromTo(double from, double to) const {
    double coef = 1;
    for (const TimedBonus& bonus : activeTimedBonuses_)
        if (bonus.bonusType == TimedBonus::BON_TIMEFASTER)
            coef = std::max(coef, bonus.calcEffectiveBonusValFromTo(from, to));
    return coef;
}

void TimedBonusesController::save2Ar(SaveWriter& to) const {
    to.write(double(activeTimedBonuses_.size()));
    for (const TimedBonus& bonus : activeTimedBonuses_) bonus.save2Ar(to);
}

void TimedBonusesController::loadFromAr(SaveReader& from) {
    activeTimedBonuses_.resize(size_t(from.count(5)));
    for (TimedBonus& bonus : activeTimedBonuses_) bonus.loadFromAr(from);
}
