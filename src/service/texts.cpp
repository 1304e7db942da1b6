/*
 * Takes UTF-8 texts apart by moving views over them, without copying, and decides where lines may
 * end and where sentences need a space between them.
 */
#include "service/texts.h"

std::string_view Routines::takeSymbol(std::string_view& text) {
    const auto isContinued = [&](size_t at) { return at < text.size() && (text[at] & 0xC0) == 0x80; };
    // One byte goes even if it is a continuation byte, 10xxxxxx, so a loop that cuts symbols off
    // always comes to an end. An empty text gives an empty symbol.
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

bool Routines::mayEndLineAfter(std::string_view symbol, std::string_view rest, std::string_view hyphens) {
    constexpr std::string_view OPENING = "「『（【《〈［“‘([{$#+×\u00A0";
    constexpr std::string_view CLOSING =
        "。、，．！？：；％」』）】》〉］”’)]}.,!?:;%…・ー〜～々ぁぃぅぇぉっゃゅょァィゥェォッャュョ\u00A0";
    // Not within a number, a smiley or an ellipsis.
    const bool isGoingOn = !rest.empty() && std::string_view("0123456789).,!?:;").find(rest[0]) != rest.npos;
    // With "-" among the hyphens, "-5" still stays whole, because a digit follows.
    if (symbol == " " || (hyphens.find(symbol) != hyphens.npos && !isGoingOn)) return true;
    if (rest.empty()) return false;
    const std::string_view next = takeSymbol(rest);
    // Korean syllables, U+AC00 to U+D7A3, are left out since Korean puts spaces between words.
    // Comparing bytes is enough: UTF-8 sorts like its code points.
    const auto isUnspaced = [](std::string_view one) { return isEastern(one) && (one < "\uAC00" || one > "\uD7A3"); };
    return (isUnspaced(symbol) || isUnspaced(next)) && OPENING.find(symbol) == OPENING.npos &&
           CLOSING.find(next) == CLOSING.npos;
}

void Routines::addSentence(std::string& text, std::string_view sentence) {
    constexpr std::string_view CLEAR[] = {"\n", "。", "！", "？"};
    if (std::ranges::none_of(CLEAR, [&](std::string_view end) { return text.ends_with(end); })) text += ' ';
    text += sentence;
}

bool Routines::isStringInArray(std::string_view str, std::initializer_list<std::string_view> ar) {
    return std::find(ar.begin(), ar.end(), str) != ar.end();
}
