/*
 * Draws one purchase entry as a tile. The constructor builds the layers once, and
 * updateStateFromActualShop then sets their looks from the entry's status, free copies and price,
 * and from the player's money. Selection is separate from that: it changes only the frame and the
 * size of the icon.
 */
#include "ingame/newcore/gui/menu/SliderShopButton.h"

#include "ingame/newcore/gui/menu/KitIcon.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

using namespace MenuLook;

SliderShopButton::SliderShopButton(PurchaseParam* entry) : attachedRealPurchase(entry) {
    base_ = Routines::buildImageFromTexture(Assets::DPW_INT_SHOPBTNBASE, this);
    const double half = base_->width() / 2;
    icon_ = add(make<KitIcon>());
    icon_->showKit(kit());
    progress_ = add(make<RectSliderInformer>(5, 72, INK, GOLD));
    progress_->touchable = false;
    progress_->setRotation(PI / 2);
    progress_->moveTo(-36, half - 7);
    price_ = addShadowedText(*this, "", line(23, 78, CREAM), {0, 26});

    add(frame_);
    Routines::buildImageFromTexture(Assets::DPW_INT_SHOPBTN_TOPHLT, frame_, -half, -half, TOP_LEFT);
    Routines::buildImageFromTexture(Assets::DPW_INT_SHOPBTN_BOTTOMHLT, frame_, half, half, BOTTOM_RIGHT);
    add(freeTag_);
    Routines::buildImageFromTexture(Assets::DPW_INT_SHOPFREE_HLT, freeTag_, -half, -half, TOP_LEFT);
    // The number is a child of the tag, so it appears and disappears with it.
    numFree_ = addText(*freeTag_, "", line(19, 36, INK), {22 - half, 12 - half});
    setSelectedVisuals(false);
}

SliderShopButton::~SliderShopButton() = default;

// Free copies can be placed even if the entry is not available for money.
bool SliderShopButton::canBeAccepted() const {
    return attachedRealPurchase->unlockStatus == PurchaseParam::AVAILABLE || attachedRealPurchase->numFreeAvailable > 0;
}

void SliderShopButton::updateStateFromActualShop(double money) {
    const PurchaseParam& entry = *attachedRealPurchase;
    // Free copies bring a hidden kit into view, unless a trigger alone may unlock it; such a kit
    // also gets no tag.
    const bool isFree = entry.numFreeAvailable > 0 && !entry.isUnlockedByTriggerOnly;
    setVisible(entry.unlockStatus != PurchaseParam::HIDDEN || isFree);
    // A hidden tile keeps its old looks; they are brought up to date by the call that shows it
    // again.
    if (!visible()) return;

    const bool isLit = canBeAccepted();
    base_->setTint(isLit ? WHITE : SILHOUETTE);
    icon_->showAvailability(isLit);
    price_->showText(Routines::showNumberInAAFormat(entry.getMachineCurrentPrice()));
    price_->setTextColor(isLit ? CREAM : DIM);
    progress_->setVisible(!isLit);
    // The bar compares money with the price, so it needs refreshing whenever either changes.
    if (!isLit) progress_->showValue(money, entry.getMachineCurrentPrice());
    freeTag_->setVisible(isFree);
    if (isFree) numFree_->showText('+' + std::to_string(entry.numFreeAvailable));
}

void SliderShopButton::setSelectedVisuals(bool isSelected) {
    frame_->setVisible(isSelected);
    icon_->setScale(isSelected ? 1.05 : 1);
}

void SliderShopButton::setDownState() { setScale(.95); }
void SliderShopButton::setUpState() { setScale(1); }
void SliderShopButton::setHovered(bool isHovered) { lightUp(*base_, isHovered); }
