// The buttons by which the player acts on a machine.
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/BitBtnsController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/actors/LongTapController.h"

void ProcessorOfItems::initLongTapController(const Rect& sensitive) {
    if (!longTapController_) longTapController_ = std::make_unique<LongTapController>();
    longTapController_->hostSensitiveRect = sensitive;
}

Rect ProcessorOfItems::longTapSensitiveRect() const {
    return longTapController_ ? longTapController_->hostSensitiveRect : Rect{};
}

void ProcessorOfItems::createOnscreenButtons4PossibleActions() { world().visualization->clearExistingVisButtons(); }

void ProcessorOfItems::react2ButtonTouch(InterfaceButton& button) {
    if (isQueued4Removal || !longTapController_) return;
    const Ref<ProcessorOfItems> kept = this;
    longTapController_->createTouchActorFromButtonAndReact2Touch(button);
    const bool isStillSelected = button.parent() != nullptr;
    if (!isQueued4Removal && isStillSelected) getOwnerOfButtons()->createOnscreenButtons4PossibleActions();
}

void ProcessorOfItems::react2ButtonDragStart(InterfaceButton& button) {
    if (isQueued4Removal || !longTapController_) return;
    longTapController_->createDragActorFromButton(button);
    world().visualization->clearExistingVisButtonsExcept(&button);
}

void ProcessorOfItems::react2ButtonDrag(InterfaceButton& button) {
    if (longTapController_) longTapController_->react2ButtonDrag(button);
}

void ProcessorOfItems::react2ButtonDragStop(InterfaceButton& button) {
    if (!longTapController_) return;
    const Ref<ProcessorOfItems> kept = this;
    longTapController_->react2ButtonDragStop(button);
    if (!isQueued4Removal) getOwnerOfButtons()->createOnscreenButtons4PossibleActions();
}

// ---- push buttons --------------------------------------------------------------------------------------------------

void ProcessorOfItems::registerPushButton(BitBtn* button) {
    if (!btnsController_) btnsController_ = std::make_unique<BitBtnsController>();
    btnsController_->registerButton(button);
    initMouseController();
}

bool ProcessorOfItems::react2Touch(const Touch& touch, TouchInfo& finger) {
    const Ref<ProcessorOfItems> kept = this;  // a click may remove it
    const bool isTaken = BasicGameObject::react2Touch(touch, finger);
    if (btnsController_ && !isQueued4Removal) btnsController_->handleBitBtnTouch(&touch);
    return isTaken;
}

void ProcessorOfItems::react2TouchLeave(TouchInfo& finger) {
    BasicGameObject::react2TouchLeave(finger);
    if (btnsController_) btnsController_->handleBitBtnTouch(nullptr);
}
