/*
 * Checks that a world's save survives its export as bytes or as a picture, and that names of
 * backups are read correctly. The fixture fills one world with numbers and a version; tests export
 * it, import the result into an empty NewSavedGame and compare. An import returns the index of the
 * world, which travels inside the export. A refused one must leave the game as it was, which is
 * why damaged input is given to the game that already holds the save.
 */
#include <gtest/gtest.h>

#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/WorldBkpMetaInfo.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Value.h"

namespace {
constexpr int EXPORTED_WORLD = 3;  // a world's index is its id minus one

class SaveExports : public testing::Test {
protected:
    void SetUp() override {
        // From 50 down to -73.75 in steps that a double holds exactly, so the numbers can be
        // compared for equality.
        for (int i = 0; i < 100; ++i) cells.push_back(50 - i * 1.25);
        game.getBigSaveArOfId(EXPORTED_WORLD) = cells;
        game.setSaveVersion(EXPORTED_WORLD, "0.5.8");
    }
    // Works on a copy, because getBigSaveArOfId hands out the array itself, open to changes.
    void expectWorkshop(const NewSavedGame& of) {
        NewSavedGame copy = of;
        EXPECT_EQ(copy.getBigSaveArOfId(EXPORTED_WORLD), cells);
        EXPECT_EQ(copy.getSaveVersion(EXPORTED_WORLD), "0.5.8");
    }

    std::vector<double> cells;
    NewSavedGame game{Value()};
};

Bytes toBytes(std::initializer_list<double> numbers) {
    ByteStream stream;
    for (const double number : numbers) stream.writeDouble(number);
    return stream.bytes();
}
}  // namespace

TEST_F(SaveExports, ComeBackFromAFile) {
    const Bytes bytes = game.exportWorldSave2ByteArray(EXPORTED_WORLD);
    // 106 numbers of 8 bytes: 100 cells and six more, which fits a length, the three parts of
    // 0.5.8, another length and the index of the world.
    EXPECT_EQ(bytes.size(), 8 * 106u);
    NewSavedGame other{Value()};
    EXPECT_EQ(other.importWorldSaveFromByteArray(bytes), EXPORTED_WORLD);
    expectWorkshop(other);
}

TEST_F(SaveExports, ComeBackFromAPicture) {
    const std::optional<Bitmap> picture = game.exportWorldSave2BMD(EXPORTED_WORLD);
    EXPECT_EQ(picture->width(), 29);
    EXPECT_EQ(picture->height(), 32);
    // The first pixel holds the size of the cells in bytes, 100 * 8 = 800. After it each byte has
    // a pixel, shifted by 0x80: 0x40 becomes 0xC0.
    EXPECT_EQ(picture->pixel(0, 0), 0xFF000000 | 800u);
    EXPECT_EQ(picture->pixel(1, 0), 0xFF000000 | 0xC0u);  // the first byte of 50 is 0x40
    NewSavedGame other{Value()};
    EXPECT_EQ(other.importWorldSaveFromBMD(Bitmap::fromPng(picture->toPng()).value()), EXPORTED_WORLD);
    expectWorkshop(other);
}

TEST_F(SaveExports, ThatAreNotWholeChangeNothing) {
    Bytes cut = game.exportWorldSave2ByteArray(EXPORTED_WORLD);
    cut.pop_back();
    // The lists read as length, version, length, cells, world. Refused are an empty version, no
    // cells, a first cell below zero (later ones may be negative), and a length or world that is
    // too great or no whole number.
    for (const Bytes& bytes :
         {cut, Bytes{}, Bytes(64, 'x'), toBytes({0, 1, 5, EXPORTED_WORLD}), toBytes({2, 7, 7, 0, EXPORTED_WORLD}),
          toBytes({2, 7, 7, 1, -5, EXPORTED_WORLD}), toBytes({2, 7, 7, 1, 5, 1e300}), toBytes({2, 7, 7, 1, 5, 3.5}),
          toBytes({1e300, 7, 7, 1, 5, EXPORTED_WORLD}),
          toBytes({2, 7, 7, 1, 5, 13})})  // its slot would be the workshop's
        EXPECT_FALSE(game.importWorldSaveFromByteArray(bytes));

    const Bitmap good = game.exportWorldSave2BMD(EXPORTED_WORLD).value();
    std::vector<Bitmap> pictures{Bitmap(),      Bitmap(0, 3), Bitmap(1, 4), Bitmap(29, 32), Bitmap(29, 32, 0xFFFFFFFF),
                                 Bitmap(29, 31)};
    // The first pixel is the size; (5, 5) is number 5 * 29 + 5 = 150, among the 800 bytes of
    // cells; (0, 29) is number 841, behind them. One wrong pixel in any of these parts must be
    // noticed.
    for (const auto& [x, y] : {std::pair(0, 0), std::pair(5, 5), std::pair(0, 29)})
        pictures.emplace_back(good).setPixel(x, y, 0xFFFFFFFF);
    for (const Bitmap& picture : pictures) EXPECT_FALSE(game.importWorldSaveFromBMD(picture));
    expectWorkshop(game);
}

TEST_F(SaveExports, RefusePicturesWhoseSizeWouldNotFitIntoAPixel) {
    // The size has the 24 bits of a pixel's colour: (2^21 - 1) * 8 = 16,777,208 still fits, and
    // one more number makes 2^24, which does not.
    game.getBigSaveArOfId(EXPORTED_WORLD).assign((1 << 21) - 1, 0);
    EXPECT_TRUE(game.exportWorldSave2BMD(EXPORTED_WORLD));
    game.getBigSaveArOfId(EXPORTED_WORLD).push_back(0);
    EXPECT_FALSE(game.exportWorldSave2BMD(EXPORTED_WORLD));
}

TEST_F(SaveExports, SpellNumbersInWordsOfFive) {
    game.getBigSaveArOfId(EXPORTED_WORLD) = {0, 1, -1};
    const std::string text = game.exportWorldSave2String(EXPORTED_WORLD);
    EXPECT_EQ(text.substr(0, 10), "!!!!!!!!!!");
    EXPECT_EQ(text.size(), 30u);
    // Digits to base 91 begin at '!' and leave out '&', '<' and '>', so each of these that lies
    // below a sign lowers its value by one; '~' is 90. Five digits are needed for 32 bits, as 91^4
    // is less than 2^32.
    const auto digit = [](char sign) { return sign - '!' - (sign > '&') - (sign > '<') - (sign > '>'); };
    uint64_t word = 0;
    // A number takes ten signs, its upper half first, so the third one begins at 20.
    for (const char sign : text.substr(20, 5)) word = word * 91 + uint64_t(digit(sign));
    EXPECT_EQ(word, 0xBFF00000);  // the upper half of -1
}

TEST(SavedGame, TakesWhatIsNoWorldForTheFirstOne) {
    // The range has to be checked before the conversion to an index, since turning 1e300 into an
    // int is undefined in C++.
    for (const auto& [stored, index] : {std::pair(3., 3), {-11., 0}, {-1e300, 0}, {1e300, 0}, {4., 0}})
        EXPECT_EQ(NewSavedGame(Value::Record{{"defaultLoadedWorldId", stored}}).defaultLoadedWorldId, index);
}

TEST(WorldBkpMetaInfo, ReadsNamesOfBackups) {
    // A name built by the game itself must be read back, so both directions have to change
    // together.
    const std::string built = WorldBkpMetaInfo::buildFilename(Clock::local(Clock::seconds()), "0.5.8", EXPORTED_WORLD);
    const struct {
        std::string name;
        bool isSaveFile;
        std::string version;
        int worldId;
    } cases[] = {{built, true, "0.5.8", 3},
                 {"|bkp|x|0.5.8|0000|.kvb", true, "0.5.8", 0},
                 {"|bkp|x|0.5.8|99999999999|.kvb", true, "0.5.8", 9999},
                 {"|bkp|auto|x|0.5.8|0003|.kvb", true, "0.5.8", 3},  // the game once made some by itself
                 {"~bkp~x~0.1~0007~.kvb", true, "0.1", 7},
                 {"0.1|7|.kvb", false, "", 0},
                 {"|bkp|x|0.5.8|three|.kvb", false, "", 0},
                 {".kvb", false, "", 0},
                 {"|bkp|x|0.5.8|0003|.kvb.old", false, "", 0},
                 {"notes.txt", false, "", 0},
                 {"", false, "", 0}};
    for (const auto& [name, isSaveFile, version, worldId] : cases) {
        WorldBkpMetaInfo meta;
        // Version and world stand right before the ending, so a further field in front, such as
        // auto, does no harm. Too great a number is held at 9999, and a refused name leaves the
        // version empty and the world at 0.
        meta.initMetaFromFilename(name);
        EXPECT_EQ(meta.isSaveFile, isSaveFile) << name;
        EXPECT_EQ(meta.saveVersion, version) << name;
        EXPECT_EQ(meta.worldId, worldId) << name;
    }
}
