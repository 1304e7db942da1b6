/*
 * Checks how texts are turned into the player's language: whole phrases, codes inside longer
 * texts, numbered placeholders and records that carry their own translations. The small tests
 * write phrase files first, then switch languages by setting GameLanguage::gameLanguageId, where 0
 * reads en.txt and 1 reads ru.txt. The last test reads the real phrase files of every offered
 * language instead and also needs the real letter pictures. Translator and language are global, so
 * the fixture sets them up and clears them around each test.
 */
#include "globals/Translator.h"

#include <gtest/gtest.h>

#include "globals/GameLanguage.h"
#include "gui/text/FontsController.h"
#include "managers/Assets.h"
#include "platform/Folder.h"
#include "platform/Value.h"
#include "service/texts.h"

namespace {
class TranslatorTest : public testing::Test {
protected:
    // Both are globals that would otherwise carry over into the next test. The body runs before
    // the members are destroyed, so the fixture's own reference is the last of the two to let go.
    ~TranslatorTest() override {
        Translator::translator = nullptr;
        GameLanguage::gameLanguageId = 0;
    }

    // The phrase file goes into the own folder, which is then given for both of Folder's places,
    // so the text is found under the same path as a shipped one.
    void useTexts(const std::string& language, const std::string& text) {
        Folder::own().write("data/texts/" + language + ".txt", Bytes(text.begin(), text.end()));
        Folder::place(Folder::own().path(), Folder::own().path());
    }

    const Ref<Translator> translator = Translator::translator = make<Translator>();
};
}  // namespace

TEST_F(TranslatorTest, translatesPhrasesAndCodes) {
    useTexts("en", "\"TXID_SCORE\"\n\"Score\"\n\n\"TXID_RANK\"\n\"Rank\"\n");
    // Holds the awkward forms on purpose: a comment, CRLF line ends, a key that differs only by a
    // trailing space, an empty translation, escaped quotes and line breaks, and a last key with no
    // translation after it.
    useTexts("ru",
             "# Comment\n\"Boost\"\r\n\"Ускорить\"\r\n\n\"Boost \"\n\"Ускорить \"\n\"Later\"\n\"\"\n\n"
             "\"Two\\nlines of \\\"text\\\"\"\n\"Две\\nстроки\"\n\"TXID_SCORE\"\n\"Очки\"\n\"alone\"");
    // An empty translation falls back to the phrase itself, as for "Later". TXID_RANK is absent
    // from the Russian texts, so the English "Rank" is put into the Russian line. TXID_SCORE_OLD
    // stays whole although it begins with a known code.
    const struct {
        const char *text, *english, *russian;
    } cases[]{
        {"Boost", "Boost", "Ускорить"},
        {"Boost ", "Boost ", "Ускорить "},
        {"Later", "Later", "Later"},
        {"Two\nlines of \"text\"", "Two\nlines of \"text\"", "Две\nстроки"},
        {"12.5K", "12.5K", "12.5K"},
        {"", "", ""},
        {"Ускорить", "Ускорить", "Ускорить"},
        {"TXID_SCORE:12; TXID_RANK:3", "Score:12; Rank:3", "Очки:12; Rank:3"},
        {"(TXID_SCORE_OLD)", "(TXID_SCORE_OLD)", "(TXID_SCORE_OLD)"},
    };
    for (const auto& [text, english, russian] : cases) {
        GameLanguage::gameLanguageId = 0;
        EXPECT_EQ(english, translator->getLocalizedVersionOfText(text));
        GameLanguage::gameLanguageId = 1;
        EXPECT_EQ(russian, translator->getLocalizedVersionOfText(text));
    }
}

TEST_F(TranslatorTest, fillsPlaceholders) {
    useTexts("ru", "\"_0_ of _1_\"\n\"из _1_: _0_, _0_\"\n");
    EXPECT_EQ("5 of 7", translator->getLocalizedVersionOfPhraseWithParams("_0_ of _1_", {"5", "7"}));
    // Inserted values are not searched again: "_0_" becomes the literal "_1_" and only the
    // phrase's own "_1_" becomes "x". Replacing one after the other over the whole text would give
    // "x and x_".
    EXPECT_EQ("_1_ and x_", translator->getLocalizedVersionOfPhraseWithParams("_0_ and _1__", {"_1_", "x"}));
    GameLanguage::gameLanguageId = 1;
    EXPECT_EQ("из 7: 5, 5", translator->getLocalizedVersionOfPhraseWithParams("_0_ of _1_", {"5", "7"}));
}

// A text in the current language wins over the phrase file. Without one, the English text is
// looked up there, and an empty record gives an empty text.
TEST_F(TranslatorTest, choosesAmongTextsThatBringTheirTranslations) {
    useTexts("ru", "\"News\"\n\"Новости\"\n");
    GameLanguage::gameLanguageId = 1;
    const auto select = [&](Value::Record texts) {
        return translator->selectTextOfLanguageFromObOrAutoTranslateFromEn(std::move(texts));
    };
    EXPECT_EQ("Вести", select({{"en", "News"}, {"ru", "Вести"}}));
    EXPECT_EQ("Новости", select({{"en", "News"}, {"de", "Neues"}}));
    EXPECT_EQ("", select({}));
}

TEST(GameLanguageTest, choosesTheSystemsLanguage) {
    EXPECT_EQ(5, GameLanguage::setupLang(5));
    EXPECT_EQ(5, GameLanguage::gameLanguageId);
    // There is no fixture here to put the language back.
    GameLanguage::gameLanguageId = 0;
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // a new process each time, as SDL may look only once
    // The index travels out of the child process as its exit code. A system language with no
    // match, here el_GR, ends at 0.
    for (const auto& [system, index] : {std::pair("pt_BR", 7), {"zh_TW", 10}, {"nb_NO", 17}, {"el_GR", 0}}) {
        setenv("LANG", system, 1);
        unsetenv("LANGUAGE");
        // In the threadsafe style the child runs the test again from its top to this statement, so
        // the lines before it must bear repetition.
        EXPECT_EXIT(std::exit(GameLanguage::setupLang(-1)), testing::ExitedWithCode(index), "") << system;
    }
}

// Translations must keep their placeholders, find all their letters in the fonts, and survive being translated again.
TEST_F(TranslatorTest, shippedTextsAreSound) {
    // Lists which of _0_ to _3_ occur, each once and in rising order. "_0_ of _1_" and "из _1_:
    // _0_, _0_" both give "01", so a translation may reorder or repeat them but not lose one.
    const auto placeholders = [](std::string_view text) {
        std::string found;
        for (char index = '0'; index < '4'; ++index)
            if (text.find(std::string{'_', index, '_'}) != text.npos) found += index;
        return found;
    };
    Assets::manager = make<AssetManager>();
    Assets::manager->loadAtlasAtOnce("data/all");
    Assets::setVariables();
    int phrases = 0;
    for (int language = 0; language < int(GameLanguage::gameLangsList.size()); ++language) {
        GameLanguage::setupLang(language);
        const std::string code(GameLanguage::gameLangsList[size_t(language)].code);
        // A file that can't be read counts as empty: it fails the check below, and the loop over
        // its lines is skipped.
        const std::string file = Folder::installation().readText("data/texts/" + code + ".txt").value_or("");
        EXPECT_FALSE(file.empty()) << "the menu offers " << code;
        for (std::string_view rest = file; !rest.empty();) {
            const std::string_view line = Routines::takePart(rest, '\n');
            // Blank lines and comments are skipped only where a phrase is expected. The line right
            // after a phrase is taken as its translation, whatever it holds.
            if (line.empty() || line[0] == '#') continue;
            const std::string_view translation = Routines::takePart(rest, '\n');
            // Stops the whole test, since after one broken pair phrases and translations would be
            // mistaken for each other. A phrase needs at least one character between its quotes, a
            // translation may have none.
            ASSERT_TRUE(line.size() > 2 && line.front() == '"' && line.back() == '"') << code << ": " << line;
            ASSERT_TRUE(translation.size() >= 2 && translation.front() == '"' && translation.back() == '"')
                << code << ": " << line;
            if (translation.size() == 2) continue;
            ++phrases;
            EXPECT_EQ(placeholders(line), placeholders(translation)) << code << ": " << line;
            const std::string shown(translation.substr(1, translation.size() - 2));
            // Fails if a translation is itself a phrase with a different translation, because a
            // text that passes through the translator twice would then change.
            EXPECT_EQ(shown, translator->getLocalizedVersionOfText(shown)) << code << ": " << line;
            for (std::string_view letters = shown; !letters.empty();) {
                const std::string_view letter = Routines::takeSymbol(letters);
                EXPECT_TRUE(letter == " " || !FontsController::getGlyph(letter).isMissing)
                    << code << ": no letter for " << letter;
            }
        }
    }
    // Keeps the test from passing on files that hold next to nothing.
    EXPECT_GT(phrases, 300);
}
