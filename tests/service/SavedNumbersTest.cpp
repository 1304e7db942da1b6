/*
 * Saves are flat lists of doubles, and these tests fix how values are laid out in them and how
 * they are read back. SaveWriter appends numbers, points, lists and texts, with a count in front
 * of lists and texts. SaveReader walks the same cells in the same order, limits odd values and
 * remembers whether the data ran short. The version given to the reader decides which fields are
 * expected. The last tests cover the byte form of such lists and the splitting and joining of
 * version numbers.
 */
#include "service/SavedNumbers.h"

#include <gtest/gtest.h>

#include <set>

#include "platform/ByteStream.h"
#include "service/exports.h"
#include "service/texts.h"

TEST(SavedNumbers, comparesVersionsNumberByNumber) {
    // Parts are compared as numbers, since as text 0.5.10 would sort before 0.5.8. A missing part
    // ranks below 0, so 0.5 is older than 0.5.0, and a part that is not a number counts as 0.
    const struct {
        const char *save, *min;
        bool isAtLeast;
    } cases[] = {{"0.5.8", "0.5.8", true},  {"0.5.7", "0.5.8", false}, {"0.5.10", "0.5.8", true},
                 {"0.1.15", "0.1.3", true}, {"0.6", "0.5.8", true},    {"0.5", "0.5.8", false},
                 {"0.5", "0.5.0", false},   {"0.5.8", "0.5", true},    {"0.5.8.1", "0.5.8", true},
                 {"0.a.9", "0.0.9", true},  {"", "0.1.1", false},      {"1", "0.5.8", true}};
    for (const auto& [save, min, isAtLeast] : cases)
        EXPECT_EQ(isAtLeast, isSaveVersionIsAtLeast(save, min)) << save << " against " << min;
}

TEST(SavedNumbers, truncatesWithinTheRangeOfAnInt) {
    EXPECT_EQ(40, toWhole(40.9));
    EXPECT_EQ(-3, toWhole(-3.5));
    EXPECT_EQ(0, toWhole(NAN));
    // The limit lies a little below the largest 32-bit int, because converting a double beyond the
    // range of an int is undefined. NaN has no order to limit by and becomes 0.
    EXPECT_EQ(2'100'000'000, toWhole(1e300));
    EXPECT_EQ(-2'100'000'000, toWhole(-INFINITY));
}

TEST(SavedNumbers, neverMovesACharacter) {
    std::vector<double> cells;
    SaveWriter(cells).writeText("0.A~€éŽωЯї");
    // The first cell is the number of characters, the others are their places in SAVED_SYMBOLS.
    // Saves hold these places, so a symbol inserted before others would change every text already
    // stored with them; new ones can only go at the end.
    EXPECT_EQ((std::vector<double>{10, 0, 10, 13, 93, 117, 156, 235, 285, 318, 359}), cells);

    // The space is put in beforehand because it must not be in the table: it is stored as -1. A
    // symbol listed twice would have two places. Each takeSymbol shortens rest by one symbol,
    // which ends the loop.
    std::set<std::string_view> symbols{" "};
    for (std::string_view rest = SAVED_SYMBOLS; !rest.empty();)
        EXPECT_TRUE(symbols.insert(Routines::takeSymbol(rest)).second);
}

TEST(SavedNumbers, canSpellEveryWesternLanguage) {
    // A letter without a place would come back as a space, so each sentence must survive writing
    // and reading unchanged.
    for (const std::string text : {
             "Съешь ещё этих мягких французских булок, да выпей же чаю. ЁЙЪЫЭЮЯ",
             "Щастям б’єш жук їх глицю в фон й ґедзь пріч. ҐЄІЇ",
             "¿El pingüino Wenceslao hizo kilómetros bajo exhaustiva lluvia y frío, añoraba? ¡Sí!",
             "Perché c'è più virtù lì, ò «così»",
             "Zwölf Boxkämpfer jagen Viktor quer über den großen Sylter Deich. ÄÖÜẞ „so“",
             "Dès Noël où un zéphyr haï me vêt de glaçons würmiens je dîne d’exquis rôtis de bœuf, à l’aÿ",
             "À noite, vovô Kowalsky vê o ímã cair no pé do pinguim queixoso e vovó põe açúcar no chá",
             "Pchnąć w tę łódź jeża lub ośm skrzyń fig. ĄĆĘŁŃÓŚŹŻ",
             "Příliš žluťoučký kůň úpěl ďábelské ódy. ŇŤĎŘĚŮ",
             "Eén coördinaat, twee ideeën, efficiënt",
             "Muzicologă în bej vând whisky și tequila, preț fix. ĂÂÎȘȚ",
             "Høj bly gom vandt fræk sexquiz på wc. ÆØÅ",
             "Flygande bäckasiner söka hwila på mjuka tuvor. ÅÄÖ",
             "Pijamalı hasta yağız şoföre çabucak güvendi. İĞŞÇÖÜ",
         }) {
        std::vector<double> cells;
        SaveWriter(cells).writeText(text);
        EXPECT_EQ(text, SaveReader(cells, "0.5.8").text());
    }
}

TEST(SavedNumbers, storesTextsAsPlaces) {
    std::vector<double> cells;
    SaveWriter to(cells);
    to.writeText("A中 9");
    to.writeText("");
    // The space and the unknown character both become -1, and an empty text is just its count of
    // 0.
    EXPECT_EQ((std::vector<double>{4, 13, -1, -1, 9, 0}), cells);
    SaveReader from(cells, "0.5.8");
    EXPECT_EQ("A  9", from.text());
    EXPECT_EQ("", from.text());
    EXPECT_FALSE(from.isDamaged());
    EXPECT_EQ(0u, from.left());
}

TEST(SavedNumbers, readsWhatWasWritten) {
    std::vector<double> cells{1, 2, 3};
    // Starting at 1 keeps the first cell and drops the others.
    SaveWriter to(cells, 1);
    // The place of a count is remembered and a 0 written there, to be replaced once the number of
    // entries is known.
    const size_t count = to.position();
    to.write(0);
    to.write(Point{5, 6.5});
    to.writeNumbers({7, 8});
    to.change(count, 1);
    EXPECT_EQ((std::vector<double>{1, 1, 5, 6.5, 2, 7, 8}), cells);

    SaveReader from(cells, "0.5.6");
    EXPECT_TRUE(from.flag());
    // Asks for entries of two cells each, as a point takes.
    EXPECT_EQ(1, from.count(2));
    EXPECT_EQ((Point{5, 6.5}), from.point());
    // The save is older than 0.5.7, so the default is returned and no cell is used up. The next
    // call therefore still finds the 2.
    EXPECT_EQ(3, from.numberSince("0.5.7", 3));
    EXPECT_EQ(2, from.numberSince("0.5.6", 3));
    // Back to the 2 in front of the list, which numbers needs as its count.
    from.moveTo(4);
    EXPECT_EQ((std::vector<double>{7, 8}), from.numbers());
    EXPECT_FALSE(from.isDamaged());
}

TEST(SavedNumbers, trustsNothing) {
    // Every case checks two things: the value that was read, and whether the reader regards the
    // save as whole.
    const auto expect = [](bool isWhole, std::vector<double> cells, auto read, auto expected) {
        SaveReader from(cells, "0.5.8");
        EXPECT_EQ(expected, read(from));
        EXPECT_EQ(isWhole, !from.isDamaged());
    };
    const auto number = [](SaveReader& from) { return from.number(); };
    const auto text = [](SaveReader& from) { return from.text(); };
    const auto pairs = [](SaveReader& from) { return from.count(2); };
    // Odd numbers are left to whoever reads them ...
    expect(true, {NAN}, number, 0.);
    expect(true, {INFINITY}, number, 0.);
    expect(true, {-1e300}, number, -SaveReader::LARGEST);
    expect(true, {1e-300}, number, 0.);
    // Fortunes may be far larger than LARGEST, so they are read without that limit.
    expect(true, {1e300}, std::mem_fn(&SaveReader::fortune), 1e300);
    // A place beyond the table is left out of the text, and the save still counts as whole.
    expect(true, {3, 10, 2e9, 11}, text, std::string("._"));
    expect(true, {1, -7}, text, std::string());
    expect(
        true, {1e300, -1e300}, [](SaveReader& from) { return from.point(); }, Point{1e5, -1e5});
    // ... but a save that promises more than it holds is not whole.
    expect(false, {}, number, 0.);
    // The promised count is far too large, so reading stops at the end of the cells, keeps the two
    // characters and marks the damage.
    expect(false, {1e18, 10, 11}, text, std::string("._"));
    expect(false, {-4, 1}, text, std::string());
    // Three pairs need six cells but only five follow, so two pairs are reported.
    expect(false, {3, 1, 2, 3, 4, 5}, pairs, 2);
    expect(
        false, {1, 2}, [](SaveReader& from) { return from.skip(size_t(-1)), from.number(); }, 0.);
    expect(
        false, {1, 2}, [](SaveReader& from) { return from.moveTo(3), from.left(); }, size_t(0));
}

TEST(SavedNumbers, areReadInParts) {
    const std::vector<double> cells{9, 1, 2, 3, 4};
    SaveReader from(cells, "0.5.8");
    from.skip(1);
    // A part has its own end and its own damage mark. Reading past its two cells spoils only the
    // part, and the whole goes on at the cell after it.
    SaveReader part = from.part(2);
    EXPECT_EQ((std::vector<double>{2}), part.numbers());
    EXPECT_EQ(0, part.number());
    EXPECT_TRUE(part.isDamaged());
    EXPECT_FALSE(from.isDamaged());
    EXPECT_EQ(3, from.number());
    // Only one cell is left of the five requested, so the part is cut short and this time the
    // outer reader is marked.
    EXPECT_EQ(1u, from.part(5).left());
    EXPECT_TRUE(from.isDamaged());
}

TEST(Exports, carryNumbersAsBytes) {
    ByteStream written;
    Routines::writeArray2ByteArray({0, 5, 8}, written);
    Routines::writeArray2ByteArray({}, written);
    // Each list is a count followed by its numbers, 8 bytes apiece: 4 doubles for the first list
    // and 1 for the empty one.
    EXPECT_EQ(40u, written.bytes().size());

    ByteStream stream(written.bytes());
    EXPECT_EQ("0.5.8", Routines::glueSaveDigits2String(Routines::readArray2ByteArray(stream)));
    EXPECT_TRUE(Routines::readArray2ByteArray(stream).empty());
    EXPECT_FALSE(stream.hasRunOut());

    ByteStream cut;
    // The count promises a billion numbers and only one follows. Reading must stop where the bytes
    // end and keep that one.
    cut.writeDouble(1e9);
    cut.writeDouble(5);
    EXPECT_EQ(std::vector<double>{5}, Routines::readArray2ByteArray(cut));
    EXPECT_TRUE(cut.hasRunOut());
}

TEST(Exports, takeVersionsApart) {
    EXPECT_EQ((std::vector<double>{0, 5, 10}), Routines::transformSaveVersion2NumArray("0.5.10"));
    EXPECT_EQ((std::vector<double>{0, 0, 9}), Routines::transformSaveVersion2NumArray("0.a.9"));
}
