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

static constexpr double ACCEPT_X = 59, FOOT_Y = 70, BODY_TOP = -55, BODY_WIDTH = 522, BODY_HEIGHT = 115;
static constexpr double TEXT_TOP = -51, TEXT_HEIGHT = 72, MOST_TEXT = 128;

BuyApproveButton::BuyApproveButton() {
    box_ = add(make<TitledBox>(), {0, BODY_TOP});
    add(foot_);
    Routines::buildImageFromTexture(Assets::DPW_INT_BUYICONPRICEBUTTON, foot_);
    icon_ = foot_->add(make<KitIcon>());
    icon_->setScale(1.15);
    icon_->moveTo(-ACCEPT_X, 10);
    acceptMark_ = Routines::buildImageFromTexture(Assets::DPW_INT_SHOPACCEPTBTN, foot_, ACCEPT_X, 0);
    price_ = addShadowedText(*foot_, "", line(40, 92, RED), {ACCEPT_X, 0});

    name_ = addShadowedText(*this, "", line(30, 510, GOLD), {0, -81});
    TextStyle paragraph = line(25, 540, CREAM);
    paragraph.boxHeight = MOST_TEXT;
    description_ = addShadowedText(*this, "", paragraph, {});
}

BuyApproveButton::~BuyApproveButton() = default;

void BuyApproveButton::showDataRegardingSelectedButton(const SliderShopButton& button) {
    const bool isPossible = button.canBeAccepted();
    icon_->showKit(button.kit());
    icon_->showAvailability(isPossible);
    name_->showText(Purchaser::getNameOfPurchaseLoc(button.kit()));
    description_->showText(Purchaser::describeForBuyer(button.kit()));
    growFor(description_->getTextHeight());
    acceptMark_->setVisible(isPossible);
    price_->setVisible(!isPossible);
    price_->showText(Routines::showNumberInAAFormat(button.attachedRealPurchase->getMachineCurrentPrice()));
}

void BuyApproveButton::growFor(double textHeight) {
    const double room = std::max(textHeight, TEXT_HEIGHT);
    description_->setY(TEXT_TOP + room / 2);
    box_->setBodySize(BODY_WIDTH, BODY_HEIGHT + room - TEXT_HEIGHT);
    foot_->setY(FOOT_Y + room - TEXT_HEIGHT);
}

Point BuyApproveButton::acceptPoint() const { return foot_->toStage({ACCEPT_X, 0}); }

void BuyApproveButton::setHovered(bool isHovered) { lightUp(*acceptMark_, isHovered); }
