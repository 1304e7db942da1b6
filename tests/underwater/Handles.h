// A finger that leads the handles of a selected machine.
#pragma once

#include "ingame/Hands.h"

struct Handles : Hands {
    /// Its icon may have moved aside: the finger goes as far as the handle is to go.
    void pull(const InterfaceButton& handle, Point to) {
        const Point icon = handle.getMCWorldCoords();
        finger = icon + to - handle.home();
        touch(TouchPhase::Began, icon);
        touch(TouchPhase::Moved, finger);
    }
    void lift() { touch(TouchPhase::Ended, finger); }

    Point finger;
};
