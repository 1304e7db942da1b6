#include "ingame/newcore/gui/dialogues/SpeedingUpTimeInformer.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

constexpr int PLATE_WIDTH = 500;
constexpr double LATE = 400, FULL = 200;  // milliseconds
constexpr int PLATE_FADING = 10;          // frames

SpeedingUpTimeInformer::SpeedingUpTimeInformer()
    : appearing_(LATE, 1, [this] { fade_.tweenItem2State(this, PLATE_FADING, {.alpha = 1}); }),
      leaving_(FULL, 1, [this] {
          fade_.onComplete = [this] { removeFromParent(); };
          fade_.tweenItem2State(this, PLATE_FADING, {.alpha = 0});
      }) {
    touchable = false;
    setAlpha(0);
    appearing_.start();
    const Ref<Image> ground = Routines::buildImageFromTexture(Assets::TEX_TOOLTIPBGD, this);
    ground->setScale(2);
    ground->setAlpha(.8);
    caption_ = add(make<MultilangTextFieldOld>(PLATE_WIDTH, say("Loading..."), 36, 0xFFFFFF));
    caption_->setY(-42);
    value_ = add(make<MultilangTextFieldOld>(PLATE_WIDTH, "", 28, 0xFFFFFF));
    value_->setY(4);
    bar_ = add(make<RectSliderInformer>(20, PLATE_WIDTH, Colors::NIGHT, Colors::VERDIGRIS));
    bar_->setRotation(PI / 2);
    bar_->moveTo(-PLATE_WIDTH / 2, 46);
    const Ref<Image> frame = Routines::buildImageFromTexture(Assets::ART_PROGRESSFRAME, this, 0, 46);
    frame->setBorder(18);
    frame->setWidth(PLATE_WIDTH + 20);
    react2Resize();
}

SpeedingUpTimeInformer::~SpeedingUpTimeInformer() = default;

void SpeedingUpTimeInformer::react2Resize() {
    moveTo(ConstLibrary::gameWidth() / 2., ConstLibrary::topMenuDelta() + 200);
}

void SpeedingUpTimeInformer::showLoading(double share) {
    value_->showText(say("_0_%", {Routines::showNumberInAAFormat(std::floor(100 * share))}));
    bar_->showValueAtOnce(share, 1);
}

void SpeedingUpTimeInformer::showCatchingUp(double modelledMoment, double realMoment, double given) {
    if (timeAwayTotal_ == 0) {
        timeAwayStart_ = modelledMoment;
        timeAwayTotal_ = realMoment - modelledMoment;
        caption_->showText(given ? RewardDesc{REW_TIME_FORWARD, given}.getTextDesc()
                                 : say("Calculating offline progress..."));
    }
    value_->showText(Routines::convertSeconds2SmallTimeString(modelledMoment - timeAwayStart_));
    bar_->showValueAtOnce(modelledMoment - timeAwayStart_, timeAwayTotal_);
}

void SpeedingUpTimeInformer::leave() {
    if (appearing_.isRunning()) return removeFromParent();
    if (timeAwayTotal_ == 0)
        showLoading(1);
    else
        showCatchingUp(timeAwayStart_ + timeAwayTotal_, 0, 0);
    leaving_.start();
}
