// What adds to the coins of the sea: drills, filters, gas tanks and tap accumulators.
#include "Ocean.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/descendants/connectors/underwater/ResourceElevator.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/underwater/Deposit.h"
#include "ingame/newcore/descendants/machines/underwater/Drill.h"
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"
#include "ingame/newcore/descendants/machines/underwater/TapAccumulator.h"
#include "ingame/newcore/descendants/machines/underwater/WaterFilter.h"
#include "ingame/newcore/descendants/machines/underwater/WaterTreasureChest.h"

namespace {
// Follows the money from the further sources of the sea: a drill with its deposit, a filter, gas
// tanks beside the base and an accumulator over the chest. The builders set ownOmega, so that
// drill and filter run without a train. Most checks are balances: what the sources say they made
// is compared with the money, after saves, a sale or a week away, once the coins on their way have
// had time to land. drill() searches anew at each call, because a load in between may have
// replaced the machine.
struct Gold : Ocean {
    Drill& drill() { return *factory->find<Drill>(); }
    void buildDrill() { build<Drill>("PURC_DRILL", {-100, 1480})->ownOmega = 20; }
    WaterFilter* buildFilter() {
        world->expandMaxShownRect("top", 1500);
        auto* filter = build<WaterFilter>("PURC_FILTER", {100, -400});
        filter->ownOmega = 500;
        return filter;
    }
};
}  // namespace

TEST_F(Gold, aDrillDigsEverHarderUntilADepositAndSendsAllOfItHomeThroughAnySave) {
    buildDrill();
    ASSERT_TRUE(playUntil([this] { return !drill().isDigging; }, 1000));
    const double depth = drill().currentDepth, effort = drill().neededPhi2ChangeState;
    ASSERT_GT(depth, 100);
    // Every 10 of depth make the digging 6 percent harder. At a depth of 200 the effort is 3 *
    // 1.06^19, about 9.1, and the deposit holds 2000.
    EXPECT_NEAR(3 * std::pow(1.06, depth / 10 - 1), effort, 1e-9);
    EXPECT_EQ(10 * depth, factory->find<Deposit>()->maxStored);
    EXPECT_GE(world->maxShownRect.bottom, factory->find<Deposit>()->y() + 49);

    // The loop ends when the drill digs again, which means that the deposit is used up. Loading at
    // every 37th step makes the saves fall in different moments of the work.
    for (int i = 0; i < 1e4 && !drill().isDigging; ++i) {
        if (i % 37 == 0) load(save());
        play(.1, .1);
    }
    EXPECT_FALSE(factory->find<Deposit>());
    EXPECT_EQ(1, world->connections.size()) << "only the one from its cog";
    EXPECT_EQ(effort, drill().neededPhi2ChangeState);
    // The drill is stopped so that it adds nothing more while the last coins come home. What it
    // still stores is counted at 10 apiece, like the rest.
    drill().ownOmega = 0;
    play(40, .1);
    EXPECT_NEAR(10 * depth * 10, world->money + 10 * drill().storedResources, 1e-6);

    const double before = drill().neededPhi2ChangeState;
    drill().upgrade(11);
    // Each of the eleven levels halves the effort, and 2^11 is 2048.
    EXPECT_EQ(before / 2048, drill().neededPhi2ChangeState);
    EXPECT_EQ(46, drill().getOutputCoefFromParams());
}

TEST_F(Gold, aMirroredDrillSendsItsCoinsFromItsDoorAndAnOldSaveCountsItsDepositWithIt) {
    buildDrill();
    drill().reflectInsideRect(nullptr);
    ASSERT_TRUE(playUntil([this] { return !drill().isDigging; }, 1000));
    const auto elevator = [this] { return drill().findIncomingConnectionOfType<ResourceElevator>(); };
    // Clearing both codes imitates a save in which the elevator and the deposit at its lower end
    // did not yet share the code of the drill. The load functions for the given version have to
    // restore them.
    elevator()->purchaseCode = elevator()->obFrom->purchaseCode = 0;

    load(save());
    world->afterLoadFunctions("0.4.7");
    EXPECT_EQ(drill().purchaseCode, elevator()->purchaseCode);
    EXPECT_EQ(drill().purchaseCode, factory->find<Deposit>()->purchaseCode);
    play(40, .1);
    // The offset of 65 to the right is that of the door after mirroring.
    EXPECT_EQ(drill().position() + (Point{65, -154}), drill().findOutgoingMover()->getMovedItemCoords(0));
    EXPECT_GT(world->money, 0);
}

TEST_F(Gold, drillAndFilterWorkThroughAWeekAndLoseNothing) {
    buildDrill();
    const WaterFilter* filter = buildFilter();
    play(3);
    stayAway(7 * 86400);
    // One coin of 5000 every two seconds makes 302,400 coins in a week, about 1.5 billion.
    EXPECT_NEAR(7 * 86400 / 2 * 5000., filter->lifetimeEarnings, 1e7);
    EXPECT_GT(drill().lifetimeEarnings, 1e5);

    const double made = filter->lifetimeEarnings + drill().lifetimeEarnings;
    play(60, .1);
    EXPECT_GE(world->money, made);
    // In the last minute the filter alone adds up to 30 coins, or 150,000. The limit leaves a
    // little more for the drill and for coins on their way.
    EXPECT_LT(world->money, made + 2e5);
}

TEST_F(Gold, aFilterThatIsSoldLeavesNothingBehindButItsCoins) {
    const int machines = world->objects.size();
    const Ref<WaterFilter> filter = buildFilter();
    // The filter is sold while it is at work, and coins still falling then have a minute to
    // arrive.
    play(10.6);
    sell(filter);
    play(60, .1);
    EXPECT_GE(world->money, 20'000);
    EXPECT_EQ(filter->lifetimeEarnings, world->money);
    EXPECT_EQ(machines, world->objects.size());
    EXPECT_EQ(0, world->tracks.size() + world->joints.size() + world->connections.size());
}

TEST_F(Gold, aTankClimbsWithTheBaseAndHandsItAPointForEachLoadOfItsGas) {
    auto* tank = build<ExpandedAirConvertor>("PURC_GAS1TANK", base().position() + Point{-220, -95});
    const auto* outer = build("PURC_GAS2TANK", tank->position() - Point{105, 5});
    EXPECT_FALSE(tank->isSellable() || outer->isSellable());
    base().upgrade(3);
    // The tank was let go 5 off its seat in both directions and has snapped into it. It keeps the
    // same offset from the base after three levels.
    EXPECT_EQ(base().position() + (Point{-225, -100}), tank->position());
    EXPECT_EQ(base().position() + (Point{-335, -100}), outer->position());

    for (auto [value, gas] : {std::pair{8, OxygenBubble::NEON}, {99, OxygenBubble::HELIUM}, {25, OxygenBubble::NEON}}) {
        put<OxygenBubble>({tank->x(), tank->y() + 200, value, 1, gas})->startFreeFall();
        play(1);
    }
    // The helium is not taken. The neon adds up to 33, which is three points of 10 for the base
    // and 3 left in the tank.
    EXPECT_EQ(3, tank->gasCollected);
    EXPECT_EQ((std::vector<double>{0, 3}), base().receivedBonusesOfTypes);
}

TEST_F(Gold, anAccumulatorSpendsTheRootOfItsTapsOnEachCoin) {
    const Point chest = factory->find<WaterTreasureChest>()->position();
    auto* accumulator = build<TapAccumulator>("PURC_TAPACCUM", chest - Point{0, 227});
    const struct {
        int taps;
        double coins, gain;
    } drops[] = {{4, 3, 4}, {0, 1, 0}, {100, 1, 10}, {0, 2, 2 * std::sqrt(90)}};
    // The gain is the root of the stored taps times the number of coins in the drop, but no more
    // than the store holds. Four taps and three coins would ask for 3 * 2 = 6 and get 4. A hundred
    // taps and one coin give 10 and leave 90, so the next two coins gain 2 * 9.49.
    for (const auto& [taps, coins, gain] : drops) {
        const double before = world->money;
        accumulator->accumulateTaps(taps);
        put<Coin>({chest.x + 40, chest.y - 400, 7, coins})->startFreeFall();
        play(4);
        EXPECT_NEAR(7 + gain, world->money - before, 1e-9) << taps;
    }

    accumulator->accumulatedTaps = 0;
    tap(accumulator);
    EXPECT_EQ(1, accumulator->accumulatedTaps);
    auto* hammer = build("PURC_HAMMER", accumulator->position() + Point{80, 0});
    // One and a half times the needed phase makes a single hit, which counts as two taps.
    hammer->receivePhase(hammer->neededPhi2ChangeState * 1.5);
    play(5);
    EXPECT_EQ(1 + 2, accumulator->accumulatedTaps);

    base().incCollectedOxygenBy(5);
    const double before = world->money;
    play(3);
    // The coin itself is worth 10, and the root of three taps adds about 1.7. More than 11
    // therefore shows that the accumulator has caught it.
    EXPECT_GT(world->money - before, 11) << "the base's own coin, which falls beside the middle of the chest";
}

TEST_F(Gold, aCoinFallsPastAnAccumulatorThatIsMovedAsideMeanwhile) {
    const Point chest = factory->find<WaterTreasureChest>()->position();
    auto* accumulator = build<TapAccumulator>("PURC_TAPACCUM", chest - Point{0, 227});
    accumulator->accumulateTaps(100);
    const double before = world->money;
    put<Coin>({chest.x, chest.y - 400, 7, 1})->startFreeFall();
    play(.1);
    // The coin is still above the accumulator at this moment. Whether it gains must depend on what
    // stands in its way when it gets there, so the taps stay unspent.
    accumulator->changePos(accumulator->position() + Point{300, 0});
    play(4);
    EXPECT_EQ(7, world->money - before);
    EXPECT_EQ(100, accumulator->accumulatedTaps);
}
