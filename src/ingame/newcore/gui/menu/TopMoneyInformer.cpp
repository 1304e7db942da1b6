/*
 * Shows balance, income and exploration. Balance and income pass through a CalmFigure each, which
 * holds back quick changes and writes the latest one. Income is worked out from a short queue of
 * earnings, whose moments must come in rising order and on the same clock as those given to
 * react2NewMoment.
 */
#include "ingame/newcore/gui/menu/TopMoneyInformer.h"

#include "globals/Translator.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/plane.h"

using namespace MenuLook;

constexpr size_t EARNINGS_COUNTED = 20;
constexpr double LONGEST_LULL = 30;  // seconds without earnings that a busy world may have

TopMoneyInformer::TopMoneyInformer()
    : balance_([this](double coins) { capVal_->showText(Routines::showNumberInAAFormat(coins)); }),
      income_([this](double rate) { capSpd_->showText(say("(+_0_/s)", {Routines::showNumberInAAFormat(rate)})); }) {
    touchable = false;
    // Figures are aligned left, so that a new last digit does not move the others.
    capVal_ = addShadowedText(*this, "0", line(32, 134, CREAM, TextAlign::Left), {-28, -10});
    capSpd_ = addShadowedText(*this, say("(+_0_/s)", {"0"}), line(19, 134, GOLD, TextAlign::Left), {-33, 15});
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

// Writes at once if the figure has rested, else only replaces what waits: 10, 11 and 12 in quick
// succession show 10, then 12.
void TopMoneyInformer::CalmFigure::show(double value) {
    queued_ = value;
    if (!rest_.isRunning()) writeQueued();
}

// Also runs when the rest is over. If nothing waits, the timer stays stopped and the next value is
// written immediately.
void TopMoneyInformer::CalmFigure::writeQueued() {
    if (!queued_) return;
    write_(*std::exchange(queued_, std::nullopt));
    rest_.restart();
}

void TopMoneyInformer::fixMoneyEarningAtTime(double amount, double moment) {
    earnings_.push_back({amount, moment});
    // The oldest earning is left out: it only marks when the time of the others began.
    double sum = 0;
    // Earnings of 5, 10 and 20 at seconds 0, 2 and 4 give 30 / 4 = 7.5 a second. A first earning
    // has no span yet and leaves the figure as it was.
    for (size_t i = 1; i < earnings_.size(); ++i) sum += earnings_[i].amount;
    if (const double span = moment - earnings_.front().moment; span > 0) income_.show(sum / span);
    // Trimmed after the sum, so that up to twenty earnings count beside the oldest one.
    if (earnings_.size() > EARNINGS_COUNTED) earnings_.pop_front();
}

void TopMoneyInformer::react2NewMoment(double moment) {
    if (earnings_.empty()) return;
    const double last = earnings_.back().moment, span = last - earnings_.front().moment;
    // A world that earns rarely is given as long a pause as its whole queue spans: 60 seconds of
    // history allow a lull of 60, a shorter history allows 30. The queue itself is kept.
    if (moment - last > std::max(LONGEST_LULL, span)) income_.show(0);
}

void TopMoneyInformer::forgetEarnings() {
    earnings_.clear();
    income_.show(0);
}

void TopMoneyInformer::showPercentageOnGauge(double fraction) {
    gauge_->showValue(fraction, 1);
    capExpl_->showText(fraction > 0 ? say("Explored by _0_%", {Routines::showNumberInSmallFormat(100 * fraction)})
                                    : "Exploration: 0%");
    // Measured after the text is set, as the shade must fit the new caption.
    const Rect ground = Routines::addFrameAroundRect(capExpl_->boundsIn(this), 4);
    explGround_->moveTo(ground.left - 4, ground.top);
    explGround_->setSize(ground.width() + 8, ground.height());
}

void TopMoneyInformer::showExplorationCaption(bool isShown) {
    capExpl_->setVisible(isShown);
    explGround_->setVisible(isShown);
}
