/*
 * Repeats taps on the owning machine, timed by the in-game moment that each step hands in.
 */
#include "ingame/newcore/service/AutoClicker.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"

static constexpr double TIME_BETWEEN_CLICKS = .2;

void AutoClicker::doStep(double ingameMoment) {
    lastCalculatedGameMoment_ = ingameMoment;
    const double since = ingameMoment - lastClickMoment_;
    // A negative difference means that the moment has gone back; without that test, no tap would
    // come until it had caught up.
    if (isClicking_ && (since > TIME_BETWEEN_CLICKS || since < 0)) doClickOnObject();
}

void AutoClicker::startClicking(bool isNewOnThisMachine) {
    isClicking_ = true;
    if (isNewOnThisMachine) doClickOnObject();
}

void AutoClicker::doClickOnObject() {
    owner_.clickEffect();
    lastClickMoment_ = lastCalculatedGameMoment_;
}
