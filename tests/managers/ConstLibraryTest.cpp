/*
 * Checks the rules by which worlds get their save slots, what the player is offered for a world,
 * and how the game's square is fitted into a screen. The slots and offers are asked with plain
 * ids, while the offers also depend on the static account, on the registered classes and on the
 * current world. The fitting goes through a hidden stage whose measures are turned into scales
 * that ConstLibrary then reports.
 */
#include "localparams/ConstLibrary.h"

#include <gtest/gtest.h>

#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/basics/World.h"
#include "managers/PlayersAccount.h"
#include "platform/Stage.h"

TEST(ConstLibrary, GivesTheWorldsOfAGameSlotsOfTheirOwn) {
    std::map<std::pair<int, int>, std::string_view> owners;
    for (const WorldProps& world : ConstLibrary::worldsData) {
        // The mapping takes an index, which is the id minus one. World 31 has index 30 and gets
        // slot 0, as world 1 does, so the game has to be part of the key.
        const int slot = ConstLibrary::mapWorldId2SaveId10(world.idOfWorld - 1);
        // If the pair is taken, emplace changes nothing and returns the earlier entry, which lets
        // the message name both worlds.
        const auto [owner, isFree] = owners.emplace(std::pair{world.idOfGameDefaultWorld, slot}, world.worldName);
        EXPECT_TRUE(isFree) << world.worldName << " would overwrite the saves of " << owner->second;
    }
    // Where players have their saves
    for (const auto& [world, slot] : {std::pair{1, 0}, {2, 1}, {4, 3}, {7, 6}, {8, 7}, {31, 0}})
        EXPECT_EQ(slot, ConstLibrary::mapWorldId2SaveId10(world - 1)) << world;
    EXPECT_EQ(ConstLibrary::mapWorldId2SaveId10(98), 8);  // of no known world
}

TEST(ConstLibrary, TellsWhatToOfferForAWorld) {
    using enum WorldOpenCode;
    const Ref<PlayersAccount> account = PlayersAccount::account = make<PlayersAccount>();
    // These classes create no world; that they are registered is what counts. The listener in
    // tests/main.cpp puts the real ones back afterwards.
    for (const int world : {1, 7, 8}) ConstLibrary::registerWorldClass(world, [] { return Ref<World>(); });
    ConstLibrary::registerWorldClass(31, nullptr);
    for (const int world : {1, 8, 31}) account->miscSaveData->setWorldUnlockedInCurrentGame(world);
    const struct {
        int current;
        double narrativium;
        int wanted;
        WorldOpenCode code;
    } cases[] = {{4, 0, 4, NoNarrRestart},
                 {4, 5, 4, NarrRestart},
                 {4, 0, 8, JustOpenSaved},
                 {4, 1e6, 7, HasEnoughNarr2Unlock},
                 {4, 999'999, 7, NotEnoughNarr2Unlock},
                 {31, 1e6, 7, NotEnoughNarr2Unlock},  // narrativium counts only in the workshop
                 {4, 1e6, 31, LockedTillUpd},         // without a class, whatever the account says
                 {4, 0, 1, AnotherApp},
                 {4, 0, 32, AnotherApp},  // though it has no class either
                 {4, 0, 99, AnotherApp}};
    for (const auto& [current, narrativium, wanted, code] : cases) {
        const Ref<World> world = make<World>(current);
        world->narrativium4NextRun = narrativium;
        EXPECT_EQ(ConstLibrary::getWorldOpenCode(wanted, world), code) << wanted << " from " << current;
    }
    // Without a current world even 4 counts as another app's; the prestart page, which has none
    // either, asks by a method of its own.
    EXPECT_EQ(ConstLibrary::getWorldOpenCode(4, nullptr), AnotherApp);
    EXPECT_EQ(ConstLibrary::getWorldOpenCode4PrestartPage(8), JustOpenSaved);
    EXPECT_EQ(ConstLibrary::getWorldOpenCode4PrestartPage(7), NotEnoughNarr2Unlock);
    EXPECT_EQ(ConstLibrary::getWorldOpenCode4PrestartPage(31), LockedTillUpd);
    // The account is static and would otherwise be found by the next test.
    PlayersAccount::account = nullptr;
}

TEST(ConstLibrary, FitsTheGameIntoAnyScreen) {
    // For 1080 by 2400 the height is 960 * 2400 / 1080 = 2133, the field above the square (2133 -
    // 960) / 2 = 586, the ratio 2400 / 2133 = 1.1252, and a top inset of 80 pixels becomes 80 /
    // 1.1252 = 71.1 units.
    const struct {
        int width, height, top;  // in pixels
        Point game, field;
        double pixels, menu;
    } cases[] = {{720, 720, 0, {960, 960}, {0, 0}, .75, 0},
                 {1080, 2400, 80, {960, 2133}, {0, 586}, 1.1252, 71.1},
                 {1920, 1080, 0, {1706, 960}, {373, 0}, 1.125, 0}};
    const Ref<Stage> stage = make<Stage>(Stage::Settings{.isHidden = true});
    for (const auto& [width, height, top, game, field, pixels, menu] : cases) {
        stage->resize(width, height);
        stage->setSafeArea({0, double(top), double(width), double(height)});
        // Has to follow both the new size and the safe area, from which the scales are worked out.
        StageSizeManager::self.setupScales(*stage);
        EXPECT_EQ(game, (Point{double(ConstLibrary::gameWidth()), double(ConstLibrary::gameHeight())}));
        EXPECT_EQ(field, (Point{double(ConstLibrary::sideField()), double(ConstLibrary::topField())}));
        EXPECT_EQ(ConstLibrary::fitterWidth(), 960);
        EXPECT_EQ(ConstLibrary::fitterHeight(), 960);
        EXPECT_NEAR(ConstLibrary::screenPixelsInGameRatio(), pixels, 1e-4);
        EXPECT_NEAR(ConstLibrary::topMenuDelta(), menu, .01);
    }
}
