/*
 * Separates touches on the screen's buttons from their effects. handleTouch() follows one finger
 * and queues presses and releases; onFrame() carries out one of them per frame, so a tap that
 * begins and ends within one frame still shows the button down. Since time passes in between,
 * onFrame() checks again whether the button can be used.
 */
#include "ingame/newcore/gui/FancyGuiController.h"

#include "gui/buttons/BasicButton.h"
#include "managers/SoundPlayer.h"
#include "platform/Stage.h"

FancyGuiController::FancyGuiController(const Sprite* screen) : screen_(screen) {}
FancyGuiController::~FancyGuiController() = default;

void FancyGuiController::handleTouch(const TouchEvent& event) {
    const Touch* const touch = findFinger(event);
    const bool isHovering = touch && touch->phase == TouchPhase::Hover;
    hover(isHovering ? as<SoundingSprite>(touch->target) : nullptr);
    if (!touch || isHovering) return letGo();
    if (touch->phase == TouchPhase::Began) {
        letGo();
        const Ref<SoundingSprite> button = as<SoundingSprite>(touch->target);
        // Taps that pile up during a long frame count once.
        const std::pair press(button, Step::Press);
        // A press refused here leaves `pressed_` empty, so lifting the finger queues no click for
        // it either.
        if (!button || !button->isEnabled || std::ranges::find(steps_, press) != steps_.end()) return;
        pressed_ = button;
        finger_ = touch->id;
        steps_.push_back(press);
    } else if (pressed_) {
        BasicButton* const button = as<BasicButton>(pressed_);
        if (button && touch->phase == TouchPhase::Moved) button->performOnMoveFunction(touch->position);
        if (touch->phase == TouchPhase::Ended) letGo(Step::Click);
    }
}

/// A second finger is ignored while the first one presses something, but not because a thumb rests on the world.
const Touch* FancyGuiController::findFinger(const TouchEvent& event) {
    if (pressed_) {
        const auto found = std::ranges::find(event.touches, finger_, &Touch::id);
        if (found != event.touches.end()) return &*found;
        letGo();  // it was lifted while the game was away
    }
    const Touch* const newcomer = event.find(screen_, TouchPhase::Began);
    return newcomer ? newcomer : event.find(screen_);
}

void FancyGuiController::hover(SoundingSprite* button) {
    // Switched off before the new one is switched on, so at most one button is hovered, even if it
    // is the same one.
    if (hovered_) hovered_->setHovered(false);
    hovered_ = button && button->isEnabled ? button : nullptr;
    if (hovered_) hovered_->setHovered(true);
}

void FancyGuiController::letGo(Step how) {
    // Emptying `pressed_` makes a second call harmless: a press is followed by one release at
    // most.
    if (pressed_) steps_.emplace_back(std::exchange(pressed_, nullptr), how);
}

void FancyGuiController::onFrame() {
    if (steps_.empty()) return;
    // A copy, which keeps the button alive after the entry is erased. Erasing comes before the
    // callbacks, so they find the queue already advanced.
    const auto [button, step] = steps_.front();
    steps_.erase(steps_.begin());
    // By now the button may be gone, or have been switched off.
    BasicButton* const listener = isOnShow(*button) && button->isEnabled ? as<BasicButton>(button) : nullptr;
    if (step == Step::Press) {
        if (listener) listener->performOnDownFunction();
        button->setDownState();
    } else {
        button->setUpState();
        if (listener && step == Step::Click) listener->performOnUpFunction();
    }
    SoundPlayer::player->playNewSound(step == Step::Press ? "buttonDown" : "buttonUp");
}

bool FancyGuiController::isOnShow(const SoundingSprite& button) const {
    const DisplayObject* object = &button;
    while (object && object != screen_ && object->visible()) object = object->parent();
    // The climb reaches `screen_` only if the button and all its parents below the screen are
    // visible; a detached one ends at null.
    return object == screen_;
}
