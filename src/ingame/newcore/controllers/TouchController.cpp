/*
 * Offers each event to the two finger trackers first, and moves the view only if neither of them
 * takes its touch. One finger that is down drags the world. Two drag it by the point midway
 * between them and scale it by how their distance has changed.
 */
#include "ingame/newcore/controllers/TouchController.h"

#include "ingame/newcore/VisibleWorld.h"
#include "service/plane.h"

void TouchController::react2Touch(const TouchEvent& event, bool isConsumed) {
    std::vector<const Touch*> down;
    bool isTaken = isConsumed;
    // Both fingers hear every event, with null if it is consumed or has too few touches. `|=` does
    // not short-circuit, so the second hears even after the first has taken its touch.
    for (size_t i = 0; i < fingers_.size(); ++i) {
        const Touch* touch = !isConsumed && i < event.touches.size() ? &event.touches[i] : nullptr;
        isTaken |= fingers_[i].react2Touch(touch);
        if (touch && touch->isDown()) down.push_back(touch);
    }
    if (isTaken) return;
    if (down.size() == 1) moveView(*down[0]);
    if (down.size() == 2) moveView(*down[0], *down[1]);
}

void TouchController::moveView(const Touch& finger) {
    if (finger.phase == TouchPhase::Moved) view_.setNewCoords(view_.position() + finger.position - finger.previous);
}

void TouchController::moveView(const Touch& one, const Touch& other) {
    const double before = Routines::getDistBetweenPoints(one.previous, other.previous);
    const double now = Routines::getDistBetweenPoints(one.position, other.position);
    const Point middleBefore = (one.previous + other.previous) * .5, middle = (one.position + other.position) * .5;
    view_.setNewCoords(view_.position() + middle - middleBefore);
    // Distances of 100 before and 150 now scale by 1.5. The test keeps out a division by zero and
    // a scale of zero.
    if (before > 0 && now > 0) view_.changeScaleAround(middle, now / before);
}
