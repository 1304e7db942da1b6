// The workshop's road of coins, from the money machine to the box, and the links along it.
#include <gtest/gtest.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/descendants/connectors/ChainConnector.h"
#include "ingame/newcore/descendants/connectors/PusherConnector.h"
#include "ingame/newcore/descendants/connectors/workshop/ClassicSteamLine.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicCoinStomper.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicInterestGenerator.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMachineBooster.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicTrackUpgrader.h"
#include "ingame/newcore/descendants/machines/workshop/CoinsBatoot.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"
#include "ingame/newcore/worlds/worldTools.h"

namespace {
/// Laid out as the workshop begins, with the ore booster.
struct CoinRoad : ProvingWorld {
    // The machine, the booster and their link are member initialisers, so they already stand when
    // this body buys the box and the track. The link's initialiser reads the other two pointers,
    // so it must stay declared after them.
    CoinRoad() {
        WorldTools::buy("PURC_CLAS_MONBOX", {780, 900});
        WorldTools::buy("PURCH_CLAS_ROL_TRACK", {470, 771});
        begin();
        play(2);
    }
    void strike(double coins) {
        machine->gatheredPhiInCurrentState += 10 * coins;
        play(1. / 60);
    }
    double struck() const { return earned(Earning::WORKSHOP_MACHINE); }

    ClassicMoneyMachine* machine = put<ClassicMoneyMachine>({400, 900});
    ClassicMachineBooster* booster = put<ClassicMachineBooster>({155, 900});
    ClassicMachineBoostConnection* ore = link<ClassicMachineBoostConnection>(booster, machine, 1);
};
}  // namespace

TEST(MoneyMachine, coinsWaitLeaveAsOneAndRollIntoTheBox) {
    CoinRoad road;
    road.strike(1);
    EXPECT_EQ(road.struck(), 2);
    // These five coins come while the first is barely on its way, so they are held back. Some 1.3
    // seconds later the sum is still 2; half a second more and they leave as one item of 2 + 3
    // coins, adding 5 * 2 = 10.
    road.strike(2);
    road.strike(3);
    road.play(1.3);
    EXPECT_EQ(road.struck(), 2);

    road.play(.5);
    EXPECT_EQ(road.struck(), 12);
    const auto coins = road.factory->findAll<Coin>();
    ASSERT_EQ(coins.size(), 2u);
    EXPECT_EQ(coins[1]->numItemsMerged, 5);
    const ClassicMoneyTrack* roller = road.factory->find<ClassicMoneyTrack>();
    ASSERT_EQ(coins[0]->parent(), roller->parent());
    EXPECT_GT(roller->parent()->indexOf(coins[0]), roller->parent()->indexOf(roller)) << "behind the rail";

    road.play(5);
    EXPECT_EQ(road.world->money, 12);
    EXPECT_EQ(road.machine->lifetimeEarnings, 12);
}

TEST(MoneyMachine, aCoinIsWorthItsLevelTimesOreTimesBoost) {
    const struct {
        int level;
        double points, boost, value;
    } cases[]{{0, 0, 0, 2}, {9, 0, 0, 20}, {10, 50, 0, 60}, {29, 100, 0, 232}, {60, 0, 0, 928}, {0, 100, 9, 8}};
    // Fifty points of ore make a factor of 1.5, so 60 at level 10 comes from a bare 40; a hundred
    // make 2, so 232 at level 29 comes from 116. In the last row level, ore and a running boost
    // give 2 * 2 * 2 = 8.
    for (const auto& [level, points, boost, value] : cases) {
        CoinRoad road;
        road.machine->upgradeLevel = level;
        road.booster->silentlyReceiveResource(points);
        road.machine->boostTimeLeft = boost;
        road.strike(1);
        EXPECT_NEAR(road.struck(), value, 1e-9) << level;
        EXPECT_NEAR(road.ore->bonusStored, .99 * points, 1e-9);
    }
}

TEST(MoneyMachine, waitingCoinsAndOreOutliveASave) {
    CoinRoad road;
    road.strike(1);
    road.strike(4);
    road.booster->receiveResourceFromScreenPoint(30, {});
    road.booster->receiveResourceFromScreenPoint(20, {});  // the first heap is still in the air

    ProvingWorld later;
    // One coin has left, worth 2, and four wait, worth 8. They were valued before the ore came, so
    // the total is 10 and not 14, and after the load they leave within .05 seconds instead of
    // waiting their time again.
    later.load(road.save());
    later.play(.05);
    EXPECT_EQ(later.earned(Earning::WORKSHOP_MACHINE), 10);
    EXPECT_EQ(later.factory->find<ClassicMachineBooster>()->getOutputCoefFromParams(), 1.5);
}

TEST(MoneyMachine, valuesAllCoinsOfAStepWithTheOreThatWasThereBeforeIt) {
    CoinRoad road;
    road.play(2);
    road.booster->silentlyReceiveResource(50);
    road.machine->gatheredPhiInCurrentState = 300.5 * road.machine->neededPhi2ChangeState;
    road.play(.1);
    // All 300 coins get the factor 1.5, which gives 900, and their wear is taken afterwards: 50 *
    // .99^300 leaves about 2.45 points, a factor near 1.0245.
    EXPECT_EQ(road.earned(Earning::WORKSHOP_MACHINE), 300 * 2 * 1.5);
    EXPECT_DOUBLE_EQ(road.booster->getOutputCoefFromParams(), 1 + .5 * std::pow(.99, 300));
}

TEST(TrackUpgrader, raisesTheRollerWithItself) {
    CoinRoad road;
    ClassicTrackUpgrader* handle = road.factory->find<ClassicTrackUpgrader>();
    handle->upgrade(10);
    ProvingWorld later;
    later.load(road.save());
    const auto params = later.factory->find<ClassicTrackUpgrader>()->getUpgradedParams();
    ASSERT_EQ(params.size(), 1u);
    EXPECT_EQ(params[0]->value(), 14);
}

TEST(InterestGenerator, paysEachHourLessTheShareThatWasInterest) {
    const struct {
        double rewards, interest, hours, factor;
    } cases[]{{1e6, 0, 1, 1.001}, {1e6, 0, 10, 1.01}, {1e6, 3e6, 1, 1.00025}, {0, 1e6, 3, 1}};
    // An hour pays .001 of the money times the share that was not interest: with 1e6 of rewards
    // and 3e6 of interest that share is 1/4, hence 1.00025. What is paid counts as interest in its
    // turn, so ten hours add ten times 1000; compounding would give about 1.010045, outside the
    // tolerance.
    for (const auto& [rewards, interest, hours, factor] : cases) {
        ProvingWorld bench;
        bench.put<ClassicInterestGenerator>({400, 900});
        bench.begin();
        bench.play(1);
        bench.world->earn(rewards, Earning::REWARDS);
        bench.world->earn(interest, Earning::INTEREST);
        bench.stayAway(hours * 3600);
        bench.play(8);
        EXPECT_NEAR(bench.world->money / (rewards + interest), factor, 2e-5) << hours;
    }
}

namespace {
struct StomperRoad : ProvingWorld {
    StomperRoad() {
        stomper = as<ClassicCoinStomper>(WorldTools::buy("PURCH_CLAS_STAMP", {300, 400}));
        trampoline = factory->find<CoinsBatoot>();
        begin();
    }
    /// Drops a coin of 100, and returns what it is worth when it has passed the stamp.
    double drop() {
        // Starts straight above the trampoline, so the coin lands there first and is thrown to the
        // stamp. The seconds played must cover all of this, or the value is read too early.
        const Ref<Coin> coin = put<Coin>({trampoline->x(), trampoline->y() - 200, 100});
        coin->startFreeFall();
        play(4.5);
        return coin->transportedValue();
    }

    ClassicCoinStomper* stomper;
    CoinsBatoot* trampoline;
};
}  // namespace

TEST(Stomper, spendsAllItsTurnsOnTheCoinThatTheTrampolineThrows) {
    const struct {
        double turns;
        int stomperLevel, trampolineLevel;
        double value;
    } cases[]{{0, 0, 0, 100}, {2, 0, 0, 101}, {3, 0, 0, 102}, {100, 9, 0, 240}, {0, 0, 10, 750}, {1, 25, 25, 3417}};
    // At level 0 the gain in percent fits the rounded square root of the turns: 2 turns give 1.41,
    // so 1, and 3 give 1.73, so 2.
    for (const auto& [turns, stomperLevel, trampolineLevel, value] : cases) {
        StomperRoad road;
        // A stamp left turning would gather about a turn a second during the drop and upset the
        // row.
        road.stomper->ownOmega = 0;
        road.stomper->storedBoostRounds = turns;
        road.stomper->upgradeLevel = stomperLevel;
        road.trampoline->upgradeLevel = trampolineLevel;
        EXPECT_NEAR(road.drop(), value, 1e-6);
        EXPECT_NEAR(road.earned(Earning::STOMPERS) + road.earned(Earning::TRAMPOLINE), value - 100, 1e-6);
        EXPECT_EQ(road.stomper->storedBoostRounds, 0);
    }
}

TEST(Stomper, theOneTrampolineThrowsToTheNewest) {
    StomperRoad road;
    EXPECT_EQ(road.trampoline->position(), (Point{620, 400}));
    WorldTools::buy("PURCH_CLAS_STAMP", {-60, 320});
    ProvingWorld later;
    later.load(road.save());
    const auto trampolines = later.factory->findAll<CoinsBatoot>();
    ASSERT_EQ(trampolines.size(), 1u);
    // The second stamp brings no second trampoline but redirects the first: the target lies 130 to
    // the left of the new place and 50 above it, (-60 - 130, 320 - 50).
    EXPECT_EQ(trampolines[0]->point4Jumping, (Point{-190, 270}));
    EXPECT_EQ(later.world->money, 0);
}

TEST(Stomper, gathersEveryTurnOfANight) {
    StomperRoad road;
    road.play(7.5);
    EXPECT_EQ(road.stomper->storedBoostRounds, 7);
    road.stayAway(8 * 3600);
    road.play(8);
    // Eight hours at a turn a second are 28,800 turns. Their root is 169.7, and 30 turns more or
    // less still round to 170, so the drop can expect exactly 270.
    EXPECT_NEAR(road.stomper->storedBoostRounds, 8 * 3600, 30);
    EXPECT_NEAR(road.drop(), 270, 1e-6);
}

TEST(BoosterLinks, oneFromASourceWithoutPointsIsDropped) {
    CoinRoad road;
    EXPECT_TRUE(road.link<HammerBoostingConnection>(road.booster, road.machine, 1)->isQueued4Removal);
}

TEST(SteamLine, passesRotationAndIsCalmAgainAfterItsWave) {
    ProvingWorld bench;
    Machine *from = bench.put<Cogwheel>({100, 500, 1, 1, 50}), *to = bench.put<ClassicMoneyMachine>({500, 400});
    auto* line = bench.put<ClassicSteamLine>({from->arId, to->arId, .9, -1, -1, 42.7, -69, -42, -69});
    bench.begin();
    // Both ends are offsets from their machines, cut to whole units: 100 + 42.7 becomes 142, and
    // 500 - 69 is 431.
    EXPECT_EQ(line->position(), (Point{142, 431}));
    EXPECT_EQ(line->end(), (Point{458, 331}));

    const Rect calm = line->bounds();
    from->ownOmega = 20;
    bench.play(.5);
    EXPECT_NEAR(to->newOmegaDamper.omega2Self4Informer, .9 * from->newOmegaDamper.omega2Self4Informer, 1);
    EXPECT_NE(line->bounds(), calm);
    from->ownOmega = 0;
    bench.play(30);
    EXPECT_EQ(line->bounds(), calm);
}

TEST(Chain, turnsBothWheelsTheSameWayAtTheRatioOfTheirRings) {
    ProvingWorld bench;
    WorldTools::buy("PURC_CLAS_MONMACH", {400, 900});
    bench.begin();
    const auto wheels = bench.factory->findAll<ClassicCog>();
    // Turning backwards shows that the sign is passed on, and that the chain's own phase is
    // wrapped to a positive one although both wheels run into the negative.
    wheels[1]->ownOmega = -3;
    bench.play(1);
    EXPECT_LT(wheels[1]->phiGeneratedByThisFrame, 0);
    EXPECT_DOUBLE_EQ(wheels[0]->phiGeneratedByThisFrame, 2 * wheels[1]->phiGeneratedByThisFrame);
    EXPECT_GT(bench.factory->find<ChainConnector>()->totalPhiGeneratedByLifetime, 0) << "wrapped";
    EXPECT_TRUE(bench.put<ChainConnector>({wheels[0]->arId, wheels[1]->arId, 1, -1, -1, 0, 2})->isQueued4Removal);
}

TEST(Chain, closesWithWholeLinks) {
    const Ref<ChainVis> chain = make<ChainVis>(nullptr);
    // A belt round rings of 100 and 50 that are 300 apart is about 1080 long, enough for 27 links
    // of 40. Round two rings of 50, 200 apart, it is about 714, so 18 links sit slightly closer
    // than 40.
    chain->buildChainVisuals({{}, 100}, {{300, 0}, 50});
    EXPECT_EQ(chain->count(), 27);
    chain->buildChainVisuals({{}, 50}, {{200, 0}, 50});
    ASSERT_EQ(chain->count(), 18);
    EXPECT_NEAR(chain->child(2)->x(), 78.4607, .001);
    chain->visualizeLinkShift(chain->wrap(-39.2));
    EXPECT_NEAR(chain->child(2)->x(), 39.23, .01);
    // Two rings without size at one point leave a belt of no length; wrap and the shift must still
    // return, and no link may remain.
    chain->buildChainVisuals({{}, 0}, {{}, 0});
    chain->visualizeLinkShift(chain->wrap(5));
    EXPECT_EQ(chain->count(), 0);
}

TEST(PistonRod, pushesForwardsAndKeepsItsEndsThroughASave) {
    ProvingWorld bench;
    Machine *crank = bench.put<Cogwheel>({100, 500, 1, 1, 80}), *pump = bench.put<ClassicMoneyMachine>({500, 400});
    auto* rod = bench.put<PusherConnector>(
        {crank->arId, pump->arId, 1, -1, -1, PusherConnector::CRANK_TO_SLIDER, 7, 9, 65, 0, 30, -60, 40, PI / 2, 0});
    bench.begin();
    crank->ownOmega = -2;
    bench.play(1);
    EXPECT_GT(pump->phiGeneratedByThisFrame, 0);

    ProvingWorld later;
    later.load(bench.save());
    for (const PusherConnector* one : {rod, later.factory->find<PusherConnector>()}) {
        // The crank's pin circles at 65 round (100 + 7, 500 + 9). The slider keeps its x at 500 +
        // 30 and moves by 40 about 400 - 60 = 340: with arm.x at -65 its y is 380, with arm.x at
        // 65 it is 300.
        const Point arm = one->startOfRod() - Point{107, 509};
        EXPECT_NEAR(std::hypot(arm.x, arm.y), 65, 1e-9);
        EXPECT_NEAR(one->endOfRod().x, 530, 1e-9);
        EXPECT_NEAR(one->endOfRod().y, 340 + 40 * -arm.x / 65, 1e-9);
    }
}

TEST(PistonRod, isMirroredWithItsKitAndStaysSoThroughASave) {
    ProvingWorld bench;
    WorldTools::buy("PURC_CLAS_NARRMACHINE", {500, 900}, {.isReflected = true});
    ProvingWorld later;
    later.load(bench.save());
    for (const ProvingWorld* one : {&bench, &later}) {
        const PusherConnector* rod = one->factory->find<PusherConnector>();
        EXPECT_EQ(rod->startOfRod(), (Point{478, 787}));
        // Here it is the end of the rod that lies on the circle, of radius 55, whose centre is 170
        // to the left of the place of purchase.
        const Point arm = rod->endOfRod() - Point{330, 726};
        EXPECT_NEAR(std::hypot(arm.x, arm.y), 55, 1e-9);
    }
}
