/*
 * Checks how machines grow with their level, what their upgrades cost, and what rewards bring. The
 * parameter tests ask a rule for its node levels and then follow a value computed from the level
 * of a live engine. Tests on the Engines fixture start from a world without money, so an expected
 * balance can be worked out from the price row 150, 300, 600, 1200 and the coins a test adds.
 * Reward tests hand descriptions to that world or ask it for random ones. Tests that read texts
 * set the shared translator first and clear it at the end.
 */
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "globals/Translator.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/service/UpgradedParam.h"

// ---- parameters ----------------------------------------------------------------------------------------------------

TEST(UpgradedParam, leapsAtNodeLevels) {
    using Nodes = std::vector<int>;
    // Each row pairs a rule with the levels it should name. The geometric rule with 3 and 2
    // doubles from 3 and gives 6, 12, 24, the next being 48 and out of range. The triangular
    // progression with 10 and 5 has growing gaps: 10, then 15 more makes 25, then 20 more makes
    // 45. Zero steps must end the search and not loop: a progression from 4 with step 0 has the
    // single node 4.
    const struct {
        NodeFunctionParams rule;
        Nodes nodes;  // up to level 30
    } cases[] = {{{NodeFunctionParams::NO_NODES}, {}},
                 {{NodeFunctionParams::NATURAL, 10}, {10, 20, 30}},
                 {{NodeFunctionParams::SQUARE}, {1, 4, 9, 16, 25}},
                 {{NodeFunctionParams::TRIANGLE}, {1, 3, 6, 10, 15, 21, 28}},
                 {{NodeFunctionParams::PROGRESSION, 1, 1, 10}, {1, 11, 21}},
                 {{NodeFunctionParams::GEOM_PROGR, 1, 3, 2}, {6, 12, 24}},
                 {{NodeFunctionParams::TRIANG_PROGR, 1, 10, 5}, {10, 25}},
                 {{NodeFunctionParams::GEOM_PROGR}, {}},  // numbers that lead nowhere
                 {{NodeFunctionParams::PROGRESSION, 1, 4, 0}, {4}},
                 {{NodeFunctionParams::TRIANG_PROGR, 1, 0, 0}, {}},
                 {{NodeFunctionParams::NATURAL, 0}, {}}};
    for (const auto& one : cases) {
        Nodes nodes;
        // A level is a node exactly when it is the next node after the level before it, so asking
        // from level - 1 finds nodes without a separate query.
        for (int level = 1; level <= 30; ++level)
            if (one.rule.getNextNodeLevelAfter(level - 1) == level) nodes.push_back(level);
        EXPECT_EQ(one.nodes, nodes) << "rule " << one.rule.tp;
    }
}

// The nodes lie at 10 and 30. The value starts at 1, gains 1 per level up to 10 at level 9, and
// doubles to 20 at the node. From there it gains 2 per level: 22 at level 11 and 58 at level 29,
// viewed as 580 with the factor 10. The node at 30 doubles 58 to 116.
TEST(UpgradedParam, followsTheLevelOfItsMachine) {
    const UpgradeRule rule{.paramName = "Coin value",
                           .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
                           .simpleStep = [](double value, int nodes, int) { return value + std::pow(2, nodes); }};
    ProvingWorld place;
    Machine* engine = place.put<ClassicOldStyleEngine>({0., 0., 1., 1., 50.});
    const UpgradedParam param(*engine, rule, 10);
    EXPECT_EQ(1, param.value());
    engine->upgrade(11);
    EXPECT_EQ(22, param.value());
    EXPECT_EQ(580, param.getViewedValue4Level(29));
    EXPECT_EQ(116, param.getValue4Level(30));
    // The parameter keeps no value of its own that outlives the reset: it is back at 1 once the
    // machine has lost its levels.
    engine->prestigeReset(0);
    EXPECT_EQ(1, param.value());
}

// ---- upgrades of machines: 150 coins, then twice as much each time --------------------------------------------------

struct Engines : testing::Test {
    Engines() { place.begin(); }

    Machine* put(int level = 0) {
        Machine* engine = place.put<ClassicOldStyleEngine>({0., 0., 1., 1., 50.});
        // The level is written straight into the field, so no coins are spent and the price row
        // simply continues from there: level 2 asks 600 next.
        engine->upgradeLevel = level;
        return engine;
    }

    // Must stay above the reference below, which is bound through it; members are initialised in
    // the order of declaration, and the constructor body runs after both.
    ProvingWorld place;
    World& world = *place.world;
};

TEST_F(Engines, countWhatTheMoneyBuys) {
    Machine* engine = put();
    EXPECT_FALSE(engine->hasMoney4NextUpgrade());
    world.fixMoneyEarnings(1000);
    // Two upgrades cost 150 + 300 = 450 and a third needs 1050 in total. updateParams returns
    // whether the affordable number has changed, so 450 and 1049 report nothing new after 1000,
    // and 1050 does.
    EXPECT_TRUE(engine->priceCacher.updateParams(world.money));
    EXPECT_EQ(2, engine->priceCacher.maxNumberOfUpgrades4CurrentMoney);
    EXPECT_FALSE(engine->priceCacher.updateParams(450));
    EXPECT_FALSE(engine->priceCacher.updateParams(1049));
    EXPECT_TRUE(engine->priceCacher.updateParams(1050));
    EXPECT_EQ(3, engine->priceCacher.maxNumberOfUpgrades4CurrentMoney);
}

TEST_F(Engines, offerAsManyLevelsAsTheModeSays) {
    Machine* engine = put();
    // The engine stays at level 0 throughout, since the rows just ask and buy nothing. Mode 0
    // offers one level in the panel but not on the machine, mode 2 offers ten or none, and mode 4
    // offers whatever the money buys.
    const struct {
        int mode, affordable, levels;
        bool isOnMachine, isInPanel;
    } cases[] = {{0, 3, 1, false, true},  {1, 3, 1, true, true},    {1, 0, 0, false, false}, {2, 9, 0, false, false},
                 {2, 10, 10, true, true}, {3, 10, 0, false, false}, {4, 23, 23, true, true}, {5, 23, 3, true, true}};
    for (const auto& one : cases) {
        world.upgradeButtonsMode = one.mode;
        // The money is exactly the price of that many levels, so one coin less would drop a level.
        // Zero levels are handled apart, without asking for a price.
        world.money = one.affordable ? engine->getNextUpgradePrice(one.affordable) : 0;
        EXPECT_EQ(one.levels, engine->getNumOfUpgradesAccording2WorldUpgradingMode()) << one.mode;
        EXPECT_EQ(one.isOnMachine, bool(engine->getPossibleActionFlagsNow() & UPGRADE)) << one.mode;
        EXPECT_EQ(one.isInPanel, bool(engine->getPossibleActionFlagsNow(true) & UPGRADE)) << one.mode;
    }
}

TEST_F(Engines, areUpgradedFromTheLowestOn) {
    Machine* high = put(3);
    Machine* low = put();
    Machine* lowToo = put();
    world.fixMoneyEarnings(2000);

    // Half of 2000 allows 1000. The two low engines take turns: 150 + 150 + 300 + 300 = 900 for
    // four levels, and the next 600 would go beyond the limit. The extra price is what one more
    // level for all three would cost from there, the high one asking 1200.
    const World::UpgradeOfAll half = world.calcPrice2UpgradeAllMachinesLikeThis(*high, .5);
    EXPECT_EQ(900, half.price);
    EXPECT_EQ(4, half.lvls);
    EXPECT_EQ(600 + 600 + 1200, half.extraprice);
    EXPECT_EQ(3, half.total);

    // A share of 0 asks for one level on each of the three engines: 150 + 150 + 1200 = 1500.
    const World::UpgradeOfAll one = world.calcPrice2UpgradeAllMachinesLikeThis(*high, 0);
    EXPECT_EQ(1500, one.price);
    EXPECT_EQ(0, one.extralvls);

    // The machine passed in just tells which kind is meant; it is the highest here and gets no
    // level.
    world.upgradeAllMachinesLikeThis(*high, .5);
    EXPECT_EQ(1100, world.money);
    EXPECT_EQ((std::vector<int>{3, 2, 2}),
              (std::vector<int>{high->upgradeLevel, low->upgradeLevel, lowToo->upgradeLevel}));
    EXPECT_EQ(450, low->purchasedPrice);
}

TEST_F(Engines, tellTheirLevelAndPrice) {
    Translator::translator = make<Translator>();
    Machine* engine = put(2);
    EXPECT_EQ("Level: 2; Upgrade cost: 600", engine->buildUpgradeLevelInfo());
    EXPECT_EQ("Engine", engine->getLocalizedName());
    // The fraction of a second is dropped in the text: 90.7 seconds read as 01:30.
    engine->receiveBoost(90.7);
    EXPECT_EQ("Boost 01:30", engine->buildBoostInfo());
    Translator::translator = nullptr;
}

// ---- rewards -------------------------------------------------------------------------------------------------------

TEST_F(Engines, takeTheRewardMeantForThem) {
    // Held by a Ref because the machine is sold below while the late reward still refers to it.
    const Ref<Machine> first = put();
    Machine* second = put();
    const RewardDesc boost{REW_MACHINE_BOOST, 0, 30, 0, second};
    const RewardDesc late{REW_MACHINE_UPGRADE, 0, 5, 1, first.get()};
    world.sellDraggedObjects({first});
    // The better copy doubles the 30 seconds, and the boost goes to the machine named in the
    // reward.
    world.receiveReward(boost.makeBetterCopy());
    EXPECT_EQ(60, second->boostTimeLeft);
    world.fixMoneyEarnings(10);
    // The machine of this reward has left the world by now. The reward must neither fail nor touch
    // the 10 coins.
    world.receiveReward(late);
    EXPECT_EQ(10, world.money);
}

TEST_F(Engines, rewardsReachTheWorld) {
    world.receiveReward({REW_MORE_MONEY, 2000});
    EXPECT_EQ(2000, world.money);
    EXPECT_EQ(2000, world.coinsStatsController->getEarningValOfType(Earning::REWARDS));
    world.receiveReward({REW_TAP_BOOST, 3, 60});
    EXPECT_EQ(3, world.getTapCoef());
    const int cog = Purchaser::findIdOfStringCode("PURC_CLAS_COG21");
    // The second value is a factor on the price, not the part taken off: .5 halves it, .8 would
    // make it cheaper by 20%.
    world.receiveReward({REW_PURC_PRICE_DEC, double(cog), .5});
    EXPECT_EQ(6, world.shop->getCurrentPrice4Purchase(cog));
}

TEST_F(Engines, randomRewardsAreWorthHaving) {
    world.fixMoneyEarnings(10'000);
    const int cog = Purchaser::findIdOfStringCode("PURC_CLAS_COG21");
    // With a single row left in the shop, a reward about a purchase can only mean this cog, which
    // makes the random picks below predictable.
    std::erase_if(world.shop->purchaseParams,
                  [=](const Ref<PurchaseParam>& row) { return row->codeInPurchaser != cog; });
    EXPECT_NE(REW_PURC_FREE, world.buildRandomGremlinReward(REW_PURC_FREE).type) << "nothing is for sale yet";
    world.shop->trigUnlockPurchase(cog);
    // The rewards are drawn at random, so the bounds are checked over many draws. The coins must
    // lie between 5% and 15% of the 10,000 given above.
    for (int i = 0; i < 300; ++i) {
        const RewardDesc small = world.buildRandomNarrativiumReward(4);
        EXPECT_NE(REW_PURC_FREE, small.type);
        const RewardDesc coins = world.buildRandomGremlinReward(REW_MORE_MONEY);
        EXPECT_TRUE(coins.rewardVal1 >= 500 && coins.rewardVal1 < 1500) << coins.rewardVal1;
        const RewardDesc cheap = world.buildRandomGremlinReward(REW_PURC_PRICE_DEC, 100, 11);
        EXPECT_EQ(cog, cheap.rewardVal1);
        EXPECT_TRUE(cheap.rewardVal2 >= .05 && cheap.rewardVal2 < .08) << cheap.rewardVal2;
    }
}

TEST(Reward, saysWhatItBrings) {
    Translator::translator = make<Translator>();
    const double cog = Purchaser::findIdOfStringCode("PURC_CLAS_COG21");
    // The factors .8 and .93 also test rounding: 1 - .93 is slightly below .07 in binary, so
    // cutting off the fraction would show 6% and not 7%.
    const std::pair<RewardDesc, std::string> cases[] = {
        {{REW_MORE_MONEY, 1500}, "+1.5K coins"},
        {{REW_PURC_PRICE_DEC, cog, .8}, "Cogwheel 1:2 cheaper by 20%"},
        {{REW_PURC_PRICE_DEC, cog, .93}, "Cogwheel 1:2 cheaper by 7%"},
        {{REW_PURC_FREE, cog, 1}, "Free purchase: Cogwheel 1:2(1)"},
        {{REW_TAP_BOOST, 2, 600}, "Taps are 100% stronger for next 10:00"},
        {{REW_MACHINE_BOOST, 0, 60}, ""}};
    for (const auto& [reward, text] : cases) EXPECT_EQ(text, reward.getTextDesc());
    // The better copy doubles the discount and not the factor: 20% off becomes 40% off, which
    // leaves .6 of the price.
    EXPECT_NEAR(.6, RewardDesc({REW_PURC_PRICE_DEC, cog, .8}).makeBetterCopy().rewardVal2, 1e-9);
    Translator::translator = nullptr;
}
