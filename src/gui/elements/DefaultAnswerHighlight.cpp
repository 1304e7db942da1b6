/*
 * Blinks a tinted bar by moving its alpha along a sine.
 */
#include "gui/elements/DefaultAnswerHighlight.h"

#include "managers/Assets.h"

constexpr double BRIGHTEST = .3;

DefaultAnswerHighlight::DefaultAnswerHighlight() : Image(Assets::NEW_TMP_SQUARE) {
    setPivot(TOP_CENTER);
    setTint(0xFFC84A);
    setAlpha(BRIGHTEST);
    touchable = false;
}

void DefaultAnswerHighlight::doStep() {
    timePassed_ += .16;
    // The negative half of the sine is held at 0, so the bar stays dark for about half of each 39
    // steps.
    setAlpha(std::max(0., BRIGHTEST * std::sin(timePassed_)));
}
