#include "gui/text/MultilangTextFieldOld.h"

#include "globals/GameLanguage.h"
#include "globals/Translator.h"
#include "gui/text/FontsController.h"
#include "service/texts.h"

static constexpr double SIZE_OF_FONT = 36, OLD_LINE_HEIGHT = 43.2, OLD_LETTER_GAP = 2;
static constexpr std::string_view NUMBER_SYMBOLS = "0123456789.+-<>kmbtqsondz%KMBTQSONDZeEaixpcUV";
static constexpr std::string_view SEPARATORS = " \n.,;:!?/-";

static bool mayEndLine(std::string_view symbol, std::string_view rest, bool isAfterDigit) {
    if (symbol == ".") return !isAfterDigit;
    return SEPARATORS.find(symbol) != SEPARATORS.npos || Routines::mayBreakWithoutSpace(symbol, rest);
}

static double roundUp(double value) { return std::floor(value + .5); }

MultilangTextFieldOld::MultilangTextFieldOld(double width, std::string_view text, int fontSize, uint32_t color,
                                             std::string englishString, const Shadow& shadow)
    : DrawnText(color, shadow),
      builtSize_(fontSize),
      fontSize_(fontSize),
      width_(width),
      englishString_(std::move(englishString)) {
    if (!englishString_.empty()) GameLanguage::allTextFields.push_back(this);
    showText(text);
}

MultilangTextFieldOld::~MultilangTextFieldOld() { std::erase(GameLanguage::allTextFields, this); }

void MultilangTextFieldOld::updateLang() { showText(say(englishString_)); }

void MultilangTextFieldOld::setFontSize(int size, bool mustRebuild) {
    set(fontSize_, size);
    if (mustRebuild) showText(text_, false, isNumber_);
}

double MultilangTextFieldOld::getVisLinesHeight() const {
    return double(lines_.size()) * OLD_LINE_HEIGHT * letterScale_;
}

void MultilangTextFieldOld::showText(std::string_view text, bool mustUseBuiltSize, bool isNumber) {
    if (text.empty()) text = " ";
    set(isNumber_, isNumber);
    set(sizeBeforeShrinking_, mustUseBuiltSize ? builtSize_ : fontSize_);
    if (text == text_ && !isStale_) return;

    text_ = text;
    isStale_ = false;
    fontSize_ = sizeBeforeShrinking_;
    layOut();
    while (mustShrink_ && textWidth_ > width_) {
        const int smaller = int(fontSize_ * width_ / textWidth_);
        if (smaller < 1 || smaller >= fontSize_) break;
        fontSize_ = smaller;
        layOut();
    }
    centerLines();
    lettersMoved();
}

void MultilangTextFieldOld::layOut() {
    letterScale_ = fontSize_ / SIZE_OF_FONT;
    letters_.clear();
    lines_.assign(1, 0);
    textWidth_ = 0;
    double lineWidth = 0;
    std::optional<size_t> word;  // its first letter
    bool isAfterDigit = false;
    for (std::string_view rest = text_; !rest.empty();) {
        const std::string_view symbol = Routines::takeSymbol(rest);
        const size_t position = letters_.size(), next = position + 1;
        if (symbol == "\n" && !rest.empty()) {
            const bool isLineJustLeft = position > 0 && lines_.back() == position;  // for it was full
            if (!isLineJustLeft) lines_.push_back(position);
            lineWidth = 0;
            word.reset();
        }

        const bool isGap = isNumber_ && NUMBER_SYMBOLS.find(symbol) == NUMBER_SYMBOLS.npos;
        const FontsController::Glyph glyph = FontsController::getGlyph(isGap ? " " : symbol);
        letters_.push_back({glyph.isMissing ? nullptr : glyph.picture, glyph.width(), {}, color_});
        lineWidth += (glyph.width() + OLD_LETTER_GAP) * letterScale_;
        textWidth_ = std::max(textWidth_, lineWidth);

        if (!isNumber_ && mayEndLine(symbol, rest, isAfterDigit))
            word.reset();
        else if (!word)
            word = position;
        isAfterDigit = symbol >= "0" && symbol <= "9";

        if (mustShrink_ || lineWidth < width_) continue;
        if (mustCrop_) break;
        // The word that does not fit moves down whole, unless it has the line for itself.
        lines_.push_back(word > lines_.back() ? *word : next);
        lineWidth = 0;
        for (size_t i = lines_.back(); i < next; ++i) lineWidth += (letters_[i].width + OLD_LETTER_GAP) * letterScale_;
        word = lines_.back();
    }
}

void MultilangTextFieldOld::centerLines() {
    for (size_t line = 0; line < lines_.size(); ++line) {
        const size_t first = lines_[line], end = line + 1 < lines_.size() ? lines_[line + 1] : letters_.size();
        const double y = roundUp((double(line) - .5) * OLD_LINE_HEIGHT * letterScale_);
        double x = 0;
        for (size_t i = first; i < end; ++i) {
            letters_[i].position = {x, y};
            x = roundUp(x + (letters_[i].width + OLD_LETTER_GAP) * letterScale_);
        }
        const std::span<Letter> visible = visiblePart(first, end);
        if (visible.empty()) continue;
        const Letter& last = visible.back();
        const double right = last.position.x + (last.width + OLD_LETTER_GAP / 2) * letterScale_;
        const double middle = roundUp((visible.front().position.x + right) / 2);
        for (Letter& letter : visible) letter.position.x -= middle;
    }
}
