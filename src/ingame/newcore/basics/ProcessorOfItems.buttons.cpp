// The buttons by which the player acts on a machine.
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/BitBtnsController.h"
#include "ingame/newcore/service/TouchInfo.h"

// Only clears the old buttons, so overrides must call it before they add their own.
void ProcessorOfItems::createOnscreenButtons4PossibleActions() { world().visualization->clearExistingVisButtons(); }

// ---- push buttons --------------------------------------------------------------------------------------------------

void ProcessorOfItems::registerPushButton(BitBtn* button) {
    // Made with the first button, so objects without buttons have no controller.
    if (!btnsController_) btnsController_ = std::make_unique<BitBtnsController>();
    btnsController_->registerButton(button);
    initMouseController();
}

bool ProcessorOfItems::react2Touch(const Touch& touch, TouchInfo& finger) {
    const Ref<ProcessorOfItems> kept = this;  // a click may remove it
    const bool isTaken = BasicGameObject::react2Touch(touch, finger);
    // Buttons hear of the touch even if the base did not take it, but not once a click has queued
    // this object for removal.
    if (btnsController_ && !isQueued4Removal) btnsController_->handleBitBtnTouch(finger.slot, &touch);
    return isTaken;
}

void ProcessorOfItems::react2TouchLeave(TouchInfo& finger) {
    BasicGameObject::react2TouchLeave(finger);
    // No touch tells the buttons that this finger has left.
    if (btnsController_) btnsController_->handleBitBtnTouch(finger.slot, nullptr);
}
