// Goods: who makes them, where they can go, and what they do there.
#include "PlayedIslands.h"
#include "ingame/newcore/descendants/machines/islands/GoodsProducer4Island.h"
#include "ingame/newcore/service/placing/DraggedPin.h"
#include "ingame/newcore/visuals/islands/transport.h"

// Builds real worlds through the `PlayedIslands` fixture and compares goods with figures worked
// out by hand. Islands are discovered around the home island first, then producers or ways are
// bought onto their rims, and only playing time makes, moves or wears off goods. A way must be
// aimed and approved before it carries, so tests of traffic use `connect`, while a bare `build`
// leaves an unfinished way. The last test needs no world and steps the picture of the traffic by
// itself.
class IceHammer;

using IslandGoods = PlayedIslands;

TEST_F(IslandGoods, boostAnIslandByKindAndWearOff) {
    home()->receiveBonusGoods(100, FloatingIsland::SNOW);
    home()->receiveBonusGoods(100, FloatingIsland::DESERT);
    home()->receiveBonusGoods(.5, FloatingIsland::GRASS);
    play(1. / 60);
    EXPECT_NEAR(2.867, home()->cachedOutBoost, .001);
    play(100, .25);
    // 100 has halved to 50. The 1/60 played for the first check counts too, but its loss stays
    // within the .01 allowed.
    EXPECT_NEAR(50, home()->getBonusGoods(FloatingIsland::SNOW), .01);
}

TEST_F(IslandGoods, aTradeKeepsToItsKindOfIslandAndGainsByItsNeighbours) {
    FloatingIsland* snow = discover(SNOWY, {1, 0});
    EXPECT_FALSE(build("PURC_ICEPYRAMID", home(), 1));
    auto* drill = build<GoodsProducer4Island>("PURC_ICEPYRAMID", snow, 0);
    auto* twin = build<GoodsProducer4Island>("PURC_ICEPYRAMID", snow, 1);
    auto* hammer = build<GoodsProducer4Island>("PURC_ICEHAMMER", snow, 11);
    // A neighbour doubles the 40 of a new pyramid. At level 10 the twin lifts that factor to 5.25,
    // while its own 38 is only doubled, as the drill has stayed at its first level.
    EXPECT_EQ(2 * 40, drill->getOutputCoefFromParams());
    twin->upgrade(10);
    EXPECT_EQ(5.25 * 40, drill->getOutputCoefFromParams());
    EXPECT_EQ(38 * 2, twin->getOutputCoefFromParams());
    EXPECT_EQ(20, hammer->getOutputCoefFromParams());

    world->sellDraggedObjects({hammer});
    play(1, .25);
    const double before = snow->ownGoodsStored;
    play(1, .25);
    // 1 is the island's own, 5.25 comes from the drill and 76 from the twin; the hammer was sold
    // before the measured second began.
    EXPECT_NEAR(1 + 5.25 + 76, snow->ownGoodsStored - before, .01);
}

TEST_F(IslandGoods, aWayReachesOnlyRimPointsThatFaceIt) {
    for (HexCell cell : {HexCell{1, 0}, {2, 1}, {1, 1}, {-1, -2}, {-1, 0}}) discover(SANDY, cell);
    using Ends = std::set<std::array<int, 3>>;  // cell and rim point
    const struct {
        std::string_view kit;
        int base;
        // Compared as a whole set, so a point too many fails like a missing one. The island at {1,
        // 1} is in no set and must never turn up.
        Ends ends;
    } cases[] = {{BRIDGE, 3, {{1, 0, 7}, {1, 0, 8}, {1, 0, 9}, {1, 0, 10}}},
                 {BRIDGE, 5, {{1, 0, 7}, {1, 0, 8}, {1, 0, 9}, {1, 0, 10}, {2, 1, 10}}},
                 {BRIDGE, 9, {{-1, 0, 2}, {-1, 0, 3}, {-1, 0, 4}, {-1, 0, 5}}},
                 {CABLEWAY, 1, {{-1, -2, 5}, {-1, -2, 6}, {-1, -2, 7}}}};
    for (const auto& [kit, base, ends] : cases) {
        Ends found;
        // The result of `build` is used unchecked, so each base has to be a rim point where the
        // kit finds a hold.
        for (const ConnectorPin* pin : DraggedPin::findPinsInReach(*build(kit, home(), base)->getPin(1))) {
            const HexCell cell = as<FloatingIsland>(pin->host)->cell;
            found.insert({cell.x, cell.y, FloatingIsland::getRimPointOf(*pin)});
        }
        EXPECT_EQ(ends, found) << kit << base;
    }
}

TEST_F(IslandGoods, twoWaysCarryTheRootOfTwoAndAnUnfinishedOneNothing) {
    FloatingIsland *snow = discover(SNOWY, {1, 0}), *sand = discover(SANDY, {2, 0});
    build(BRIDGE, snow, 10);
    // Without production of its own the island's store can change only through ways.
    snow->ownOmega = 0;
    snow->ownGoodsStored = 1000;
    play(10, .25);
    EXPECT_EQ(1000, snow->ownGoodsStored);

    const IslandWay* west = connect(BRIDGE, snow, 9, home(), 3);
    IslandWay* east = connect(CABLEWAY, snow, 4, sand, 8);
    east->upgrade(10);
    play(10, .25);
    EXPECT_NEAR(500, snow->ownGoodsStored, .01);
    // 500 goods left the store, yet each of two ways is credited with 500 / 1.414 = 353.6,
    // together 707. The unfinished bridge still stands on the rim and must not count as a third.
    // Ten upgrades multiply the cableway's share by 2.4, to 848.5.
    EXPECT_NEAR(500 / std::sqrt(2), west->cumulativeGoodsTransferred, .01);
    EXPECT_NEAR(2.4 * 500 / std::sqrt(2), east->cumulativeGoodsTransferred, .01);
    EXPECT_GT(sand->getBonusGoods(FloatingIsland::SNOW), 800);
    EXPECT_EQ(0, sand->getBonusGoods(FloatingIsland::DESERT));
}

TEST_F(IslandGoods, keepBoostingThroughAWeekAway) {
    connect(CABLEWAY, discover(SNOWY, {-1, -1}), 6, home(), 11);
    play(1000, .5);
    const double watched = measureGain([&] { play(1000, .5); }) / 1000;
    load(save());
    constexpr double WEEK = 7 * 24 * 3600;
    // The 6 seconds after the absence are measured but not divided by, which hardly matters beside
    // the 604800 of a week.
    const double away = measureGain([&] { stayAway(WEEK), play(6, .25); }) / WEEK;
    EXPECT_GT(watched, 6 * .1);
    EXPECT_GT(away / watched, .9);
}

TEST_F(IslandGoods, aWayThatIsSavedBeforeItsApprovalStillWaitsForIt) {
    const FloatingIsland* snow = discover(SNOWY, {-1, 0});
    const Point end = snow->getPin(4)->outer();
    // `connect` has already approved the way, so the flag is set again to put it back into
    // waiting.
    connect(CABLEWAY, home(), 8, snow, 4)->hasSomething2DefineBeforeItCanWork = true;
    load(save());
    // The way was built last, so it is expected at the end of the loaded list as well.
    IslandWay* way = as<IslandWay>(world->objects[world->objects.size() - 1]);
    play(5, .25);
    EXPECT_EQ(0, way->cumulativeGoodsTransferred);
    EXPECT_NEAR(end.x, way->getPin(IslandWay::FAR_PIN)->outer().x, 1.5);
    EXPECT_NEAR(end.y, way->getPin(IslandWay::FAR_PIN)->outer().y, 1.5);
    way->approveBridgeConnection();
    play(5, .25);
    EXPECT_GT(way->findIslandTo()->getBonusGoods(FloatingIsland::GRASS), 0);
}

TEST(IslandTraffic, growsWithTheFlowUpToTenWagonsThatStayOnTheirPath) {
    const struct {
        double length, loads;
        // No load means no wagon, a trickle of .2 still shows one, and 50 loads stop at ten. A
        // path without length keeps its single wagon at 0.
        int fewest, most;
    } cases[] = {{400, 0, 0, 0}, {400, .2, 1, 1}, {400, 3, 3, 4}, {2000, 50, 10, 10}, {0, 3, 1, 1}};
    for (const auto& [length, loads, fewest, most] : cases) {
        const Ref<RailWithGoodsVis> traffic = make<RailWithGoodsVis>(RailWithGoodsVis::CARTS, 50);
        traffic->initSegmentPath({{}, {length, 0}});
        traffic->setLoadsPerRun(loads);
        for (int frame = 0; frame < 2000; ++frame) traffic->doStep(.05);
        EXPECT_GE(traffic->count(), fewest) << loads;
        EXPECT_LE(traffic->count(), most) << loads;
        for (const Ref<DisplayObject>& wagon : traffic->children())
            EXPECT_TRUE(wagon->x() >= 0 && wagon->x() <= length);
    }
}
