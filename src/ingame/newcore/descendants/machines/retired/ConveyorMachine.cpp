#include "ingame/newcore/descendants/machines/retired/ConveyorMachine.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/gui/menu/kitwide/ClassWideUpgrades.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"

bool ConveyorMachine::isSellable() const {
    return Machine::isSellable() && world().shop->getNumPurchasesOfType(Purchaser::getKitOfPurchase(purchaseCode)) > 1;
}

void ConveyorMachine::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    autoClicker.doStep(ingameMoment);
}

// ---- growth --------------------------------------------------------------------------------------------------------

void ConveyorMachine::setPurchaseCode(uint32_t code) {
    Machine::setPurchaseCode(code);
    copyParamsOfKit();
}

void ConveyorMachine::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    copyParamsOfKit();
}

void ConveyorMachine::copyParamsOfKit() {
    upgradedParams_.clear();
    if (ClassWideUpgrades* factory = as<ClassWideUpgrades>(&world()))
        for (const ClassWideUpgrade& shared : factory->getListOfUpgrades2Show())
            if (shared.intCodeInPurchaser == Purchaser::getKitOfPurchase(purchaseCode))
                upgradedParams_.push_back(shared.param->clone4Machine(*this));
}

std::vector<const UpgradedParam*> ConveyorMachine::getUpgradedParams() const {
    std::vector<const UpgradedParam*> all;
    for (const UpgradedParam& param : upgradedParams_) all.push_back(&param);
    return all;
}

// ---- under the finger ----------------------------------------------------------------------------------------------

Point ConveyorMachine::findFinger() const {
    return world().visualization->getTopLayer()->fromStage(mouseController()->currentGlobalMousePoint());
}

bool ConveyorMachine::reaction2MouseDown() {
    const ClassWideUpgrades* factory = as<ClassWideUpgrades>(&world());
    if (!factory || !factory->isDragMode) return false;
    drag_.emplace().react2DirectDragStart(this, findFinger());
    return true;
}

bool ConveyorMachine::reaction2MouseMoveTouched() {
    if (drag_) drag_->react2DirectDrag(findFinger());
    return drag_.has_value();
}

bool ConveyorMachine::reaction2MouseUp() {
    std::optional<DirectDragActor> ended = std::exchange(drag_, {});
    if (ended) ended->react2DirectDragStop();
    return ended.has_value();
}
