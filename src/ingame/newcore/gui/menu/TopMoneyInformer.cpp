#include "ingame/newcore/gui/menu/TopMoneyInformer.h"

#include "globals/Translator.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/plane.h"

using namespace MenuLook;

constexpr double UNKNOWN = MiscSaveData::UNKNOWN_INCOME;
constexpr int STEPS_TO_COUNT = 30;  // of a twentieth of a second

TopMoneyInformer::TopMoneyInformer()
    : balance_([this](double coins) { capVal_->showText(Routines::showNumberInAAFormat(coins)); }),
      income_([this](double rate) {
          capSpd_->showText(rate == UNKNOWN ? "" : say("(+_0_/s)", {Routines::showNumberInAAFormat(rate)}));
      }),
      rate_(UNKNOWN) {
    touchable = false;
    // Figures begin at the left, so that a new last digit moves no other.
    capVal_ = addShadowedText(*this, "0", line(32, 134, CREAM, TextAlign::Left), {-28, -10});
    capSpd_ = addShadowedText(*this, "", line(19, 134, GOLD, TextAlign::Left), {-33, 15});
    explGround_ =
        Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_CAPTIONSHADE"), this, 0, 0, TOP_LEFT);
    explGround_->setBorder(10);
    explGround_->setSize(0, 0);
    capExpl_ = addShadowedText(*this, "", line(22, 300, GOLD, TextAlign::Left), {-88, 60});
    gauge_ = add(make<RectSliderInformer>(4, 190, 0x553400, GOLD));
    gauge_->setRotation(PI / 2);
    gauge_->moveTo(-95, 37);
}

TopMoneyInformer::~TopMoneyInformer() = default;

void TopMoneyInformer::CalmFigure::show(double value) {
    queued_ = value;
    if (!rest_.isRunning()) writeQueued();
}

void TopMoneyInformer::CalmFigure::showAtOnce(double value) {
    queued_ = value;
    writeQueued();
}

void TopMoneyInformer::CalmFigure::countUpTo(double value) {
    queued_ = value;
    stepsLeft_ = STEPS_TO_COUNT;
    counting_.start();
}

void TopMoneyInformer::CalmFigure::count() {
    written_ += (latest() - written_) / stepsLeft_--;
    writeAgain();
    if (stepsLeft_ == 0) counting_.stop();
}

void TopMoneyInformer::CalmFigure::writeQueued() {
    if (!queued_ || counting_.isRunning()) return;
    written_ = *std::exchange(queued_, std::nullopt);
    writeAgain();
    rest_.restart();
}

void TopMoneyInformer::react2NewMoment(double moment, double speed) {
    if (meter_.isIdle() && rate_ != UNKNOWN) meter_.countFrom(moment);
    rate_ = meter_.measure(moment).value_or(rate_);
    income_.show(rate_ == UNKNOWN ? UNKNOWN : rate_ * speed);
}

void TopMoneyInformer::showLastVisit(double balance, double income) {
    rate_ = income;
    balance_.showAtOnce(balance);
    income_.showAtOnce(income);
}

void TopMoneyInformer::forgetEarnings() {
    meter_.forgetAll();
    rate_ = UNKNOWN;
    income_.show(UNKNOWN);
}

void TopMoneyInformer::showPercentageOnGauge(double fraction) {
    gauge_->showValue(fraction, 1);
    capExpl_->showText(say("Explored by _0_%", {Routines::showNumberInSmallFormat(100 * fraction)}));
    const Rect ground = Routines::addFrameAroundRect(capExpl_->boundsIn(this), 4);
    explGround_->moveTo(ground.left - 4, ground.top);
    explGround_->setSize(ground.width() + 8, ground.height());
}

void TopMoneyInformer::showExplorationCaption(bool isShown) {
    capExpl_->setVisible(isShown);
    explGround_->setVisible(isShown);
}
