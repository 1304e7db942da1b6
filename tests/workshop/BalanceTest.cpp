// The short form of weeks of play; docs/stage.md tells how to run the long one.
#include <gtest/gtest.h>

#include "PlayedWorkshop.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"

class ClassicPortal;

TEST(Balance, aNewcomerNeverWaitsLongForHisNextPurchase) {
    PlayedWorkshop place;
    place.begin();
    place.player.play(90);
    EXPECT_TRUE(place.player.bought.contains("PURC_CLAS_ENGINE"));
    place.player.play(600);
    EXPECT_TRUE(place.player.bought.contains("PURC_CLAS_MINE"));
    EXPECT_LT(place.player.longestWait, 120);
    EXPECT_EQ(place.player.failures, std::set<std::string>());
}

TEST(Balance, allThatIsForSaleFindsItsPlaceAndEveryStageIsReadBackAsItWas) {
    PlayedWorkshop place;
    place.grow([&] {
        for (ItemTransported* item : place.world->items)
            if (item->isPooled()) item->prepare4Removal();  // or the others would be numbered anew
        const std::vector<double> first = place.save();
        place.load(first);
        ASSERT_FALSE(place.world->loadController->hasFailed());
        const std::vector<double> second = place.save();
        ASSERT_EQ(first.size(), second.size());
        const auto isPace = [](double cell) { return std::abs(cell - 1) < .01; };  // a wagon draws its own anew
        for (size_t i = 0; i < first.size(); ++i)
            ASSERT_TRUE(first[i] == second[i] || (isPace(first[i]) && isPace(second[i])))
                << i << ": " << first[i] << ", " << second[i];
    });
    for (const Ref<PurchaseParam>& row : place.world->shop->purchaseParams)
        EXPECT_TRUE(place.player.bought.contains(row->textCodeInPurchaser) || row->nextIdOfPurchase() > 0)
            << row->textCodeInPurchaser;
    EXPECT_EQ(place.player.failures, std::set<std::string>());
}

TEST(Balance, anAbsenceBringsWhatPlayingOnWouldHave) {
    constexpr double ABSENCE = 1500;
    constexpr Earning SOURCES[] = {Earning::WORKSHOP_MACHINE, Earning::ORE_MINED,  Earning::BALLOONS_PRODUCED,
                                   Earning::BALLOONS_BROUGHT, Earning::TRAMPOLINE, Earning::STOMPERS,
                                   Earning::NARRATIVIUM};
    PlayedWorkshop place;
    place.grow();
    place.play(200, .8);
    const std::vector<double> evening = place.save();
    const double savedAt = Clock::seconds();
    const auto earn = [&](const std::function<void()>& pass) {
        Clock::takeOver(savedAt);
        place.load(evening);
        std::vector<double> earned;
        const CoinsStatsController& stats = *place.world->coinsStatsController;
        for (Earning source : SOURCES) earned.push_back(-stats.getEarningValOfType(source));
        earned.push_back(-place.world->money);
        pass();
        for (size_t i = 0; i < std::size(SOURCES); ++i) earned[i] += stats.getEarningValOfType(SOURCES[i]);
        earned.back() += place.world->money + place.world->getOnScreenCoinsValues();  // as he is told on his return
        return earned;
    };
    const std::vector played = earn([&] { place.play(ABSENCE, .8); });
    const std::vector missed = earn([&] { place.player.stayAway(ABSENCE); });
    for (size_t i = 0; i < played.size(); ++i) {
        // A stomper goes on as it did before, but the coins of so young a fleet soon become rarer and are hit harder.
        const bool isEstimate = i < std::size(SOURCES) && SOURCES[i] == Earning::STOMPERS;
        EXPECT_NEAR(missed[i] / played[i], 1, isEstimate ? .3 : .05) << i;
    }
}

TEST(Balance, aRestartKeepsTheNarrativiumAndPaysForThePortals) {
    PlayedWorkshop place;
    place.grow();
    place.player.stayAway(8 * 3600);
    const World& world = *place.world;
    const double narrativium = world.narrativium4NextRun, ever = world.coinsStatsController->totalEarningsAllRuns;
    const int portals = world.calcObjectsOfType<ClassicPortal>();
    ASSERT_GT(narrativium, 1000);

    place.player.restartIfInvited();
    place.load(place.save());
    EXPECT_EQ(world.money, 2000 * portals * portals);
    EXPECT_EQ(world.coinsStatsController->totalEarningsAllRuns, ever + world.money);
    EXPECT_EQ(place.factory->find<ClassicNarrMachine>()->narrativiumStored(), narrativium);
    EXPECT_EQ(world.narrativium4NextRun, 0);
    EXPECT_EQ(world.numOfPortalRestarts, 1);
    EXPECT_EQ(world.calcObjectsOfType<ClassicPortal>(), 0);
    place.player.play(60);
    EXPECT_TRUE(
        world.shop->getPurchaseParamOfCode(Purchaser::findIdOfStringCode("PURC_CLAS_ENGINE"))->nextIdOfPurchase());
}
