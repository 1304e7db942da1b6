// The whole game, with fingers.
#include "Main.h"
#include "globals/controllers/PlayerRankController.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/assembly/BalloonPumper.h"
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/CoinTeleporter.h"
#include "ingame/newcore/descendants/machines/assembly/ExpandableDrill.h"
#include "ingame/newcore/descendants/machines/assembly/FlyingWinder.h"
#include "ingame/newcore/descendants/machines/assembly/NarrativiumMachine.h"
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"
#include "ingame/newcore/descendants/machines/assembly/ReceiverOfCoins.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/descendants/machines/assembly/passages.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "platform/Bitmap.h"
#include "screens/PlayedGame.h"

class Rivetmark : public PlayedGame {
protected:
    void SetUp() override { play({"edition 1", "screen 405 720", "start", "world 1"}); }

    static Point inWorld(Point fromFoot) {
        return fromFoot + Point{480, static_cast<FactoryWorld&>(world()).groundLevel};
    }

    /// The main machine of the kit, which must stand where it was carried.
    Machine* buy(const std::string& kit, Point fromFoot) {
        const int next = world().objects.size();
        const std::string place = words(inWorld(fromFoot));
        play({"look" + place + " .8", "buy " + kit, "carry" + place, "press groupApprove 2", "wait 1.1"});
        Machine* const bought = world().objects.find(next);
        EXPECT_TRUE(bought && !bought->canBRolledBack && std::abs(bought->y() - inWorld(fromFoot).y) < 15) << kit;
        return bought;
    }

    enum Lesson { WINDING = 2, TRAPDOOR = 14, MISSING_PART = 24, BALLOON_TAP, LUMPS, OFFERS = Triggers::SHOWN_OFFERS };
    static void forget(Lesson lesson) {
        world().trigCont->clearAll();
        world().trigCont->setParamOfId(lesson, 0);
        world().createTriggers4World();
    }

    void followToTheEnd() {
        for (int left = 60; left > 0 && world().tutController->hasActiveTutSprite(); --left) play({"follow 1"});
        EXPECT_FALSE(world().tutController->hasActiveTutSprite());
    }
};

TEST_F(Rivetmark, aNewcomerIsLedToAnEngineAndLeavesTheTrapdoorOpen) {
    for (const char* lesson :
         {"One old machine. Empires began with less.", "Spin the cog", "Real coins. I bit one.", "Open the shop",
          "Blinking marks show where a part fits.", "Wind it up, and it works for you. For a while.",
          "Tap the engine to wind it up", "Drag to look around."})
        play({std::string("follow 180 \"") + lesson + '"'});
    followToTheEnd();
    EXPECT_EQ(world().calcObjectsOfType<WindupClockworkEngine>(), 1);
    EXPECT_FALSE(world().factory->find<HoleInFloor>()->isClosed);
}

TEST_F(Rivetmark, whoeverForgetsToWindAnEngineIsToldAgain) {
    const std::string lesson = "follow 400 \"Tap the engine to wind it up\"";
    play({lesson});
    followToTheEnd();
    play({lesson});
}

TEST_F(Rivetmark, whoeverIsToldNoMoreOfStoppedEnginesStillGetsOtherAdvice) {
    play({"veteran", "money 1e6"});
    as<WindupClockworkEngine>(buy("PURC_WINDUPENG", {-32, 16}))->currentWindUpTime = 0;
    forget(OFFERS);
    play({"follow 60"});
    EXPECT_GT(world().trigCont->getParamOfId(OFFERS), 0);
}

TEST_F(Rivetmark, anotherEngineIsNotForgottenWhileTheFirstOneRuns) {
    play({"veteran", "money 1e6"});
    auto* const first = as<WindupClockworkEngine>(buy("PURC_WINDUPENG", {-32, 16}));
    buy("PURC_BALCONY", {-415, -31});
    buy("PURC_BALLOONPUMP", {-473, -111});
    auto* const second = as<WindupClockworkEngine>(buy("PURC_WINDUPENG", {-366, -359}));
    first->currentWindUpTime = first->maxWindUpTime();
    second->currentWindUpTime = 0;
    forget(WINDING);
    play({"wait 15", "see Tap the engine to wind it up", "follow 10"});
    EXPECT_GT(second->currentWindUpTime, 0);
}

TEST_F(Rivetmark, noEngineIsNamedForAMineWithoutCoal) {
    play({"veteran", "money 1e6", "wait 2"});
    auto* const deposit = world().factory->find<SurfaceDeposit>();
    const double x = deposit->x() - inWorld({}).x;
    buy("PURC_COALMINE", {x, 0});
    auto* const engine = as<WindupClockworkEngine>(buy("PURC_WINDUPENG", {x - 109, -257}));
    ASSERT_FALSE(engine->outgoingConnections().empty());
    world().factory->create<FlyingWinder>({deposit->x(), 0})->energyNow = 0;
    engine->currentWindUpTime = 0;
    forget(WINDING);
    play({"wait 15", "see Tap the engine to wind it up", "key back"});
    deposit->storedResources = 0;
    forget(WINDING);
    play({"wait 15"});
    EXPECT_FALSE(isShown("Tap the engine to wind it up"));
}

TEST_F(Rivetmark, anEmptyMineIsFollowedByAnotherWhereThereIsCoalInReach) {
    play({"veteran", "money 1e6", "wait 2"});
    const std::vector<SurfaceDeposit*> deposits = world().factory->findAll<SurfaceDeposit>();
    ASSERT_GT(deposits.size(), 2);
    buy("PURC_COALMINE", {deposits[0]->x() - inWorld({}).x, 0});
    for (SurfaceDeposit* deposit : {deposits[0], deposits[2]}) deposit->take(INFINITY);
    auto* const heap = world().factory->create<CoalHeap>({deposits[0]->x() + 230, inWorld({}).y, 0, 3000});
    forget(OFFERS);
    play({"follow 60"});
    EXPECT_EQ(world().calcObjectsOfType<CoalMine>(), 1) << "there is enough for a night";
    heap->take(INFINITY);
    forget(OFFERS);
    play({"follow 60"});
    const std::vector<CoalMine*> mines = world().factory->findAll<CoalMine>();
    ASSERT_EQ(mines.size(), 2);
    EXPECT_GT(mines[1]->getCoalUnderground(), 0);

    const Machine* const mint = world().factory->find<ProducerOfCoin>();
    const int level = mint->upgradeLevel;
    for (SurfaceDeposit* deposit : world().factory->findAll<SurfaceDeposit>()) deposit->take(INFINITY);
    world().factory->create<SurfaceDeposit>({mines[0]->x(), mines[0]->y() + 300, 0, 1000});
    forget(OFFERS);
    play({"money 1e9", "follow 100"});
    EXPECT_GT(mint->upgradeLevel, level) << "no mine reaches so deep, but there is better advice";
}

TEST_F(Rivetmark, theEngineOverAnEmptyMineIsMovedToWhereOneIsMissing) {
    play({"veteran", "money 1e6", "wait 2"});
    buy("PURC_WINDUPENG", {-32, 16});
    const std::vector<SurfaceDeposit*> deposits = world().factory->findAll<SurfaceDeposit>();
    const auto openMine = [&](int i) { return buy("PURC_COALMINE", {deposits[i]->x() - inWorld({}).x, 0}); };
    const Machine* const engine = buy("PURC_WINDUPENG", {openMine(0)->x() - 109 - inWorld({}).x, -257});
    deposits[0]->take(INFINITY);
    const auto* const cog = openMine(2)->findConnectedObjectOfType<Cogwheel>();
    forget(MISSING_PART);
    play({"follow 60"});
    EXPECT_TRUE(engine->findConnectionWithMachine(cog));

    deposits[2]->take(INFINITY);
    buy("PURC_ROOM", {0, -372});
    const Machine* const next = buy("PURCH_MONEYPRODUCER", {-176, -393});
    world().tutController->createOpenShopTutorial("PURC_COG21BIG", next->findConnectedObjectOfType<Cogwheel>());
    followToTheEnd();
    forget(MISSING_PART);
    play({"follow 60"});
    EXPECT_TRUE(engine->findConnectionWithMachine(Triggers::findLastCog(*next))) << "where a row waits for it";
    EXPECT_EQ(world().calcObjectsOfType<WindupClockworkEngine>(), 2);
}

TEST_F(Rivetmark, aDrillIsAimedAtCoalAndThenItsMineIsWorthWindingAgain) {
    play({"veteran", "money 1e6", "wait 2"});
    auto* const deposit = world().factory->find<SurfaceDeposit>();
    const Point pit = deposit->position() - inWorld({});
    buy("PURC_COALMINE", {pit.x, 0});
    auto* const engine = as<WindupClockworkEngine>(buy("PURC_WINDUPENG", {pit.x - 109, -257}));
    deposit->take(INFINITY);
    play({"wait 2"});
    engine->currentWindUpTime = 0;
    const auto* const drill = as<ExpandableDrill>(buy("PURC_DRILLMECH", pit));
    forget(WINDING);
    play({"wait 15"});
    EXPECT_FALSE(isShown("Tap the engine to wind it up"));
    play({"follow 60"});
    EXPECT_NE(drill->drillMode(), ExpandableDrill::AIMING);
    EXPECT_GT(engine->currentWindUpTime, 0);
}

TEST_F(Rivetmark, aBalloonThatComesHomeIsTapped) {
    play({"veteran", "money 1e6"});
    buy("PURC_BALCONY", {-415, -31});
    buy("PURC_BALLOONPUMP", {-473, -111})->ownOmega = 200;
    forget(BALLOON_TAP);
    play({"follow 120"});
    EXPECT_GT(Triggers::earned(world(), Earning::TAPS_ON_BALLOONS), 0);

    world().countEarning(1e6, Earning::BALLOONS_BROUGHT);  // as in a night
    play({"follow 900 Tap a balloon that comes home: it pays double", "look 3000 0 1", "wait 1"});
    EXPECT_FALSE(isShown("Tap a balloon that comes home: it pays double")) << "out of sight, it would lead nowhere";
}

TEST_F(Rivetmark, whoeverEarnsByBalloonsHearsWhyHisIncomeGoesDown) {
    const auto isToldWhileHeEarns = [this](double coins) {
        for (int second = 0; second < 100; ++second) {
            if (isShown("They come home in turns: your income goes up and down.")) return true;
            world().fixMoneyEarnings(coins);
            play({"wait 1"});
        }
        return false;
    };
    play({"veteran", "wait 180"});
    forget(LUMPS);
    world().countEarning(6e5, Earning::FIRST_MACHINE);  // most of it in a night
    EXPECT_FALSE(isToldWhileHeEarns(1000));
    EXPECT_FALSE(isToldWhileHeEarns(100)) << "no balloon has brought it";
    world().countEarning(4e5, Earning::BALLOONS_BROUGHT);
    EXPECT_TRUE(isToldWhileHeEarns(100));
}

TEST_F(Rivetmark, anotherMoneyMachineIsLedToWhereATrainTurnsIt) {
    play({"veteran", "money 1e6"});
    const Machine* const room = buy("PURC_ROOM", {0, -372});
    buy("PURC_COG21BIG", {285, -460})->ownOmega = 20;
    const int next = world().objects.size();
    world().tutController->createOpenShopTutorial("PURCH_MONEYPRODUCER", room);
    play({"follow 30"});
    EXPECT_GT(std::abs(world().objects.find(next)->totalPhiGeneratedByLifetime), 1);
}

TEST_F(Rivetmark, levelsOfAnEngineBringLittleOnceWhatItTurnsIsFast) {
    play({"veteran", "money 1e6"});
    auto* const engine = as<WindupClockworkEngine>(buy("PURC_WINDUPENG", {-32, 16}));
    engine->currentWindUpTime = engine->maxWindUpTime();
    play({"wait 2"});
    const double growth = world().findGrowth(*engine, 10);
    world().factory->find<ProducerOfCoin>()->findConnectedObjectOfType<Cogwheel>()->ownOmega = 1e6;
    play({"wait 2"});
    EXPECT_LT(world().findGrowth(*engine, 10), growth / 2);
}

TEST_F(Rivetmark, levelsCountByWhatTheyAddToTheWholeIncome) {
    play({"veteran", "money 1e6"});
    Machine* const stomper = buy("PURC_STOMPER", {60, 352});
    EXPECT_EQ(world().findGrowth(*stomper, 10), 1) << "it has met no coin";
    stomper->lifetimeEarnings = 1;
    const double alone = world().findGrowth(*stomper, 10);
    EXPECT_GT(alone, 1.2);
    auto* const mint = world().factory->find<ProducerOfCoin>();
    mint->findConnectedObjectOfType<Cogwheel>()->ownOmega = 10;
    mint->upgrade(20);
    play({"wait 2"});
    EXPECT_LT(world().findGrowth(*stomper, 10), 1 + (alone - 1) / 4);
    EXPECT_NEAR(world().findGrowth(*world().factory->find<ReceiverOfCoins>(), 11), 1.2, 1e-9);
}

TEST_F(Rivetmark, levelsComeFirstWhereMostOfTheMoneyComesFrom) {
    play({"veteran", "money 1e6"});
    Machine* const mint = world().factory->find<ProducerOfCoin>();
    buy("PURC_BALCONY", {-415, -31});
    Machine* const pump = buy("PURC_BALLOONPUMP", {-473, -111});
    mint->upgrade(36);
    for (Machine* machine : {mint, pump}) machine->ownOmega = 200;
    world().countEarning(1e9, Earning::BALLOONS_BROUGHT);
    forget(OFFERS);
    play({"money 3e9", "follow 60"});
    EXPECT_GT(pump->upgradeLevel, 0);
    EXPECT_EQ(mint->upgradeLevel, 36);
}

TEST_F(Rivetmark, levelsToSaveForAreAsFewAsDoMuch) {
    play({"veteran", "money 3e4"});
    world().factory->find<ProducerOfCoin>()->upgrade(16);
    world().trigCont->clearAll();
    Triggers::adviseSaver(world(), {});
    for (int second = 0; second < 300 && !puppet.perform("see Worth saving for").empty(); ++second) {
        world().fixMoneyEarnings(20);
        play({"wait 1"});
    }
    play({"see Money producing machine: Level 20\\n39.6K, yours in 5 min"});
}

TEST_F(Rivetmark, aBalconyIsSuggestedOnTheSideWhereOthersWouldTurnItsPump) {
    play({"veteran", "money 1e6"});
    for (const double side : {-1, 1}) {
        Machine* const cog = buy("PURC_COG21BIG", {side * 360, -373});
        cog->ownOmega = 20;
        play({"look" + words(inWorld({-side * 400, 0})) + " .8", "buy PURC_BALCONY", "wait .5"});
        const auto seat = MenuCommandsPerformer::self->theOnlyDraggedGroup->suggestSeat();
        ASSERT_TRUE(seat);
        EXPECT_GT(side * (seat->place.x - inWorld({}).x), 0);
        cog->ownOmega = 0;
        play({"key back", "wait 1"});
    }
}

TEST_F(Rivetmark, anEveningOfAdviceLeadsToASecondPumpThatIsTurned) {
    play({"follow 2700"});
    const std::vector<BalloonPumper*> pumps = world().factory->findAll<BalloonPumper>();
    ASSERT_GT(pumps.size(), 1);
    EXPECT_NE(pumps[1]->totalPhiGeneratedByLifetime, 0);
}

TEST_F(Rivetmark, nobodyIsSentForAnEngineOnceATrainDoesItsWork) {
    play({"veteran", "money 1e6"});
    buy("PURC_WINDUPENG", {-32, 16});
    buy("PURC_BALCONY", {-415, -31});
    buy("PURC_BALLOONPUMP", {-473, -111});
    forget(MISSING_PART);
    play({"wait 10", "see Open the shop"});
    buy("PURC_COG21BIG", {-167, -163});
    EXPECT_FALSE(isShown("Open the shop"));
}

TEST_F(Rivetmark, aTrapdoorThatHoldsUpCoinsIsNamedUntilItIsOpen) {
    constexpr const char* LESSON = "You can close or open the trapdoor by tapping on it";
    play({"veteran", "money 1e5"});
    HoleInFloor& trapdoor = *world().factory->find<HoleInFloor>();
    world().factory->find<ProducerOfCoin>()->ownOmega = 10;
    as<HoleInFloor>(buy("PURC_HOLE", {-280, -30}))->react2ShortTap();
    forget(TRAPDOOR);
    play({"wait 20"});
    EXPECT_FALSE(isShown(LESSON)) << "they fall through the first one";
    trapdoor.react2ShortTap();
    play({"wait 20", std::string("see ") + LESSON, "follow 10"});
    EXPECT_FALSE(trapdoor.isClosed);
    EXPECT_FALSE(isShown(LESSON));
}

TEST_F(Rivetmark, whatHeBuildsLaterIsExplainedAndEveryLessonEnds) {
    const auto hear = [this](const std::string& words) { play({"follow 120 \"" + words + '"'}); };
    play({"follow 180 \"Sleeping money\""});
    followToTheEnd();
    play({"money 100"});
    buy("PURC_STOMPER", {235, -30});
    hear("Coins that roll under it gain value. Don't ask.");
    hear("Hold a machine to see what it can do.");
    hear("Press and hold");
    play({"follow 20", "money 1e6"});
    hear("Coal feeds a drone that winds the engines, even overnight.");
    hear("Spin the cog");
    followToTheEnd();
    CoalMine* const mine = world().factory->find<CoalMine>();
    mine->findConnectedObjectOfType<SurfaceDeposit>()->storedResources = 3;
    mine->ownOmega = 40;
    hear("The good seams lie deeper.");
    play({"follow 5"});
    buy("PURCH_STEAMENGINE", {mine->x() + 500 - inWorld({}).x, 0});
    hear("Steam! No more winding, just coal.");
}

TEST_F(Rivetmark, aSecondRoomIsWorthSavingFor) {
    play({"veteran", "money 1000"});
    buy("PURC_STOMPER", {235, -30})->upgradeLevel = 20;  // more levels are dear
    for (int second = 0; second < 300 && !puppet.perform("see Worth saving for").empty(); ++second) {
        world().fixMoneyEarnings(.5);
        play({"wait 1"});
    }
    play({"see Room\\n1.5K, yours in 16 min\\nPlace for more machines"});
}

TEST_F(Rivetmark, aStoreyIsSuggestedStraightAboveAndEachMachineIsGivenItsEngine) {
    play({"veteran", "money 1e5", "look" + words(inWorld({0, -300})) + " .5", "buy PURC_ROOM", "wait .5"});
    const auto storey = MenuCommandsPerformer::self->theOnlyDraggedGroup->suggestSeat();
    ASSERT_TRUE(storey);
    EXPECT_NEAR(storey->place.x, inWorld({}).x, 1);
    play({"key back"});

    buy("PURC_ROOM", {0, -372});
    buy("PURC_BALCONY", {-415, -402});
    const Machine* const pump = buy("PURC_BALLOONPUMP", {-475, -482});
    forget(MISSING_PART);
    play({"follow 60"});
    EXPECT_EQ(world().calcObjectsOfType<WindupClockworkEngine>(), 2);
    EXPECT_GT(std::abs(pump->totalPhiGeneratedByLifetime), 0);
    const auto* const cog = pump->findConnectedObjectOfType<Cogwheel>();
    EXPECT_EQ(cog->findConnectedObjectOfType<WindupClockworkEngine>()->x(), cog->x()) << "straight above or below";
    EXPECT_EQ(world().calcObjectsOfType<HoleInFloor>(), 2) << "one more, for the coins that balloons bring";
}

TEST_F(Rivetmark, noTrapdoorIsSuggestedThroughWhichCoinsWouldFallIntoTheSoil) {
    play({"veteran", "money 1e6"});
    buy("PURC_ROOM", {0, -372});
    buy("PURC_ROOM", {830, 0});
    buy("PURCH_MONEYPRODUCER", {830, -30});
    forget(MISSING_PART);
    play({"follow 60"});
    EXPECT_EQ(world().calcObjectsOfType<HoleInFloor>(), 1);

    const std::pair<const char*, Point> IN_VAIN[] = {
        {"PURC_HOLE", {1030, -30}}, {"PURC_DOOR", {1245, -30}}, {"PURCH_MONEYPRODUCER", {300, -402}}};
    for (const auto& [kit, at] : IN_VAIN) {
        const std::string place = words(inWorld(at));
        play({"look" + place + " .5", std::string("buy ") + kit, "carry" + place, "wait 2"});
        EXPECT_EQ(MenuCommandsPerformer::self->theOnlyDraggedGroup->sayWhatIsMissing(),
                  "But its coins would fall outside");
        play({"key back"});
    }
}

TEST_F(Rivetmark, coinsComeToTheSafeAlsoWhereTheSecondRoomStandsBesideTheMill) {
    play({"veteran", "money 1e6", "wait 2"});
    buy("PURC_ROOM", {830, 0});
    for (const char* kit : {"PURCH_MONEYPRODUCER", "PURC_ROOM"}) {
        const int next = world().objects.size();
        world().tutController->createOpenShopTutorial(kit);
        play({"follow 30"});
        const Machine* const bought = world().objects.find(next);
        ASSERT_TRUE(bought) << kit;
        const auto* const mint = as<const ProducerOfCoin>(bought);
        EXPECT_LT(std::abs((mint ? mint->findEndOfSlide() : bought->position()).x - inWorld({}).x), 415) << kit;
    }
}

TEST_F(Rivetmark, levelsOfAGeneratorThatDrivesNothingAreWorthNothing) {
    play({"veteran", "money 1e9"});
    buy("PURC_ROOM", {0, -372});
    buy("PURC_TOWER", {0, -744});
    EXPECT_EQ(world().findGrowth(*buy("PURC_ELECTRICGEN", {92, -1209}), 10), 1);
}

TEST_F(Rivetmark, whoeverPlacesAnotherKitThanHeIsAskedForIsNotSentElsewhere) {
    play({"veteran", "money 1e6"});
    buy("PURC_ROOM", {0, -372});
    world().tutController->createOpenShopTutorial("PURC_HOLE", world().factory->findAll<BuildingRoom>().back());
    const std::string place = words(inWorld({830, 0}));
    play({"look" + place + " .5", "buy PURC_ROOM", "carry" + place, "wait 2", "see Tap twice to keep it"});
}

TEST_F(Rivetmark, aTrainIsLengthenedAndItsEngineFollowsEvenWhereTheScreenIsTooLowForBoth) {
    play({"screen 400 225", "follow 600"});
    const ProducerOfCoin& mint = *world().factory->find<ProducerOfCoin>();
    const Cogwheel* const last = Triggers::findLastCog(mint);
    EXPECT_LT(std::abs(last->coefFromSystem),
              .4 * std::abs(mint.findConnectedObjectOfType<Cogwheel>()->coefFromSystem));
    EXPECT_TRUE(world().factory->find<WindupClockworkEngine>()->findConnectionWithMachine(last));
}

TEST_F(Rivetmark, aKitThatFindsNoPlaceIsGivenBack) {
    play({"veteran", "money 1e6"});
    const Machine* const balcony = buy("PURC_BALCONY", {-415, -31});
    for (double side : {-100, 100}) buy("PURC_COG21BIG", {-486 + side, -184});
    world().tutController->createOpenShopTutorial("PURC_BALLOONPUMP", balcony);
    play({"follow 60 \"No possible places for this machine yet\"", "follow 3"});
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
    EXPECT_FALSE(MenuCommandsPerformer::self->theOnlyDraggedGroup);
}

TEST_F(Rivetmark, anEngineBetweenTwoTrainsIsEnoughForBoth) {
    play({"veteran", "money 1e6"});
    buy("PURC_ROOM", {0, -372});
    buy("PURC_BALCONY", {-415, -31});
    buy("PURC_BALLOONPUMP", {-473, -111});
    buy("PURCH_MONEYPRODUCER", {-176, -393});
    const Machine* const engine = buy("PURC_WINDUPENG", {-366, -359});
    ASSERT_EQ(engine->outgoingConnections().size(), 2);
    forget(MISSING_PART);
    play({"follow 100"});
    EXPECT_EQ(world().calcObjectsOfType<WindupClockworkEngine>(), 2) << "one more, for the first machine";
}

TEST_F(Rivetmark, theMillIsBuiltByHandAndLeftThroughItsPortal) {
    play({"veteran", "money 1e12", "wait 2"});
    const std::pair<const char*, Point> PLAN[] = {
        {"PURC_ROOM", {0, -372}},       {"PURC_HOLE", {300, -402}},         {"PURCH_MONEYPRODUCER", {0, -402}},
        {"PURC_BALCONY", {-415, -402}}, {"PURC_BALLOONPUMP", {-475, -482}}, {"PURC_ROOM", {830, 0}},
        {"PURC_DOOR", {415, -30}},      {"PURC_STOMPER", {700, -30}},       {"PURC_GLASS", {1000, -30}},
        {"PURC_TOWER", {900, -372}},    {"PURC_CELLAR", {0, 746}},          {"PURC_PORTAL", {0, 716}}};
    for (const auto& [kit, at] : PLAN) buy(kit, at);

    int numForMoney = 0;
    for (const Achievement& one : NewGameScreen::screen->playerRankController->achData)
        if (one.props->statsCode == "money_factory") {
            EXPECT_TRUE(one.isAwarded) << one.name();
            ++numForMoney;
        }
    EXPECT_GT(numForMoney, 0);

    const auto* teleporter = as<CoinTeleporter>(buy("PURC_TELEPORT", {150, -30}));
    ASSERT_TRUE(teleporter);
    play({"pick" + words(inWorld({150, -60})), "wait .5"});
    const Point handle = world().visualization->findInterfaceButtonOfSubCode("dragTeleporter")->getMCWorldCoords();
    const Point target = teleporter->getMovedItemCoords(1) + Point{-350, 250};
    play({"drag" + words(puppet.toPixels(handle)) + words(puppet.toPixels(world().visualization->toStage(target))) +
              " .5",
          "key back"});
    EXPECT_NEAR(teleporter->getMovedItemCoords(1).x, target.x, 5);
    EXPECT_NEAR(teleporter->getMovedItemCoords(1).y, target.y, 5);

    const std::string portal = words(inWorld({0, 620}));
    play({"wait 30 .5", "look" + portal + " 1", "pick" + portal, "press enterPortal 2", "wait 1",
          "answer Factory Constructor", "wait 1", "see Factory Constructor", "see Closed...", "answer Assembly line",
          "wait 1", "tapon Restart!", "wait 1"});
    play({"answer Restart!\\n(+1K coins)", "wait 2"});
    ASSERT_EQ(world().iterationNumber, 1);
    EXPECT_EQ(world().money, 1000);
    EXPECT_GT(world().factory->find<NarrativiumMachine>()->narrativiumStored(), 20);
}

TEST_F(Rivetmark, theSkyKeepsItsColoursWhenTheWorldGrows) {
    const auto findGreenOfSky = [] {
        Bitmap shown = Main::self->stage->picture();
        return int(shown.pixels()[size_t(200 * shown.width() + 400)] >> 8 & 255);
    };
    play({"veteran", "wait .5"});
    const int before = findGreenOfSky();
    const Rect was = world().maxShownRect;
    world().setMaxShownRect({was.left, was.top - 3 * was.height(), was.right, was.bottom});
    play({"wait 3.5"});
    EXPECT_NEAR(findGreenOfSky(), before, 30);  // a new cloud may pass there
}
