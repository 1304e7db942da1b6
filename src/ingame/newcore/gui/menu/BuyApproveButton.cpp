/*
 * Draws the box for the kit that is selected in the shop: its name and description above, its icon
 * and either a mark or a price below. It keeps no link to the selected button, so
 * showDataRegardingSelectedButton() has to be called again whenever the selection, the price or
 * the chance to buy changes.
 */
#include "ingame/newcore/gui/menu/BuyApproveButton.h"

#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/gui/TitledBox.h"
#include "ingame/newcore/gui/menu/KitIcon.h"
#include "ingame/newcore/gui/menu/SliderShopButton.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

using namespace MenuLook;

static constexpr Point ACCEPT_MARK{59, 70};

BuyApproveButton::BuyApproveButton() {
    add(make<TitledBox>(), {0, -55})->setBodySize(522, 115);
    Routines::buildImageFromTexture(Assets::DPW_INT_BUYICONPRICEBUTTON, this, 0, ACCEPT_MARK.y);
    icon_ = add(make<KitIcon>());
    icon_->setScale(1.15);
    icon_->moveTo(-ACCEPT_MARK.x, ACCEPT_MARK.y + 10);
    acceptMark_ = Routines::buildImageFromTexture(Assets::DPW_INT_SHOPACCEPTBTN, this, ACCEPT_MARK.x, ACCEPT_MARK.y);
    // The price shares its place with the accept mark, so just one of them may be visible at a
    // time.
    price_ = addShadowedText(*this, "", line(40, 92, RED), ACCEPT_MARK);

    name_ = addShadowedText(*this, "", line(30, 510, GOLD), {0, -81});
    TextStyle paragraph = line(25, 540, CREAM);
    paragraph.boxHeight = 72;
    description_ = addShadowedText(*this, "", paragraph, {0, -15});
}

BuyApproveButton::~BuyApproveButton() = default;

void BuyApproveButton::showDataRegardingSelectedButton(const SliderShopButton& button) {
    // Asked once, so that the icon, the mark and the price agree: the mark if the kit can be
    // accepted, otherwise the price in red.
    const bool isPossible = button.canBeAccepted();
    icon_->showKit(button.kit());
    icon_->showAvailability(isPossible);
    name_->showText(Purchaser::getNameOfPurchaseLoc(button.kit()));
    description_->showText(Purchaser::getExplOfPurchaseLoc(button.kit()));
    acceptMark_->setVisible(isPossible);
    price_->setVisible(!isPossible);
    // Written even while it is hidden. The button must have its purchase attached by now.
    price_->showText(Routines::showNumberInAAFormat(button.attachedRealPurchase->getMachineCurrentPrice()));
}

// Gives the place of the mark in stage coordinates, whether or not the mark is visible.
Point BuyApproveButton::acceptPoint() const { return toStage(ACCEPT_MARK); }

void BuyApproveButton::setHovered(bool isHovered) { lightUp(*acceptMark_, isHovered); }
