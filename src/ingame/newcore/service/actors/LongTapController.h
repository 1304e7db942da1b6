#pragma once

#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "platform/geometry.h"

/// Runs the actors behind the buttons of one machine, or of the group that is being placed.
class LongTapController {
public:
    Rect hostSensitiveRect;  ///< where a long tap selects the machine, around its position

    void createTouchActorFromButtonAndReact2Touch(InterfaceButton& button);
    void createDragActorFromButton(InterfaceButton& button);  ///< and begins the drag
    void react2ButtonDrag(InterfaceButton& button);
    void react2ButtonDragStop(InterfaceButton& button);

private:
    Ref<LongTapHandlingActor> currentDragActor_;
};
