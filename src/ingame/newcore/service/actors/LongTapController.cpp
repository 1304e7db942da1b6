#include "ingame/newcore/service/actors/LongTapController.h"

// An actor may destroy the owner of this controller: each actor is held while it acts, and nothing is done afterwards.

void LongTapController::createTouchActorFromButtonAndReact2Touch(InterfaceButton& button) {
    if (const auto actor = LongTapHandlingActor::makeFor(button)) actor->react2ButtonTouch(button);
}

void LongTapController::createDragActorFromButton(InterfaceButton& button) {
    if (const auto actor = currentDragActor_ = LongTapHandlingActor::makeFor(button))
        actor->react2ButtonDragStart(button);
}

void LongTapController::react2ButtonDrag(InterfaceButton& button) {
    if (const auto actor = currentDragActor_) actor->react2ButtonDrag(button);
}

void LongTapController::react2ButtonDragStop(InterfaceButton& button) {
    if (const auto actor = std::exchange(currentDragActor_, nullptr)) actor->react2ButtonDragStop(button);
}

void LongTapController::react2ButtonDragCancel(InterfaceButton& button) {
    if (const auto actor = std::exchange(currentDragActor_, nullptr)) actor->react2ButtonDragCancel(button);
}
