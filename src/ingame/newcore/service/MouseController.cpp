#include "ingame/newcore/service/MouseController.h"

bool MouseController::react2Touch(int finger, const Touch* touch, const DisplayObject* host, double seconds) {
    last_ = size_t(finger);
    currentMouseInteractionTimeStamp = seconds;
    bool isTaken = false;
    if (touch) {
        Finger& points = fingers_[last_];
        points.currentGlobal = touch->position;
        points.current = touch->positionIn(host);
        switch (touch->phase) {
            case TouchPhase::Began:
                isDown_ = true;
                isTaken = react_(DOWN);
                break;
            case TouchPhase::Ended: isTaken = std::exchange(isDown_, false) && react_(UP); break;
            case TouchPhase::Moved: isTaken = react_(MOVE_TOUCHED); break;
            case TouchPhase::Hover: isTaken = react_(std::exchange(isOver_, true) ? MOVE_UNTOUCHED : ENTER); break;
            case TouchPhase::Stationary: break;
        }
        points.previousGlobal = points.currentGlobal;
        points.previous = points.current;
    } else {
        isDown_ = isOver_ = false;
        isTaken = react_(EXIT);
    }
    prevMouseInteractionTimeStamp = currentMouseInteractionTimeStamp;
    return isTaken;
}
