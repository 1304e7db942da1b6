/*
 * Takes the width of the texts from the ground once, then measures each new pair of texts, stacks
 * them round the origin and fits the ground's height to them.
 */
#include "gui/elements/CaptionPlate.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "service/display.h"

constexpr double GAP = 6;  // between the texts

CaptionPlate::CaptionPlate(const Style& style) : style_(style) {
    const Ref<Sprite> enlarged = make<Sprite>();
    enlarged->setScale(style.scale);
    add(enlarged);
    ground_ = Routines::buildImageFromTexture(style.ground, enlarged);
    ground_->setAlpha(style.alpha);
    // The parent enlarges the border too, so it is divided by the scale here and comes out as
    // style.border.
    ground_->setBorder(style.border / style.scale);
    const double width = ground_->width() * style.scale - 2 * style.border;
    caption_ = add(make<MultilangTextFieldOld>(width, "", style.captionSize, 0xFFFFFF));
    explanation_ = add(make<MultilangTextFieldOld>(width, "", style.explanationSize, 0xFFFFFF));
    for (const auto& text : {caption_, explanation_}) text->setAdjustSize2Width(false);
}

CaptionPlate::~CaptionPlate() = default;

void CaptionPlate::showTexts(std::string_view caption, std::string_view explanation) {
    caption_->showText(caption);
    explanation_->showText(explanation);
    explanation_->setVisible(!explanation.empty());

    const double captionHeight = caption_->getVisLinesHeight(), explanationHeight = explanation_->getVisLinesHeight();
    // A caption of 40 and an explanation of 60 make 106, from -53 to 53; the explanation begins at
    // -7, 6 below the caption.
    const double height = captionHeight + (explanation.empty() ? 0 : GAP + explanationHeight);
    const auto firstLine = [](double top, int size) { return top + .6 * size; };
    caption_->setY(firstLine(-height / 2, style_.captionSize));
    explanation_->setY(firstLine(height / 2 - explanationHeight, style_.explanationSize));
    // The height is set in units of the enlarged parent, and bounds() gives the least one, however
    // short the texts are.
    ground_->setHeight(std::max(ground_->bounds().height(), (height + 2 * style_.border) / style_.scale));
}
