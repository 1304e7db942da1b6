// The islands under a real finger.
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/islands/BridgeBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/CableWayBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"
#include "ingame/newcore/descendants/machines/islands/IslandEngine.h"
#include "ingame/newcore/descendants/machines/islands/OrnivanPlaneFactory.h"
#include "ingame/newcore/descendants/machines/islands/SideCW.h"
#include "ingame/newcore/descendants/machines/islands/rimTowers.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/worlds/islands/FloatingIslandsWorld.h"
#include "managers/EnhanceWrapper.h"
#include "screens/PlayedGame.h"
#include "stage/Cinema.h"

namespace {
struct ThirdChapter : PlayedGame {
    ThirdChapter() { play({"screen 270 480", "start", "world 8"}); }

    static std::string at(const Machine* island, int rimPoint) { return words(island->getPin(rimPoint)->outer()); }
    /// In pixels, for a step that lifts no finger.
    std::string onScreen(Point inWorld) { return words(puppet.toPixels(world().visualization->wrl2Screen(inWorld))); }
    void aim(const Machine* way, Point to) {
        play({"wait 1", "drag" + onScreen(way->getPin(1)->outer()) + onScreen(to) + " .3"});
    }
    /// Which a veteran needs no more.
    static void awaitAdvice() { world().trigCont->setParamOfId(Triggers::SHOWN_OFFERS, 1); }
    std::vector<IslandWindmill*> buildMills() {
        for (const int point : {3, 4}) {
            play({"buy PURC_ISL_WINDMILL", "carry" + at(world().factory->find<FloatingIsland>(), point),
                  "press groupApprove 2"});
        }
        return world().factory->findAll<IslandWindmill>();
    }
    static std::vector<FloatingIsland*> discoverAt(HexCell cell) {  ///< and gives all islands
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
        EXPECT_EQ(isWelcomed, puppet.perform("follow 20 \"A fine view. Do mind the edge.\"").empty());
        EXPECT_GT(world().money, 0);
        world().doRestart();
    }
}

TEST_F(ThirdChapter, theWelcomeCountsTheNightThatIsStillInTheBank) {
    play({"veteran", "wait 9 .1", "away 28800", "wait 6", "see You earned $2.88K"});
}

TEST_F(ThirdChapter, whatIsFoundOutOfSightIsAnnounced) {
    constexpr const char* NAMES[] = {"Snow Island", "Grass Island", "Desert Island"};
    play({"veteran", "wait 9 .1"});
    const std::vector islands = discoverAt({5, 5});
    play({"wait 1", std::string("see ") + NAMES[islands.back()->environmentType]});
}

TEST_F(ThirdChapter, aBridgeIsPlacedAimedAndApprovedAndUntilThenCancelledForNothing) {
    World& sky = world();
    const std::vector islands = discoverAt({-1, 0});
    for (FloatingIsland* island : islands) island->ownOmega = 0;  // so that nothing is earned meanwhile
    const auto placeBridge = [&] {
        play({"buy PURC_ISLBRIDGE", "carry" + at(islands[0], 9), "press groupApprove 2", "pick" + at(islands[0], 9)});
        return sky.factory->find<BridgeBetweenIslands>();
    };
    const Point opposite = islands[1]->getPin(3)->outer();
    play({"veteran", "wait 9 .1", "money 5000", "look 180 850 .8"});

    play({"buy PURC_ISLBRIDGE", "carry" + at(islands[0], 9), "key back"});
    BridgeBetweenIslands* bridge = placeBridge();
    ASSERT_TRUE(bridge);
    aim(bridge, islands[1]->getPin(9)->outer());  // its far side
    EXPECT_FALSE(sky.visualization->findInterfaceButtonOfSubCode("approveBridgeAim"));
    aim(bridge, opposite + Point{20, 25});
    EXPECT_EQ(islands[1], bridge->findIslandTo());
    play({"key back", "wait 1"});
    EXPECT_EQ(4000, sky.money);
    play({"press quickSelect 2", "wait 1", "press sell", "see For 1K\\nTap again to confirm", "press sell", "wait 1"});
    EXPECT_EQ(5000, sky.money);

    bridge = placeBridge();
    EXPECT_EQ(4000, sky.money);
    aim(bridge, opposite);
    islands[0]->ownGoodsStored = 1000;
    play({"press approveBridgeAim 2", "wait 10 .1"});
    EXPECT_EQ(opposite, bridge->getPin(1)->outer());
    EXPECT_GT(islands[1]->cachedOutBoost, 2);
    play({"pick" + at(islands[1], 3), "wait 1", "press sell", "see For 900\\nTap again to confirm"});
}

TEST_F(ThirdChapter, aWayFromWhereNoIslandIsInReachMayBePlacedButSaysSo) {
    const std::vector islands = discoverAt({-1, 0});
    play({"veteran", "wait 1", "money 5000", "look 180 850 .8"});
    const std::string fine = "Placement OK\\nMay approve the position",
                      vain = fine + "\\nNo island can be reached from here yet";
    for (const char* kit : {"PURC_ISLBRIDGE", "PURC_ISLCABLE"})
        for (const auto& [point, text] : {std::pair(9, fine), std::pair(4, vain)}) {
            play({std::string("buy ") + kit, "carry" + at(islands[0], point)});
            EXPECT_TRUE(isShown(text)) << kit << ' ' << point;
            play({"press groupRollBack 2"});
        }
}

TEST_F(ThirdChapter, whatTurnsNothingOrIsTurnedByNothingOrBrakesTheWheelSaysSoBeforeItIsPaid) {
    const Machine* const wheel = world().factory->find<SideCW>();
    const auto carry = [&](const char* kit, Point fromWheel) {
        play({std::string("buy ") + kit, "carry" + words(wheel->position() + fromWheel)});
    };
    const auto expectVerdict = [&](const char* kit, Point fromWheel, const std::string& lack) {
        carry(kit, fromWheel);
        EXPECT_TRUE(isShown("Placement OK\\nMay approve the position" + lack)) << kit << words(fromWheel);
        play({"press groupRollBack 2"});
    };
    play({"veteran", "wait 1", "money 1e12", "look 480 850 .8"});
    expectVerdict("PURC_ISLENGINE", {60, 210}, "\\nBut nothing is connected to it");
    for (const Point place : {Point{112, 66}, {112, 131}, {112, 196}, {10, 190}, {-70, 125}}) {
        carry("PURC_ISLENGINE", place);
        play({"press groupApprove 2", "wait .2"});
    }
    expectVerdict("PURC_PLANEFACTORY", {150, -5}, "");
    expectVerdict("PURC_PLANEFACTORY", {-150, -5}, "\\nNeeds a turning cog.");
    expectVerdict("PURC_ISLENGINE", {-50, 220}, "");
    expectVerdict("PURC_ISLENGINE", {0, 60}, "\\nBut it would slow the others down");
    play({"wait 3 .1"});
    const double before = std::abs(wheel->newOmegaDamper.smoothedOmega4Inf);
    carry("PURC_ISLENGINE", {0, 60});
    play({"press groupApprove 2", "wait 3 .1"});
    EXPECT_LT(std::abs(wheel->newOmegaDamper.smoothedOmega4Inf), .9 * before);
}

TEST_F(ThirdChapter, aPlaneFactoryIsLedToWhereAnEngineTurnsIt) {
    play({"veteran", "wait 1", "money 1000"});
    for (const char* kit : {"PURC_ISLENGINE", "PURC_PLANEFACTORY"}) {
        world().tutController->createOpenShopTutorial(kit);
        play({"follow 30"});
    }
    const Machine* const factory = world().factory->find<OrnivanPlaneFactory>();
    ASSERT_TRUE(factory);
    EXPECT_TRUE(factory->findConnectedObjectOfType<Cogwheel>()->findConnectedObjectOfType<IslandEngine>());
}

TEST_F(ThirdChapter, tenEnginesAreLedIntoOneRowThatGearsUpTheFirst) {
    play({"veteran", "wait 1", "money 1e10"});
    for (int i = 0; i < 10; ++i) {
        world().tutController->createOpenShopTutorial("PURC_ISLENGINE");
        play({"follow 20"});
    }
    const std::vector engines = world().factory->findAll<IslandEngine>();
    ASSERT_EQ(10, engines.size());
    EXPECT_GT(std::abs(engines[0]->coefFromSystem / engines[9]->coefFromSystem), 1e4);

    const Point amongFastOnes = world().factory->find<SideCW>()->position() + Point{70, 140};
    play({"look 480 1000 .8", "buy PURC_ISLENGINE", "carry" + words(amongFastOnes)});
    EXPECT_TRUE(isShown("Placement OK\\nMay approve the position\\nBut it does more beside the slowest engine"));
}

TEST_F(ThirdChapter, whoeverHasLaidHisRowHimselfIsLedToTheGapThatIsLeftAndThenShownNoMoreEngines) {
    const Point wheel = world().factory->find<SideCW>()->position();
    const int kit = Purchaser::findIdOfStringCode("PURC_ISLENGINE");
    play({"veteran", "wait 1", "money 1e10", "look 480 850 .8"});
    for (const Point place : {Point{-110, 60}, {110, 60}, {-110, 125}, {-10, 125}, {-110, 190}, {160, 123}})
        play({"buy PURC_ISLENGINE", "carry" + words(wheel + place), "press groupApprove 2", "wait .2"});
    const auto findSeat = [&] {
        const auto seat = DraggedGroup::buildDraggedGroupFromPurchase(world(), kit, {})->suggestSeat();
        world().rollBackPrePurchasedObjects();
        return seat;
    };
    ASSERT_TRUE(findSeat());
    while (const auto seat = findSeat()) Purchaser::purchaser->makePurchaseAndFinalize(kit, seat->place);
    ASSERT_LT(world().calcObjectsOfType<IslandEngine>(), 10);

    for (PurchaseParam* other : world().shop->purchaseParams)
        if (other->codeInPurchaser != kit) other->refusedAt = INFINITY;
    for (Machine* machine : world().objects) machine->isNewUpgradeSystem = false;
    play({"look 480 1250 .8"});  // from where it would not find one by itself
    awaitAdvice();
    EXPECT_FALSE(puppet.perform("follow 100 \"Open the shop\"").empty());
}

TEST_F(ThirdChapter, aCablewayThatLeansOutIsAimedAndLaterPickedByItsFarEnd) {
    const std::vector islands = discoverAt({1, 1});
    play({"veteran", "wait 1", "money 5000", "look 630 1150 .8", "buy PURC_ISLCABLE", "carry" + at(islands[0], 4),
          "press groupApprove 2", "wait 1", "press quickSelect 2"});
    const CableWayBetweenIslands* way = world().factory->find<CableWayBetweenIslands>();
    ASSERT_TRUE(way);
    aim(way, islands[1]->getPin(10)->outer() + Point{-15, 10});
    play({"press approveBridgeAim 2", "wait 2 .1"});
    EXPECT_GT(islands[1]->getBonusGoods(FloatingIsland::GRASS), 0);

    play({"pick" + at(islands[1], 10), "see Cableway"});
    EXPECT_FALSE(world().visualization->findInterfaceButtonOfSubCode("buildBridge"));
}

TEST_F(ThirdChapter, aTapOnItsButtonLeadsACablewayToTheBank) {
    const std::vector islands = discoverAt({1, 1});
    play({"veteran", "wait 1", "money 5000", "look 630 1150 .8", "buy PURC_ISLCABLE", "carry" + at(islands[1], 10),
          "press groupApprove 2", "wait 1", "press quickSelect 2", "press buildBridge", "press approveBridgeAim 2"});
    EXPECT_EQ(islands[0], world().factory->find<CableWayBetweenIslands>()->findIslandTo());
}

TEST_F(ThirdChapter, whoeverIsSoldACablewayIsLedToBringGoodsToTheBankByIt) {
    const std::vector islands = discoverAt({1, 1});
    play({"veteran", "wait 9 .1", "money 1000"});
    world().tutController->createOpenShopTutorial("PURC_ISLCABLE");
    play({"follow 30"});
    const CableWayBetweenIslands* way = world().factory->find<CableWayBetweenIslands>();
    ASSERT_TRUE(way);
    EXPECT_EQ(islands[0], way->findIslandTo());
    EXPECT_GT(way->cumulativeGoodsTransferred, 0);
}

TEST_F(ThirdChapter, hisFirstWayTellsANewcomerWhatToSend) {
    EXPECT_TRUE(puppet.perform("follow 1200 \"Mixed cargo\"").empty());
    const std::vector ways = world().factory->findAll<CableWayBetweenIslands>();
    ASSERT_EQ(1, ways.size());
    EXPECT_TRUE(ways[0]->findIslandTo());
}

TEST_F(ThirdChapter, whoeverHardlyFeelsItsPriceIsLedToABridgeThatHeHasNeverHad) {
    const std::vector islands = discoverAt({1, 0});
    play({"veteran", "wait 9 .1", "money 1e5"});
    for (PurchaseParam* kit : world().shop->purchaseParams)
        if (kit->textCodeInPurchaser != "PURC_ISLBRIDGE") kit->refusedAt = INFINITY;
    for (Machine* machine : world().objects) machine->isNewUpgradeSystem = false;
    awaitAdvice();
    play({"follow 60"});
    EXPECT_FALSE(world().factory->find<BridgeBetweenIslands>());
    play({"money 1e7", "follow 100"});
    const BridgeBetweenIslands* bridge = world().factory->find<BridgeBetweenIslands>();
    ASSERT_TRUE(bridge);
    EXPECT_EQ(islands[0], bridge->findIslandTo());
}

TEST_F(ThirdChapter, whoeverWaitsHearsWhenThePlanesWillHaveLiftedTheFog) {
    play({"veteran", "wait 1", "money 100"});
    for (const char* kit : {"PURC_ISLENGINE", "PURC_PLANEFACTORY"}) {
        world().tutController->createOpenShopTutorial(kit);
        play({"follow 30"});
    }
    DiscoveryTarget& target = *world().factory->find<DiscoveryTarget>();
    target.ptsNeeded = 1e4;
    play({"wait 60 .1", "money 0", "follow 300 \"What hides in the fog?\""});
    const double seconds = target.findTimeLeft();
    play({"wait " + std::to_string(.8 * seconds) + " .1"});
    EXPECT_EQ(1, world().calcObjectsOfType<FloatingIsland>());
    play({"wait " + std::to_string(.4 * seconds) + " .1"});
    EXPECT_EQ(2, world().calcObjectsOfType<FloatingIsland>());

    world().factory->find<DiscoveryTarget>()->prepare4Removal();  // a damaged save has none
    play({"wait 600 .1"});
}

TEST_F(ThirdChapter, whoeverIsShownLevelsForAllRaisesEachOfThem) {
    play({"veteran", "wait 1", "money 1e7", "look 480 850 .8"});
    const std::vector mills = buildMills();
    ASSERT_EQ(2, mills.size());
    world().tutController->createUpgradeAllTutorial(*mills[0], "You can upgrade the machine");
    play({"follow 15"});
    for (const Machine* mill : mills) EXPECT_GT(mill->upgradeLevel, 0);
    EXPECT_GE(world().money, 8e6);
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
}

TEST_F(ThirdChapter, whoeverChoosesHisLevelsHimselfStillHearsOfAKindThatHasNone) {
    play({"veteran", "wait 1", "money 1e7", "look 480 850 .8"});
    const std::vector mills = buildMills();
    for (PurchaseParam* kit : world().shop->purchaseParams) kit->refusedAt = INFINITY;
    world().factory->find<IslandBank>()->upgrade(1);
    Triggers::react2BoughtLevels(world());
    awaitAdvice();
    play({"follow 100"});
    for (const Machine* mill : mills) EXPECT_GT(mill->upgradeLevel, 0);
}

TEST_F(ThirdChapter, theButlerDoesNotInsistOnWhatFindsNoPlace) {
    play({"veteran", "wait 9 .1", "money 1e6"});
    world().shop->trigUnlockPurchase(Purchaser::findIdOfStringCode("PURC_OILWELL"), 0);
    play({"wait 2"});
    world().tutController->createOpenShopTutorial("PURC_OILWELL");
    play({"wait 1"});
    EXPECT_TRUE(world().tutController->getCue());
    play({"follow 15"});
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
    EXPECT_FALSE(Triggers::offerKit(world(), "PURC_OILWELL", 2));
}

TEST_F(ThirdChapter, whoeverHasNothingToBuyAndNothingToSaveForIsToldToRest) {
    play({"veteran", "wait 1", "money 100"});
    world().tutController->createOpenShopTutorial("PURC_ISLENGINE");
    play({"follow 30"});
    EXPECT_FALSE(puppet.perform("follow 400 \"All is running well\"").empty());
    for (PurchaseParam* kit : world().shop->purchaseParams) kit->refusedAt = INFINITY;
    for (Machine* machine : world().objects) machine->isNewUpgradeSystem = false;
    play({"follow 400 \"All is running well\"", "away 28800"});
    EXPECT_FALSE(puppet.perform("follow 240 \"All is running well\"").empty());  // he has only just come
    play({"follow 200 \"All is running well\""});
}

TEST_F(ThirdChapter, twoVideosLiftTheFirstFogAndTheNextOfferTakesAMinute) {
    Cinema cinema;
    const auto lookAtFog = [&] {
        play({"look" + words(world().factory->find<DiscoveryTarget>()->position()) + " 1", "wait 1.5"});
    };
    play({"veteran", "wait 61 .5"});
    for (const char* press : {"tapon 0/2", "tapon 1/2"}) {
        lookAtFog();
        play({"see Explore for ads", press});
        ASSERT_TRUE(cinema.end);
        std::exchange(cinema.end, nullptr)(AdvertService::Outcome::Granted);
    }
    lookAtFog();
    EXPECT_EQ(2, world().calcObjectsOfType<FloatingIsland>());
    EXPECT_NE(std::string::npos, EnhanceWrapper::latestEvents().find("DiscoveryTargetCanAds_ANS_ads"));
    EXPECT_FALSE(isShown("Explore for ads"));
    play({"wait 61 .5", "see 0/3"});
}
