// The world as a whole, and the short form of weeks of play in it.
#include "PlayedWood.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "ingame/spoiledSaves.h"

class OldBalloonPump;
class OldHammer;
class OldMine;
class OldWagon;

TEST(OldWorld, aNewcomerSpinsHisWayToAnEngineAndAPump) {
    PlayedWood place;
    place.begin();
    place.play(5);
    EXPECT_EQ(place.world->money, 0);
    EXPECT_EQ(place.world->explPercController->exploredPercents(), 0);
    place.player.play(60);
    EXPECT_TRUE(place.player.bought.contains("PURC_OLDENGINE"));
    place.player.play(1200);
    EXPECT_TRUE(place.player.bought.contains("PURC_OLDBALLOONSPUMP"));
    EXPECT_EQ(place.player.failures, std::set<std::string>());
}

TEST(OldWorld, allThatIsForSaleFindsItsPlaceAndEveryStageIsReadBackAsItWas) {
    PlayedWood place;
    place.grow([&] { place.expectReadBackAsItWas(); });
    place.expectAllWasBought();
}

TEST(OldWorld, goesOnAfterALoadAsItWouldHave) {
    PlayedWood place;
    place.grow();
    place.play(100, .8);
    place.expectToGoOnAfterLoad(200);
}

TEST(OldWorld, survivesAnyNumbersInItsSave) {
    PlayedWood place;
    place.grow();
    place.play(30, .5);
    const std::vector<double> whole = place.save();
    for (int round = 0; round < 100; ++round) {
        place.load(spoilCells(whole, 12));
        if (place.world->loadController->hasFailed()) continue;
        place.play(.1);
        place.play(2.5, .5);
    }
}

TEST(OldWorld, levelsThatWerePassedCountAsExplored) {
    PlayedWood place;
    place.begin();
    place.mint().upgradeLevel = 6;
    place.play(60, .5);
    EXPECT_EQ(place.world->explPercController->exploredPercents(), 13) << "three goals of 23";
}

TEST(OldWorld, machinesGrowByTheirRules) {
    PlayedWood place;
    place.grow();
    const struct {
        const ObjectClass* type;
        std::map<int, double> values;
    } RULES[] = {
        {classOf<OldMoneyMachine>(), {{6, 7}, {7, 14}, {22, 84}, {100, 1552}}},
        {classOf<OldMine>(), {{9, 11}, {10, 17}, {100, 1674}}},
        {classOf<OldWagon>(), {{9, 200}, {10, 400}, {100, 388'760}}},
        {classOf<OldHammer>(), {{9, 5.5}, {25, 36}, {100, 441}}},
        {classOf<OldBalloonPump>(), {{5, 10}, {15, 56}, {100, 3072}}},
    };
    for (const auto& [type, values] : RULES)
        for (const auto& [level, value] : values)
            EXPECT_EQ(as<Machine>(place.factory->findObjectOfType(type))->getUpgradedParams()[0]->getValue4Level(level),
                      value);
}

TEST(OldWorld, aMineMakesRoomAndBringsHammersToTheShopUntilARestart) {
    PlayedWood place;
    place.begin();
    const auto areHammersSold = [&] {
        return !place.world->shop->getPurchaseParamOfCode(Purchaser::findIdOfStringCode("PURC_OLDHAMMER"))
                    ->isUnlockedByTriggerOnly;
    };
    EXPECT_FALSE(areHammersSold());
    ASSERT_TRUE(place.build("PURC_OLDMINE", {-550, 8}));
    place.play(2);
    place.load(place.save());
    EXPECT_TRUE(areHammersSold());
    EXPECT_EQ(place.world->maxShownRect.left, -500);
    EXPECT_EQ(place.world->maxShownRect.right, 960);

    place.player.restart();
    EXPECT_FALSE(areHammersSold());
    EXPECT_EQ(place.world->maxShownRect.left, 0);
    EXPECT_EQ(place.world->objects.size(), 4);
}
