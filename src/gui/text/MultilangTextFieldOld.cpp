/*
 * Lays a text out at a given size and, while shrinking is on, lowers the size until the widest
 * line fits the field. The setters in the header mark the text as stale when they change a value,
 * and showText returns early if neither the text nor its look is new. Otherwise it alternates
 * between layOut, which measures, and a smaller size, and places the lines once the size is
 * settled.
 */
#include "gui/text/MultilangTextFieldOld.h"

#include "globals/GameLanguage.h"
#include "globals/Translator.h"

static constexpr double SIZE_OF_FONT = 36, OLD_LINE_HEIGHT = 43.2;
static constexpr std::string_view NUMBER_SYMBOLS = "0123456789.+-<>kmbtqsondz%KMBTQSONDZeEaixpcUV";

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

void MultilangTextFieldOld::updateLang() { showText(say(englishString_)); }

void MultilangTextFieldOld::setFontSize(int size, bool mustRebuild) {
    set(fontSize_, size);
    if (mustRebuild) showText(text_, false);
}

double MultilangTextFieldOld::getVisLinesHeight() const { return getTextLines() * OLD_LINE_HEIGHT * letterScale_; }

void MultilangTextFieldOld::showText(std::string_view text, bool mustUseBuiltSize, bool isNumber) {
    std::string number;
    if (isNumber) {
        number = text;
        for (char& symbol : number)
            if (NUMBER_SYMBOLS.find(symbol) == NUMBER_SYMBOLS.npos) symbol = ' ';
        text = number;
    }
    if (text.empty()) text = " ";
    set(sizeBeforeShrinking_, mustUseBuiltSize ? builtSize_ : fontSize_);
    if (text == text_ && !isStale_) return;

    text_ = text;
    isStale_ = false;
    // fontSize_ may have been shrunk for the last text, so the size asked for is kept apart, both
    // to start from and to notice a changed request.
    fontSize_ = sizeBeforeShrinking_;
    layOut();
    // At size 36, a text 400 wide in a field of 300 goes to int(36 * 300 / 400) = 27 and is
    // measured again. If the next size would be below 1, the last one stays, even if too wide.
    while (mustShrink_ && textWidth_ > width_) {
        const int smaller = int(fontSize_ * width_ / textWidth_);
        if (smaller < 1 || smaller >= fontSize_) break;
        fontSize_ = smaller;
        layOut();
    }
    const double lineHeight = OLD_LINE_HEIGHT * letterScale_;
    placeLines(-lineHeight / 2, lineHeight, TextAlign::Center);
}

void MultilangTextFieldOld::layOut() {
    letterScale_ = fontSize_ / SIZE_OF_FONT;
    // While shrinking is on, lines have no width limit: wrapped at width_, they would no longer
    // tell how much too wide the text is.
    breakLines({.width = mustShrink_ ? std::numeric_limits<double>::infinity() : width_,
                .scale = letterScale_,
                .maxLines = mustCrop_ ? 1 : SIZE_MAX,
                .hyphens = ".,;:!?/-",
                .mayStickOut = false,
                .showsUnknown = false});
    // The maximum of an empty range is undefined, so breakLines has to leave at least one line.
    textWidth_ = std::ranges::max(lines_, {}, &Line::width).width;
}
