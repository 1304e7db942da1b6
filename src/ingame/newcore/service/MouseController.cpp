/*
 * Keeps a record for each finger slot, brings it up to date from an event, and then calls the one
 * reaction, which reads the points back through the getters. Previous points roll forward only
 * after the reaction, so that it sees this event's movement.
 */
#include "ingame/newcore/service/MouseController.h"

bool MouseController::react2Touch(int slot, const Touch* touch, const DisplayObject* host, double seconds) {
    last_ = size_t(slot);
    Finger& finger = fingers_[last_];
    currentMouseInteractionTimeStamp = seconds;
    bool isTaken = false;
    if (touch) {
        // A new id starts with its previous point at the present one, so its first event shows no
        // jump.
        if (finger.id != touch->id) finger = {touch->id, touch->position};
        finger.currentGlobal = touch->position;
        finger.current = touch->positionIn(host);
        finger.previous = host->fromStage(finger.previousGlobal);  // the host may have moved since
        switch (touch->phase) {
            case TouchPhase::Began:
                finger.isDown = true;
                isTaken = react_(DOWN);
                break;
            // A finger whose DOWN was not seen here ends without an UP.
            case TouchPhase::Ended: isTaken = std::exchange(finger.isDown, false) && react_(UP); break;
            case TouchPhase::Moved: isTaken = react_(MOVE_TOUCHED); break;
            case TouchPhase::Hover:
                isTaken = react_(std::exchange(finger.isOver, true) ? MOVE_UNTOUCHED : ENTER);
                break;
            case TouchPhase::Stationary: break;
        }
        finger.previousGlobal = finger.currentGlobal;
    } else {
        // The record is wiped only afterwards, so the reaction can still read the last point.
        isTaken = react_(EXIT);
        finger = {};
    }
    prevMouseInteractionTimeStamp = currentMouseInteractionTimeStamp;
    return isTaken;
}
