#include "service/texts.h"

std::string_view Routines::takeSymbol(std::string_view& text) {
    const auto isContinued = [&](size_t at) { return at < text.size() && (text[at] & 0xC0) == 0x80; };
    size_t length = std::min<size_t>(text.size(), 1);
    while (isContinued(length)) ++length;
    const std::string_view symbol = text.substr(0, length);
    text.remove_prefix(length);
    return symbol;
}

std::string_view Routines::takePart(std::string_view& text, char separator) {
    const std::string_view part = text.substr(0, text.find(separator));
    text.remove_prefix(std::min(text.size(), part.size() + 1));
    return part;
}

bool Routines::beginsWithClosingMark(std::string_view text) {
    return !text.empty() &&
           isStringInArray(takeSymbol(text), {"。", "、", "，", "！", "？", "：", "」", "）", "ー", "…"});
}

bool Routines::isStringInArray(std::string_view str, std::initializer_list<std::string_view> ar) {
    return std::find(ar.begin(), ar.end(), str) != ar.end();
}
