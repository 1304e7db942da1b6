/*
 * Turns touches on a machine into presses of its buttons, one button at a time. A press begins on
 * the first usable button under the finger and ends in letGo(). The button's action runs only if
 * the finger is lifted within the area stored at the press.
 */
#include "ingame/newcore/gui/BitBtnsController.h"

#include "gui/buttons/BitBtn.h"
#include "platform/Stage.h"

BitBtnsController::BitBtnsController() = default;
BitBtnsController::~BitBtnsController() = default;

void BitBtnsController::registerButton(BitBtn* button) { buttons_.push_back(button); }

void BitBtnsController::unRegisterButton(BitBtn* button) {
    // Otherwise the button would stay down, and `pressed_` would outlive its registration.
    if (pressed_ == button) letGo();
    std::erase(buttons_, button);
}

void BitBtnsController::letGo() {
    if (const Ref<BitBtn> button = std::exchange(pressed_, nullptr)) button->setUpState();
}

static bool isUsable(const BitBtn& button) { return button.visible() && button.isEnabled; }

void BitBtnsController::handleBitBtnTouch(int finger, const Touch* touch) {
    if (pressed_ && finger != finger_) return;
    if (touch && touch->phase == TouchPhase::Began) {
        letGo();
        const auto isHit = [&](const Ref<BitBtn>& button) {
            return isUsable(*button) && button->bounds().contains(touch->positionIn(button));
        };
        const auto hit = std::ranges::find_if(buttons_, isHit);
        if (hit == buttons_.end()) return;
        pressed_ = *hit;
        pressed_->setDownState();
        area_ = pressed_->getAreaOfClick();
        finger_ = finger;
    } else if (pressed_) {
        // Keeps the button alive, as letGo() empties `pressed_` before the action runs.
        const Ref<BitBtn> button = pressed_;
        const bool isHeld = touch && isUsable(*button) && area_.contains(touch->position);
        if (isHeld && touch->isDown()) return;
        letGo();
        if (isHeld && touch->phase == TouchPhase::Ended) button->performOnUpFunction();
    }
}
