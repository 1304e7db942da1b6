#include "ingame/newcore/gui/ButtonHintTab.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "managers/Assets.h"
#include "service/display.h"

constexpr double TEXT_WIDTH = 280, CAPTION_Y = -41;

ButtonHintTab::ButtonHintTab() {
    isOneTarget = true;
    Routines::buildImageFromTexture(Assets::NEW_BUTTONHINTBASE, this);
    const auto addText = [this](int size) {
        const Ref<MultilangTextFieldOld> field = make<MultilangTextFieldOld>(TEXT_WIDTH, "", size, 0xFFFFFF);
        field->setAdjustSize2Width(false);
        return Ref<MultilangTextFieldOld>(add(field));
    };
    caption_ = addText(24);
    caption_->setY(CAPTION_Y);
    explanation_ = addText(18);
}

ButtonHintTab::~ButtonHintTab() = default;

void ButtonHintTab::showHint(std::string_view caption, std::string_view explanation, bool isBrief) {
    caption_->showText(caption);
    explanation_->setY(std::max(-14., CAPTION_Y + caption_->getVisLinesHeight() + 5));
    explanation_->showText(explanation);
    hideTimer_.reset();
    if (isBrief) hideTimer_.start();
}
