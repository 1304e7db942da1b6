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

bool Routines::mayBreakWithoutSpace(std::string_view symbol, std::string_view rest) {
    constexpr std::string_view OPENING = "「『（【《〈［“‘([{$#+×\u00A0";
    constexpr std::string_view CLOSING =
        "。、，．！？：；％」』）】》〉］”’)]}.,!?:;%…・ー〜～々ぁぃぅぇぉっゃゅょァィゥェォッャュョ\u00A0";
    if (rest.empty()) return false;
    const std::string_view next = takeSymbol(rest);
    const auto isUnspaced = [](std::string_view one) { return isEastern(one) && (one < "\uAC00" || one > "\uD7A3"); };
    const auto isHiragana = [](std::string_view one) { return one >= "\u3041" && one <= "\u309F"; };
    const auto isKatakana = [](std::string_view one) { return one >= "\u30A0" && one <= "\u30FF"; };
    const auto isKanji = [](std::string_view one) { return one >= "\u4E00" && one <= "\u9FFF"; };
    const bool isInsideWord =
        (isKatakana(symbol) && isKatakana(next)) || (isHiragana(next) && (isHiragana(symbol) || isKanji(symbol)));
    const bool isLast = rest.empty() || rest.front() == '\n';  // a letter alone on a line looks lost
    return (isUnspaced(symbol) || isUnspaced(next)) && !isInsideWord && !isLast &&
           OPENING.find(symbol) == OPENING.npos && CLOSING.find(next) == CLOSING.npos;
}

bool Routines::isStringInArray(std::string_view str, std::initializer_list<std::string_view> ar) {
    return std::find(ar.begin(), ar.end(), str) != ar.end();
}
