#include "ingame/newcore/controllers/TimeFlowController.h"

#include <numbers>

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/bonuses/TimedBonusesController.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/messages/travel.h"
#include "platform/Clock.h"
#include "service/SavedNumbers.h"

constexpr double END_OF_2016 = 1'483'207'200;  // the game is younger

/// A device whose battery was empty wakes up in 1970 or 2000. The world then keeps the time that it knew.
void TimeFlowController::anchor(double known) {
    const double calendar = Clock::seconds();
    real_ = steadySince_ = calendar < END_OF_2016 ? std::max(calendar, known) : calendar;
    start_ = real_ - double(Clock::milliseconds()) / 1000;
}

void TimeFlowController::initTime4NewWorld() {
    const double before = real_;
    anchor(real_);
    world_.timedBonusesController->react2ClockChange(real_ - before);  // it may have been corrected while he played
    modelled_ = real_;
    ingame_ = 0;
}

void TimeFlowController::goOnFrom(double saved) {
    anchor(saved);
    modelled_ = saved < END_OF_2016 ? real_ : saved;  // nobody knows how long ago that was
    world_.timedBonusesController->react2ClockChange(modelled_ - saved);
}

void TimeFlowController::initTempDefaultLoadedParams4SavesOlderThan020(double lastMoment) {
    goOnFrom(lastMoment);
    ingame_ = lastMoment;
}

double TimeFlowController::readClock() const { return start_ + double(Clock::milliseconds()) * .001; }
double TimeFlowController::wealth() const { return world_.money + world_.getOnScreenCoinsValues(); }

void TimeFlowController::actualizeTime() {
    if (!isSpeeding_ && real_ - modelled_ < 1) {  // the last frame has caught up; a slow one since is no absence
        if (isAbsenceLong()) Messages::welcomeBack(absence_->played, wealth() - absence_->wealthBefore);
        absence_.reset();
    }

    const double previousReal = real_;
    real_ = readClock();
    outerWorldDt = real_ - previousReal;
    if (real_ < modelled_) {  // the calendar was set back since the world was saved
        world_.timedBonusesController->react2ClockChange(real_ - modelled_);
        modelled_ = real_;
    }

    const double gap = real_ - modelled_, previousModelled = modelled_;
    modelled_ += nextStep(gap);
    modelledOuterWorldDt = modelled_ - previousModelled;
    correspondingIngameDt =
        modelledOuterWorldDt * world_.timedBonusesController->getSpeedCoefActingFromTo(previousModelled, modelled_);
    ingame_ += correspondingIngameDt;
    if (isSpeeding_) steadySince_ = real_;
}

/// More frames for a longer absence, but a day still takes only some seconds.
static int countFramesFor(double gap) { return std::max(1, int(std::ceil(60 * std::log(gap) * std::numbers::log10e))); }

/// How much of the gap between modelled and real time this frame closes.
double TimeFlowController::nextStep(double gap) {
    constexpr double ABSENCE = 5;  // a shorter one may be a mere frame that took long
    const double given = std::exchange(given_, 0);
    if (!absence_) {
        if (gap < 1) {
            mustBeKept_ = false;
            return gap;
        }
        absence_ = {0, wealth()};
        framesLeft_ = countFramesFor(gap);
    } else if (outerWorldDt + given > ABSENCE) {  // he left again, or was given time
        framesLeft_ = std::max(framesLeft_, countFramesFor(gap));
    }
    // A machine in the player's hand would miss hours. These wait until he lets go, and the present goes on.
    const bool mustWait = gap > ABSENCE && MenuCommandsPerformer::isMovingMachine();
    isSpeeding_ = framesLeft_ > 0 && !mustWait;
    if (mustWait) return std::min(outerWorldDt, 1.);
    const double step = isSpeeding_ ? gap / framesLeft_-- : gap;
    absence_->played += step;
    return step;
}

void TimeFlowController::save2Ar(SaveWriter& to) const {
    for (double time : {modelled_, ingame_, real_, 0., 0., 0.}) to.write(time);
}

void TimeFlowController::loadFromAr(SaveReader& from) {
    const double saved = from.number();
    ingame_ = from.number();
    constexpr double BEFORE_ALL_CALENDARS = -1e11;  // a clock that lost its power may well stand before 1970
    constexpr double END_OF_TIME = 1e14;            // from here on, a frame is too short to move a clock
    if (saved < BEFORE_ALL_CALENDARS || std::abs(ingame_) > END_OF_TIME) from.markDamaged();
    from.skip(4);
    goOnFrom(saved);
}
