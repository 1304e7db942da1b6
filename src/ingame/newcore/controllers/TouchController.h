#pragma once

#include "ingame/newcore/service/TouchInfo.h"
#include "platform/Stage.h"

class VisibleWorld;

/// Brings the fingers to the world: objects hear them first, and whatever they leave moves and scales the view.
class TouchController {
public:
    explicit TouchController(VisibleWorld& view) : view_(view) {}

    /// `isConsumed`: something above the world took the touch, so here no finger is down.
    void react2Touch(const TouchEvent& event, bool isConsumed);

private:
    void moveView(const Touch& finger);
    void moveView(const Touch& one, const Touch& other);

    VisibleWorld& view_;
    std::array<TouchInfo, 2> fingers_{TouchInfo(0), TouchInfo(1)};
};
