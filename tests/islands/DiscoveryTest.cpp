// The grid, the planes, and what they find.
#include "PlayedIslands.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/descendants/machines/islands/OrnivanPlane.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "service/plane.h"
#include "stage/Wishes.h"

// The name is enough, as clouds are merely counted here by type.
class ThunderCloud;

namespace {
// The islands' world with helpers for planes and for the grid. Cells are measured from the home
// island, so it must exist whenever a position is checked.
struct Discovery : PlayedIslands {
    // A single plane stands for `number` merged ones, which spares the tests from launching them
    // one by one.
    OrnivanPlane* launch(double number) {
        OrnivanPlane* plane = put<OrnivanPlane>({home()->x(), home()->y(), -1});
        plane->numMerged = number;
        return plane;
    }
    void flyUntil(const OrnivanPlane* plane, OrnivanPlane::Phase phase) {
        ASSERT_TRUE(playUntil([=] { return plane->currentPhase == phase; })) << phase;
    }
    // Clouds count as finds too; the 1 taken off is the home island, which nobody had to find.
    int countFound() const {
        return world->calcObjectsOfType<FloatingIsland>() + world->calcObjectsOfType<ThunderCloud>() - 1;
    }
    void expectEachOnACellOfItsOwn() const {
        std::set<std::pair<int, int>> cells;
        for (const auto* one : player.wishes().findKindOf<ElementOnHexCellGrid>()) {
            EXPECT_TRUE(cells.insert({one->cell.x, one->cell.y}).second);
            // Cells are 600 apart, and each row is shifted by half a cell: {1, 0} lies at (600, 0)
            // from home and {1, 1} at (300, 600). The division by 2. keeps the half for odd rows.
            EXPECT_EQ(one->position() - home()->position(), Point(one->cell.x - one->cell.y / 2., one->cell.y) * 600);
            EXPECT_TRUE(world->maxShownRect.contains(one->position()));
        }
    }
};
}  // namespace

TEST(HexMap, aFreeCellIsTheLikelierTheMoreNeighboursItHas) {
    HexMapOfIslands map;
    map.registerHexCellTaken({0, 0});
    map.registerHexCellTaken({1, 0});
    std::map<std::pair<int, int>, int> chosen;
    for (int i = 0; i < 10'000; ++i) {
        const HexCell cell = map.findNextPoint4Discovery();
        ++chosen[{cell.x, cell.y}];
    }
    // Two taken neighbours have eight free cells around them. {1, 1} and {0, -1} touch both and
    // weigh 2, the other six weigh 1, which makes 10 shares of 1000 draws.
    EXPECT_EQ(8u, chosen.size());
    for (const auto& [cell, times] : chosen)
        EXPECT_NEAR(times, cell == std::pair(1, 1) || cell == std::pair(0, -1) ? 2000 : 1000, 150);
    // Both points lie halfway between two rows and go to the row with the higher number. Row 1
    // puts x at .5, which goes up to 1 as well.
    EXPECT_EQ((HexCell{1, 1}), map.getHexPoint4ScreenCoords({0, 300}));
    EXPECT_EQ((HexCell{0, 0}), map.getHexPoint4ScreenCoords({0, -300}));
}

TEST(HexMap, cloudsStayAboutAFifthOfAll) {
    const struct {
        int islands, clouds;
        double chance;
    } cases[] = {{3, 0, 0}, {4, 0, 1}, {4, 1, .2}, {6, 2, .2}, {17, 3, .2}, {5, 2, 0}, {10, 1, 1}};
    // No cloud among four islands, or one among ten, makes the next a certainty; two among five
    // rule it out. Between these the chance is .2, and with three islands it is still 0.
    for (const auto& [islands, clouds, chance] : cases)
        EXPECT_EQ(chance, FloatingIslandsWorld::calcChanceOfCloud(islands, clouds)) << islands << ' ' << clouds;
}

TEST_F(Discovery, oneDeliveryFillsAsManyCellsAsItPaysFor) {
    const Point first = target()->position();
    target()->receiveSentryPoints(300);
    EXPECT_EQ(2, countFound());
    EXPECT_EQ(first, factory->findAll<FloatingIsland>()[1]->position());
    // The two cells cost 275 of the 300 points together, and the rest counts towards the third.
    EXPECT_EQ(25, target()->ptsStored);
    EXPECT_EQ(1125, target()->ptsNeeded);
    target()->receiveAdsView("");
    // One view adds a third of the need: 25 + 1125 / 3 = 400.
    EXPECT_EQ(400, target()->ptsStored);
}

TEST_F(Discovery, theGridStaysWhereItWasWhenThePhoneIsTurned) {
    target()->receiveSentryPoints(1e4);
    world->react2Resize({1700, 960});
    target()->receiveSentryPoints(1e8);
    const std::vector<double> cells = save();
    // The map is emptied before loading, so a cell that is known to be taken afterwards owes
    // nothing to the old map.
    sky().hmp = {};
    load(cells);
    target()->receiveSentryPoints(1e40);
    EXPECT_GT(countFound(), 30);
    expectEachOnACellOfItsOwn();

    world->doRestart();
    EXPECT_EQ(0, countFound());
    // Neighbouring cells are 600 or about 671 apart, so the new target is next to home again.
    EXPECT_LT(Routines::getDistBetweenPoints(home()->position(), target()->position()), 700);
}

TEST_F(Discovery, aDamagedNeedDoesNotFillTheSky) {
    // At a price of 0, a delivery could pay for cell after cell. After loading, 60 points must buy
    // a single one.
    target()->ptsNeeded = 0;
    load(save());
    target()->receiveSentryPoints(60);
    EXPECT_EQ(1, countFound());
}

TEST_F(Discovery, aNewIslandLeavesAloneWhatThePlayerCarriesThere) {
    world->fixMoneyEarnings(1e5);
    ASSERT_TRUE(commands.try2ChangeState(GameState::DragPurchase, Purchaser::findIdOfStringCode("PURC_ISLENGINE")));
    // The engine hangs over the target's cell but is not dropped, so the island that appears
    // beneath it must not connect to it.
    Machine* engine = commands.theOnlyDraggedGroup->mainMachine;
    commands.theOnlyDraggedGroup->setMainMachine2Coords(target()->position() + Point{0, -60});
    target()->receiveSentryPoints(50);
    EXPECT_TRUE(engine->incomingConnections().empty());
    expectEachOnACellOfItsOwn();
}

TEST_F(Discovery, aRunwaySendsOffAllThatItBuiltAsOnePlaneAndOutward) {
    // Points 3 and 9 lie on opposite sides of the rim. The sign turns "outward" into a positive
    // distance for both.
    for (const auto& [point, outward] : {std::pair{3, 1}, {9, -1}}) {
        const Ref<Machine> runway = build("PURC_PLANEFACTORY", home(), point);
        runway->upgrade(2);
        runway->gatheredPhiInCurrentState = 250;
        play(.1);
        OrnivanPlane* plane = factory->findAll<OrnivanPlane>().back();
        EXPECT_EQ(6, plane->numMerged);
        play(1.1);
        EXPECT_GT((plane->x() - runway->x()) * outward, 60);
    }
}

TEST_F(Discovery, aPassCountsOnlyOverTheCellThatWasAimedAt) {
    OrnivanPlane* plane = launch(3);
    flyUntil(plane, OrnivanPlane::HOMEWARD);
    EXPECT_EQ(6, target()->ptsStored);

    flyUntil(plane, OrnivanPlane::SCOUTING);
    // With the 6 from the first pass this makes 50 and the cell is found while the plane is over
    // it. The target has moved on, so the rest of the pass must bring the new cell nothing.
    target()->receiveSentryPoints(44);
    load(save());
    // Loading builds the world anew, so the plane has to be looked up again.
    flyUntil(factory->find<OrnivanPlane>(), OrnivanPlane::OUTBOUND);
    EXPECT_EQ(0, target()->ptsStored);
}

TEST_F(Discovery, aPlaneWithoutATargetWaits) {
    world->sellDraggedObjects({target()});
    const OrnivanPlane* plane = launch(1);
    stayAway(3600);
    EXPECT_EQ(home()->position(), plane->position());
}

TEST_F(Discovery, aWatchedSkyDoesNotFillWithPlanesAndLosesNone) {
    // At a tenth of the scale far more of the sky is in view, and the huge need keeps the target
    // from being found meanwhile.
    view->setNewCoordsAndScale({400, 700}, .1);
    target()->ptsNeeded = 1e9;
    for (int i = 0; i < 300; ++i) {
        launch(1);
        play(2, .5);
    }
    const std::vector planes = factory->findAll<OrnivanPlane>();
    double all = 0;
    for (const OrnivanPlane* plane : planes) all += plane->numMerged;
    // Planes may merge but not vanish: the merged numbers must still add up to the 300 launched.
    EXPECT_EQ(300, all);
    EXPECT_GT(planes.size(), 20u);
    EXPECT_LT(planes.size(), 60u);
}

TEST_F(Discovery, aWeekAwayFindsManyIslands) {
    for (int i = 0; i < 40; ++i) launch(1e6);
    stayAway(7 * 24 * 3600);
    EXPECT_GE(countFound(), 12);
    EXPECT_LE(world->calcObjectsOfType<OrnivanPlane>(), 6);
    expectEachOnACellOfItsOwn();
}
