/*
 * Runs the life of a visitor: calcStateInMoment waits out the delays, puts the sprite on the
 * screen, calls showUp and from then on makeAnimMove with the time since the visit began. The
 * visit lasts until hide is called, be it by a subclass's own move or by a touch, which also gives
 * the bonus. timeOfLastCalling_ serves both as the start of that age and as the start of the rest
 * before the next visit.
 */
#include "ingame/newcore/visitors/BonSensitiveSprite.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/visuals/effects/SteamPuffEffect.h"
#include "platform/Stage.h"
#include "service/MyPool.h"

static constexpr double LEAST_STEADY_PLAY = 30;

BonSensitiveSprite::BonSensitiveSprite(World& world, Delays delays) : world_(world), delays_(delays) {
    isOneTarget = true;
}

void BonSensitiveSprite::calcStateInMoment(double moment, double timeOfCreation) {
    timeOfLastCalling_ = std::min(timeOfLastCalling_, moment);  // the calendar may have been set back
    if (!isShown_) {
        // A timeOfLastCalling_ equal to the creation is no visit and so brings no rest. With
        // delays of 180 and 330 and a world made at 1000, the first visit can come after 1180; if
        // it begins at 1200, the next can come after 1530.
        const bool isResting =
            timeOfLastCalling_ > timeOfCreation && moment - timeOfLastCalling_ <= delays_.betweenShowUps;
        if (isResting || moment - timeOfCreation <= delays_.tillFirstShowUp ||
            world_.timeController->getSteadyPlayTime() < LEAST_STEADY_PLAY)
            return;
        isShown_ = true;
        timeOfLastCalling_ = currentPhaseStartTime_ = moment;
        putOnScreen();
        showUp();
    }
    makeAnimMove(moment - timeOfLastCalling_);
}

void BonSensitiveSprite::hide() {
    if (!std::exchange(isShown_, false)) return;
    currentPhaseStartTime_ = world_.getRealTime();
    removeFromParent();
}

bool BonSensitiveSprite::handleTouch(const TouchEvent& event) {
    const auto catchesIt = [this](const Touch& touch) { return touch.phase == TouchPhase::Began && isUnder(touch); };
    if (!isShown_ || std::ranges::none_of(event.touches, catchesIt)) return false;
    const VisibleWorld& view = *world_.visualization;
    // Taken before hide, which removes the sprite from its parent and with that from its place on
    // the stage.
    const Point place = view.fromStage(toStage({}));
    hide();
    giveBonus();
    MyPool::show<SteamPuffEffect>(place, view.getTopLayer());
    return true;
}

bool BonSensitiveSprite::isUnder(const Touch& touch) const { return touch.target == this; }

void BonSensitiveSprite::putOnScreen() {
    if (Sprite* screen = world_.visualization->parent()) screen->add(this);
}

Point BonSensitiveSprite::screenSize() const { return world_.visualization->screenSize(); }

void BonSensitiveSprite::save2Ar(SaveWriter& to) const {
    to.write(timeOfLastCalling_);
    to.write(isShown_);
    to.write(currentPhaseStartTime_);
}

void BonSensitiveSprite::loadFromAr(SaveReader& from) {
    timeOfLastCalling_ = from.number();
    // Steps over the saved isShown_, so that the next number read is currentPhaseStartTime_.
    from.skip(1);
    currentPhaseStartTime_ = from.number();
}
