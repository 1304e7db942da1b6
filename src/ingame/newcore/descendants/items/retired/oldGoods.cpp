/*
 * Draws two kinds of goods whose type picks the frame of a clip. The factory item also takes mouse
 * input and shows how many items were merged into it, while the vegetable has just its picture.
 */
#include "ingame/newcore/descendants/items/retired/oldGoods.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<MoneyFactoryItem> moneyFactoryItem("MoneyFactoryItem");
static const Registered<VegetableItem> vegetableItem("VegetableItem");

void MoneyFactoryItem::initVisuals() {
    initMouseController();
    stages_ = Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_CONVEYORITEMS"), this);
    count_ = add(make<MultilangTextFieldOld>(50, "x1", 18, 0xFFFFFF));
}

void MoneyFactoryItem::actualizeVisualsFromCurrentPhaseAndState() {
    // Types count from 1 and frames from 0, so type 3 shows frame 2. The absolute value keeps the
    // frame from being negative for type 0.
    stages_->setFrame(toWhole(std::abs(objType - 1.)) % std::max(1, stages_->numFrames()));
    count_->setVisible(numItemsMerged != 1);
    count_->showText('x' + Routines::showNumberInAAFormat(numItemsMerged));
}

VegetableItem::VegetableItem() {
    canBRotated = true;
    layersIds = {5};
}

void VegetableItem::initVisuals() {
    kinds_ = Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_GRNDFOOD"), this);
}
