#include "ingame/newcore/service/MouseController.h"

bool MouseController::react2Touch(int slot, const Touch* touch, const DisplayObject* host, double seconds) {
    last_ = size_t(slot);
    Finger &finger = fingers_[last_], &other = fingers_[1 - last_];
    currentMouseInteractionTimeStamp = seconds;
    bool isTaken = false;
    if (touch) {
        // When the first finger has left, the second one moves up.
        if (finger.id != touch->id) finger = other.id == touch->id ? other : Finger{touch->id, false, touch->position};
        finger.currentGlobal = touch->position;
        finger.current = touch->positionIn(host);
        finger.previous = host->fromStage(finger.previousGlobal);  // the host may have moved since
        switch (touch->phase) {
            case TouchPhase::Began:
                finger.isDown = true;
                isTaken = react_(DOWN);
                break;
            case TouchPhase::Ended: isTaken = std::exchange(finger.isDown, false) && react_(UP); break;
            case TouchPhase::Moved: isTaken = react_(MOVE_TOUCHED); break;
            case TouchPhase::Hover: isTaken = react_(std::exchange(isOver_, true) ? MOVE_UNTOUCHED : ENTER); break;
            case TouchPhase::Stationary: break;
        }
        finger.previousGlobal = finger.currentGlobal;
    } else {
        const bool hasMovedUp = finger.id != NOBODY && finger.id == other.id;
        if (!hasMovedUp) {
            isOver_ = false;
            isTaken = react_(EXIT);
        }
        finger = {};
    }
    prevMouseInteractionTimeStamp = currentMouseInteractionTimeStamp;
    return isTaken;
}
