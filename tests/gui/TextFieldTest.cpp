/*
 * Checks how text fields break, shrink, centre, color and translate their text, for the newer
 * MultilangTextField and for MultilangTextFieldOld. All letters are blank pictures of one known
 * width, so the expected breaks and sizes can be worked out by hand. Readable turns a laid out
 * field back into a string, with a bar for each new line and an underscore for a gap. Eastern
 * letters are written as atlas files that setupLang() loads, which is why files, translator and
 * manager must be ready before a language is chosen.
 */
#include <gtest/gtest.h>

#include "globals/GameLanguage.h"
#include "globals/Translator.h"
#include "gui/text/FontsController.h"
#include "gui/text/MultilangTextField.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "managers/Assets.h"
#include "platform/Bitmap.h"
#include "platform/Folder.h"
#include "platform/Value.h"
#include "service/formatting.h"
#include "service/texts.h"

namespace {
// Every letter is 10 wide, so that it takes 12 with its gap; so does a space.
class TextFields : public testing::Test {
protected:
    TextFields() {
        const Ref<Texture> picture = make<Texture>(make<TexturePage>(Bitmap(10, 50)));
        Assets::TXS_MYFONT.assign(1000, picture);
        Assets::TXS_ASFONT.assign(1000, picture);
        Folder::place(Folder::own().path(), Folder::own().path());
        const std::string russian = "\"Start\"\n\"Начать игру\"\n";
        Folder::own().write("data/texts/ru.txt", Bytes(russian.begin(), russian.end()));
        Translator::translator = make<Translator>();
        Assets::manager = make<AssetManager>();
        // Has to come before setupLang(), which fetches the letters of the language it is given.
        paintLetters("ja", "日本語のげえむですはいだゲームっ。「」한글", 10);
        GameLanguage::setupLang(JAPANESE);
    }
    ~TextFields() override {
        // Comes first, while the translator and the manager it may need still exist. It also takes
        // the eastern letters away again.
        GameLanguage::setupLang(0);
        Translator::translator = nullptr;
        Assets::TXS_MYFONT.clear();
        Assets::TXS_ASFONT.clear();
        Assets::manager = nullptr;
    }

    // Indices for setupLang(), that is, places in GameLanguage::gameLangsList.
    static constexpr int CHINESE = 10, JAPANESE = 16;

    // Writes an atlas page and its description. Each letter is a frame named by the letter and
    // "0000", such as "本0000". The picture is blank, since only the sizes count.
    static void paintLetters(const std::string& language, std::string_view letters, double width) {
        Value::Record frames;
        while (!letters.empty())
            frames[std::string(Routines::takeSymbol(letters)) + "0000"]["frame"] =
                Value::Record{{"w", width}, {"h", 50}};
        const std::string page = Json::write(Value::Record{{"frames", frames}});
        Folder::own().write("data/" + language + "/letters.json", Bytes(page.begin(), page.end()));
        Folder::own().write("data/" + language + "/letters.png", Bitmap(50, 50).toPng());
    }
};

// Reads a field as the player does, line by line.
template <class Field>
class Readable : public Field {
public:
    using Field::Field;

    // There is one entry in letters_ for each symbol of the text, line breaks included, so both
    // are walked in step. An entry without a picture reads as an underscore, so a missing letter
    // shows up as well. Gaps at the start and end of a line are dropped: "ab\n\ncd" reads
    // "ab||cd". A line that begins after the last letter adds no bar.
    std::string read() const {
        std::string text;
        std::string_view rest = this->text_;
        size_t line = 1;
        for (size_t i = 0; i < this->letters_.size(); ++i) {
            for (; line < this->lines_.size() && this->lines_[line].first == i; ++line)
                text = text.substr(0, text.find_last_not_of('_') + 1) + '|';
            const std::string_view symbol = Routines::takeSymbol(rest);
            if (this->letters_[i].picture)
                text += symbol;
            else if (!text.empty() && text.back() != '|')
                text += '_';
        }
        return text.substr(0, text.find_last_not_of('_') + 1);
    }
    std::vector<uint32_t> colors() const {
        std::vector<uint32_t> all;
        for (const auto& letter : this->letters_) all.push_back(letter.color);
        return all;
    }
    double letterScale() const { return this->letterScale_; }
};
using Field = Readable<MultilangTextField>;
using OldField = Readable<MultilangTextFieldOld>;
}  // namespace

TEST_F(TextFields, wrapAtTheWidth) {
    // Letters begin 12 apart, and a line holds those that begin within its width: five for 50, at
    // 0, 12, 24, 36 and 48, and nine for 100. Japanese may break between letters, but "。" must not
    // begin a line, "「" must not end one, and "ゲーム" and "12.5" stay whole. Korean breaks at its
    // spaces.
    const struct {
        const char *text, *shown;
        double width;
        WrapMode mode;
        int maxLines;
    } cases[]{
        {"one two", "one_two", 100, WrapMode::Normal, -1},
        {"one two three", "one_two|three", 100, WrapMode::Normal, -1},
        {"abcdefghijk", "abcde|fghij|k", 50, WrapMode::Normal, -1},
        {"abcde\nfg", "abcde|fg", 50, WrapMode::Normal, -1},
        {"ab\n\ncd", "ab||cd", 100, WrapMode::Normal, -1},
        {"one two three four", "one_two_t", 100, WrapMode::Crop, -1},
        {"one two three four", "one_two|three_fou", 100, WrapMode::Crop, 2},
        {"日本のゲームで", "日本の|ゲームで", 50, WrapMode::Normal, -1},
        {"日本語日本。はい", "日本語日|本。はい", 50, WrapMode::Normal, -1},
        {"日本語「はい」", "日本語|「はい」", 50, WrapMode::Normal, -1},
        {"日本ゲーっは", "日本|ゲーっは", 50, WrapMode::Normal, -1},
        {"の 日本語です", "の_日本|語です", 50, WrapMode::Normal, -1},
        {"日本12.5のげ", "日本|12.5|のげ", 50, WrapMode::Normal, -1},
        {"한글 한글한글", "한글|한글한글", 50, WrapMode::Normal, -1},
    };
    for (const auto& [text, shown, width, mode, maxLines] : cases) {
        const auto field =
            make<Field>(text, Point{}, TextStyle{.maxWidth = width, .maxLines = maxLines, .wrapMode = mode});
        EXPECT_EQ(shown, field->read());
    }
}

TEST_F(TextFields, countLinesAndHeight) {
    const auto field = make<Field>("", Point{}, TextStyle{.maxWidth = 100, .fontScale = 2});
    EXPECT_EQ(30, field->getTextHeight());
    EXPECT_EQ(0, field->getTextLines());
    field->showText("ab\n");
    // The line break at the end opens a second line, so the height is 2 lines of 45 at scale 2.
    // getTextLines() is one less than that number of lines.
    EXPECT_EQ(180, field->getTextHeight());
    EXPECT_EQ(1, field->getTextLines());
}

TEST_F(TextFields, textWithTooManyLinesIsDrawnSmaller) {
    // Three lines, of which the last is 48 wide.
    const auto field = make<Field>("aaaaaaaa bbbbbbbb cccc", Point{},
                                   TextStyle{.maxWidth = 100, .maxLines = 2, .wrapMode = WrapMode::Scale});
    // The lines laid end to end take 100 + 100 + 48 = 248, while two lines offer 200. The text
    // shrinks by that ratio, and the line height of 45 with it.
    EXPECT_DOUBLE_EQ(200. / 248, field->letterScale());
    EXPECT_DOUBLE_EQ(45 * 200. / 248, field->getSingleLineHeight());
    // A shorter text gets its full size back.
    field->showText("aa");
    EXPECT_EQ(1, field->letterScale());
}

TEST_F(TextFields, fillTheirBox) {
    for (const char* text : {"one", "one two three", "one two three four five six seven", "ninechars"}) {
        const auto field = make<Field>(text, Point{}, TextStyle{.maxWidth = 100, .boxHeight = 60});
        EXPECT_LE(field->getTextHeight(), 60);
        EXPECT_LE(field->bounds().width(), 100);
        EXPECT_NEAR(field->bounds().center().y, 0, 5);  // letters are not quite as high as their line
    }
    const auto field = make<Field>("one", Point{}, TextStyle{.maxWidth = 100, .boxHeight = 140});
    // A box with room to spare does not enlarge the text.
    EXPECT_EQ(1, field->letterScale());
    // Three lines of 45 make 135 and would go into 140, but the long word is wider than 100 at
    // full size. It shrinks to stay whole.
    field->showText("one twothreefour");  // three lines would fit, but cut the word
    EXPECT_EQ("one|twothreefour", field->read());
}

TEST_F(TextFields, linesAreCentredByWhatIsSeen) {
    // The spaces around "abc" and at the line's end must not shift what is seen. The tolerance of
    // 1 is half the gap of 2 that follows a letter.
    for (const Ref<DisplayObject>& field :
         {Ref<DisplayObject>(make<Field>("one two\nabc three", Point{}, TextStyle{.maxWidth = 60})),
          Ref<DisplayObject>(make<OldField>(500, " abc ", 36))})
        EXPECT_NEAR(0, field->bounds().center().x, 1);
}

TEST_F(TextFields, piecesHaveTheirOwnColors) {
    const auto field = make<Field>("", Point{}, TextStyle{.color = 7});
    // "Ж" takes two bytes but is one letter with one color. The empty piece uses up none, and the
    // piece without a color takes the 7 of the style.
    field->showTextsOfDifferentColors({{"Ж", 1}, {"", 2}, {"bc"}, {"d", 3}});
    EXPECT_EQ((std::vector<uint32_t>{1, 7, 7, 3}), field->colors());
    // Laying the text out again forgets the pieces and gives all letters the color of the style.
    field->setMaxTextWidth(300);
    EXPECT_EQ((std::vector<uint32_t>{7, 7, 7, 7}), field->colors());
}

TEST_F(TextFields, areStyledAnewAfterTheyWereMade) {
    const auto field = make<Field>("abc def", Point{}, TextStyle{.maxWidth = 60});
    EXPECT_EQ("abc|def", field->read());
    // At half size the seven symbols take 7 * 6 = 42 of the 60, so the text goes back to a single
    // line.
    field->setMyFontScale(.5);
    EXPECT_EQ("abc_def", field->read());
    field->setMyFontScale(1);
    field->setWordWrapMode(WrapMode::Crop);
    EXPECT_EQ("abc_de", field->read());

    field->setTextAlign(TextAlign::Left);
    field->setAdditionalLetterSpacing(3);
    field->setAdditionalSymbolScale(2);  // the letters grow, the steps between them do not
    field->showText("abc");
    EXPECT_EQ(-24, field->bounds().left);
    // The steps are 12 + 3 = 15, so the third letter begins at 30, and doubled it is 20 wide.
    EXPECT_EQ(2 * 15 + 20, field->bounds().width());
}

TEST_F(TextFields, oldFieldShrinksAndGrowsBack) {
    const auto field = make<OldField>(60, "abcdefghij", 36);
    // Ten letters take 120 at size 36, twice the width of 60, so the size is halved.
    EXPECT_EQ(18, field->getFontSize());
    EXPECT_DOUBLE_EQ(21.6, field->getVisLinesHeight());
    // With false the size is left as it is, even though the shorter text would fit at 36.
    field->showText("abc", false);
    EXPECT_EQ(18, field->getFontSize());
    field->showText("abc");
    EXPECT_EQ(36, field->getFontSize());
    EXPECT_EQ(3 * 12, field->getTextWidth());
    // Sets the size from which fitting starts, so "abc" now stays at 18, although 36 would fit.
    field->setTextDims(18);
    field->showText("abc");
    EXPECT_EQ(18, field->getFontSize());
}

TEST_F(TextFields, oldFieldWraps) {
    // A point inside a number is no place to break, so "1234.567" moves down whole, while
    // "bcd.efg" may be cut after its point. A text shown as a number loses what can't belong to
    // one, here the question mark.
    const struct {
        const char *text, *shown;
        bool mustCrop, isNumber;
    } cases[]{
        {"one two three", "one_two|three", false, false},
        {"abcdefghijkl", "abcdefghi|jkl", false, false},  // the word began in the first half of its line
        {"aaaa 1234.567", "aaaa|1234.567", false, false},
        {"aaaa bcd.efg", "aaaa_bcd.|efg", false, false},
        {"aaaaaa :)", "aaaaaa|:)", false, false},
        {"ab\ncd", "ab|cd", false, false},
        {"abcdefghi\njk", "abcdefghi|jk", false, false},  // a full line leaves no empty one behind
        {"one two three", "one_two_t", true, false},
        {"12.5K?", "12.5K", false, true},
        {"日本 語のゲームです", "日本_語のゲーム|です", false, false},
        {"日本 語のゲームだ。", "日本_語のゲーム|だ。", false, false},
    };
    for (const auto& [text, shown, mustCrop, isNumber] : cases) {
        const auto field = make<OldField>(100, "", 36);
        // Otherwise the field would shrink a long text instead of wrapping it.
        field->setAdjustSize2Width(false);
        field->setCropSize2Width(mustCrop);
        field->showText(text, true, isNumber);
        EXPECT_EQ(shown, field->read());
    }
    // Goes through 34 sizes in steps of a thousand, up to 3.37e101, to see that the number mode
    // drops none of the characters that such numbers are written with.
    for (double number = 337; number < 1e102; number *= 1000) {
        const auto price = make<OldField>(500, "", 36);
        price->showText(Routines::showNumberInAAFormat(number), true, true);
        EXPECT_EQ(Routines::showNumberInAAFormat(number), price->read());
    }
    EXPECT_EQ(44, make<ShadowedTextFieldOld>(100, "", 36)->getVisLinesHeight());
}

TEST_F(TextFields, followTheLanguage) {
    const auto follower = make<Field>("Start", Point{}, TextStyle{.followsLanguage = true});
    const auto other = make<Field>("Start", Point{}, TextStyle{});
    const auto old = make<OldField>(500, "Start", 36, 0, "Start");
    { const auto gone = make<OldField>(500, "Start", 36, 0, "Start"); }

    // One more field with the same text was destroyed just before, so the switch must no longer
    // reach it.
    GameLanguage::setupLang(1);
    EXPECT_EQ("Начать игру", follower->getCurrentText());
    EXPECT_EQ("Начать игру", old->getCurrentText());
    EXPECT_EQ("Start", other->getCurrentText());
    // A field that doesn't follow the language is translated only when it is given a text.
    other->showText("Start");
    EXPECT_EQ("Начать игру", other->getCurrentText());

    follower->getRemovedFromTranslatableList();
    GameLanguage::setupLang(0);
    EXPECT_EQ("Начать игру", follower->getCurrentText());
    // The field remembers the phrase it was made with, not its translation, and so finds its way
    // back.
    EXPECT_EQ("Start", old->getCurrentText());
}

TEST_F(TextFields, anEasternLanguageBringsItsOwnLettersAndTakesThemAway) {
    // "本" is in the Japanese letters too, but 10 wide there, so its width tells which set is in
    // use. "齿" is only in the Chinese one.
    paintLetters("zh", "本齿", 20);
    EXPECT_TRUE(FontsController::getGlyph("齿").isMissing);
    GameLanguage::setupLang(CHINESE);
    EXPECT_EQ(20, FontsController::getGlyph("齿").width());
    EXPECT_EQ(20, FontsController::getGlyph("本").width());
    // The letters of the language before are gone, not just covered by the new ones.
    EXPECT_TRUE(FontsController::getGlyph("の").isMissing);
    GameLanguage::setupLang(0);
    EXPECT_TRUE(FontsController::getGlyph("齿").isMissing);
    // With no eastern letters loaded, the names of all languages must still be readable.
    for (const GameLanguage::Language& language : GameLanguage::gameLangsList)
        for (std::string_view name = language.name; !name.empty();)
            EXPECT_FALSE(FontsController::getGlyph(Routines::takeSymbol(name)).isMissing) << language.name;
}
