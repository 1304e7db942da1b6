#include "gui/Tooltip.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"

namespace {
constexpr double TEXT_WIDTH = 550;
constexpr int CAPTION_SIZE = 36, DESCRIPTION_SIZE = 24;
constexpr double MIDDLE = 155;  // of the box, below the height asked for
constexpr double BOX_SCALE = 2, BOX_HEIGHT = 190, BOX_BORDER = 20, MARGIN = 35, GAP = 8;
constexpr Rect DUSTY{-280, -60, 280, 65};
constexpr int FADING = 20;  // frames
constexpr int SHAKING = 20;
}  // namespace

Tooltip::Tooltip(Sprite* container) : container_(container) {
    isOneTarget = true;
    add(baseSprite_);
    const Ref<Sprite> enlarged = make<Sprite>();
    enlarged->setScale(BOX_SCALE);
    enlarged->setAlpha(.8);
    baseSprite_->add(enlarged);
    box_ = Routines::buildImageFromTexture(Assets::TEX_TOOLTIPBGD, enlarged);
    box_->setBorder(BOX_BORDER);
    const auto addText = [this](int size) {
        const Ref<MultilangTextFieldOld> text = make<MultilangTextFieldOld>(TEXT_WIDTH, "", size, 0xFFFFFF);
        text->setAdjustSize2Width(false);
        baseSprite_->add(text);
        return text;
    };
    caption_ = addText(CAPTION_SIZE);
    description_ = addText(DESCRIPTION_SIZE);
    film_.debris->setNewRect(DUSTY);
    baseSprite_->add(film_.debris);
    fade_.onComplete = [this] {
        if (!isShowing_) removeFromParent();
    };
    react2Resize();
}

Tooltip::~Tooltip() = default;

void Tooltip::react2Resize() { baseSprite_->setX(ConstLibrary::gameWidth() / 2.); }

void Tooltip::showAfterDelay(double seconds, Notice notice) {
    notice_ = std::move(notice);
    showTimer_.reset();
    if (seconds <= 0) return show();
    showTimer_.setDelay(1000 * seconds);
    showTimer_.start();
}

void Tooltip::show() {
    caption_->showText(notice_.caption);
    description_->showText(notice_.description);
    layOut();
    isShowing_ = true;
    baseSprite_->setAlpha(0);
    fade_.tweenItem2State(baseSprite_, FADING, {.alpha = 1});
    film_.start(notice_.height + MIDDLE, SHAKING);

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

// Both texts stand in the middle of the box, which grows with them.
void Tooltip::layOut() {
    const double captionHeight = caption_->getVisLinesHeight(), descriptionHeight = description_->getVisLinesHeight();
    const bool isAlone = notice_.description.empty();
    const double height = captionHeight + (isAlone ? 0 : GAP + descriptionHeight);
    const auto firstLine = [](double top, int size) { return top + .6 * size; };
    caption_->setY(firstLine(-height / 2, CAPTION_SIZE));
    description_->setY(firstLine(height / 2 - descriptionHeight, DESCRIPTION_SIZE));
    box_->setHeight(std::max(BOX_HEIGHT, height + 2 * MARGIN) / BOX_SCALE);
}
