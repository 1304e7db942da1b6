/*
 * Checks how the game's art is found, read and exchanged, with small atlases that each test paints
 * into an empty folder. The fixture writes pages and texts there, start or travel asks Assets to
 * load them, and finishLoading runs the queued work before textures are looked up. A picture's
 * width is the trace through all of it: what was painted 7 wide and turns up as 7 tells which page
 * has won. The fixture also holds the chosen mod and counts completed loads, as Assets reaches
 * both through callbacks.
 */
#include "managers/Assets.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "globals/Translator.h"
#include "platform/Bitmap.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/Value.h"

namespace {
Value box(double x, double y, double width, double height) {
    return Value::Record{{"x", x}, {"y", y}, {"w", width}, {"h", height}};
}

/// A game whose pictures are plain squares: their width tells from which atlas they are.
class AssetsTest : public testing::Test {
protected:
    // The game's data and the player's files share one folder here, so whatever a test writes is
    // found as art, and none of the real art is.
    void SetUp() override { Folder::place(files.path(), files.path()); }

    // The page is 64 by 64 pixels, whatever its frames say. The scale of the page goes into the
    // description as a text, not as a number.
    void writePage(const std::string& page, const Value& frames, const char* scale = "1") {
        const Value::Record meta{{"scale", scale}};
        writeText(page + ".json", Json::write(Value::Record{{"frames", frames}, {"meta", meta}}));
        files.write(page + ".png", Bitmap(64, 64, 0xFFFFFFFF).toPng());
    }
    void paint(const std::string& page, double width, const std::vector<std::string>& names) {
        Value::Record frames;
        for (const std::string& name : names) frames[name]["frame"] = box(0, 0, width, 1);
        writePage(page, frames);
    }
    void writeText(const std::string& path, std::string_view text) {
        files.write(path, Bytes(text.begin(), text.end()));
    }

    // May be called again within a test, like another launch. Set mod before it: init gets the
    // choice through the first callback and can replace it through the second.
    void start(int world) {
        Assets::loadCommon(true);
        Assets::init(world, {[this] { return mod; }, [this](const std::string& folder) { mod = folder; }});
        Assets::whenLoaded(answers);
        finishLoading();
    }
    void travel(int world) {
        Assets::switchMergedArt4World(world, answers);
        finishLoading();
    }
    // Progress returns to 0 before the queue runs, since the answers expect each ratio to exceed
    // the one before. The variables are set last, when the textures they point to have been
    // loaded.
    void finishLoading() {
        progress = 0;
        Later::finish();
        Assets::setVariables();
    }

    const Folder files = Folder::own();
    std::string mod = "none";
    int completed = 0;
    double progress = 0;
    const AssetManager::Answers answers{.onComplete = [this] { ++completed; },
                                        .onProgress =
                                            [this](double ratio) {
                                                // Strictly greater, so a repeated ratio fails, and
                                                // so does a first one of 0.
                                                EXPECT_GT(ratio, progress);
                                                progress = ratio;
                                            }};
};

// A missing texture counts as 0 wide, so a comparison fails with a number instead of crashing on
// null.
double widthOf(const Texture* texture) { return texture ? texture->width() : 0; }
}  // namespace

TEST_F(AssetsTest, ReadsTrimmedPicturesInUnits) {
    // At scale 2 the source of 40 by 30 pixels becomes 20 by 15 units and the offset (4, 6)
    // becomes (2, 3), while the place on the page is a share of its 64 pixels.
    const Value trimmed = Value::Record{{"frame", box(8, 16, 20, 10)},
                                        {"rotated", false},
                                        {"trimmed", true},
                                        {"spriteSourceSize", box(4, 6, 20, 10)},
                                        {"sourceSize", Value::Record{{"w", 40}, {"h", 30}}}};
    // From 60 it would reach to 70 on a page of 64, so it must not become a texture.
    const Value outside = Value::Record{{"frame", box(60, 0, 10, 10)}};
    const Value huge = Value::Record{{"frame", box(0, 0, 20, 10)}, {"sourceSize", box(0, 0, 1e9, 10)}};
    // A picture's own scale replaces that of the page: 20 / 4 = 5, where both together would give
    // 2.5.
    const Value finer = Value::Record{{"frame", box(0, 0, 20, 10)}, {"scale", 4}};
    writePage("data/all/art",
              Value::Record{{"trimmed", trimmed}, {"outside", outside}, {"huge", huge}, {"finer", finer}}, "2");
    start(4);

    const Texture* const texture = Assets::manager->texture("trimmed");
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->width(), 20);
    EXPECT_EQ(texture->height(), 15);
    EXPECT_EQ(texture->filled(), Rect::at(2, 3, 10, 5));
    EXPECT_EQ(texture->onPage(), Rect::at(8 / 64., 16 / 64., 20 / 64., 10 / 64.));
    EXPECT_FALSE(Assets::manager->texture("outside") || Assets::manager->texture("huge"));
    EXPECT_EQ(widthOf(Assets::manager->texture("finer")), 5);
}

TEST_F(AssetsTest, LoadsOnWhateverIsMissingOrDamaged) {
    // The folder is still empty, and onComplete has to come even so, or the game would wait
    // forever.
    start(4);
    EXPECT_EQ(completed, 1);

    paint("data/all/good", 1, {"w008_bank4new0000"});
    writeText("data/all/noPicture.json", "{}");
    writeText("data/all/noText.json", "{\"frames\": {");
    writeText("data/all/noPng.json", "{}");
    writeText("data/all/noPng.png", "PNG");
    writeText("data/sound/noSound.ogg", "OggS");
    start(4);
    EXPECT_EQ(completed, 2);
    // Four lines over both starts, as many as there are damaged names: noPicture, noText, noPng
    // and noSound.
    EXPECT_EQ(std::ranges::count(Folder::own().readText("analytics.log").value(), '\n'), 4);
    EXPECT_EQ(progress, 1);
    EXPECT_TRUE(Assets::TEX_BANK);
}

TEST_F(AssetsTest, LeavesEndlessFilesUnread) {
    paint("data/all/good", 1, {"w008_bank4new0000"});
    for (const char* name : {"mods/any/info.json", "data/all/any.json", "data/all/any.png", "data/sound/any.ogg"}) {
        writeText(name, "{}");
        // The contents begin like a valid description, so it is the size alone that must keep a
        // file from being read into memory.
        std::filesystem::resize_file(files.path() + "/" + name, 1'000'000'000'000);  // which takes no room on the disk
    }
    start(4);
    EXPECT_TRUE(Assets::TEX_BANK);
    EXPECT_TRUE(Assets::modsManager->modsObs.empty());
}

TEST_F(AssetsTest, TravelExchangesTheArtOfTheWorldOnly) {
    paint("data/all/interface", 1, {"w000_tutHand4new0000"});
    // The digits are listed out of order, yet number 0001 must end up at index 1.
    paint("data/4/MergedArt", 4, {"w004_safeBase4new0000", "w999_Digit4new0001", "w999_Digit4new0000"});
    paint("data/4/MergedArt-1", 4, {"w004_safeWheel4new0000"});
    paint("data/7/MergedArt", 7, {"w999_Digit4new0000"});
    start(4);
    EXPECT_TRUE(Assets::ART_SAFEBASE && Assets::ART_SAFEWHEEL);
    ASSERT_EQ(Assets::NEX_DIGITS.size(), 2u);
    EXPECT_EQ(Assets::NEX_DIGITS[1], Assets::manager->texture("w999_Digit4new0001"));

    travel(7);
    EXPECT_EQ(completed, 2);
    // The hand comes from data/all, which a journey leaves loaded; the art of world 4 has to go.
    EXPECT_TRUE(Assets::NEW_TUTTOUCHHAND);
    EXPECT_FALSE(Assets::ART_SAFEBASE || Assets::ART_SAFEWHEEL);
    // The variables have now been set twice. Lists must be filled anew each time: appending would
    // give 2 + 1 = 3 digits.
    ASSERT_EQ(Assets::NEX_DIGITS.size(), 1u);
    EXPECT_EQ(widthOf(Assets::NEX_DIGITS[0]), 7);
    EXPECT_EQ(Assets::NEW_INDICATORBACKS.size(), 2u);
}

TEST_F(AssetsTest, ACodeStandsForItsFirstPictureThatIsLoaded) {
    paint("data/1/MergedArt", 8, {"w008_PistonBase4new0000", "w999_PistonBase4new0000"});
    paint("data/1/old", 31, {"w031_PistonBase4new0000"});
    paint("data/1/late", 4,
          {"w004_stomperStamp4new0000", "w000_smallBtnBase14new0000", "w000_smallBtnBase24new0000",
           "w000_smallBtnBase44new0000", "w000_smallBtnCover04new0000", "wadd_faces4new0000"});
    start(1);
    const auto& codes = Assets::allTextures;
    // The variable and the table of codes prefer different pictures for the same name: one takes
    // w008, 8 wide, the other w031, 31 wide, though both are loaded.
    EXPECT_EQ(widthOf(Assets::TEX_PISTONBASE), 8);
    EXPECT_EQ(widthOf(codes.texture("TEX_PISTONBASE")), 31);
    EXPECT_EQ(widthOf(codes.texture("TEX_STOMPERSTAMP")), 4);
    EXPECT_TRUE(codes.texture("TEX_SMALLBTNBASE2") && codes.texture("TEX_SMALLBTNCOVER0"));
    // A loaded picture does not make a code by itself: smallBtnBase4 has been painted too and is
    // still not found.
    EXPECT_FALSE(codes.texture("TEX_SMALLBTNBASE4") || codes.texture("TEX_SMALLBTNBASE0"));
    EXPECT_EQ(codes.textures("TXS_FACES").size(), 1u);
    EXPECT_TRUE(codes.textures("TXS_COIN").empty());
    EXPECT_FALSE(codes.texture("TXS_COIN") || codes.texture("no such code"));

    // For this code w032 goes before w004, so one more page turns the answer from 4 into 32. The
    // reference codes sees the new load.
    paint("data/1/later", 32, {"w032_stomperStamp4new0000"});
    start(1);
    EXPECT_EQ(widthOf(codes.texture("TEX_STOMPERSTAMP")), 32);
}

TEST_F(AssetsTest, AModRepaintsTheWorldsThatItHasArtFor) {
    paint("data/4/MergedArt", 4, {"w008_bank4new0000"});
    paint("data/7/MergedArt", 7, {"w008_bank4new0000"});
    paint("mods/steam/4/MergedArt", 40, {"w008_bank4new0000"});
    // This is where mods/../secret leads, so a width of 50 would betray a name that has left the
    // mods folder.
    paint("secret/4/MergedArt", 50, {"w008_bank4new0000"});
    paint("mods/torn/4/MergedArt", 40, {"w008_bank4new0000"});
    // One good page and one bad: the mod is dropped as a whole, for its good page alone would
    // still give 40 instead of 4.
    paint("mods/torn/4/MergedArt-1", 40, {"more"});
    writeText("mods/torn/4/MergedArt-1.png", "no picture");
    writeText("mods/bare/4/MergedArt.png", "without a description");
    // Both get a description, so that it is their art alone which rules them out.
    for (const std::string name : {"torn", "bare"}) writeText("mods/" + name + "/info.json", "{}");
    writeText("mods/steam/info.json", "{\"modname\": \"Steam\"}");
    struct {
        std::string lastPlayed;
        int world;
        double width;
        std::string lastPlayedThen;
    } const cases[] = {{"none", 4, 4, "none"},    {"steam", 4, 40, "steam"},   {"steam", 7, 7, "steam"},
                       {"removed", 4, 4, "none"}, {"../secret", 4, 4, "none"}, {"..", 4, 4, "none"},
                       {"torn", 4, 4, "none"},    {"bare", 4, 4, "none"}};
    for (const auto& [lastPlayed, world, width, lastPlayedThen] : cases) {
        SCOPED_TRACE(lastPlayed);
        mod = lastPlayed;
        start(world);
        EXPECT_EQ(widthOf(Assets::TEX_BANK), width);
        // A mod that cannot be used is replaced by "none" in the player's choice, while steam
        // stays chosen in world 7, for which it merely has no art.
        EXPECT_EQ(mod, lastPlayedThen);
        // Only a mod that is there but damaged makes news; one that is gone or lies outside the
        // folder is dropped without a word.
        EXPECT_EQ(Assets::takeNewsOfDamagedMod(), lastPlayed == "torn" || lastPlayed == "bare");
    }
}

TEST_F(AssetsTest, ListsModsWithADescription) {
    writeText("mods/b/info.json", R"({"modname": "Steam", "author": "Ada", "version": 1.2, "description": ["?"]})");
    writeText("mods/a/info.json", "{}");
    writeText("mods/broken/info.json", "{");
    writeText("mods/empty/info.json", "null");
    writeText("mods/bare/readme", "no description");
    writeText("mods/notes", "no folder");
    mod = "b";
    start(4);
    ModsManager& mods = *Assets::modsManager;
    ASSERT_EQ(mods.modsObs.size(), 2u);
    // b has index 1 although it was written first, and its description, a list instead of a text,
    // is read as empty.
    EXPECT_EQ(mods.modsObs[1].description, "");
    EXPECT_EQ(mods.selectedModId, 1);
    Translator::translator = make<Translator>();
    EXPECT_EQ(mods.getSelectedModName(), "Steam v.1.2 by Ada");
    mods.selectedModId = 0;
    // Without a modname the folder's name is shown, and without an author or version nothing is
    // added to it.
    EXPECT_EQ(mods.getSelectedModName(), "a");
    mods.selectedModId = -1;
    EXPECT_EQ(mods.getSelectedModName(), "Standard game");

    mod = "broken";  // exists, but cannot be chosen
    start(4);
    EXPECT_EQ(Assets::modsManager->selectedModId, -1);
    EXPECT_EQ(mod, "none");
}
