/*
 * Shows one plate with a caption, a value and a bar for two jobs in turn. showLoading() fills the
 * value and bar from a share between 0 and 1, under the caption that the constructor set. The
 * first call of showCatchingUp() changes the caption and fixes the start and length of the
 * stretch, and later calls measure against these. It also hides the plate when the menu needs its
 * place.
 */
#include "ingame/newcore/gui/dialogues/SpeedingUpTimeInformer.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

constexpr int PLATE_WIDTH = 500, HALF_HEIGHT = 90;

SpeedingUpTimeInformer::SpeedingUpTimeInformer() {
    touchable = false;
    const Ref<Image> ground = Routines::buildImageFromTexture(Assets::TEX_TOOLTIPBGD, this);
    ground->setScale(2);
    ground->setAlpha(.8);
    caption_ = add(make<MultilangTextFieldOld>(PLATE_WIDTH, say("Loading..."), 36, 0xFFFFFF));
    caption_->setY(-42);
    value_ = add(make<MultilangTextFieldOld>(PLATE_WIDTH, "", 28, 0xFFFFFF));
    value_->setY(4);
    bar_ = add(make<RectSliderInformer>(20, PLATE_WIDTH, Colors::NIGHT, Colors::VERDIGRIS));
    bar_->setRotation(PI / 2);
    // The bar is built 20 by 500 and turned by a quarter, so it lies flat and has its origin at
    // the left end, x = -250.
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
    // Rounded down, so that 100% appears only when the share is really 1: a share of .996 gives
    // 99%.
    value_->showText(say("_0_%", {Routines::showNumberInAAFormat(std::floor(100 * share))}));
    bar_->showValue(share, 1);
}

void SpeedingUpTimeInformer::showCatchingUp(double modelledMoment, double realMoment) {
    // A total of 0 means that no stretch has been fixed yet. With moments 1000 and 4600 the first
    // call keeps 1000 and 3600; a call at 1900 then shows 900 of 3600, whatever its realMoment is.
    if (timeAwayTotal_ == 0) {
        timeAwayStart_ = modelledMoment;
        timeAwayTotal_ = realMoment - modelledMoment;
        caption_->showText(say("Calculating offline progress..."));
    }
    value_->showText(Routines::convertSeconds2SmallTimeString(modelledMoment - timeAwayStart_));
    bar_->showValue(modelledMoment - timeAwayStart_, timeAwayTotal_);

    // Whatever the player opens meanwhile has its title here.
    const MenuController& menu = *MenuController::menu;
    // y() - HALF_HEIGHT is the plate's upper edge, which react2Resize() puts at topMenuDelta() +
    // 110. The check runs at each call, so the plate comes back once the menu leaves it room.
    setVisible(!menu.hasBigScreenOpen() && menu.findRoomFor(0) < y() - HALF_HEIGHT);
}
