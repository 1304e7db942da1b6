/*
 * Follows one finger in two steps for each event. getDataFromTouch stores the touch and decides
 * whether it may move the view; handleObjectInteraction then lets the object under it take the
 * touch, which withdraws that permission until the next event.
 */
#include "ingame/newcore/service/TouchInfo.h"

#include "ingame/newcore/basics/BasicGameObject.h"
#include "service/plane.h"

static constexpr double TREMBLING = 15;

TouchInfo::TouchInfo(int number) : slot(number) {}
TouchInfo::~TouchInfo() = default;

void TouchInfo::getDataFromTouch(const Touch* touch) {
    // Compares with the touch of the previous event, so it must run before touch_ is replaced.
    canMoveView_ = touch && follows(*touch) && touch_->isDown() && touch->phase != TouchPhase::Began;
    touch_ = touch ? std::optional(*touch) : std::nullopt;
    if (touch_) touch_->lastListener = nullptr;  // a Ref to the game screen, which owns this, would keep both alive
    if (touch) last_ = std::exchange(now_, touch->position);
    if (is(TouchPhase::Began)) start_ = now_;
    // Once lost, resting returns only with the next Began: a finger that strays 20 and comes back
    // has still moved.
    isResting_ = is(TouchPhase::Began) ||
                 (isResting_ && canMoveView_ && Routines::isDistBetweenPointsSmallerThan(start_, now_, TREMBLING));
}

static BasicGameObject* findObject(DisplayObject* touched) {
    while (touched && !is<BasicGameObject>(touched)) touched = touched->parent();
    return as<BasicGameObject>(touched);
}

void TouchInfo::handleObjectInteraction() {
    const std::optional<Touch> touch = touch_;  // a copy, as an object may end all gestures
    const Ref<BasicGameObject> now = touch ? findObject(touch->target) : nullptr;
    // The new object is stored before either one is called, and both are held by a Ref while they
    // react.
    const Ref<BasicGameObject> before = std::exchange(object_, now);
    if (before && before != now) before->react2TouchLeave(*this);
    if (now && now->react2Touch(*touch, *this)) canMoveView_ = false;
}
