/*
 * Shows a hint plate that can remove itself after a while.
 */
#include "ingame/newcore/gui/ButtonHintTab.h"

#include "managers/Assets.h"

ButtonHintTab::ButtonHintTab()
    : CaptionPlate({.ground = Assets::NEW_BUTTONHINTBASE,
                    .scale = 1,
                    .border = 14,
                    .alpha = 1,
                    .captionSize = 24,
                    .explanationSize = 18}) {
    touchable = false;  // or a tap on it would confirm its button
}

void ButtonHintTab::showHint(std::string_view caption, std::string_view explanation, bool isBrief) {
    showTexts(caption, explanation);
    // Cancels the countdown of an earlier brief hint, which would otherwise take this one away too
    // soon.
    hideTimer_.reset();
    if (isBrief) hideTimer_.start();
}
