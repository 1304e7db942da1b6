/*
 * Draws a menu tab with its lights for the selected state and a marker for news. The visibility of
 * lights_ is itself the record of selection, so setSelected must be the one place that changes it.
 * Selecting a tab also removes its marker.
 */
#include "ingame/newcore/gui/menu/TopTabButton.h"

#include "managers/Assets.h"
#include "service/display.h"

constexpr double ICON_FROM_LEFT = 40;
// The marker's tweens go to and fro this often. Their durations are multiplied by it, which leaves
// 90 frames for a wave of the arrow and 30 for one of the exclamation mark.
constexpr int WAVES = 1000;

TopTabButton::TopTabButton(int icon, Texture* background) {
    plate_ = Routines::buildImageFromTexture(background, this);
    const double half = plate_->width() / 2;
    add(lights_);
    Routines::buildImageFromTexture(Assets::DPW_INT_TABBTN_LEFTHLT, lights_, -half, 0, LEFT);
    Routines::buildImageFromTexture(Assets::DPW_INT_TABBTN_RIGHTHLT, lights_, half, 0, RIGHT);
    const Ref<Clip> sign = Routines::buildMCFromTextures(Assets::NEX_TABBTNSICONS, this, ICON_FROM_LEFT - half, 0);
    sign->setFrame(icon);
    icon_ = sign;

    add(marker_);
    marker_->touchable = false;
    exclamation_ = Routines::buildImageFromTexture(Assets::NEW_INF_STATEUPDATED, marker_, half - 4, 22);
    arrow_ = Routines::buildImageFromTexture(Assets::NEW_INF_ARRSTATEUPDATED, marker_, 0, 0, TOP_CENTER);
    for (UltimateTweener* tweener : {&rocking_, &rising_}) {
        tweener->setTwnMode(UltimateTweener::MODE_KWAVESTHEREANDBACK);
        tweener->setWaves2Make(WAVES);
    }
    hideNewContentMarker();
    setSelected(false);
}

TopTabButton::~TopTabButton() = default;

void TopTabButton::setSelected(bool isSelected) {
    lights_->setVisible(isSelected);
    icon_->setScale(isSelected ? 1.05 : 1);
    if (isSelected) hideNewContentMarker();
}

void TopTabButton::setHovered(bool isHovered) { lightUp(*plate_, isHovered); }

void TopTabButton::showNewContentMarker() {
    if (isSelected()) return;
    // Start values are set anew each time, because a cancelled tween leaves the pictures wherever
    // they were.
    arrow_->setY(300);
    arrow_->setAlpha(0);
    rising_.tweenItem2State(arrow_, 90 * WAVES, {.y = 50, .alpha = .8});
    exclamation_->setScale(1);
    exclamation_->setRotation(-.16 * PI);
    rocking_.tweenItem2State(exclamation_, 30 * WAVES, {.rotation = .16 * PI, .scale = 1.5});
    marker_->setVisible(true);
}

// Affects the arrow alone; the exclamation mark still shows, and a new marker does not bring the
// arrow back.
void TopTabButton::allowArrow(bool isAllowed) { arrow_->setVisible(isAllowed); }

void TopTabButton::hideNewContentMarker() {
    marker_->setVisible(false);
    rocking_.cancelTweening();
    rising_.cancelTweening();
}
