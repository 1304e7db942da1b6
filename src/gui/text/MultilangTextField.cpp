/*
 * Translates a text if its style asks for it, breaks it into lines and shrinks it to its limits.
 * showText and showTextsOfDifferentColors both store the final words in text_ and then call build,
 * which lays them out by the current style_. The setters in the header change style_ and by
 * default call build again, without a new translation.
 */
#include "gui/text/MultilangTextField.h"

#include "globals/GameLanguage.h"
#include "globals/Translator.h"
#include "platform/Sprite.h"
#include "service/texts.h"

static constexpr double LINE_HEIGHT = 45, FIRST_LINE_Y = -36;

MultilangTextField::MultilangTextField(std::string_view text, Point position, const TextStyle& style,
                                       const Shadow& shadow)
    : DrawnText(style.color, shadow), style_(style) {
    moveTo(position);
    if (style.followsLanguage) GameLanguage::allTextFields.push_back(this);
    showText(text);
}

void MultilangTextField::showText(std::string_view text) {
    static std::string translation;  // keeps its memory: most texts are shown again and again
    if (style_.isTranslatable) {
        untranslatedText_ = text;
        Translator::translator->translate(untranslatedText_, translation);
        text = translation;
    }
    if (text == text_) return;
    text_ = text;
    build();
}

void MultilangTextField::showTextsOfDifferentColors(const std::vector<Piece>& pieces, bool mustAlwaysRebuild) {
    std::string text;
    std::vector<uint32_t> colors;  // of each letter
    for (const Piece& piece : pieces) {
        const std::string words = style_.isTranslatable ? say(piece.text) : piece.text;
        text += words;
        // Colours are counted on the translated words, which may have more or fewer symbols than
        // the key.
        for (std::string_view rest = words; !rest.empty(); Routines::takeSymbol(rest))
            colors.push_back(piece.color.value_or(color_));
    }
    // A change of colours alone leaves the text equal, so it takes mustAlwaysRebuild to show it.
    if (text == text_ && !mustAlwaysRebuild) return;
    text_ = std::move(text);
    build();
    for (size_t i = 0; i < letters_.size(); ++i) letters_[i].color = colors[i];
}

void MultilangTextField::getRemovedFromTranslatableList() {
    style_.isTranslatable = false;
    std::erase(GameLanguage::allTextFields, this);
}

double MultilangTextField::getSingleLineHeight() const { return LINE_HEIGHT * style_.fontScale * fontScaleMod_; }

void MultilangTextField::build() {
    const bool isBoxed = style_.boxHeight > 0;
    const size_t mostLines = style_.wrapMode == WrapMode::Crop ? size_t(std::max(style_.maxLines, 1)) : SIZE_MAX;
    const auto layOut = [&](double scaleMod) {
        fontScaleMod_ = scaleMod;
        letterScale_ = style_.fontScale * scaleMod * additionalSymbolScale_;
        breakLines({.width = style_.maxWidth,
                    .scale = style_.fontScale * scaleMod,
                    .spacing = additionalLettersSpacing_,
                    .maxLines = mostLines,
                    .mayStickOut = !isBoxed});
        textHeight_ = double(lines_.size()) * getSingleLineHeight();
    };
    // The first try is at full size. In a box, further tries are 5 percent smaller, until the
    // height fits and no word is cut, or the scale has sunk to a tenth: three lines of 45 units in
    // a box of 100 take six steps, to about .735, if they stay three lines.
    layOut(1);
    const int lines = getTextLines(), allowed = style_.maxLines;
    // Treats the text as one long strip: with a width of 500, two lines allowed, and three lines
    // of which the last is 250 wide, the scale is 2 * 500 / (250 + 2 * 500) = .8.
    if (style_.wrapMode == WrapMode::Scale && allowed != -1 && lines > allowed)
        layOut(allowed * style_.maxWidth / (lines_.back().width + (lines - 1) * style_.maxWidth));
    while (isBoxed && (textHeight_ > style_.boxHeight || isWordCut_) && fontScaleMod_ > .1) layOut(fontScaleMod_ * .95);
    // A boxed text is centred on its origin by its final height; otherwise the first line's place
    // depends on the letter scale alone, so more lines don't move it.
    placeLines(isBoxed ? -textHeight_ / 2 : std::trunc(FIRST_LINE_Y * letterScale_), getSingleLineHeight(),
               style_.align);
}

MultilangTextField* addText(Sprite& to, std::string_view text, const TextStyle& style, Point at) {
    return to.add(make<MultilangTextField>(text, at, style));
}

ShadowedTextField* addShadowedText(Sprite& to, std::string_view text, const TextStyle& style, Point at) {
    return to.add(make<ShadowedTextField>(text, at, style));
}
