// The way of coal: out of the ground, on to a heap, and into the engines.
#include "Mill.h"
#include "ingame/newcore/descendants/connectors/assembly/CablewayCoalFeeder.h"
#include "ingame/newcore/descendants/items/assembly/CoalItem.h"
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"
#include "ingame/newcore/descendants/machines/assembly/ElectricEnergyGenerator.h"
#include "ingame/newcore/descendants/machines/assembly/ExpandableDrill.h"
#include "ingame/newcore/descendants/machines/assembly/FlyingWinder.h"
#include "ingame/newcore/descendants/machines/assembly/SimpleSteamEngine.h"
#include "ingame/newcore/descendants/machines/assembly/UndergroundSearcher.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "localparams/LocalParams.h"

namespace {
// In seconds, like the times given to play and stayAway.
constexpr double WEEK = 7 * 86'400;

// The ground on which these tests build. Places are given relative to foot, with y growing
// downwards, so deposits have a positive y and springs in the air a negative one.
struct Coal : Mill {
    // HEAP comes to -1268, the place where coal from a mine at PIT lands; the first test checks
    // this.
    static constexpr double PIT = -1500, HEAP = PIT + 232;

    Coal() {  // bare ground, far to the left
        mill().depositsFogOfWar.forbidDepositsBehindWorldRect({-5000, mill().groundLevel, 0, mill().groundLevel + 1});
        world->expandMaxShownRect("left", 4500);
    }

    SurfaceDeposit* bury(Point at, double amount) {
        return put<SurfaceDeposit>({foot.x + at.x, foot.y + at.y, 0, amount});
    }
    CoalHeap* pile(double amount, double x = HEAP) { return put<CoalHeap>({foot.x + x, foot.y - 2, 0, amount}); }
    WindupClockworkEngine* addSpring(Point at) { return put<WindupClockworkEngine>({foot.x + at.x, foot.y + at.y}); }

    /// A mine that runs at its best speed: a cycle in five seconds.
    void openMine(double reserve) {
        // The deposit goes in first, so that it is already there when the mine is built above it.
        bury({PIT, 70}, reserve);
        build("PURC_COALMINE", {PIT, 0})->ownOmega = 40;
    }
    SimpleSteamEngine& buildSteamEngine(double x = HEAP + 300) {
        return *build<SimpleSteamEngine>("PURCH_STEAMENGINE", {x, 0});
    }
    ExpandableDrill* drill(Point from, const Machine* goal) {
        auto* made = build<ExpandableDrill>("PURC_DRILLMECH", from);
        // The pin is let go a little beside the goal's centre, so the link has to be found from a
        // near hit. Only the goal's position is read, and the goal is not kept.
        Player::dragPin(*made->getPin(ExpandableDrill::AIM_PIN), goal->position() + Point{20, -15});
        made->startDrillingTowardsConnection();
        return made;
    }
    /// Plays with a save and a load after every few frames.
    void playBrokenUp(double seconds) {
        // Loading puts new objects in place of the old ones, so tests ask for them again with
        // the<T>() afterwards instead of keeping pointers. Halves are exact in binary: 15 seconds
        // make exactly 30 rounds.
        for (double left = seconds; left > 0; left -= .5) play(.5, .1), load(save());
    }
    // Counts coal that lies on heaps, whatever their number. Coal that is falling, on a cableway
    // or inside a machine is not part of it.
    double heaped() const {
        double sum = 0;
        for (const CoalHeap* heap : factory->findAll<CoalHeap>()) sum += heap->storedResources;
        return sum;
    }
};

TEST_F(Coal, aMineDoublesItsDepositOnToOneHeapAndLeavesACavern) {
    openMine(3);
    // One cycle of five seconds is over by now, and its coal has had time to land: 1 out of the
    // ground, 2 on the heap. After 23 seconds the three cycles that the deposit of 3 allows are
    // done, which makes 6, though the mine runs on.
    play(8, .1);
    EXPECT_EQ(2, heaped());
    EXPECT_EQ(foot.x + HEAP, the<CoalHeap>()->x());
    playBrokenUp(15);
    EXPECT_EQ(6, heaped());
    EXPECT_EQ(6, earned(Earning::COAL_MINED));
    EXPECT_EQ(1, world->calcObjectsOfType<CoalHeap>());
    EXPECT_EQ(the<UndergroundCavern>(), the<CoalMine>()->findConnectedObjectOfType<CoalContainer>());
}

TEST_F(Coal, aHeapThatGrowsUnderFallingCoalStaysOne) {
    openMine(1);
    // Lets a lump fall from above the heap and plays only .06 seconds, so that the next lump can
    // follow while this one is still in the air.
    const auto drop = [this](double aside, double amount) {
        put<CoalItem>({foot.x + HEAP + aside, foot.y - 184, amount, 1})->startFreeFall();
        play(.06);
    };
    drop(0, 20);
    play(3);
    // The lump of 100 makes the heap grow just before the lump of 1 comes down, 5 units aside. The
    // last one has to join that heap instead of beginning another.
    drop(0, 100);
    drop(5, 1);  // from another mine
    play(3);
    EXPECT_EQ(1, world->calcObjectsOfType<CoalHeap>());
}

TEST_F(Coal, whatAMineHoldsWhenItIsSoldStillReachesItsHeap) {
    openMine(100);
    play(8, .1);
    // Steps of .02 seconds catch the short moment in which the second load waits in the output.
    // The first load, 2, is on the heap already, so 4 in the end means that selling lost nothing.
    ASSERT_TRUE(playUntil([this] { return the<CoalMine>()->output->waiting().number > 0; }, 60, .02));
    sell(the<CoalMine>());
    play(3);
    EXPECT_EQ(4, heaped());
}

TEST_F(Coal, drillsInARowBringEveryDepositUp) {
    openMine(1);
    const Point middle{PIT + 100, 450};
    // Deposits of 1, 10 and 20 are doubled on the way up: 2 on the heap at first, 22 after the
    // second and 62 after the third.
    const Machine *second = bury(middle, 10), *third = bury({PIT - 100, 600}, 20);
    const Point deepest = third->position();
    play(8, .1);
    const ExpandableDrill* upper = drill({PIT, 70}, second);
    ASSERT_EQ(ExpandableDrill::DRILLING, upper->drillMode());
    EXPECT_NEAR(1 / std::sqrt(2), upper->getOutputCoefFromParams(), .01);

    // The ground is twice as hard as near the surface, and the shaft 393 long: 12 140 radians.
    play(280, .5);
    playBrokenUp(15);
    EXPECT_EQ(ExpandableDrill::DRILLING, the<ExpandableDrill>()->drillMode());
    playBrokenUp(20);
    EXPECT_EQ(ExpandableDrill::MINING, the<ExpandableDrill>()->drillMode());
    play(100, .5);
    EXPECT_NEAR(22, heaped(), 1e-6);

    // The deposit is looked up by its place, because the pointer from before the loads no longer
    // serves.
    drill(middle, world->findMachineAtLongTapAtCoords(deepest));
    expectReadBackAsItWas();
    // The second drill does all its work during the absence, so this also checks that drilling and
    // mining are made up for when the player returns.
    stayAway(WEEK);
    play(3);
    EXPECT_NEAR(62, heaped(), 1e-6);
    EXPECT_EQ(3, world->calcObjectsOfType<UndergroundCavern>());
}

TEST_F(Coal, onTheWebTheGroundIsHardFromHigherUp) {
    // Has to be chosen before anything is built. The drill goes the same way as in the test above,
    // but here the ground counts as 2.5 times as hard instead of twice, which gives .63 instead of
    // .71.
    LocalParams::choose({.platformGroup = "Web"});
    openMine(1);
    play(8, .1);
    EXPECT_NEAR(1 / std::sqrt(2.5), drill({PIT, 70}, bury({PIT + 100, 450}, 10))->getOutputCoefFromParams(), .01);
}

TEST_F(Coal, aDrillWithoutItsMineStandsStillAndSaysSo) {
    openMine(1);
    play(8, .1);
    const ExpandableDrill* orphan = drill({PIT, 70}, bury({PIT + 200, 400}, 10));
    sell(the<CoalMine>());
    // Gives the drill time to run down. Without a drive there is no time to foretell, so a dash
    // stands in its place.
    play(2);
    EXPECT_EQ("Drilling. Will complete in -", orphan->buildInfoTextString());
}

TEST_F(Coal, aDrillThatCoastsToItsGoalKeepsItsLinksForTheNextMine) {
    openMine(1);
    play(8, .1);
    ExpandableDrill* orphan = drill({PIT, 70}, bury({PIT + 100, 200}, 10));
    sell(the<CoalMine>());
    // Turns the drill without a mine, as if it still had momentum, until it is through; then it is
    // stopped by hand.
    orphan->ownOmega = 40;
    play(20, .1);
    orphan->ownOmega = 0;
    ASSERT_EQ(ExpandableDrill::MINING, orphan->drillMode());
    // The new mine stands where the old one stood. A total of 22, the first 2 and twice the 10,
    // shows that it took over the drill and its deposit.
    build("PURC_COALMINE", {PIT, 0})->ownOmega = 40;
    play(120, .25);
    EXPECT_NEAR(22, heaped(), 1e-6);
}

TEST_F(Coal, whatIsSoldAtWorkLeavesNoLinkBehindAndCanBeBoughtAgain) {
    openMine(1);
    pile(100);
    addSpring({PIT, -400});
    const Point goal = bury({PIT + 100, 200}, 100)->position();
    play(8, .1);
    // The state to return to after each round. New objects are added at the end, so whatever
    // stands at index machines or beyond was bought in that round.
    const int links = world->connections.size(), machines = world->objects.size();
    // The three times catch the machines just begun, in the middle of their work and well into it,
    // since each stage may hold other links.
    for (double seconds : {.1, 3., 60.}) {
        // With no coal of its own, the engine depends on the cableway from the start.
        buildSteamEngine().storedCoal = 0;
        build("PURC_DRONE", {HEAP, -88});
        build("PURC_SONAR", {PIT, 110});
        ASSERT_TRUE(factory->find<CablewayCoalFeeder>());
        ASSERT_EQ(ExpandableDrill::DRILLING, drill({PIT, 70}, world->findMachineAtLongTapAtCoords(goal))->drillMode());
        play(seconds, .1);
        while (world->objects.size() > machines) sell(world->objects.find(machines));
        play(1);
        EXPECT_EQ(links, world->connections.size()) << seconds;
        expectReadBackAsItWas();
    }
}

TEST_F(Coal, aNewHeapLinksToNothingThatThePlayerHolds) {
    openMine(10);
    world->fixMoneyEarnings(1e6);
    ASSERT_TRUE(commands.try2ChangeState(GameState::DragPurchase, Purchaser::findIdOfStringCode("PURCH_STEAMENGINE")));
    // Moves the held engine and lets go of it, but the purchase stays open until it is approved
    // below.
    const auto dropAt = [this](double x) {
        commands.theOnlyDraggedGroup->setMainMachine2Coords(foot + Point{x, 0});
        commands.dropDraggedGroup();
    };
    dropAt(HEAP + 200);
    // Ten cycles fall due at once, so the deposit of 10 comes up as 20 while the engine is still
    // held close by. The new heap must not tie a cableway to it.
    the<CoalMine>()->gatheredPhiInCurrentState = 10 * the<CoalMine>()->neededPhi2ChangeState;
    play(3, .1);
    ASSERT_EQ(20, heaped());
    // The engine is carried out of reach before it is bought, so a cableway found afterwards could
    // only come from the time when it was held.
    dropAt(HEAP - 900);
    ASSERT_TRUE(commands.try2ChangeState(GameState::Normal, GameState::APPROVE));
    EXPECT_FALSE(factory->find<CablewayCoalFeeder>());
}

TEST_F(Coal, aSteamEngineWaitsForItsCablewayAndBurnsEveryLumpThatItBrings) {
    pile(100);
    // At 900 from the heap no cableway is laid by itself. The engine keeps its 10 lumps and does
    // not turn, though it has coal to burn.
    buildSteamEngine(HEAP - 900);
    playBrokenUp(2);
    EXPECT_EQ(10, the<SimpleSteamEngine>()->storedCoal);
    EXPECT_EQ(0, the<SimpleSteamEngine>()->totalPhiGeneratedByLifetime);

    Player::dragPin(*the<SimpleSteamEngine>()->getPin(1), the<CoalHeap>()->position() + Point{100, -20});
    play(.1, .1);
    // Little is left in store, so that coal has to be sent for, and .4 + 100 is all there is to
    // account for.
    the<SimpleSteamEngine>()->storedCoal = .4;
    playBrokenUp(6);
    EXPECT_GT(the<CablewayCoalFeeder>()->resourcesInTransporting, .5);
    EXPECT_LT(the<SimpleSteamEngine>()->storedCoal, .4);  // all is still on its way
    playBrokenUp(24);
    // A lump burns for 120 seconds, so 30 seconds take .25 of the 100.4. Heap and store together
    // must hold 100.15, and coal lost on the cableway by a load would be missing here.
    EXPECT_NEAR(100.4 - 30. / 120, heaped() + the<SimpleSteamEngine>()->storedCoal, .01);
    const Cogwheel* driven = the<SimpleSteamEngine>()->findConnectedObjectOfType<Cogwheel>();
    const double turned = driven->totalPhiGeneratedByLifetime;
    play(10, .1);
    // Ten seconds at 4 radians a second, in either direction.
    EXPECT_NEAR(40, std::abs(driven->totalPhiGeneratedByLifetime - turned), 1);
}

TEST_F(Coal, anEngineThatHasEatenItsHeapRunsOnAndFindsTheNextOne) {
    pile(100);
    buildSteamEngine().storedCoal = .4;
    // Less than a lump remains: .3 and the engine's own .4, less 1 / 120 for the second played,
    // leave .69.
    the<CoalHeap>()->storedResources = .3;
    play(1);
    EXPECT_FALSE(factory->find<CoalHeap>());
    EXPECT_NEAR(.69, the<SimpleSteamEngine>()->storedCoal, .01);

    load(save());
    play(12, .1);
    // Twelve seconds of burning would have taken .1 off. The store is unchanged, so the engine
    // stands still while it has no heap.
    EXPECT_NEAR(.69, the<SimpleSteamEngine>()->storedCoal, .01);
    EXPECT_TRUE(the<SimpleSteamEngine>()->hasSomething2DefineBeforeItCanWork) << "its player is asked for a heap";

    openMine(10);
    play(8, .1);
    EXPECT_TRUE(factory->find<CablewayCoalFeeder>());
}

TEST_F(Coal, anEngineThatWaitsForAHeapFindsTheOneThatItIsCarriedTo) {
    pile(100);
    buildSteamEngine();
    play(1);
    // Taking more than there is empties the heap, and it is gone after the next frame.
    the<CoalHeap>()->take(INFINITY);
    play(.1);
    load(save());
    // The new heap is 1200 away from the old one, so only the move can bring the two together. The
    // engine is set down 300 beside it, as far as it was from the first.
    const Point heap = pile(100, HEAP - 1200)->position();
    ASSERT_TRUE(player.move(the<SimpleSteamEngine>(), Player::Places{{heap.x + 300, foot.y}}));
    EXPECT_TRUE(factory->find<CablewayCoalFeeder>());
}

TEST_F(Coal, aNewHeapFeedsAllEnginesOfTheOldOne) {
    pile(100);
    // Both cableways are laid by hand, one from each side, so the heap has two engines to pass on
    // to its successor.
    for (double side : {-300, 300})
        Player::dragPin(*buildSteamEngine(HEAP + side).getPin(1), the<CoalHeap>()->position());
    the<CoalHeap>()->take(INFINITY);
    play(.1);
    // Starts the linking that belongs to placing an object, which has to find both engines and not
    // just the nearest.
    MenuCommandsPerformer::initConnections4PlacedObject(pile(100));
    EXPECT_EQ(2u, the<CoalHeap>()->outgoingConnections().size());
}

TEST_F(Coal, anEngineFindsTheHeapThatBeganWhileThePlayerHeldItOrItsCableway) {
    pile(100);
    SimpleSteamEngine& engine = buildSteamEngine();
    // Replaces the heap while something is being held: the old one is emptied, a frame clears it
    // away, and a new one is placed and linked.
    const auto renewHeap = [this] {
        the<CoalHeap>()->take(INFINITY);
        play(.1);
        MenuCommandsPerformer::initConnections4PlacedObject(pile(100));
    };
    const auto countFeeders = [this] {
        play(.1);
        return factory->findAll<CablewayCoalFeeder>().size();
    };
    // The engine is held high above the heap when the heap is replaced. Cancelling puts it back,
    // and it must then have exactly one cableway to the new heap.
    commands.pickUp(&engine)->setMainMachine2Coords(foot + Point{HEAP, -500});
    renewHeap();
    commands.cancelCurrentGameState();
    EXPECT_EQ(1u, countFeeders());

    // First the cableway's handle is held in the air and the drag is cancelled, then it is held at
    // the heap and dropped. Neither way may leave the engine without a cableway or with two.
    for (const bool isDropped : {false, true}) {
        commands.select(&engine);
        const Ref<InterfaceButton> handle = view->findInterfaceButtonOfSubCode("setCoalFeeder");
        const auto actor = LongTapHandlingActor::makeFor(*handle);
        actor->react2ButtonDragStart(*handle);
        handle->moveButton2ShowMCAtWorldCoords(foot + Point{HEAP, isDropped ? 0. : -500});
        actor->react2ButtonDrag(*handle);
        renewHeap();
        isDropped ? actor->react2ButtonDragStop(*handle) : actor->react2ButtonDragCancel(*handle);
        EXPECT_EQ(1u, countFeeders()) << isDropped;
    }
}

TEST_F(Coal, steamAndSpringsWorkThroughAWeekAway) {
    // A week of steam burns about 5040 lumps, at one in 120 seconds, so the heap cannot run out.
    pile(1e5);
    const SimpleSteamEngine& steam = buildSteamEngine();
    WindupClockworkEngine* spring = addSpring({PIT, -300});
    spring->upgrade(10);
    build("PURC_DRONE", {HEAP, -88});
    play(2);
    stayAway(WEEK);
    // Steam turns at 4 radians a second and a spring of level 10 at about 31; a tenth may be lost.
    // The spring gets that far only if the drone winds it during the absence as well.
    EXPECT_GT(steam.totalPhiGeneratedByLifetime, .9 * 4 * WEEK);
    EXPECT_GT(spring->totalPhiGeneratedByLifetime, .9 * 31 * WEEK);
    EXPECT_LT(the<FlyingWinder>()->gatheredPhiInCurrentState, 1000);  // no work is left over
}

TEST_F(Coal, aDroneKeepsAllEnginesWoundAndPaysALumpForATap) {
    pile(100);
    for (double x : {-200, 100}) addSpring({HEAP + x, -100})->upgrade(4);  // runs 90 seconds, wound by 6 taps
    build("PURC_DRONE", {HEAP, -88});
    playBrokenUp(30);
    play(570, .1);
    double wound = 0;
    for (const WindupClockworkEngine* spring : factory->findAll<WindupClockworkEngine>()) {
        EXPECT_NEAR(8 * 600, spring->totalPhiGeneratedByLifetime, 100);
        // A spring starts wound for 90 seconds and runs for 600, so the drone has added the rest
        // and what is left now. With 60 left that is 570.
        wound += 600 - 90 + spring->currentWindUpTime;
    }
    // Six taps for 90 seconds make 15 seconds a tap, and each tap costs a lump. The pile's 100 and
    // the drone's first 5 make 105. If both springs were wound by 570 seconds, 1140 / 15 = 76
    // lumps would be spent and 29 left.
    EXPECT_NEAR(105 - wound / 15, heaped() + the<FlyingWinder>()->energyNow, .1);
}

TEST_F(Coal, aDroneMovesOnWhenItsHeapOrItsEngineIsGone) {
    pile(1);
    addSpring({HEAP, -400});
    build("PURC_DRONE", {HEAP, -88});
    play(3, .1);
    // Takes away the engine that the drone was serving, and another one is placed elsewhere for it
    // to find.
    the<WindupClockworkEngine>()->prepare4Removal();
    addSpring({HEAP - 200, -100});
    // Long enough to use up the only lump and to let the new spring run down, so the drone has
    // nothing left to do but look for a heap.
    play(200, .1);
    ASSERT_EQ(FlyingWinder::SEEKING_HEAP, the<FlyingWinder>()->currentPhaseId);
    EXPECT_EQ(0, the<WindupClockworkEngine>()->currentWindUpTime);

    pile(50, HEAP + 200);
    playBrokenUp(25);
    EXPECT_GT(the<WindupClockworkEngine>()->currentWindUpTime, 0);
    // The drone takes a load of 5 from the new heap of 50.
    EXPECT_NEAR(45, heaped(), .5);
}

TEST_F(Coal, aSonarUncoversItsCellTheSoonerTheStrongerItIs) {
    const struct {
        int level;
        double boost, seconds;
    } CASES[] = {{0, 0, 250}, {4, 0, 50}, {6, 0, 25}, {4, 1000, 25}};
    double x = PIT;
    for (const auto& [level, boost, seconds] : CASES) {
        // Each sonar stands 600 further left than the last, on ground that the earlier ones have
        // not uncovered.
        auto* sonar = build<UndergroundSearcher>("PURC_SONAR", {x -= 600, 0});
        // A copy, because the sonar chooses another target as soon as this cell is uncovered. The
        // last check of the round needs both.
        const DepositsFogOfWar::Cell cell = sonar->waveTargetPointInGrid;
        sonar->startLookingAtCoords(cell, sonar->position() + Point{0, 100});
        sonar->upgrade(level);
        sonar->receiveBoost(boost);
        // Looks two seconds before the expected time and two seconds after it, so being too early
        // fails as well as being too late.
        play(seconds - 2, .25);
        EXPECT_TRUE(mill().depositsFogOfWar.isHidden(cell)) << level;
        play(4, .25);
        EXPECT_FALSE(mill().depositsFogOfWar.isHidden(cell)) << level;
        EXPECT_TRUE(mill().depositsFogOfWar.isHidden(sonar->waveTargetPointInGrid)) << level;
    }
    expectReadBackAsItWas();
}

TEST_F(Coal, aSonarsWaveFliesOnWhenOnlyTheWaveIsInSight) {
    const auto* sonar = build<UndergroundSearcher>("PURC_SONAR", {PIT, 0});
    const DisplayObject* const wave = sonar->child(0);
    view->showWorldPointAtScreenCenter(sonar->position());
    ASSERT_TRUE(playUntil([=] { return wave->alpha() > 0; }, 10, .02));
    // The sonar is now 1500 from the middle of the view. If its wave stopped moving along with it,
    // the wave would never fade and the wait would end in failure after three seconds.
    view->showWorldPointAtScreenCenter(foot);
    EXPECT_TRUE(playUntil([=] { return wave->alpha() == 0; }, 3));
}

TEST_F(Coal, enginesGrowWithTheirLevels) {
    const struct {
        Machine* engine;
        int level;
        std::vector<double> values;
    } CASES[] = {{addSpring({}), 18, {930, 70, 20}},
                 {addSpring({}), 19, {990, 74, 10}},
                 {put<SimpleSteamEngine>({0, 0}), 11, {49, 1.625 / 60}},
                 {put<ElectricEnergyGenerator>({0, 0}), 10, {161.5}},
                 {put<FlyingWinder>({0, 0}), 16, {32}},
                 {put<UndergroundSearcher>({0, 0}), 36, {272}}};
    for (const auto& [engine, level, values] : CASES) {
        engine->upgrade(level);
        // Values are compared in the order in which the engine lists its parameters. A shorter
        // list leaves the remaining parameters unchecked.
        for (size_t i = 0; i < values.size(); ++i)
            EXPECT_NEAR(values[i], engine->getUpgradedParams()[i]->value(), 1e-9) << engine->myClass->name << i;
    }
}
}  // namespace
