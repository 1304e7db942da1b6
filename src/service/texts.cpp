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

Routines::LineEnd Routines::lineEndAfter(std::string_view symbol, std::string_view rest, std::string_view hyphens) {
    constexpr std::string_view OPENING = "「『（【《〈［“‘([{$#+×\u00A0おご";
    constexpr std::string_view CLOSING =
        "。、，．！？：；％」』）】》〉］”’)]}.,!?:;%…・ー〜～々ぁぃぅぇぉっゃゅょァィゥェォッャュョ\u00A0";
    constexpr std::string_view PAUSES = "。、，！？：；」』）】》〉］…";
    constexpr std::string_view INSIDE_VERBS = "りみきしけびちぎえれ";  // 取り出す, 読み込む
    const auto isOneOf = [](std::string_view one, std::string_view all) { return all.find(one) != all.npos; };
    const auto isUnspaced = [](std::string_view one) { return isEastern(one) && (one < "\uAC00" || one > "\uD7A3"); };
    const auto isHiragana = [](std::string_view one) { return one >= "\u3041" && one <= "\u309F"; };
    const auto isKatakana = [](std::string_view one) { return one >= "\u30A0" && one <= "\u30FF"; };
    const auto isKanji = [](std::string_view one) { return one >= "\u4E00" && one <= "\u9FFF"; };

    const bool isBeforeDigit = !rest.empty() && rest[0] >= '0' && rest[0] <= '9';
    if (symbol == " " || (isOneOf(symbol, hyphens) && !isBeforeDigit)) return LineEnd::Good;
    const std::string_view next = takeSymbol(rest);
    if (!isUnspaced(symbol) && !isUnspaced(next)) return LineEnd::Never;

    const bool isPolite = isOneOf(next, "おご") && isKanji(rest);  // お金: a word begins
    const bool isInsideWord = (isKatakana(symbol) && isKatakana(next)) ||
                              (isHiragana(next) && !isPolite && (isHiragana(symbol) || isKanji(symbol)));
    std::string_view afterMark = rest;
    if (isOneOf(takeSymbol(afterMark), CLOSING)) rest = afterMark;
    const bool isLast = rest.empty() || rest.front() == '\n';  // a letter alone on a line looks lost
    if (isInsideWord || isLast || isOneOf(symbol, OPENING) || isOneOf(next, CLOSING)) return LineEnd::Never;
    const bool isPhraseOver = isHiragana(symbol) && !isOneOf(symbol, INSIDE_VERBS);
    return isPhraseOver || isOneOf(symbol, PAUSES) || isOneOf(next, OPENING) ? LineEnd::Good : LineEnd::Possible;
}

void Routines::addSentence(std::string& text, std::string_view sentence) {
    constexpr std::string_view CLEAR[] = {"\n", "。", "！", "？"};
    if (std::ranges::none_of(CLEAR, [&](std::string_view end) { return text.ends_with(end); })) text += ' ';
    text += sentence;
}

bool Routines::isStringInArray(std::string_view str, std::initializer_list<std::string_view> ar) {
    return std::find(ar.begin(), ar.end(), str) != ar.end();
}
