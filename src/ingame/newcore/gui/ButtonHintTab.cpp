#include "ingame/newcore/gui/ButtonHintTab.h"

#include "managers/Assets.h"

static std::vector<const ButtonHintTab*> allHints;

ButtonHintTab::ButtonHintTab()
    : CaptionPlate({.ground = Assets::NEW_BUTTONHINTBASE,
                    .scale = 1,
                    .border = 14,
                    .alpha = 1,
                    .captionSize = 24,
                    .explanationSize = 18}) {
    touchable = false;  // or a tap on it would confirm its button
    allHints.push_back(this);
}

ButtonHintTab::~ButtonHintTab() { std::erase(allHints, this); }

std::vector<Rect> ButtonHintTab::findShownIn(const Sprite* screen) {
    std::vector<Rect> shown;
    for (const ButtonHintTab* hint : allHints)
        if (hint->visible() && hint->isWithin(screen)) shown.push_back(hint->boundsIn(nullptr));
    return shown;
}

void ButtonHintTab::showHint(std::string_view caption, std::string_view explanation, bool isBrief) {
    showTexts(caption, explanation);
    hideTimer_.reset();
    if (isBrief) hideTimer_.start();
}
