// From a tap on the volcano to money in the clam.
#include "Ocean.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/descendants/bgds/underwater/ocean.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/underwater/HittingHammer.h"
#include "ingame/newcore/descendants/machines/underwater/WaterNarrativiumMachine.h"
#include "ingame/newcore/descendants/machines/underwater/WaterPortal.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "stage/Player.h"

// Plays the sea from a tap on the volcano through bubbles and the base's oxygen to coins and
// money, and goes on to levels, portals, restarts and screen sizes. Tests either tap or use
// shortcuts such as receivePhase() and put(), let time pass with play(), and then read counters
// and positions. The counters of earned() run on through a test, so repeated rounds compare with
// an earlier reading or expect a growing total. Where load(save()) comes in between, machines are
// looked up again before they are read.
TEST_F(Ocean, threeTapsMakeABubbleAndThreeBubblesACoin) {
    for (int taps = 0; taps < 9; ++taps) {
        Player::tap(&volcano());
        play(.5);
    }
    play(8);
    // Three bubbles of 2 make 6. The base turns 5 of them into a coin at 2 apiece, which is the 10
    // in money, and keeps 1.
    EXPECT_EQ(earned(Earning::AIR_FROM_VOLCANO), 6);
    EXPECT_DOUBLE_EQ(volcano().neededPhi2ChangeState, 2.903);
    EXPECT_EQ(base().oxygenCollected, 1);
    EXPECT_EQ(world->money, 10);
}

TEST_F(Ocean, theBaseTakesOnlyOxygen) {
    // The value of each bubble follows from its gas, so the three differ, and the amount collected
    // tells which one was taken.
    for (int gas : {OxygenBubble::NEON, OxygenBubble::HELIUM, OxygenBubble::OXYGEN})
        put<OxygenBubble>({base().x(), base().y() + 100, 1 + gas, 1, gas})->startRising();
    play(2);
    EXPECT_EQ(base().oxygenCollected, 1);
    EXPECT_EQ(findOnTheirWay<OxygenBubble>().size(), 2u);
}

TEST_F(Ocean, theBaseTakesWhatIsLetGoInsideIt) {
    const struct {
        const char* kit;
        double below, oxygen;
    } CASES[] = {{"PURC_TUBE", 60, 2}, {"PURC_DUPLICATOR", 19, 4}, {"PURC_TUBE", -40, 2}};  // the last begins there
    // Each round sends one bubble of 2, which the duplicator makes 4. What was built is sold at
    // the end, or it would still stand in the way of the next round's bubble.
    for (const auto& [kit, below, oxygen] : CASES) {
        const double before = earned(Earning::AIR_TO_MACHINE);
        const Machine* placed = build(kit, base().position() + Point{0, below});
        volcano().receivePhase(3);
        play(10);
        EXPECT_EQ(earned(Earning::AIR_TO_MACHINE) - before, oxygen) << kit;
        sell(placed);
    }
}

TEST_F(Ocean, theBaseStillTakesWhatATubeInItsHullBringsWhenItHasClimbed) {
    // The point is fixed before the loop. A level lifts the base by 100, so the second bubble is
    // let go at the same spot in the sea but at a lower part of the hull.
    const Point end = base().position() - Point{150, 50};
    for (double oxygen : {3, 6}) {
        put<OxygenBubble>({end.x, end.y, 3, 1, OxygenBubble::OXYGEN})->startFreeFall();
        play(2);
        EXPECT_EQ(earned(Earning::AIR_TO_MACHINE), oxygen);
        base().upgrade(1);
    }
}

TEST_F(Ocean, whatStandsBeforeTheFootOfAVolcanoTakesNothingThatLeavesItsCrater) {
    build("PURC_SQWHEEL", volcano().position());
    volcano().receivePhase(3);
    play(10);
    // All 2 of the bubble arrive, so the wheel has kept nothing for itself.
    EXPECT_EQ(earned(Earning::AIR_TO_MACHINE), 2);
}

TEST_F(Ocean, tanksFilledTogetherLeaveAsOneCoinAndUseUpGasPoints) {
    base().receiveBonusOfType(10, OxygenBubble::HELIUM);
    base().receiveBonusOfType(1, OxygenBubble::NEON);
    // With 5 to a load, 12 make two loads and leave 2, and the 3 that follow complete a third.
    // Each load uses up a helium point, so 10 become 7, and the single neon point goes too.
    base().incCollectedOxygenBy(12);
    base().incCollectedOxygenBy(3);
    EXPECT_EQ(base().receivedBonusesOfTypes, (std::vector<double>{0, 0, 7}));
    play(.3);
    const std::vector coins = findOnTheirWay<Coin>();
    ASSERT_EQ(coins.size(), 1u);
    // The first ten units bring 44 and the last five 18, together 62 in one coin that counts as
    // three.
    EXPECT_DOUBLE_EQ(coins[0]->transportedValue(), 10 * 2 * 1.1 * 2 + 5 * 2 * 1.8);
    EXPECT_EQ(coins[0]->numItemsMerged, 3);
}

TEST_F(Ocean, aSaveLosesNeitherTheCoinAtTheDoorNorTheBubbleInTheCrater) {
    volcano().receivePhase(30);
    // The small steps stop the clock just as the first air comes out, so that the save catches a
    // bubble still in the crater.
    ASSERT_TRUE(playUntil([this] { return earned(Earning::AIR_FROM_VOLCANO) > 0; }, 10, 1. / 60));
    base().incCollectedOxygenBy(5);
    load(save());
    play(20);
    // A phase of 30 gives ten bubbles of 2, and the 5 put in directly make it 25. At 2 apiece that
    // is 50.
    EXPECT_EQ(earned(Earning::AIR_TO_MACHINE), 25);
    EXPECT_EQ(world->money, 50);
}

TEST_F(Ocean, aHammerSitsFacingTheCraterAndHitsEveryFourSeconds) {
    const Machine* left = WorldTools::buy("PURC_HAMMER", volcano().position() + Point{-100, -163});
    const Machine* right = WorldTools::buy("PURC_HAMMER", volcano().position() + Point{67, -34});
    EXPECT_EQ(left->objScaleX, 1);
    EXPECT_EQ(right->objScaleX, -1);
    play(203, .1);
    // Fifty hits in 200 seconds, by two hammers, with 2 of phase to a hit, make 200. The tolerance
    // is one hit of each hammer.
    EXPECT_NEAR(volcano().totalPhiGeneratedByLifetime, 2 * 50 * 2, 4);
}

TEST_F(Ocean, levelsGiveWhatTheirRulesSay) {
    const HittingHammer* hammer = put<HittingHammer>({0, 0});
    const struct {
        const UpgradedParam& param;
        int level;
        double value;
    } CASES[] = {{base().paramGas2CoinCoef, 4, 1.16},   {base().paramGas2CoinCoef, 30, 102.4},
                 {base().paramMaxGasCapacity, 10, 105}, {hammer->paramHitRate, 10, 38.46},
                 {hammer->paramHitRate, 25, 241.44},    {hammer->paramHitStrength, 9, 1},
                 {hammer->paramHitStrength, 70, 11}};
    // The rule is asked for a level directly, so no machine has to be upgraded.
    for (const auto& [param, level, value] : CASES)
        EXPECT_NEAR(param.getValue4Level(level), value, .01) << param.rule().paramName << ' ' << level;
}

TEST_F(Ocean, theBaseClimbsWithEachLevelUntilItIsUnderTheSurfaceAndStillGetsItsBubbles) {
    base().upgrade(5);
    EXPECT_EQ(base().position(), (Point{480, 1050 - 500}));
    EXPECT_EQ(world->maxShownRect.top, -800 - 600);
    play(1.1);
    EXPECT_FALSE(isInShop("PURC_WHALEATT"));
    base().upgrade(1);
    play(1.1);
    EXPECT_TRUE(isInShop("PURC_WHALEATT"));

    base().upgrade(100);
    // At 100 a level the base would be far above the sea by now; its climb ends at -2750, which is
    // 250 below the surface.
    EXPECT_EQ(base().y(), -2750);
    const Ref<DisplayObject> sunbeams = factory->find<OceanWater>()->distributedSprites.back()->child(0);
    EXPECT_NEAR(sunbeams->bounds().top, -3000, 1);
    // This bubble has the whole way up from the volcano before it, so the one lost within the next
    // second is the one put near the surface.
    volcano().receivePhase(3);
    put<OxygenBubble>({0, -2900, 1, 1})->startRising();
    play(1);
    EXPECT_EQ(earned(Earning::ITEMS_LOST), 1) << "it bursts at the surface";
    play(30, .1);
    EXPECT_EQ(base().oxygenCollected, 2);
}

TEST_F(Ocean, aPortalYieldsByItsHeightAndItsGas) {
    Machine* portal = build("PURC_WPORTAL", {0, sea.bedLvl - 500.});
    EXPECT_EQ(portal->getOutputCoefFromParams(), 4);
    put<OxygenBubble>({0, portal->y() + 200, 1, 1, OxygenBubble::HELIUM})->startRising();
    play(9);
    EXPECT_NEAR(world->narrativium4NextRun, 400, 4);

    // Changing the position does not go through the usual dragging, so the world is told of the
    // new place before it is saved. The old pointer is not used after the load.
    portal->changePos({0, sea.bedLvl - 1000.});
    world->onMachineSnapped2NewPosition(portal);
    load(save());
    EXPECT_EQ(factory->find<WaterPortal>()->getOutputCoefFromParams(), 6);
}

TEST_F(Ocean, eachOfTheFirstFourPortalsBringsABetterRewardForARestart) {
    EXPECT_FALSE(world->getReward4Restart());
    // Each round adds one portal, so the rows stand for one to five portals. The fifth brings no
    // more than the fourth.
    for (const auto& [type, value] : {std::pair{REW_MORE_MONEY, 2000},
                                      {REW_MORE_MONEY, 20000},
                                      {REW_TAP_BOOST, 100},
                                      {REW_TAP_BOOST, 200},
                                      {REW_TAP_BOOST, 200}}) {
        put<WaterPortal>({0, 0});
        EXPECT_EQ(world->getReward4Restart()->type, type);
        EXPECT_EQ(world->getReward4Restart()->rewardVal1, value);
    }
}

TEST_F(Ocean, aRestartWithNarrativiumBringsItsMachineOnAWiderBed) {
    sea.reportToSentry(-1, 100);
    world->doRestart();
    EXPECT_EQ(world->maxShownRect, (Rect{-480, -800, 1440, 1600}));
    EXPECT_EQ(sea.sentryProgresses[SentryProgress::LEFT].neededPoints, 3);
    EXPECT_FALSE(factory->find<WaterNarrativiumMachine>());

    world->narrativium4NextRun = 7200;
    world->doRestart();
    EXPECT_EQ(world->maxShownRect, (Rect{-780, -800, 1740, 1600}));
    factory->find<WaterNarrativiumMachine>()->numLitLamps = 7;
    load(save());
    WaterNarrativiumMachine& machine = *factory->find<WaterNarrativiumMachine>();
    EXPECT_NEAR(machine.x(), 30, 1);
    EXPECT_EQ(machine.narrativiumStored(), 7200);
    // Seven lamps give about 5.33, while six give 1, so the power does not simply follow the
    // number of lamps.
    EXPECT_DOUBLE_EQ(machine.calcPowerOfNextBoost(), 3 + 7 / 3.);
    machine.numLitLamps = 6;
    EXPECT_EQ(machine.calcPowerOfNextBoost(), 1);
}

TEST_F(Ocean, aScreenThatShowsMoreThanTheWorldOffersNoMoreRoom) {
    const auto findRoom = [this] {
        std::vector<Rect> zones;
        for (const BGDObject* region : world->bgds)
            for (const Ref<ConnectorPin>& pin : as<Machine>(region->distributedSprites[0])->connectionPins())
                zones.push_back(pin->outerZone());
        return zones;
    };
    const std::vector before = findRoom();
    ASSERT_GE(before.size(), 5u);
    for (const Point screen : {Point{2400, 960}, {960, 3000}}) {
        world->react2Resize(screen);
        // This makes sure that the screen really shows something other than the world's bounds;
        // otherwise equal zones would prove nothing.
        EXPECT_NE(world->getShownZone(), world->maxShownRect);
        EXPECT_EQ(findRoom(), before);
    }
}

TEST_F(Ocean, bothNumbersOfTheAirAreKnown) {
    // Without this check, two unknown numbers could both give null and still compare equal.
    ASSERT_TRUE(ObjectClass::find(31));
    EXPECT_EQ(ObjectClass::find(31), ObjectClass::find(32));
}
