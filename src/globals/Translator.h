#pragma once

#include "platform/Single.h"

class Value;

/// Says things in the player's language. The code speaks English, and an English phrase is the key to its own
/// translation in data/texts/; a text that is no key stays as it is, so translating twice does no harm.
class Translator : public Counted {
public:
    static Single<Translator> translator;

    /// Codes such as TXID_CAP_SYNC are translated wherever they stand in a text.
    std::string getLocalizedVersionOfText(std::string_view text);

    /// The same, but written into an existing string.
    void translate(std::string_view text, std::string& translation);

    /// The values take the places of _0_, _1_, ... in the translated phrase.
    std::string getLocalizedVersionOfPhraseWithParams(std::string_view phrase,
                                                      std::initializer_list<std::string_view> values);

    /// For texts that bring their translations along, by language code.
    std::string selectTextOfLanguageFromObOrAutoTranslateFromEn(const Value& texts);

private:
    struct Hash {
        using is_transparent = void;
        size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };
    using Phrases = std::unordered_map<std::string, std::string, Hash, std::equal_to<>>;

    const std::string* find(std::string_view key);
    void read(std::string_view languageCode);

    Phrases phrases_;
    int languageOfPhrases_ = -1;
};

/// Translate the pieces of texts that the code puts together; whole phrases are translated when they are shown.
std::string say(std::string_view text);
std::string say(std::string_view phrase, std::initializer_list<std::string_view> values);
std::string sayAmount(std::string_view caption, double amount);  ///< "Price: 12.3K"
