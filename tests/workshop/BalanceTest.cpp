// The short form of weeks of play; docs/stage.md tells how to run the long one.
#include <gtest/gtest.h>

#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/worlds/workshop/WorkshopWorld.h"
#include "stage/PlayedWorld.h"

// Only named to count its objects, so the declaration will do.
class ClassicPortal;

struct PlayedWorkshop : PlayedWorld {
    PlayedWorkshop() : PlayedWorld(make<WorkshopWorld>()) {}
    void grow(const std::function<void()>& afterEach = [] {}) {
        // The fortunes are the stages of growth, from a hundred to three billion coins; afterEach
        // runs at each of them.
        PlayedWorld::grow({.fortunes = {1e2, 1e4, 1e7, 3e9}, .afterEach = afterEach});
    }
};

TEST(Balance, aNewcomerNeverWaitsLongForHisNextPurchase) {
    PlayedWorkshop place;
    place.begin();
    // The engine must be bought within the first 90 seconds, the mine within the 690 that both
    // calls make together.
    place.player.play(90);
    EXPECT_TRUE(place.player.bought.contains("PURC_CLAS_ENGINE"));
    place.player.play(600);
    EXPECT_TRUE(place.player.bought.contains("PURC_CLAS_MINE"));
    EXPECT_LT(place.player.longestWait, 120);
    EXPECT_EQ(place.player.failures, std::set<std::string>());
}

TEST(Balance, allThatIsForSaleFindsItsPlaceAndEveryStageIsReadBackAsItWas) {
    PlayedWorkshop place;
    const auto isPace = [](double cell) { return std::abs(cell - 1) < .01; };  // of a wagon
    place.grow([&] { place.expectReadBackAsItWas(isPace); });
    place.expectAllWasBought();
}

TEST(Balance, aWorkshopThatIsLoadedGoesOnAsItWouldHave) {
    PlayedWorkshop place;
    place.grow();
    // Play runs on for a while first, so the save catches the workshop in motion and not just
    // after a purchase.
    place.play(100, .8);
    place.expectToGoOnAfterLoad(200);
}

// The late prices are made for this: what boosters gather in a long step enriches all its cycles.
TEST(Balance, aNightPaysMoreThanPlayingOn) {
    constexpr double NIGHT = 8 * 3600, WHILE = 300;
    PlayedWorkshop place;
    place.grow();
    place.play(600, .8);
    // Gains are taken per second, which makes five minutes of play comparable with eight hours of
    // absence. The played stretch comes first, and the night goes on from its end.
    const double played = place.measureGain([&] { place.play(WHILE, .8); }) / WHILE;
    const double slept = place.measureGain([&] { place.player.stayAway(NIGHT); }) / NIGHT;
    EXPECT_GT(slept / played, 3);
}

TEST(Balance, aRestartKeepsTheNarrativiumAndPaysForThePortals) {
    PlayedWorkshop place;
    place.grow();
    place.player.stayAway(8 * 3600);
    const World& world = *place.world;
    // Copied before the restart, which sets the amount for the next run to zero; world is a
    // reference and shows the new state afterwards.
    const double narrativium = world.narrativium4NextRun, ever = world.coinsStatsController->totalEarningsAllRuns;
    const int portals = world.calcObjectsOfType<ClassicPortal>();
    // With little or no narrativium the comparison after the restart would prove next to nothing.
    ASSERT_GT(narrativium, 1000);

    place.player.restart();
    // Saved and loaded right after the restart, so all that follows holds for the save as well.
    place.load(place.save());
    // The pay grows with the square of the portals: three of them give 2000 * 3 * 3 = 18,000.
    EXPECT_EQ(world.money, 2000 * portals * portals);
    // The starting money counts as earned, so the total over all runs grows by exactly that sum.
    EXPECT_EQ(world.coinsStatsController->totalEarningsAllRuns, ever + world.money);
    EXPECT_EQ(place.factory->find<ClassicNarrMachine>()->narrativiumStored(), narrativium);
    EXPECT_EQ(world.narrativium4NextRun, 0);
    EXPECT_EQ(world.numOfPortalRestarts, 1);
    EXPECT_EQ(world.calcObjectsOfType<ClassicPortal>(), 0);
    place.player.play(60);
    // The shop's own counter is asked, as it must have moved off zero in the new run.
    EXPECT_TRUE(
        world.shop->getPurchaseParamOfCode(Purchaser::findIdOfStringCode("PURC_CLAS_ENGINE"))->nextIdOfPurchase());
}
