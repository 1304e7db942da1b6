// The game under water, as a newcomer meets it.
#include "PlayedGame.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleDuplicator.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleTube.h"
#include "ingame/newcore/descendants/machines/underwater/Drill.h"
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"
#include "ingame/newcore/descendants/machines/underwater/HittingHammer.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutSubsFactory.h"
#include "ingame/newcore/descendants/machines/underwater/TapAccumulator.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "service/plane.h"

class WaterNarrativiumMachine;

class UnderwaterLessons : public PlayedGame {
protected:
    void teachAgain(std::initializer_list<int> flags) {
        for (const int flag : flags) world().trigCont->setParamOfId(flag, 0);
        world().trigCont->clearAll();
        world().createTriggers4World();
    }
    void SetUp() override { play({"edition 2", "screen 270 480", "start", "world 2"}); }
    /// Old in the game, with this money, in an open world whose base stands high enough for tubes.
    std::pair<OxygenVolcano&, AirCollector&> beginWith(const std::string& money) {
        play({"veteran", "money " + money});
        AirCollector& base = *world().factory->find<AirCollector>();
        base.upgrade(5);
        Triggers::trigAct_SetWorkingZoneSize(world())();
        return {*world().factory->find<OxygenVolcano>(), base};
    }
    void followUntil(const std::string& text, int seconds = 60) {
        play({"follow " + std::to_string(seconds) + " \"" + text + '"', "see " + text});
    }
};

TEST_F(UnderwaterLessons, leadFromTheFirstTapToADrivenHammerAndAHigherBase) {
    for (const char* text : {"Sea adventure!", "Tap it", "First income!", "Open the shop", "Automation!"})
        followUntil(text);
    ASSERT_EQ(world().calcObjectsOfType<HittingHammer>(), 1);

    play({"follow 3", "money 10", "buy PURC_COG21"});
    followUntil("Spin the cog, and the hammer hurries.");
    play({"follow 3", "carry 290 1360", "press groupApprove 2"});
    followUntil("Spin the cog");
    ASSERT_EQ(world().calcObjectsOfType<Cogwheel>(), 1);
    const Cogwheel& cog = *world().factory->find<Cogwheel>();
    const Point towardsHammer = world().factory->find<HittingHammer>()->position() - cog.position();
    const Point rim = towardsHammer * (.9 * cog.radiuses[0] / Routines::getDistBetweenPoints({}, towardsHammer));
    const DisplayObject* touched =
        NewGameScreen::screen->hitTest(world().visualization->wrl2Screen(cog.position() + rim));
    EXPECT_TRUE(touched && touched->isWithin(&cog)) << "or the finger moves the view";
    for (const char* text : {"Upgrade the base to produce more money", "Upgraded!"}) followUntil(text);
    followUntil("Press and hold", 300);
    play({"follow 20"});
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
}

TEST_F(UnderwaterLessons, thePortalLeadsToANewRunAndOnlyTheSecondIsTaughtAgain) {
    play({"veteran", "money 1e6", "buy PURC_WPORTAL", "carry 800 500", "press groupApprove 2", "wait 30 .25"});
    ASSERT_GT(world().narrativium4NextRun, 0);
    play({"pick 800 500", "press enterPortal 2", "wait 1", "answer Underwater", "wait 1", "tapon Restart!", "wait 2",
          "answer Restart!\\n(+2K coins)", "wait 1.5"});
    EXPECT_EQ(world().money, 2000);
    EXPECT_EQ(world().calcObjectsOfType<WaterNarrativiumMachine>(), 1);
    for (const char* text : {"Sea adventure!", "First income!", "Time to use narrativium!", "Open the shop"})
        followUntil(text);

    world().doRestart();
    followUntil("Sea adventure!");
    play({"follow 5", "wait 2"});
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
}

TEST_F(UnderwaterLessons, aTiredVolcanoIsToldOfAndAnIdleHammerMovedWhereItsBubblesReachTheBase) {
    play({"veteran", "money 100"});
    OxygenVolcano& tired = *world().factory->find<OxygenVolcano>();
    const auto buyHammer = [&] {
        play({"buy PURC_HAMMER", "carry" + words(tired.findFreeSeat()->outer()), "press groupApprove 2", "wait 1"});
    };
    const auto findVolcanoOfHammer = [&](int number) {
        return world().factory->findAll<HittingHammer>()[number]->findConnectedObjectOfType<OxygenVolcano>(false, true);
    };
    buyHammer();
    ASSERT_EQ(findVolcanoOfHammer(0), &tired);

    teachAgain({20, 22});
    const auto expectSilence = [&] {
        play({"wait 3"});
        EXPECT_FALSE(world().tutController->hasActiveTutSprite());
    };
    expectSilence();
    EXPECT_EQ(world().findWhatStoodStill(), "");
    tired.neededPhi2ChangeState = 6;
    EXPECT_TRUE(world().findWhatStoodStill().starts_with("Volcanoes tire."));
    followUntil("A tired volcano");
    play({"follow 3"});

    Triggers::trigAct_SetWorkingZoneSize(world())();
    const OxygenVolcano* const fresh =
        world().factory->create<OxygenVolcano>({tired.x() + 1500, tired.y(), double(tired.producedGasType)});
    expectSilence();  // its bubbles would be lost
    play({"buy PURC_COG21", "carry 290 1360", "press groupApprove 2"});
    world().react2NewLayout(
        {world().factory->create<BubbleTube>({fresh->x(), fresh->y() - 250, tired.x() - fresh->x(), -80})});
    expectSilence();  // the cog would turn for nothing

    buyHammer();
    followUntil("Hold the hammer, and move it to a fresh volcano");
    play({"key back", "money 0", "wait 40"});  // whoever leaves it there has his reasons
    expectSilence();
    teachAgain({22});
    followUntil("Hold the hammer, and move it to a fresh volcano");
    followUntil("Drag it by this button");
    const Point seat = fresh->findFreeSeat()->outer();
    const auto onScreen = [&](Point place) { return puppet.toPixels(world().visualization->wrl2Screen(place)); };
    play({"look" + words(Routines::pointBetween(seat, tired.position(), .5)) + " .4", "wait 1"});
    const Cue cue = *world().tutController->getCue();
    const Point way = world().visualization->wrl2Screen(seat) -
                      world().visualization->wrl2Screen(world().factory->findAll<HittingHammer>()[1]->position());
    EXPECT_LT(Routines::getDistBetweenPoints(cue.to - cue.at, way), 1) << "or it ends beside its place";
    play({"finger down" + words(puppet.toPixels(cue.at)), "finger move" + words(onScreen(seat + Point{0, -200})),
          "finger move" + words(onScreen(seat)), "wait .1"});
    ASSERT_TRUE(world().tutController->getCue());
    EXPECT_EQ(world().tutController->getCue()->to, world().visualization->wrl2Screen(seat));
    play({"finger up" + words(onScreen(tired.position() - Point{0, 600})), "follow 20"});
    EXPECT_EQ(findVolcanoOfHammer(0), &tired);
    EXPECT_EQ(findVolcanoOfHammer(1), fresh);
    EXPECT_EQ(world().findWhatStoodStill(), "");
    expectSilence();
}

TEST_F(UnderwaterLessons, aVolcanoWhoseBubblesAreLostGetsATubeToTheBase) {
    play({"veteran", "money 5000"});
    OxygenVolcano& tired = *world().factory->find<OxygenVolcano>();
    play({"buy PURC_HAMMER", "carry" + words(tired.findFreeSeat()->outer()), "press groupApprove 2", "wait 1"});
    tired.neededPhi2ChangeState = 6;
    AirCollector& base = *world().factory->find<AirCollector>();
    base.upgrade(5);  // it climbs
    Triggers::trigAct_SetWorkingZoneSize(world())();
    OxygenVolcano* const fresh = world().factory->create<OxygenVolcano>({tired.x() + 1500, tired.y()});
    EXPECT_EQ(fresh->findReceiver(), nullptr);

    teachAgain({23, 24, 25});
    for (const char* text : {"A fresh volcano! A tube leads its bubbles home.", "Open the shop",
                             "Hold the tube, zoom out, and lead its output under the base", "Drag it by this button"})
        followUntil(text);
    play({"follow 30"});
    EXPECT_EQ(fresh->findReceiver(), &base);
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
}

TEST_F(UnderwaterLessons, aHammerOnATiredVolcanoIsMovedToAnAccumulatorThatEnrichesTheCoins) {
    play({"veteran", "money 1e5"});
    for (const char* kit : {"PURC_TAPACCUM", "PURC_HAMMER", "PURC_HAMMER"}) {
        world().tutController->createOpenShopTutorial(
            kit, kit == std::string("PURC_HAMMER") ? world().factory->find<OxygenVolcano>() : nullptr);
        play({"follow 20"});
    }
    const auto* const accumulator = world().factory->find<TapAccumulator>();
    ASSERT_TRUE(accumulator);
    world().factory->find<OxygenVolcano>()->neededPhi2ChangeState = 20;
    teachAgain({22});
    followUntil("Hold the hammer, and move it to the tap accumulator");
    play({"follow 60", "wait 60"});
    EXPECT_TRUE(accumulator->findConnectedObjectOfType<HittingHammer>());
    EXPECT_GT(accumulator->lifetimeEarnings, 0);
}

TEST_F(UnderwaterLessons, theDuplicatorGetsTheBubblesOfAllVolcanoes) {
    OxygenVolcano& home = beginWith("1e6").first;
    OxygenVolcano* const second = world().factory->create<OxygenVolcano>({home.x() + 1500, home.y()});
    Triggers::trigAct_UnlockPurchaseByName(world(), "PURC_TUBE")();
    world().tutController->createOpenShopTutorial("PURC_TUBE", second);
    play({"follow 20"});

    teachAgain({34});
    world().trigCont->setParamOfId(35, 1e9);  // no levels of other machines
    for (int offers = 0; offers < 12 && !world().factory->find<BubbleDuplicator>(); ++offers) {
        world().trigCont->setParamOfId(31, 0);
        play({"follow 45"});
    }
    for (OxygenVolcano* volcano : {&home, second}) EXPECT_TRUE(is<BubbleDuplicator>(volcano->findReceiver()));
}

TEST_F(UnderwaterLessons, theDuplicatorGoesToTheUpperEndOfATubeThatThePlayerHasLaid) {
    const auto [home, base] = beginWith("1e6");
    const Point foot = home.position() + Point{1380, -500}, end = base.position() + Point{37, 223};
    const auto* const tube = world().factory->create<BubbleTube>({foot.x, foot.y, end.x - foot.x, end.y - foot.y});
    play({"look" + words(foot) + " 0.5"});
    world().tutController->createOpenShopTutorial("PURC_DUPLICATOR", tube);
    play({"follow 20"});
    const auto* const duplicator = world().factory->find<BubbleDuplicator>();
    ASSERT_TRUE(duplicator);
    EXPECT_TRUE(base.isStraightAbove(duplicator->position()));
}

TEST_F(UnderwaterLessons, hammersFollowTheFreshVolcanoesAgainAndAgainAndNewOnesAreUpgraded) {
    const auto [home, base] = beginWith("1e4");
    world().tutController->createOpenShopTutorial("PURC_HAMMER", &home);
    play({"follow 20"});
    HittingHammer& hammer = *world().factory->find<HittingHammer>();
    teachAgain({22});
    for (const double distance : {1500, 2500}) {
        const auto* const fresh = world().factory->create<OxygenVolcano>({home.x() + distance, home.y()});
        world().react2NewLayout({world().factory->create<BubbleTube>(
            {fresh->x(), fresh->y() - 500, base.x() - fresh->x(), base.y() + 120 - fresh->y() + 500})});
        hammer.findConnectedObjectOfType<OxygenVolcano>(false, true)->neededPhi2ChangeState = 20;
        play({"follow 60"});
        EXPECT_EQ(hammer.findConnectedObjectOfType<OxygenVolcano>(false, true), fresh);
    }
    teachAgain({29});
    play({"follow 20"});
    EXPECT_GE(hammer.upgradeLevel, 5);
}

TEST_F(UnderwaterLessons, neonIsLedToATankAndStruck) {
    const auto [home, base] = beginWith("1e7");
    OxygenVolcano* const neon = world().factory->create<OxygenVolcano>({home.x() + 1500, home.y(), 1});
    for (int hammers = 0; hammers < 2; ++hammers) {
        world().tutController->createOpenShopTutorial("PURC_HAMMER", &home);
        play({"follow 20"});
    }
    home.neededPhi2ChangeState = 20;
    Triggers::trigAct_UnlockPurchaseByName(world(), "PURC_TUBE")();
    teachAgain({22, 23, 24, 26, 27, 34});
    world().trigCont->setParamOfId(35, 1e9);  // no levels of other machines
    for (int offers = 0; offers < 12 && !neon->findConnectedObjectOfType<HittingHammer>(); ++offers) {
        world().trigCont->setParamOfId(31, 0);
        play({"follow 45"});
    }
    const auto* const tank = world().factory->find<ExpandedAirConvertor>();
    ASSERT_TRUE(tank);
    EXPECT_EQ(neon->findReceiver(), tank);
    EXPECT_TRUE(neon->findConnectedObjectOfType<HittingHammer>());
    play({"wait 120"});
    EXPECT_GT(base.getOutputCoefFromParams(), 2 * base.paramGas2CoinCoef.value());
}

TEST_F(UnderwaterLessons, hammersStayAwayFromOxygenThatWouldUseUpTheNeon) {
    const auto [home, base] = beginWith("1e4");
    world().tutController->createOpenShopTutorial("PURC_HAMMER", &home);
    play({"follow 20", "money 0"});
    home.neededPhi2ChangeState = 20;
    const auto* const fresh = world().factory->create<OxygenVolcano>({home.x() + 1500, home.y()});
    world().react2NewLayout({world().factory->create<BubbleTube>(
        {fresh->x(), fresh->y() - 500, base.x() - fresh->x(), base.y() + 120 - fresh->y() + 500})});
    const auto* const tank = world().factory->create<ExpandedAirConvertor>({base.x() - 225, base.y() - 100, 1});
    base.receiveBonusOfType(1000, tank->gasTypeId);
    const auto isFreshOneStruck = [&] {
        teachAgain({22});
        play({"follow 60"});
        return fresh->findConnectedObjectOfType<HittingHammer>() != nullptr;
    };
    EXPECT_FALSE(isFreshOneStruck());
    base.receiveBonusOfType(-base.getPoints(tank->gasTypeId), tank->gasTypeId);
    EXPECT_TRUE(isFreshOneStruck()) << "there is none left to lose";
}

TEST_F(UnderwaterLessons, theMoneyForTheNeonTankIsLeftWhileTheNextVolcanoMayBreatheNeon) {
    const Point home = beginWith("1e7").first.position();
    const auto findVolcano = [=](double distance, double gas) {
        world().factory->create<OxygenVolcano>({home.x + distance, home.y, gas});
    };
    for (const double distance : {1500, 2500}) findVolcano(distance, 0);
    EXPECT_EQ(world().findReserve(), 0) << "none is due yet";
    play({"away 14400", "wait 30"});
    EXPECT_EQ(world().findReserve(), 2.5e6);
    findVolcano(3500, 1);
    EXPECT_EQ(world().findReserve(), 0);
}

TEST_F(UnderwaterLessons, whateverLowersTheIncomeIsNamedEachTimeThatItGetsWorse) {
    OxygenVolcano& volcano = beginWith("1e5").first;
    for (const char* kit : {"PURC_HAMMER", "PURC_DRILL", "PURC_SMALLENGINE"}) {
        const Drill* const drill = world().factory->find<Drill>();
        world().tutController->createOpenShopTutorial(kit, drill ? Triggers::findLastCog(*drill) : nullptr);
        play({"follow 20"});
    }
    SmallClockworkEngine& engine = *world().factory->find<SmallClockworkEngine>();
    engine.upgrade(20);
    engine.leftEnergy = 1e5;
    Drill& drill = *world().factory->find<Drill>();
    const double search = drill.neededPhi2ChangeState;
    drill.neededPhi2ChangeState = 1e9;  // it will search for good
    play({"wait 100"});                 // for the news of his first purchases
    teachAgain({30});
    const auto isTold = [this](const std::string& text) {
        for (int second = 0; second < 90 && !isShown(text); ++second) play({"wait 1"});
        return isShown(text);
    };
    EXPECT_FALSE(isTold("A tired volcano"));
    for (const double taps : {6., 12.}) {
        volcano.neededPhi2ChangeState = taps;
        EXPECT_TRUE(isTold("A tired volcano")) << taps;
        play({"wait 10"});
        EXPECT_FALSE(isTold("A tired volcano")) << taps;
    }
    drill.lifetimeEarnings = 1;
    EXPECT_EQ("The drill is searching for its next deposit.", world().findWhatStoodStill())
        << "the volcano is tired too";
    EXPECT_TRUE(isTold("Searching for next deposit\\n" + drill.sayHowLongItSearches()));
    drill.neededPhi2ChangeState = search;
    for (int times = 0; times < 2; ++times) {
        EXPECT_FALSE(isTold("Tap the engine to wind it up"));
        engine.leftEnergy = 0;
        EXPECT_TRUE(isTold("Tap the engine to wind it up"));
        engine.leftEnergy = 1e5;
        play({"wait 10"});
        engine.leftEnergy = 0;
        EXPECT_FALSE(isTold("Tap the engine to wind it up")) << "it was wound up for a moment only";
        engine.leftEnergy = 1e5;
    }
}

TEST_F(UnderwaterLessons, aYardOfSubmarinesIsLedToACogThatTurns) {
    beginWith("1e6");
    for (const char* kit : {"PURC_HAMMER", "PURC_COG21", "PURC_SMALLENGINE", "PURC_SUBS_FACTORY"}) {
        world().tutController->createOpenShopTutorial(kit);
        play({"follow 20"});
    }
    const auto* const yard = world().factory->find<ScoutSubsFactory>();
    ASSERT_TRUE(yard);
    EXPECT_GT(yard->getCyclesPerMinute(), 0);
}

TEST_F(UnderwaterLessons, aHammerOnAVolcanoOfNeonIsToldSoBeforeItIsPaid) {
    play({"veteran", "money 5000"});
    OxygenVolcano& volcano = *world().factory->find<OxygenVolcano>();
    volcano.producedGasType = 1;
    play({"buy PURC_HAMMER", "carry" + words(volcano.findFreeSeat()->outer()),
          "see Placement OK\\nMay approve the position\\nProduces neon for mixers and boosters"});
}

TEST_F(UnderwaterLessons, aTiredVolcanoLeadsToAHigherBaseWhileNoFreshOneIsDue) {
    play({"veteran", "money 1e5"});
    OxygenVolcano& volcano = *world().factory->find<OxygenVolcano>();
    play({"buy PURC_HAMMER", "carry" + words(volcano.findFreeSeat()->outer()), "press groupApprove 2", "wait 1"});
    volcano.neededPhi2ChangeState = 6;
    teachAgain({34});
    world().trigCont->setParamOfId(35, 1e9);  // who buys levels by himself is left alone with all others
    for (int offers = 0; offers < 20 && world().factory->find<AirCollector>()->upgradeLevel == 0; ++offers) {
        world().trigCont->setParamOfId(31, 0);  // he does not wait longer for each
        play({"follow 45"});
    }
    EXPECT_GT(world().factory->find<AirCollector>()->upgradeLevel, 0);
}

TEST_F(UnderwaterLessons, anEngineThatHasRunDownIsWoundUp) {
    play({"veteran", "money 1e4"});
    for (const char* kit : {"PURC_HAMMER", "PURC_COG21", "PURC_SMALLENGINE"}) {
        world().tutController->createOpenShopTutorial(kit);
        play({"follow 20"});
    }
    const auto* const engine = world().factory->find<SmallClockworkEngine>();
    ASSERT_TRUE(engine);
    teachAgain({28});
    followUntil("Tap the engine to wind it up");
    play({"wait 70"});
    EXPECT_FALSE(world().tutController->hasActiveTutSprite()) << "it would keep him from better advice";

    teachAgain({28});
    followUntil("Tap the engine to wind it up");
    play({"follow 10"});
    EXPECT_TRUE(engine->isWoundUp());
}

TEST_F(UnderwaterLessons, theSaverIsShownNothingWhileHeWillSoonHaveTheMoneyForSomethingBetter) {
    play({"veteran"});
    for (const int flag : {31, 34}) world().trigCont->setParamOfId(flag, 0);
    world().trigCont->clearAll();
    std::string taken;
    const auto offer = [&taken](const char* name, double price, double growth) {
        return [=, &taken](World&) {
            return std::optional(Triggers::Offer{price, [=, &taken] { taken += name; }, {}, growth});
        };
    };
    Triggers::adviseSaver(world(), {}, {offer("poor", 10, 1.1), offer("good", 1000, 100)});
    play({"money 500"});
    for (int second = 0; second < 60; ++second) {
        world().fixMoneyEarnings(1);
        play({"wait 1"});
    }
    EXPECT_EQ(taken, "");
    play({"wait 120"});
    EXPECT_TRUE(taken.starts_with("poor")) << "without an income he would wait for ever";
}

TEST_F(UnderwaterLessons, theSaverIsShownSomethingElseThanWhatHeHasJustLeft) {
    play({"veteran"});
    for (const int flag : {31, 34}) world().trigCont->setParamOfId(flag, 0);
    world().trigCont->clearAll();
    std::string shown;
    const auto offer = [&shown](const char* name, double price) {
        return [=, &shown](World&) {
            return std::optional(Triggers::Offer{price, [=, &shown] { shown += name; }, name});
        };
    };
    Triggers::adviseSaver(world(), {}, {offer("a", 0), offer("b", 0)});
    play({"money 500", "wait 250"});
    EXPECT_EQ(shown.substr(0, 3), "aba");
}

TEST_F(UnderwaterLessons, whoeverWaitsIsToldWhatHeSavesForAndWhenHeWillHaveIt) {
    play({"veteran", "money 0", "wait 185 .5"});
    const auto isTold = [this] { return puppet.perform("see Worth saving for").empty(); };
    const auto earnUntil = [&](bool mustBeTold) {
        int seconds = 0;
        for (; seconds < 900 && isTold() != mustBeTold; ++seconds) {
            world().fixMoneyEarnings(.05);
            play({"wait 1"});
        }
        return seconds;
    };
    EXPECT_LT(earnUntil(true), 60);
    play({"see Scout Crab\\n50, yours in 17 min\\nExpands your visibility zone to left and right"});
    EXPECT_LT(earnUntil(false), 10);
    EXPECT_NEAR(earnUntil(true), 500, 120) << "half of the way";
}

TEST_F(UnderwaterLessons, aGoalWhosePriceChangesIsStillTheSame) {
    play({"veteran", "money 0", "wait 185 .5"});
    world().trigCont->clearAll();
    const auto offer = [](World& world) { return std::optional(Triggers::Offer{world.money + 50, [] {}, "A dream"}); };
    Triggers::adviseSaver(world(), {}, {offer});
    int timesTold = 0;
    for (int second = 0; second < 450; ++second) {
        const bool wasShown = isShown("Worth saving for");
        world().fixMoneyEarnings(.05);
        play({"wait 1"});
        timesTold += isShown("Worth saving for") && !wasShown;
    }
    EXPECT_EQ(timesTold, 1);
}

TEST_F(UnderwaterLessons, aDrillFindsItsGroundBesideTheVolcano) {
    play({"veteran", "money 1e5"});
    Triggers::trigAct_UnlockPurchaseByName(world(), "PURC_DRILL")();
    const size_t before = world().objects.size();
    world().tutController->createOpenShopTutorial("PURC_DRILL");
    followUntil("Drag it here");
    play({"follow 30"});
    EXPECT_GT(world().objects.size(), before);
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
}

TEST_F(UnderwaterLessons, aDrillIsMirroredWhereCogsTurnAlready) {
    beginWith("1e5");
    for (const char* kit : {"PURC_HAMMER", "PURC_COG21", "PURC_SMALLENGINE", "PURC_DRILL"}) {
        world().tutController->createOpenShopTutorial(kit, world().factory->find<Cogwheel>());
        play({"follow 20"});
    }
    const auto* const drill = world().factory->find<Drill>();
    ASSERT_TRUE(drill);
    EXPECT_GT(drill->optimalOmegaChecker->adjustedOmega, 0);
}

TEST_F(UnderwaterLessons, whoeverBuysADrillIsLedOnUntilItEarns) {
    beginWith("1e5");
    for (const char* kit : {"PURC_HAMMER", "PURC_DRILL"}) {
        world().tutController->createOpenShopTutorial(kit);
        play({"follow 20"});
    }
    const auto* const drill = world().factory->find<Drill>();
    ASSERT_TRUE(drill);
    teachAgain({19});
    play({"follow 400"});
    EXPECT_GT(drill->lifetimeEarnings, 10'000);
}
