#include "gui/text/MultilangTextField.h"

#include "globals/Translator.h"
#include "gui/text/FontsController.h"
#include "platform/Sprite.h"
#include "service/texts.h"

static constexpr double LINE_HEIGHT = 45, LETTER_GAP = 2;
static constexpr Point FIRST_LETTER{-12, -36};

MultilangTextField::MultilangTextField(std::string_view text, Point position, const TextStyle& style,
                                       const Shadow& shadow)
    : DrawnText(style.color, shadow), style_(style) {
    moveTo(position);
    if (style.followsLanguage) Translator::translator->registerText(this);
    showText(text);
}

MultilangTextField::~MultilangTextField() {
    if (Translator::translator) Translator::translator->unregisterText(this);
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
    std::vector<Run> runs;
    for (const Piece& piece : pieces) {
        text += style_.isTranslatable ? say(piece.text) : piece.text;
        runs.push_back({text.size(), piece.color});
    }
    if (text == text_ && !mustAlwaysRebuild) return;
    text_ = std::move(text);
    build(runs);
}

void MultilangTextField::getRemovedFromTranslatableList() {
    style_.isTranslatable = false;
    Translator::translator->unregisterText(this);
}

double MultilangTextField::getSingleLineHeight() const { return LINE_HEIGHT * style_.fontScale * fontScaleMod_; }

void MultilangTextField::build(const std::vector<Run>& runs) {
    fontScaleMod_ = 1;
    const double lastLine = layOut(runs);
    const int lines = getTextLines(), allowed = style_.maxLines;
    if (style_.wrapMode == WrapMode::Scale && allowed != -1 && lines > allowed) {
        fontScaleMod_ = allowed * style_.maxWidth / (lastLine + (lines - 1) * style_.maxWidth);
        layOut(runs);
    }
    while (style_.boxHeight > 0 && textHeight_ > style_.boxHeight && fontScaleMod_ > .1) {
        fontScaleMod_ *= .95;
        layOut(runs);
    }
    lettersMoved();
}

double MultilangTextField::layOut(const std::vector<Run>& runs) {
    const double scale = style_.fontScale * fontScaleMod_;
    letterScale_ = scale * additionalSymbolScale_;
    const Point start{std::trunc(FIRST_LETTER.x * letterScale_), std::trunc(FIRST_LETTER.y * letterScale_)};
    Point pen = start;
    double lineX = start.x;       // where the current line begins, before it is aligned
    size_t first = 0, space = 0;  // the line's first character, the latest after which it may end
    auto run = runs.begin();
    letters_.clear();
    lines_.clear();
    const auto endLine = [&](size_t end) {
        lines_.push_back({first, end});
        first = end;
        pen.y += getSingleLineHeight();
    };

    for (std::string_view rest = text_; !rest.empty();) {
        while (run != runs.end() && run->end <= text_.size() - rest.size()) ++run;
        const uint32_t color = run != runs.end() ? run->color.value_or(color_) : color_;
        const std::string_view symbol = Routines::takeSymbol(rest);
        const FontsController::Glyph glyph = FontsController::getGlyph(symbol);
        const bool isBreak = symbol == "\n", isBlank = isBreak || symbol == " ";
        const size_t position = letters_.size(), next = position + 1;
        letters_.push_back({isBlank ? nullptr : glyph.picture, glyph.width(), pen, color});
        pen.x += (glyph.width() + LETTER_GAP + additionalLettersSpacing_) * scale;

        if (isBreak) {
            endLine(position);
            first = next;
            pen.x = lineX = start.x;
        } else if (rest.empty()) {
            lines_.push_back({first, next});
        } else if (pen.x - lineX > style_.maxWidth) {
            if (style_.wrapMode == WrapMode::Crop && getTextLines() + 1 >= style_.maxLines) {
                lines_.push_back({first, next});
                break;
            }
            if (rest.starts_with('\n')) continue;  // the line ends anyway
            std::string_view ahead = rest;
            if (FontsController::getGlyph(Routines::takeSymbol(ahead)).isMissing) {
                endLine(next);
                pen.x = lineX = start.x;
            } else {
                // The word that does not fit moves down whole, unless it has the line for itself.
                endLine(space > first ? space + 1 : next);
                for (size_t i = first; i < next; ++i) letters_[i].position.y = pen.y;
                lineX = first < next ? letters_[first].position.x : pen.x;
            }
        }
        if (glyph.isMissing || Routines::mayBreakWithoutSpace(symbol, rest)) space = position;
    }

    alignLines(start.x);
    textHeight_ = pen.y - start.y + getSingleLineHeight();
    if (style_.boxHeight > 0)
        for (Letter& letter : letters_) letter.position.y -= start.y + textHeight_ / 2;
    return pen.x - lineX;
}

void MultilangTextField::alignLines(double startX) {
    for (const auto& [from, end] : lines_) {
        const std::span<Letter> line = visiblePart(from, end);
        if (line.empty()) continue;
        const double left = line.front().position.x;
        const double right = line.back().position.x + line.back().width * letterScale_;
        const double shift = style_.align == TextAlign::Left    ? startX - left
                             : style_.align == TextAlign::Right ? startX - right
                                                                : -(left + right) / 2;
        for (Letter& letter : line) letter.position.x += shift;
    }
}

MultilangTextField* addText(Sprite& to, std::string_view text, const TextStyle& style, Point at) {
    return to.add(make<MultilangTextField>(text, at, style));
}

ShadowedTextField* addShadowedText(Sprite& to, std::string_view text, const TextStyle& style, Point at) {
    return to.add(make<ShadowedTextField>(text, at, style));
}
