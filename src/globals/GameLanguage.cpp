/*
 * Keeps the table of languages and the index of the current one. setupLang is the way in: it
 * settles on an index, stores it, loads that language's letters and then has the registered text
 * fields and the account follow. Translator reads the same index, so a changed id also makes it
 * load other phrases.
 */
#include "globals/GameLanguage.h"

#include "gui/text/DrawnText.h"
#include "gui/text/FontsController.h"
#include "managers/PlayersAccount.h"
#include "platform/Device.h"

const std::array<GameLanguage::Language, 20> GameLanguage::gameLangsList{{
    {"en", "English"}, {"ru", "Русский"},    {"uk", "Українська"}, {"es", "Español"}, {"it", "Italiano"},
    {"de", "Deutsch"}, {"fr", "Français"},   {"pt", "Português"},  {"pl", "Polski"},  {"cs", "Čeština"},
    {"zh", "中文"},    {"nl", "Nederlands"}, {"ro", "Română"},     {"da", "Dansk"},   {"sv", "Svenska"},
    {"ko", "한국어"},  {"ja", "日本語"},     {"no", "Norsk"},      {"fi", "Suomi"},   {"tr", "Türkçe"},
}};
int GameLanguage::gameLanguageId = 0;
std::vector<DrawnText*> GameLanguage::allTextFields;

// A code that isn't in the list gives 0, English, as does an empty list of preferred languages in
// setupLang.
static int findLanguage(std::string_view code) {
    if (code == "nb" || code == "nn") code = "no";  // systems tell the two ways of writing Norwegian apart
    const auto& all = GameLanguage::gameLangsList;
    const auto found = std::ranges::find(all, code, &GameLanguage::Language::code);
    return found == all.end() ? 0 : int(found - all.begin());
}

int GameLanguage::setupLang(int index) {
    // Not only -1 but also an index past the end, such as 20, leads to the system's first
    // language.
    if (index < 0 || index >= int(gameLangsList.size())) {
        const std::vector<std::string> preferred = Device::languages();
        index = preferred.empty() ? 0 : findLanguage(preferred[0]);
    }
    gameLanguageId = index;
    FontsController::loadLettersOf(gameLangsList[size_t(index)].code);
    // Runs after gameLanguageId is set, as Translator chooses its phrases by that id.
    for (DrawnText* field : allTextFields) field->updateLang();
    if (PlayersAccount::account) PlayersAccount::account->setLangId(index);
    return index;
}
