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

constexpr size_t EARNINGS_COUNTED = 20;
constexpr double LEAST_SPAN = 8;  // seconds; what comes in a moment is chance
constexpr double UNKNOWN = MiscSaveData::UNKNOWN_INCOME;
constexpr int STEPS_TO_COUNT = 30;   // of a twentieth of a second
constexpr double LONGEST_LULL = 60;  // seconds without earnings that a busy world may have

TopMoneyInformer::TopMoneyInformer()
    : balance_([this](double coins) { capVal_->showText(Routines::showNumberInAAFormat(coins)); }),
      income_([this](double rate) {
          capSpd_->showText(rate == UNKNOWN ? "" : say("(+_0_/s)", {Routines::showNumberInAAFormat(rate)}));
      }) {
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

void TopMoneyInformer::fixMoneyEarningAtTime(double amount, double moment) {
    if (earnings_.size() == 1 && earnings_.front().amount == 0) earnings_.clear();
    // What comes within a second is one earning: in a rich world, twenty single coins would be those of a moment.
    const size_t known = earnings_.size();
    if (known > 1 && moment - earnings_[known - 2].moment < 1)
        earnings_.back() = {earnings_.back().amount + amount, moment};
    else
        earnings_.push_back({amount, moment});
    // The oldest one only tells when the others began.
    double sum = 0;
    for (size_t i = 1; i < earnings_.size(); ++i) sum += earnings_[i].amount;
    if (const double span = moment - earnings_.front().moment; span >= LEAST_SPAN) income_.show(sum / span);
    if (earnings_.size() > EARNINGS_COUNTED) earnings_.pop_front();
}

void TopMoneyInformer::countFrom(double moment) {
    if (earnings_.size() > 1) largestBefore_ = std::ranges::max(earnings_, {}, &Earned::amount).amount;
    earnings_.assign(1, {0, moment});
}

void TopMoneyInformer::react2NewMoment(double moment) {
    if (earnings_.empty() && income() != UNKNOWN) countFrom(moment);
    if (earnings_.empty()) return;
    const double last = earnings_.back().moment, span = last - earnings_.front().moment;
    if (moment - last > std::max(LONGEST_LULL, span)) return income_.show(0);
    // A new count has no second coin yet: even if one came right now, it would be no more than this.
    const double usual = earnings_.front().amount > 0 ? earnings_.front().amount : largestBefore_;
    const bool isOverdue = earnings_.size() == 1 && usual > 0 && moment - last >= LEAST_SPAN;
    if (isOverdue) income_.show(std::min(income(), usual / (moment - last)));
}

/// What was bought soon shows its worth. While it was being chosen, no hand turned a wheel: that would look like its price.
void TopMoneyInformer::react2Purchase(double moment) {
    if (!earnings_.empty() && moment - earnings_.front().moment >= LEAST_SPAN) countFrom(moment);
}

void TopMoneyInformer::showLastVisit(double balance, double income) {
    balance_.showAtOnce(balance);
    income_.showAtOnce(income);
}

void TopMoneyInformer::forgetEarnings() {
    earnings_.clear();
    largestBefore_ = 0;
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
