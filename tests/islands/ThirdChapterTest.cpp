// The islands under a real finger.
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/descendants/machines/islands/BridgeBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/CableWayBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"
#include "ingame/newcore/worlds/islands/FloatingIslandsWorld.h"
#include "managers/EnhanceWrapper.h"
#include "screens/PlayedGame.h"
#include "stage/Cinema.h"

namespace {
// Plays the islands through written steps, as a finger would. The helpers turn points into words
// that are appended straight to a step such as "carry", so `words` has to bring its own leading
// space.
struct ThirdChapter : PlayedGame {
    ThirdChapter() { play({"screen 270 480", "start", "world 8"}); }

    static std::string at(const Machine* island, int rimPoint) { return words(island->getPin(rimPoint)->outer()); }
    /// In pixels, as the step `drag` wants them.
    std::string onScreen(Point inWorld) { return words(puppet.toPixels(world().visualization->wrl2Screen(inWorld))); }
    // Both points become pixels before the wait is played, so the view must already be at rest
    // when this is called.
    void aim(const Machine* way, Point to) {
        play({"wait 1", "drag" + onScreen(way->getPin(1)->outer()) + onScreen(to) + " .3"});
    }
    // Moves the one target to `cell` and gives it enough points to be discovered at once. The
    // tests count on home being first in the result and the new island second.
    static std::vector<FloatingIsland*> discoverAt(HexCell cell) {  ///< returns all islands
        auto& sky = static_cast<FloatingIslandsWorld&>(world());
        DiscoveryTarget* target = sky.factory->find<DiscoveryTarget>();
        target->place2NewHexCoords(cell, sky.hmp.getHexCenterOnScreen(cell));
        target->receiveSentryPoints(50);
        return sky.factory->findAll<FloatingIsland>();
    }
};
}  // namespace

TEST_F(ThirdChapter, aNewcomerLearnsToSwipeAndIsWelcomedInHisFirstTwoRuns) {
    for (const bool isWelcomed : {true, true, false}) {
        play({"wait 9 .1", "see \"Swipe to spin it\""});
        // `perform` returns an empty text when the step succeeds, so the third run has to return a
        // complaint.
        EXPECT_EQ(isWelcomed, puppet.perform("follow 20 \"Islands in the sky!\"").empty());
        EXPECT_GT(world().money, 0);
        world().doRestart();
    }
}

TEST_F(ThirdChapter, theWelcomeCountsTheNightThatIsStillInTheBank) {
    // 28800 seconds of absence at .1 a second make the 2880 that the welcome shows.
    play({"veteran", "wait 9 .1", "away 28800", "wait 6", "see You earned $2.88K"});
}

TEST_F(ThirdChapter, aBridgeIsPlacedAimedAndApprovedAndUntilThenCancelledForNothing) {
    World& sky = world();
    const std::vector islands = discoverAt({-1, 0});
    for (FloatingIsland* island : islands) island->ownOmega = 0;  // so that nothing is earned meanwhile
    // Finds the first bridge in the world, so an earlier one has to be cancelled or sold before
    // this is called again.
    const auto placeBridge = [&] {
        play({"buy PURC_ISLBRIDGE", "carry" + at(islands[0], 9), "press groupApprove 2", "pick" + at(islands[0], 9)});
        return sky.factory->find<BridgeBetweenIslands>();
    };
    // Rim point 9 of home faces point 3 of the island at {-1, 0}. Point 9 over there looks away,
    // so aiming at it must not bring up the button for approval.
    const Point opposite = islands[1]->getPin(3)->outer();
    play({"veteran", "wait 9 .1", "money 5000", "look 180 850 .8"});

    play({"buy PURC_ISLBRIDGE", "carry" + at(islands[0], 9), "key back"});
    BridgeBetweenIslands* bridge = placeBridge();
    ASSERT_TRUE(bridge);
    aim(bridge, islands[1]->getPin(9)->outer());  // its far side
    EXPECT_FALSE(sky.visualization->findInterfaceButtonOfSubCode("approveBridgeAim"));
    // The finger may miss by 20 and 25 and the bridge still takes hold of the island.
    aim(bridge, opposite + Point{20, 25});
    EXPECT_EQ(islands[1], bridge->findIslandTo());
    play({"key back", "wait 1"});
    // 5000 less 1000 for one bridge: the one cancelled before its placing was approved has cost
    // nothing. Selling returns 900, which makes 4900, and the next bridge leaves 3900.
    EXPECT_EQ(4000, sky.money);
    play({"press quickSelect 2", "wait 1", "press sell", "see For 900", "press sell", "wait 1"});
    EXPECT_EQ(4900, sky.money);

    bridge = placeBridge();
    EXPECT_EQ(3900, sky.money);
    aim(bridge, opposite);
    // The islands make nothing themselves here, so this store is what the approved bridge has to
    // carry for the boost to appear.
    islands[0]->ownGoodsStored = 1000;
    play({"press approveBridgeAim 2", "wait 10 .1"});
    EXPECT_EQ(opposite, bridge->getPin(1)->outer());
    EXPECT_GT(islands[1]->cachedOutBoost, 2);
    play({"pick" + at(islands[1], 3), "wait 1", "press sell", "see For 900"});
}

TEST_F(ThirdChapter, aCablewayThatLeansOutIsAimedAndLaterPickedByItsFarEnd) {
    const std::vector islands = discoverAt({1, 1});
    play({"veteran", "wait 1", "money 5000", "look 630 1150 .8", "buy PURC_ISLCABLE", "carry" + at(islands[0], 4),
          "press groupApprove 2", "wait 1", "press quickSelect 2"});
    const CableWayBetweenIslands* way = world().factory->find<CableWayBetweenIslands>();
    ASSERT_TRUE(way);
    // Aimed 15 and 10 beside the pin, so the far end has to find it by itself; goods of home's
    // kind arriving afterwards prove that it did.
    aim(way, islands[1]->getPin(10)->outer() + Point{-15, 10});
    play({"press approveBridgeAim 2", "wait 2 .1"});
    EXPECT_GT(islands[1]->getBonusGoods(FloatingIsland::GRASS), 0);

    play({"pick" + at(islands[1], 10), "see Cableway"});
    EXPECT_FALSE(world().visualization->findInterfaceButtonOfSubCode("buildBridge"));
}

TEST_F(ThirdChapter, twoVideosLiftTheFirstFogAndTheNextOfferTakesAMinute) {
    Cinema cinema;
    // The target is looked up each time, since the fog to look at may have moved after a
    // discovery.
    const auto lookAtFog = [&] {
        play({"look" + words(world().factory->find<DiscoveryTarget>()->position()) + " 1", "wait 1.5"});
    };
    play({"veteran", "wait 61 .5"});
    for (const char* press : {"tapon 0/2", "tapon 1/2"}) {
        lookAtFog();
        play({"see Explore for ads", press});
        ASSERT_TRUE(cinema.end);
        // `end` is emptied before it is called, so the check in the next round can pass only if
        // another video has really started.
        std::exchange(cinema.end, nullptr)(AdvertService::Outcome::Granted);
    }
    lookAtFog();
    EXPECT_EQ(2, world().calcObjectsOfType<FloatingIsland>());
    EXPECT_NE(std::string::npos, EnhanceWrapper::latestEvents().find("DiscoveryTargetCanAds_ANS_ads"));
    EXPECT_FALSE(isShown("Explore for ads"));
    // The first fog asked for two videos, the next asks for three, and its offer is absent until
    // the minute is over.
    play({"wait 61 .5", "see 0/3"});
}
