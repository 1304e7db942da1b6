/*
 * Shows one notice at a time in a box that fades in and out. A request is stored in notice_ and
 * reaches show() at once or through showTimer_; show() then starts the fade and, for a notice with
 * a time limit, hideTimer_, which ends in hide(). isShowing_ drops at the start of a fade-out, and
 * the sprite leaves its container when that fade is over.
 */
#include "gui/Tooltip.h"

#include "gui/elements/CaptionPlate.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"

namespace {
constexpr double MIDDLE = 155;  // how far the middle of the box lies below the height asked for
constexpr Rect DUSTY{-280, -60, 280, 65};
constexpr int FADING = 20;  // frames
constexpr int TIP_SHAKING = 20;
}  // namespace

Ref<CaptionPlate> Tooltip::buildPlate() {
    return make<CaptionPlate>(CaptionPlate::Style{.ground = Assets::TEX_TOOLTIPBGD,
                                                  .scale = 2,
                                                  .border = 36,
                                                  .alpha = .8,
                                                  .captionSize = 36,
                                                  .explanationSize = 24});
}

Tooltip::Tooltip(Sprite* container) : container_(container), plate_(buildPlate()) {
    isOneTarget = true;
    add(baseSprite_);
    baseSprite_->add(plate_);
    film_.debris->setNewRect(DUSTY);
    baseSprite_->add(film_.debris);
    // Both fades end here. The flag is false after a fade-out but true after a fade-in, so a
    // notice shown again during a fade-out stays in the container.
    fade_.onComplete = [this] {
        if (!isShowing_) removeFromParent();
    };
    react2Resize();
}

Tooltip::~Tooltip() = default;

void Tooltip::react2Resize() { baseSprite_->setX(ConstLibrary::gameWidth() / 2.); }

void Tooltip::showAfterDelay(double seconds, SmallPopupData notice) {
    notice_ = std::move(notice);
    showTimer_.reset();
    if (seconds <= 0) return show();
    showTimer_.setDelay(1000 * seconds);
    showTimer_.start();
}

void Tooltip::show() {
    plate_->showTexts(notice_.caption, notice_.description);
    isShowing_ = true;
    baseSprite_->setAlpha(0);
    fade_.tweenItem2State(baseSprite_, FADING, {.alpha = 1});
    // With a height of 200 and a notch of 50 the film is placed at 355; a height of 0 gives 205.
    film_.start(std::max<double>(notice_.height, ConstLibrary::topMenuDelta()) + MIDDLE, TIP_SHAKING);

    // Ends an earlier notice's countdown, which would otherwise cut this one short.
    hideTimer_.reset();
    touchable = notice_.milliseconds == UNTIL_HIDDEN;
    if (!touchable) {
        hideTimer_.setDelay(notice_.milliseconds);
        hideTimer_.start();
    }
    container_->add(this);
}

void Tooltip::hide(bool isAtOnce) {
    isShowing_ = false;
    showTimer_.stop();
    hideTimer_.stop();
    film_.stop();
    if (isAtOnce) {
        fade_.cancelTweening();
        removeFromParent();
    } else if (parent()) {
        fade_.tweenItem2State(baseSprite_, FADING, {.alpha = 0});
    }
}
