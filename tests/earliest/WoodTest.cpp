// The world as a whole.
#include "PlayedWood.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/newcore/worlds/worldTools.h"

// The growth rules below need these classes just as names for classOf, so declarations are enough.
class OldBalloonPump;
class OldHammer;
class OldMine;
class OldWagon;

using OldWorld = PlayedWood;

TEST_F(OldWorld, nothingMovesUntilThePlayerSpinsIt) {
    play(5);
    EXPECT_EQ(world->money, 0);
    EXPECT_EQ(world->explPercController->exploredPercents(), 0);
}

TEST_F(OldWorld, levelsThatWerePassedAreNotExplored) {
    mint().upgradeLevel = 5;
    // The level is set directly to 5, past the lower ones. One goal of 23 is 4.3 percent, which is
    // shown as 4; counting the skipped levels too would give more.
    play(60, .5);
    EXPECT_EQ(world->explPercController->exploredPercents(), 4) << "one goal of 23";
}

TEST_F(OldWorld, machinesGrowByTheirRules) {
    const struct {
        // Maps a level to the value of the machine's first upgraded parameter. Neighbouring levels
        // catch the jumps in growth: a wagon goes from 200 at level 9 to 400 at level 10.
        const ObjectClass* type;
        std::map<int, double> values;
    } RULES[] = {
        {classOf<OldMoneyMachine>(), {{6, 7}, {7, 14}, {22, 84}, {100, 1552}}},
        {classOf<OldMine>(), {{9, 11}, {10, 17}, {100, 1674}}},
        {classOf<OldWagon>(), {{9, 200}, {10, 400}, {100, 388'760}}},
        {classOf<OldHammer>(), {{9, 5.5}, {25, 36}, {100, 441}}},
        {classOf<OldBalloonPump>(), {{5, 10}, {15, 56}, {100, 3072}}},
    };
    for (const auto& [type, values] : RULES) {
        // The parameter belongs to a machine created just for this, so its values are read by
        // level without upgrading anything.
        const UpgradedParam* param = as<Machine>(factory->createObjectOfClass(type, {0, 0}))->getUpgradedParams()[0];
        for (const auto& [level, value] : values) EXPECT_EQ(param->getValue4Level(level), value) << type->name;
    }
}

TEST_F(OldWorld, aMineMakesRoomAndBringsHammersToTheShopUntilARestart) {
    EXPECT_FALSE(isInShop("PURC_OLDHAMMER"));
    ASSERT_TRUE(build("PURC_OLDMINE", {-550, 8}));
    play(2);
    // The wider view and the hammer in the shop have to survive saving and loading, not just
    // follow from the purchase.
    load(save());
    EXPECT_TRUE(isInShop("PURC_OLDHAMMER"));
    EXPECT_EQ(world->maxShownRect.left, -500);
    EXPECT_EQ(world->maxShownRect.right, 960);

    // A restart takes back both the room and the shop's offer and leaves the four objects of the
    // beginning.
    player.restart();
    EXPECT_FALSE(isInShop("PURC_OLDHAMMER"));
    EXPECT_EQ(world->maxShownRect.left, 0);
    EXPECT_EQ(world->objects.size(), 4);
}

TEST_F(OldWorld, whatWasBuiltBesideItOnAWideScreenStaysWithinReach) {
    const Machine* cog = WorldTools::buy("PURC_OLDCOG", {-300, 900});
    world->react2Resize({960, 1706});
    // The cog at -300 lies outside maxShownRect, whose left edge stays at 0, so the shown zone has
    // to reach further than that rectangle.
    EXPECT_TRUE(world->getShownZone().contains(cog->position()));
    EXPECT_EQ(world->maxShownRect.left, 0);
}

TEST_F(OldWorld, isNotWidenedByWhatStandsAtItsEdgeNorBeyondTheWidestScreen) {
    // One cog stands just outside the left edge, the other far beyond what a screen can show.
    // Neither may stretch the zone after loading.
    for (double x : {-72., -700.}) WorldTools::buy("PURC_OLDCOG", {x, 600});
    WorldTools::buy("PURC_OLDMONMACH", {40, 1100});  // one of its cogs sticks out
    load(save());
    EXPECT_EQ(view->zone(), world->maxShownRect);
}
