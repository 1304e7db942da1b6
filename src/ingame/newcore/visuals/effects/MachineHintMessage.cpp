/*
 * Runs two tweens on the same tab, one for its height and one for its alpha; the end of the fading
 * one takes the message off the display.
 */
#include "ingame/newcore/visuals/effects/MachineHintMessage.h"

MachineHintMessage::MachineHintMessage() {
    touchable = false;
    add(tab_);
    rising_.setTwnMode(UltimateTweener::MODE_LOGISTICCURVE);
    fading_.setTwnMode(UltimateTweener::MODE_THEREANDBACK);
    fading_.onComplete = [this] {
        back2Pool();
        removeFromParent();
    };
}

void MachineHintMessage::setProperties(Point at, std::string_view message, Sprite* container) {
    container->add(this);
    moveTo(at);
    tab_->showHint(message);
    // A reused tab still stands where its last rise ended.
    tab_->setAlpha(0);
    tab_->setY(0);
    rising_.tweenItem2State(tab_, 60, {.y = -50});
    fading_.tweenItem2State(tab_, 60, {.alpha = 1});
}
