#pragma once

#include "ingame/newcore/service/actors/LongTapHandlingActor.h"

/// Runs the actors behind the buttons that float over a selected machine, or over a kit that is being placed.
class LongTapController {
public:
    void createTouchActorFromButtonAndReact2Touch(InterfaceButton& button);
    void createDragActorFromButton(InterfaceButton& button);  ///< and begins the drag
    void react2ButtonDrag(InterfaceButton& button);
    void react2ButtonDragStop(InterfaceButton& button);
    void react2ButtonDragCancel(InterfaceButton& button);
    bool isDragging() const { return bool(currentDragActor_); }

private:
    Ref<LongTapHandlingActor> currentDragActor_;
};
