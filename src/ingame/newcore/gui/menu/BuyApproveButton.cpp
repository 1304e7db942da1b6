#include "ingame/newcore/gui/menu/BuyApproveButton.h"

#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/gui/menu/KitIcon.h"
#include "ingame/newcore/gui/menu/SliderShopButton.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

using namespace MenuLook;

static constexpr double ACCEPT_X = 59, FOOT_Y = 70, BODY_TOP = -58, BODY_HEIGHT = 118;
static constexpr double TEXT_TOP = -51, TEXT_HEIGHT = 72, MOST_TEXT = 128;

BuyApproveButton::BuyApproveButton() {
    const auto addStrip = [this](Texture* left, Texture* middle, Texture* right, double half, double y, double pivotY) {
        // The middle reaches under both ends, so that no seam shows.
        const std::array<Ref<Image>, 3> strip{Routines::buildImageFromTexture(middle, this, 0, y, {.5, pivotY}),
                                              Routines::buildImageFromTexture(left, this, -half, y, {1, pivotY}),
                                              Routines::buildImageFromTexture(right, this, half, y, {0, pivotY})};
        strip[0]->setWidth(2 * half + 10);
        return strip;
    };
    body_ = addStrip(Assets::DPW_INT_BUYAPPROVEBTN_BOTTOM_LEFT, Assets::DPW_INT_BUYAPPROVEBTN_BOTTOM_MID,
                     Assets::DPW_INT_BUYAPPROVEBTN_BOTTOM_RIGHT, 260, BODY_TOP, 0);
    for (const Ref<Image>& piece : body_) piece->setBorder(16);
    addStrip(Assets::DPW_INT_BUYAPPROVEBTN_TOP_LEFT, Assets::DPW_INT_BUYAPPROVEBTN_TOP_MID,
             Assets::DPW_INT_BUYAPPROVEBTN_TOP_RIGHT, 270, -54, 1);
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
    for (const Ref<Image>& piece : body_) piece->setHeight(BODY_HEIGHT + room - TEXT_HEIGHT);
    foot_->setY(FOOT_Y + room - TEXT_HEIGHT);
}

Point BuyApproveButton::acceptPoint() const { return foot_->toStage({ACCEPT_X, 0}); }

void BuyApproveButton::setHovered(bool isHovered) { lightUp(*acceptMark_, isHovered); }
