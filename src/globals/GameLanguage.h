#pragma once

class DrawnText;

/// The languages of the game, and the one that it speaks.
class GameLanguage {
public:
    struct Language {
        std::string_view code, name;
    };
    static const std::array<Language, 20> gameLangsList;  ///< a player's settings hold an index into it
    static int gameLanguageId;

    /// Makes the game speak another language, -1 for the system's. Texts that follow the language change at
    /// once. Returns the index of the language, which the account remembers.
    static int setupLang(int index);

    static std::vector<DrawnText*> allTextFields;  ///< those that follow the language
};
