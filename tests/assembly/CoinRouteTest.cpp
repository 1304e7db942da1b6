// From the money machine to the safe.
#include "Mill.h"
#include "ingame/newcore/descendants/machines/assembly/CoinTeleporter.h"
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"
#include "ingame/newcore/descendants/machines/assembly/ReceiverOfCoins.h"
#include "ingame/newcore/descendants/machines/assembly/passages.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"

using CoinRoute = Mill;

TEST_F(CoinRoute, leadsFromTheProducerThroughTheTrapdoorIntoTheSafe) {
    the<ProducerOfCoin>()->upgrade(7);
    the<ReceiverOfCoins>()->upgrade(10);
    the<ProducerOfCoin>()->ownOmega = 10;
    play(10.5);
    // The machine is stopped and thirty more seconds are played, so that coins still on their way
    // reach the safe before the sums are compared.
    the<ProducerOfCoin>()->ownOmega = 0;
    play(30);
    EXPECT_EQ(earned(Earning::FIRST_MACHINE), 5 * 2 * 14);
    // Only 140 is booked as earned, yet 140 * 1.19 = 166.6 lies in the safe, so the surplus is
    // paid on top and is not part of FIRST_MACHINE. The tolerance is for the rounding of 1.19.
    EXPECT_NEAR(world->money, 5 * 2 * 14 * 1.19, 1e-9);
    EXPECT_EQ(earned(Earning::ITEMS_LOST), 0);
}

TEST_F(CoinRoute, aClosedTrapdoorKeepsCoinsOnTheirFloorAlsoAfterALoad) {
    // The trapdoor is open when a run begins, so this tap closes it and the later one opens it
    // again.
    tap(the<HoleInFloor>());
    dropCoin({0, -100}, 5);
    play(20);
    load(save());
    play(20);
    EXPECT_EQ(world->money, 0);
    tap(the<HoleInFloor>());
    play(40);
    EXPECT_EQ(world->money, 5);
}

TEST_F(CoinRoute, losesNothingBesideTheWalls) {
    for (double shift : {-10, 0, 10}) {  // a finger does not put a room exactly above another one
        const Machine* room = build("PURC_ROOM", {shift, -372});
        Machine* mint = build("PURCH_MONEYPRODUCER", {shift + 455, -399});  // its chute ends far outside
        for (double side : {-1, 1}) {
            const Machine* trapdoor = build("PURC_HOLE", {shift + side * 405, -402});
            // Money is compared as a difference, because the earlier passes have left their coins
            // in it.
            const double before = world->money;
            // With the needed angle already gathered, a cycle of the mint is due at once, and its
            // yield of 2 must arrive whole.
            mint->gatheredPhiInCurrentState = mint->neededPhi2ChangeState;
            play(60, .1);
            EXPECT_EQ(world->money - before, 2) << shift << ' ' << side;
            sell(trapdoor);
        }
        // The mint goes before the room, since a storey that bears something is not sellable.
        sell(mint);
        sell(room);
    }
}

TEST_F(CoinRoute, aDoorLetsCoinsThroughInOneDirectionOnly) {
    build("PURC_ROOM", {830, 0});
    auto* door = build<DoorBetweenRooms>("PURC_DOOR", {415, -30});
    EXPECT_EQ(door->getMovedItemCoords(1), (door->position() + Point{30, -15}));
    dropCoin({900, -100}, 5);
    // Taps lead the door through 1, -1 and 0. The coin lies in the right-hand room: at 1 it stays
    // there, at -1 it passes to the left and pays 5, and at 0 the fresh coin of 7 is held back, so
    // the money remains 5.
    for (const auto& [direction, paid] : {std::pair(1, 0), {-1, 5}, {0, 5}}) {
        ASSERT_EQ(door->transferDirection, direction);
        if (direction == 0) dropCoin({900, -100}, 7);
        play(60, .1);
        EXPECT_EQ(world->money, paid) << direction;
        tap(door);
    }
    EXPECT_EQ(earned(Earning::ITEMS_LOST), 0);
}

TEST_F(CoinRoute, aDoorInAnOuterWallLetsCoinsDownToTheBalconyBelow) {
    build("PURC_ROOM", {0, -372});
    // The upper room has no trapdoor, so its coin has to leave by the door and drop to the balcony
    // one storey lower. The left side pays 5, the right side brings the sum to 10.
    for (int side : {-1, 1}) {
        build("PURC_BALCONY", {side * 415., -30});
        auto* door = build<DoorBetweenRooms>("PURC_DOOR", {side * 415., -402});
        while (door->transferDirection != side) tap(door);
        dropCoin({0, -500}, 5);
        play(60, .1);
        EXPECT_EQ(world->money, side < 0 ? 5 : 10);
        // Otherwise the next coin could still leave on this side.
        sell(door);
    }
}

TEST_F(CoinRoute, aSafeThatSticksOutBelowCatchesWhatFallsBesideARoom) {
    tap(the<HoleInFloor>());
    ASSERT_TRUE(player.move(the<ReceiverOfCoins>(), Player::Places{foot + Point{455, 343}}));
    // The coin starts outside the wall and the trapdoor is closed, so the part of the safe that
    // juts out has to catch it.
    dropCoin({500, -100}, 5);
    play(20);
    EXPECT_EQ(world->money, 5);
}

TEST_F(CoinRoute, aCellarInThePlayersHandCatchesNothing) {
    have(1e6);
    ASSERT_TRUE(commands.try2ChangeState(GameState::DragPurchase, kit("PURC_CELLAR")));
    // Held here, the cellar lies under the falling coin. A coin resting in a cellar pays nothing,
    // so a catch would leave the money at 1e6. The whole 1e6 also shows that a kit costs nothing
    // while it is being carried.
    commands.theOnlyDraggedGroup->setMainMachine2Coords(foot + Point{200, 900});
    dropCoin({500, -100}, 5);
    play(20);
    EXPECT_EQ(world->money, 1e6 + 5);
}

TEST_F(CoinRoute, aDoorThatLeadsNowhereLetsCoinsGoOn) {
    tap(the<HoleInFloor>());
    // With the first trapdoor closed, this one is the way down. The door has no room or balcony
    // beyond it and must not hold up the coin.
    build("PURC_HOLE", {-200, -30});
    build("PURC_DOOR", {415, -30});
    dropCoin({0, -100}, 5);
    play(60, .1);
    EXPECT_EQ(world->money, 5);
}

TEST_F(CoinRoute, aCoinStaysInACellarThatLiesALittleLowerThanTheNextOne) {
    build("PURC_CELLAR", {830, 376});
    // The coin falls just inside the left end of the new cellar. Money would appear if it slipped
    // across to the neighbour that holds the safe.
    dropCoin({480, 200}, 5);
    play(20, .1);
    EXPECT_EQ(world->money, 0);
}

TEST_F(CoinRoute, aTeleporterTakesOneCoinAndKeepsItsExitWhenItIsMoved) {
    tap(the<HoleInFloor>());
    auto* teleporter = build<CoinTeleporter>("PURC_TELEPORT", {130, -30});
    const Point aboveSafe = the<ReceiverOfCoins>()->position() - Point{0, 250};
    teleporter->setOutCoords(aboveSafe);
    // The exit is a place in the world, not an offset from the machine, so a move by 70 must leave
    // it where it was.
    ASSERT_TRUE(player.move(teleporter, Player::Places{foot + Point{200, -30}}));
    EXPECT_EQ(teleporter->getMovedItemCoords(1), aboveSafe);

    dropCoin({200, -80}, 5);
    play(.5);
    // This coin comes half a second after the first and has to wait its turn: two seconds later
    // only 5 is paid, and 5 + 7 = 12 in the end.
    dropCoin({200, -80}, 7);
    play(2);
    EXPECT_EQ(world->money, 5);
    play(20);
    EXPECT_EQ(world->money, 12);
}

TEST_F(CoinRoute, stompersAddUpTheirNeighboursAndGlassesMultiplyThem) {
    build("PURC_ROOM", {0, -372});
    build("PURC_ROOM", {0, -744});
    // A stomper alone gives 2; between a fresh neighbour and an upgraded one it gives 2 * (1 + 1 +
    // 2) = 8. A glass goes from 20 to 20 * 1.5 * 3.5 = 105, as its neighbours are factors, not
    // summands.
    const struct {
        const char* kit;
        double pitch, y, alone, between;
    } CASES[] = {{"PURC_STOMPER", 204, -402, 2, 2 * (1 + 1 + 2)}, {"PURC_GLASS", 141, -774, 20, 20 * 1.5 * 3.5}};
    for (const auto& [kit, pitch, y, alone, between] : CASES) {
        const Machine* middle = build(kit, {0, y});
        EXPECT_EQ(middle->getOutputCoefFromParams(), alone) << kit;
        const Ref<Machine> left = build(kit, {-pitch, y});
        build(kit, {pitch, y})->upgrade(4);
        EXPECT_EQ(middle->getOutputCoefFromParams(), between) << kit;
        world->sellDraggedObjects({left});
        EXPECT_LT(middle->getOutputCoefFromParams(), between) << kit;
    }
}

TEST_F(CoinRoute, aStomperThatRechargesLetsCoinsPass) {
    build("PURC_STOMPER", {60, 343})->upgrade(9);  // adds 20, every 11 seconds
    for (int coin = 0; coin < 2; ++coin) {
        dropCoin({300, -100}, 1, 10);
        play(2);
    }
    play(20);
    // The first coin leaves with 1 + 20 = 21. The second comes two seconds later, while the
    // stomper still recharges, and keeps its 1. The number 10 multiplies neither the value nor the
    // gain.
    EXPECT_EQ(world->money, 22);
}

TEST_F(CoinRoute, anAbsenceIsStompedAsOftenAsItsCoinsWouldHaveBeen) {
    build("PURC_STOMPER", {60, 343});
    the<ProducerOfCoin>()->ownOmega = 7;  // a coin in four seconds
    play(30);
    stayAway(8 * 3600);
    play(30);
    // A fresh stomper adds 2 to a coin worth 2, so both sources must earn alike, the long absence
    // included.
    EXPECT_NEAR(earned(Earning::STOMPERS) / earned(Earning::FIRST_MACHINE), 1, .05);
    EXPECT_NEAR(world->money + world->getOnScreenCoinsValues(),
                earned(Earning::STOMPERS) + earned(Earning::FIRST_MACHINE), 4);
}

TEST_F(CoinRoute, aCoinThatCirclesUnderAStomperGainsOnEveryLapOfOneLongStep) {
    tap(the<HoleInFloor>());
    build("PURC_STOMPER", {200, -30});
    const Ref<Coin> coin = dropCoin({0, -100}, 1);
    play(5);
    constexpr double YEARS = 1e8, LAP = 16.2;
    stayAway(YEARS);
    EXPECT_EQ(coin->lastCalculatedMomentInSeconds, world->getCorrespondingIngameTime()) << "it owes time";
    // A lap leads under the stomper twice, for 2 each time: 4 * 1e8 / 16.2 is about 24.7 million.
    EXPECT_NEAR(coin->transportedValue() / (2 * 2 * YEARS / LAP), 1, .02);
    EXPECT_EQ(coin->transportedValue(), 1 + earned(Earning::STOMPERS));
}
