// The building, the ground below it, and the runs.
#include "Mill.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/descendants/machines/assembly/NarrativiumMachine.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/descendants/machines/assembly/passages.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"

using Cell = DepositsFogOfWar::Cell;

TEST_F(Mill, itsShapeUnlocksKitsAndWidensTheWorld) {
    // The steps build on one another: the second room stands on the first, and later kits need the
    // shape reached so far. Growth is the change in width and height of the shown rectangle, so
    // the first room adds 1200 and 600, while the balcony unlocks its kit and adds nothing.
    const struct {
        const char* kit;
        Point at;
        const char* unlocked;
        Point growth;
    } STEPS[] = {
        {"PURC_ROOM", {0, -372}, "PURC_BALCONY", {1200, 600}},   {"PURC_ROOM", {0, -744}, "PURC_TOWER", {0, 600}},
        {"PURC_ROOM", {830, 0}, "PURC_DOOR", {600, 0}},          {"PURC_BALCONY", {-415, -402}, "PURC_BALLOONPUMP", {}},
        {"PURC_TOWER", {-850, 0}, "PURC_ELECTRICGEN", {800, 0}}, {"PURC_CELLAR", {0, 746}, "PURC_PORTAL", {0, 346}}};
    for (const auto& [kit, at, unlocked, growth] : STEPS) {
        ASSERT_FALSE(isInShop(unlocked)) << unlocked;
        const Rect before = world->maxShownRect;
        build(kit, at);
        // The shop and the borders do not follow at once, so a little more than a second has to
        // pass before they are read.
        play(1.1);
        EXPECT_TRUE(isInShop(unlocked)) << unlocked;
        EXPECT_EQ(world->maxShownRect.width() - before.width(), growth.x) << unlocked;
        EXPECT_EQ(world->maxShownRect.height() - before.height(), growth.y) << unlocked;
    }
}

TEST_F(Mill, aStoreyIsSoldOnlyWhileItBearsNothing) {
    const Machine* room = build("PURC_ROOM", {0, -372});
    EXPECT_TRUE(room->isSellable());
    // The stomper stands 30 above the foot of the upper room, on its floor, and so makes it
    // unsellable.
    build("PURC_STOMPER", {0, -402});
    EXPECT_FALSE(room->isSellable());
}

TEST_F(Mill, whatARunBeginsWithHasNoPriceButMakesTheNextOneDearer) {
    for (const Machine* machine : world->objects) EXPECT_EQ(machine->purchasedPrice, 0) << machine->myClass->name;
    // The machines given at the start count as purchase 0, so the first one that is bought is
    // already number 1.
    for (std::string_view kit : {"PURC_CELLAR", "PURC_ROOM", "PURCH_MONEYPRODUCER"})
        EXPECT_EQ(row(kit).nextIdOfPurchase(), 1) << kit;
}

TEST_F(Mill, aKitThatIsLetGoSomeWayOffFindsItsPlace) {
    have(1e6);
    // The order matters, because the pump needs the balcony placed before it. The balcony is let
    // go at 250, though its place is at 415, and the pump at 700 instead of about 475.
    for (const auto& [code, x] : {std::pair("PURC_BALCONY", 250), {"PURC_BALLOONPUMP", 700}}) {
        ASSERT_TRUE(commands.try2ChangeState(GameState::DragPurchase, kit(code)));
        commands.theOnlyDraggedGroup->setMainMachine2Coords(foot + Point{double(x), -60});
        commands.dropDraggedGroup();
        EXPECT_TRUE(commands.try2ChangeState(GameState::Normal, GameState::APPROVE)) << code;
    }
}

TEST_F(Mill, aTrapdoorNeedsAStoreyBelow) {
    world->fixMoneyEarnings(100);
    const Player::Places inCellar{foot + Point{200, 343}};
    // The same place is refused now and accepted once a second cellar lies beneath it, so the
    // storey below is what decides.
    EXPECT_FALSE(player.place("PURC_HOLE", inCellar));
    build("PURC_CELLAR", {0, 746});
    world->shop->giveFreePurchases(kit("PURC_HOLE"), 1);
    const Machine* second = player.place("PURC_HOLE", inCellar);
    ASSERT_TRUE(second);
    EXPECT_TRUE(second->isSellable()) << "though it was a gift";
    EXPECT_FALSE(the<HoleInFloor>()->isSellable()) << "the way of the first coins";
}

TEST_F(Mill, theFirstCoalIsUncoveredOnceWhateverTheScreenDoes) {
    world->react2Resize({4000, 960});
    EXPECT_EQ(world->calcObjectsOfType<SurfaceDeposit>(), 0);
    world->react2Resize({600, 960});
    world->fixMoneyEarnings(400);
    play(1.1);
    EXPECT_EQ(world->maxShownRect, (Rect{-1440, -1600, 2400, 1950}));
    std::vector<int> columns;
    // Four deposits appear in the columns -10, -9, -6 and 14. A wide screen alone uncovered none
    // of them; they come with the earnings and the growth of the world.
    for (const SurfaceDeposit* deposit : factory->findAll<SurfaceDeposit>()) {
        columns.push_back(mill().depositsFogOfWar.findCell(deposit->position()).x);
        EXPECT_EQ(deposit->storedResources, 1000);
    }
    EXPECT_EQ(columns, (std::vector{-10, -9, -6, 14}));

    // A loaded world must neither grow again nor uncover again: the width stays 2400 + 1440 =
    // 3840, and the four deposits stay four.
    load(save());
    play(1.1);
    EXPECT_EQ(world->maxShownRect.width(), 3840);
    EXPECT_EQ(world->calcObjectsOfType<SurfaceDeposit>(), 4);
}

TEST_F(Mill, theFogOffersItsCellsInRingsAndKeepsDepositsApart) {
    DepositsFogOfWar& fog = mill().depositsFogOfWar;
    // Cells come by their distance in steps, columns and rows added: first the cell itself, then
    // the three at distance 1, then the five at distance 2. Within a ring the order runs from the
    // right, by way of the lower rows, to the left.
    for (const Cell expected : {Cell{30, 0}, {31, 0}, {30, 1}, {29, 0}, {32, 0}, {31, 1}, {30, 2}, {29, 1}, {28, 0}}) {
        ASSERT_EQ(fog.findCellCoords4Machine2Look(fog.getCentre({30, 0})), expected);
        // Checking a cell takes it off the offer, so the next search yields the following one. The
        // 0 leaves no deposit behind.
        fog.checkCellWithCoords(expected, 0);
    }

    fog.checkCellWithCoords({49, 8}, 0);
    fog.checkCellWithCoords({50, 8}, 1);
    EXPECT_EQ(the<SurfaceDeposit>()->storedResources, 9000);
    // The deposit lies around column 51, although cell 50 was the one checked.
    EXPECT_NEAR(the<SurfaceDeposit>()->x(), 51 * 150, 25);
    load(save());
    // These cells are too near to the deposit to bring another, even after a load. Column 53 is
    // still refused, while 54 below is far enough away.
    for (const Cell near : {Cell{51, 8}, {52, 8}, {53, 8}, {49, 7}, {50, 9}, {52, 9}}) fog.checkCellWithCoords(near, 1);
    EXPECT_EQ(world->calcObjectsOfType<SurfaceDeposit>(), 1);
    fog.checkCellWithCoords({54, 8}, 1);
    EXPECT_EQ(world->calcObjectsOfType<SurfaceDeposit>(), 2);
}

TEST_F(Mill, aLoadedRoofLiesInFrontOfTheSky) {
    load(save());
    const Sprite* roof = the<BuildingRoom>()->distributedSprites[0];
    // Without a background the loop would check nothing and pass.
    ASSERT_FALSE(world->bgds.isEmpty());
    for (const BGDObject* background : world->bgds) {
        // Indices can be compared only among children of one parent; there the lower index is
        // drawn first and so lies behind.
        ASSERT_EQ(background->parent(), roof->parent());
        EXPECT_LT(roof->parent()->indexOf(background), roof->parent()->indexOf(roof));
    }
}

TEST_F(Mill, anEmptyDepositBecomesOneCavernAndAnEmptyHeapGoes) {
    SurfaceDeposit* deposit = put<SurfaceDeposit>({-800, 1200, 0, 50});
    CoalHeap* heap = put<CoalHeap>({-600, 1150, 0, 5});
    // Only what is left is handed out: the first request for 80 gets 50, the second gets 0. The
    // second must not leave another cavern.
    for (double taken : {50, 0}) EXPECT_EQ(deposit->take(80), taken);
    EXPECT_EQ(heap->take(80), 5);
    play(.1);
    EXPECT_EQ(world->calcObjectsOfType<SurfaceDeposit>() + world->calcObjectsOfType<CoalHeap>(), 0);
    ASSERT_EQ(world->calcObjectsOfType<UndergroundCavern>(), 1);
    EXPECT_EQ(the<UndergroundCavern>()->maxStored, 50);
}

TEST_F(Mill, aDeepPortalBanksMoreForARunThatBeginsWithItsMachine) {
    const Machine* portal = build("PURC_PORTAL", {200, 343});
    play(100.5, .1);
    const double banked = world->narrativium4NextRun;
    // Depth below the ground raises the yield: a portal 300 lower than ground level would bank 10
    // * 2 * 2 = 40.
    EXPECT_NEAR(banked, 10 * 2 * (1 + (portal->y() - mill().groundLevel) / 300), 1e-9);

    player.restart();
    // Saving and loading right after the restart shows that the new run's gifts are part of its
    // save; the banked amount is compared exactly.
    load(save());
    EXPECT_EQ(world->money, 1000);
    EXPECT_EQ(the<NarrativiumMachine>()->narrativiumStored(), banked);
    EXPECT_EQ(world->calcObjectsOfType<BuildingCellar>(), 2);
    EXPECT_EQ(world->calcObjectsOfType<SurfaceDeposit>(), 4);
    play(60, .1);
    EXPECT_GT(earned(Earning::FIRST_MACHINE), 0) << "its field turns the first cog";

    NarrativiumMachine& machine = *the<NarrativiumMachine>();
    machine.frontPattern = 0b000111, machine.sidePattern = 0b101010;
    EXPECT_EQ(machine.calcPowerOfNextBoost(), 4);
    machine.sidePattern = 0b1;
    EXPECT_EQ(machine.calcPowerOfNextBoost(), 1);
}
