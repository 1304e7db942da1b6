/*
 * Turns keys into the wording of the current language. The free functions pass through the one
 * shared Translator, whose methods look phrases up with find. That reloads the table from the text
 * files when GameLanguage's index has changed, so nobody has to announce a new language here. A
 * key without a translation comes back as it was given.
 */
#include "globals/Translator.h"

#include "globals/GameLanguage.h"
#include "platform/Folder.h"
#include "platform/Value.h"
#include "service/formatting.h"
#include "service/texts.h"

Single<Translator> Translator::translator;

/// What stands between a line's quotes, with \n, \" and \\ resolved; nothing when it has none.
static std::optional<std::string> unquote(std::string_view line) {
    while (!line.empty() && std::isspace(uint8_t(line.back()))) line.remove_suffix(1);
    // Other lines, such as blank ones or those indented before the quote, count as unquoted.
    if (line.size() < 2 || line.front() != '"' || line.back() != '"') return {};
    line = line.substr(1, line.size() - 2);
    std::string text;
    for (size_t i = 0; i < line.size(); ++i) {
        // A backslash before any other character just vanishes, and one at the very end is kept.
        const bool isEscaped = line[i] == '\\' && i + 1 < line.size();
        if (isEscaped) ++i;
        text += isEscaped && line[i] == 'n' ? '\n' : line[i];
    }
    return text;
}

void Translator::read(std::string_view languageCode) {
    const auto file = Folder::installation().readText("data/texts/" + std::string(languageCode) + ".txt");
    if (!file) return;
    std::optional<std::string> phrase;
    for (std::string_view rest = *file; !rest.empty();) {
        std::optional<std::string> text = unquote(Routines::takePart(rest, '\n'));
        // Two quoted lines in a row are a key and its translation. An unquoted line between them
        // drops the key, and after a pair the next quoted line is a key again.
        if (phrase && text) {
            // An empty translation is left out, so the English wording read before it remains.
            if (!text->empty()) phrases_.insert_or_assign(std::move(*phrase), std::move(*text));
            text.reset();
        }
        phrase = std::move(text);
    }
}

// The pointer holds until the language changes, as the table is cleared then. The initial -1 makes
// the first call load.
const std::string* Translator::find(std::string_view key) {
    if (languageOfPhrases_ != GameLanguage::gameLanguageId) {
        languageOfPhrases_ = GameLanguage::gameLanguageId;
        phrases_.clear();
        read("en");  // the TXID_ codes in English, in case the language lacks some
        read(GameLanguage::gameLangsList[size_t(languageOfPhrases_)].code);
    }
    const auto found = phrases_.find(key);
    return found == phrases_.end() ? nullptr : &found->second;
}

// The translation is cleared while the text is still being read, so the text must not point into
// it.
void Translator::translate(std::string_view text, std::string& translation) {
    if (const std::string* whole = find(text)) {
        translation = *whole;
        return;
    }
    translation.clear();
    for (size_t code; (code = text.find("TXID_")) != text.npos;) {
        translation += text.substr(0, code);
        text.remove_prefix(code);
        // "Get TXID_CAP_SYNC!" gives the key "TXID_CAP_SYNC" and leaves "!" for the rest. A code
        // directly followed by a capital, digit or underscore would swallow it.
        const std::string_view key = text.substr(0, text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_"));
        const std::string* wording = find(key);
        translation += wording ? *wording : key;
        text.remove_prefix(key.size());
    }
    translation += text;
}

std::string Translator::getLocalizedVersionOfText(std::string_view text) {
    std::string translation;
    translate(text, translation);
    return translation;
}

std::string Translator::getLocalizedVersionOfPhraseWithParams(std::string_view phrase,
                                                              std::initializer_list<std::string_view> values) {
    const std::string* translation = find(phrase);
    std::string_view rest = translation ? *translation : phrase;
    std::string filled;
    // In one go, so that a value that looks like a placeholder stays as it is.
    while (!rest.empty()) {
        // "_0_ of _1_" with "3" and "7" becomes "3 of 7". With those two values "_2_" stays as
        // written, and so does "_a_", whose index comes to 49.
        const size_t index =
            rest.size() > 2 && rest[0] == '_' && rest[2] == '_' ? size_t(rest[1] - '0') : values.size();
        if (index < values.size()) {
            filled += values.begin()[index];
            rest.remove_prefix(3);
        } else {
            filled += rest[0];
            rest.remove_prefix(1);
        }
    }
    return filled;
}

std::string Translator::selectTextOfLanguageFromObOrAutoTranslateFromEn(const Value& texts) {
    const Value& own = texts[GameLanguage::gameLangsList[size_t(GameLanguage::gameLanguageId)].code];
    return own.isText() ? own.text() : getLocalizedVersionOfText(texts["en"].text());
}

std::string say(std::string_view text) { return Translator::translator->getLocalizedVersionOfText(text); }

std::string say(std::string_view phrase, std::initializer_list<std::string_view> values) {
    return Translator::translator->getLocalizedVersionOfPhraseWithParams(phrase, values);
}

// Nothing is put between the two, so the caption brings its own colon and space.
std::string sayAmount(std::string_view caption, double amount) {
    return say(caption) + Routines::showNumberInAAFormat(amount);
}
