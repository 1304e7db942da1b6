// From the hammer's hit to the coin in the box.
#include "PlayedWood.h"
#include "ingame/newcore/descendants/machines/earliest/OldHammer.h"
#include "ingame/newcore/descendants/machines/earliest/OldMine.h"
#include "ingame/newcore/descendants/machines/earliest/OldWagon.h"

// Follows ore from a mine's heap through its wagon into the money machine, where it raises the
// worth of the coins.
struct OldOre : PlayedWood {
    // Mine 0 stands 550 to the left of the money machine, mine 1 at 1050. A refused place gives
    // null, so the tests assert the result.
    OldMine* buildMine(int number = 0) { return build<OldMine>("PURC_OLDMINE", {-550. - 500 * number, 8}); }
    // Sums the money machine, the heaps beside the mines and the loads on the wagons. Ore that
    // merely moves between them leaves the sum as it was.
    double oreAnywhere() const {
        double ore = mint().oreInside;
        for (const OldMine* mine : factory->findAll<OldMine>()) ore += mine->oreOutside;
        for (const OldWagon* wagon : factory->findAll<OldWagon>()) ore += wagon->oreInside;
        return ore;
    }
};

TEST_F(OldOre, makesCoinsWorthMoreAndWearsWithEach) {
    const struct {
        double ore, coins, money;
        int level;
    } CASES[] = {{0, 1, 2, 0}, {100, 1, 22, 0}, {0, 3, 3 * 2 * 80, 21}, {100, 693, 693 * 22, 0}};
    for (const auto& [ore, coins, money, level] : CASES) {
        mint().oreInside = ore;
        mint().upgradeLevel = level;
        // Ten phi make one coin. A batch is paid by the ore present at its start: 693 coins bring
        // 22 each, though by the end the ore has worn to 100 * .999^693, about 50.
        mint().gatheredPhiInCurrentState = 10 * coins;
        const double before = world->money;
        play(4);
        EXPECT_DOUBLE_EQ(world->money - before, money);
        EXPECT_NEAR(mint().oreInside, ore * std::pow(.999, coins), 1e-9);
        EXPECT_EQ(earned(Earning::WORKSHOP_MACHINE), world->money) << "a coin is counted once";
    }
}

TEST_F(OldOre, comesFromTapsAndFromHammersThatFaceTheirMine) {
    OldMine* mine = buildMine();
    ASSERT_TRUE(mine);
    play(20);
    EXPECT_EQ(mine->lifetimeEarnings, 0);
    // Eleven taps finish one cycle of 4 ore but not a second one.
    for (int taps = 0; taps < 11; ++taps) Player::tap(mine), play(.5);
    play(10);
    EXPECT_EQ(mine->lifetimeEarnings, 4);

    EXPECT_FALSE(build("PURC_OLDHAMMER", {-200, -400})) << "it needs a mine";
    // The seat is given relative to the mine: 153 to its right and 19 above its origin.
    ASSERT_TRUE(build("PURC_OLDHAMMER", {-550 + 153, 8 - 19}));
    EXPECT_FALSE(build("PURC_OLDHAMMER", {-550 + 153, 8 - 19})) << "the seat is taken";
    load(save());
    EXPECT_NEAR(factory->find<OldHammer>()->rotation(), PI / 2, 1e-9);
    const double before = earned(Earning::ORE_MINED);
    play(150, .1);
    // Ten cycles of 4 ore are due in 150 seconds; the tolerance allows one cycle more or less.
    EXPECT_NEAR(earned(Earning::ORE_MINED) - before, 10 * 4, 4);
}

TEST_F(OldOre, travelsInWagonsThatTakeLongerFromAfar) {
    OldMine* near = buildMine();
    ASSERT_TRUE(near && buildMine(1));
    const std::vector wagons = factory->findAll<OldWagon>();
    ASSERT_EQ(wagons.size(), 2u);
    // The time grows with the distance, 3 for every 100: 550 gives 16.5 and 1050 gives 31.5.
    EXPECT_NEAR(wagons[0]->neededPhi2ChangeState, 16.5, .01);
    EXPECT_NEAR(wagons[1]->neededPhi2ChangeState, 31.5, .01);

    near->oreOutside = 30;
    // Building the second mine took playing time, so the wagon is set back to let the times below
    // count from zero.
    wagons[0]->gatheredPhiInCurrentState = 0;
    play(17);
    EXPECT_EQ(wagons[0]->oreInside, 20) << "its first trip is an empty one";
    load(save());
    EXPECT_EQ(world->calcObjectsOfType<OldWagon>(), 2);
    play(10);
    EXPECT_EQ(mint().oreInside, 0);
    // The load taken at 16.5 arrives between 27 and 28 seconds, so 16.5 covers the way there and
    // back.
    play(1);
    EXPECT_EQ(mint().oreInside, 20);
    // The remaining 10 are loaded at 33 and have arrived by 44.5.
    play(16.5);
    EXPECT_EQ(mint().oreInside, 30);
}

TEST_F(OldOre, isNeitherLostNorMadeUpInANight) {
    OldMine* mine = buildMine();
    for (double heap : {333., 1e6}) {
        mint().oreInside = factory->find<OldWagon>()->oreInside = 0;
        mine->oreOutside = heap;
        stayAway(8 * 3600);
        EXPECT_EQ(oreAnywhere(), heap);
        // One load of 20 per 16.5 seconds makes about 34909 in eight hours. The heap of 333
        // therefore arrives whole, while of the million just that much does.
        EXPECT_NEAR(mint().oreInside, std::min(heap, 8 * 3600 / 16.5 * 20), heap / 1000);
    }
}
