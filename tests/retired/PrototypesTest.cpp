/*
 * Checks retired machines one at a time in small worlds that hold just what a test needs. The
 * fixtures put objects at fixed coordinates, let a stated number of seconds pass, and then compare
 * positions, values or stored amounts with figures worked out beforehand. Tests of belts and
 * amplifiers lay coins straight onto a track, those of the market let vegetables fall onto a pile,
 * and the conveyor tests buy machines by code in a world of their own. Since time drives nearly
 * everything, the lengths passed to play belong to the expectations and have to change along with
 * speeds and distances.
 */
#include "Scrapyard.h"
#include "ingame/Hands.h"
#include "ingame/newcore/controllers/MachinesEffectsController.h"
#include "ingame/newcore/descendants/bgds/retired/OldBlueBGDRect.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/items/retired/oldGoods.h"
#include "ingame/newcore/descendants/machines/retired/ConveyorMachine.h"
#include "ingame/newcore/descendants/machines/retired/MagnifyingGlass.h"
#include "ingame/newcore/gui/menu/kitwide/ClassWideUpgrades.h"
#include "ingame/newcore/visuals/retired/MechanicalHand.h"
#include "localparams/ConstLibrary.h"

namespace {
struct Prototypes : testing::Test, ProvingWorld {
    // The coin is tied to the track and its progress first, then the track is told to receive it,
    // so that it enters at the wanted place and not at the start. Value is the total of the lump,
    // not the price of one coin: 10 with number 5 is transported as 10.
    Coin* lay(Mover* track, double progress, double value = 1, double number = 1) {
        Coin* coin = put<Coin>({0, 0, value, number});
        coin->attach2Mover(track, progress);
        track->receiveEnteringItem(coin);
        return coin;
    }
    // Lets the item fall from 100 above the pile at (400, 1000) and gives it a second to land, so
    // the caller can read the stored amount at once.
    void drop(int kind, double number) {
        put<VegetableItem>({400, 900, number, 1, kind})->startFreeFall();
        play(1);
    }
};
}  // namespace

// ---- belts and stairs ----------------------------------------------------------------------------------------------

TEST_F(Prototypes, tracksCarryAsFarAsTheyTurn) {
    Mover* faster = put<SideTrack>({0, 200, 300, 200});
    faster->ownOmega = 3;
    // Shares of the track's length covered in one second. A sixth of 300 is 50 units, and three
    // times the turning gives .5, or 150 units. The track with pins has no drive of its own and
    // stays at 0. The two stairs are 10 and over 900 long, yet both give .1, so their pace does
    // not hang on length.
    const std::pair<Mover*, double> SHARES_IN_A_SECOND[] = {{put<SideTrack>({0, 100, 300, 100}), 1. / 6},
                                                            {faster, .5},
                                                            {put<SideTrackWithPins4Machines>({0, 300, 300, 300}), 0},
                                                            {put<TrackWithStairs>({0, 500, 10, 500}), .1},
                                                            {put<TrackWithDynamicStairs>({900, 700, 0, 600}), .1}};
    begin();
    play(1);
    for (const auto& [track, share] : SHARES_IN_A_SECOND) {
        const Coin* coin = lay(track, 0);
        play(1);
        EXPECT_NEAR(share, coin->proceedingPercentage, .01) << track->myClass->name;
    }
}

TEST_F(Prototypes, aStairHoldsOneItemAndTheNextWaits) {
    Mover* belt = put<SideTrack>({0, 500, 300, 500});
    Mover* stairs = put<TrackWithStairs>({300, 500, 600, 500});
    const Mover* below = put<SideTrackWithPins4Machines>({300, 600, 500, 600});
    factory->joint<EmptyJoint>(belt, stairs);
    begin();
    play(.1);
    // The second coin starts 3 units before the end of the belt and is there almost at once. At a
    // tenth per second the first has climbed about .15 after 1.5 seconds, which still blocks the
    // entrance, and about .22 after 2.2, which has freed it.
    const Coin *first = lay(stairs, 0), *second = lay(belt, .99);
    play(1.5);
    EXPECT_EQ(belt, second->getMoverObject());
    play(.7);
    EXPECT_EQ(stairs, second->getMoverObject());

    // It starts one unit above the stairs and 30 beyond the second coin, and yet it lands on the
    // track 100 below: stairs carry what a joint hands over, but do not catch what falls.
    Coin* dropped = put<Coin>({330 + 300 * second->proceedingPercentage, 499, 1, 1});  // too far to melt with either
    dropped->startFreeFall();
    play(1);
    EXPECT_EQ(below, dropped->getMoverObject());
    EXPECT_EQ(stairs, first->getMoverObject());
}

// ---- amplifiers ----------------------------------------------------------------------------------------------------

TEST_F(Prototypes, theSmallGlassAddsOneForEachCoinAndRecharges) {
    Mover* belt = put<SideTrack>({0, 500, 900, 500});
    factory->joint<BlitzActionJoint>(belt, put<MagnifyingGlass>({400, 500}), .3);
    begin();
    // At 50 units a second, the pace of the belt in the first test, the coins meet the glass at
    // 270 after about .2, 3.6 and 5.4 seconds. The lump gets 1 for each of its 5 coins, 10 + 5 =
    // 15. The early one finds the glass still empty, and the late one finds it charged again.
    const Coin *lump = lay(belt, .29, 10, 5), *early = lay(belt, .1), *late = lay(belt, 0);
    play(6);
    EXPECT_EQ(15, lump->transportedValue());
    EXPECT_EQ(1, early->transportedValue());
    EXPECT_EQ(2, late->transportedValue());
}

TEST_F(Prototypes, amplifiersSpendAllChargesOnTheNextCoin) {
    begin();
    for (auto [code, phi, expected] : {std::tuple{"P4", 30, 105}, {"P5", 24, 130}}) {
        // Placing by the expected value puts the two at x 4200 and 5200, too far apart to disturb
        // each other.
        WorldTools::buy(code, {40. * expected, 500});
        Machine* amplifier = world->objects[world->objects.size() - 1];
        Mover* belt = amplifier->findOutgoingMover();
        Coin* tooEarly = lay(belt, .1, 100);
        play(4.8);
        EXPECT_EQ(100, tooEarly->transportedValue()) << code;
        // Taken off the belt before the charging, or it could use up the charges meant for the
        // next coin.
        tooEarly->back2Pool();
        amplifier->receivePhase(phi);
        const Coin* coin = lay(belt, .1, 100);
        // Long enough to pass the amplifier but short enough to stay on its belt, which is checked
        // below. A value of 100 shows the gain directly: 5 for P4 and 30 for P5.
        play(2.8);
        EXPECT_DOUBLE_EQ(expected, coin->transportedValue()) << code;
        EXPECT_EQ(belt, coin->getMoverObject()) << code;
        EXPECT_EQ(0, amplifier->numChargesPrepared) << code;
    }
}

// ---- digging and selling -------------------------------------------------------------------------------------------

TEST_F(Prototypes, thePitYieldsFromTheFifthDigOn) {
    DiggedPit *tapped = put<DiggedPit>({0, 500}), *dug = put<DiggedPit>({0, 900});
    for (int i = 0; i < 4; ++i) tap(tapped);
    EXPECT_EQ(0, world->items.size());
    tap(tapped);
    // Twenty digs in one call yield a single item worth 4, which fits one unit for five digs, and
    // a depth of 12, or .6 a dig. No time is played here, so the items come from the digs alone
    // and lie in the order of the two pits.
    dug->incDepthNumTimes(20);
    ASSERT_EQ(2, world->items.size());
    EXPECT_EQ(1, world->items[0]->transportedValue());
    EXPECT_EQ(4, world->items[1]->transportedValue());
    EXPECT_DOUBLE_EQ(12, dug->currentDepth);
}

TEST_F(Prototypes, standsTakeOverTheKindsOfThePileInTurn) {
    VegetablePile* pile = put<VegetablePile>({400, 1000});
    begin();
    for (int kind : {0, 3, 1'000'000}) drop(kind, 1);
    std::vector<MarketStand*> stands;
    for (int i = 0; i < 5; ++i) {
        // The pile counts the kind 1'000'000 as kind 3, hence 2. Each new stand takes the next
        // kind, so the amount stays until the fourth stand, with index 3, is linked, and is 0 when
        // the fifth comes.
        EXPECT_EQ(i < 4 ? 2 : 0, pile->getStored(3));
        link<JustPosition>(pile, stands.emplace_back(put<MarketStand>({400, 995})), 1);
    }
    drop(3, 1);
    play(10);
    EXPECT_EQ(3, stands[3]->vegQuantity) << "nobody sells";

    const double before = world->money;
    // Stand 0 holds one item, so its second tap earns nothing, and neither does the empty stand 4.
    // Stand 3 goes from 3 to 2 here and to 1 once the seller has worked for four seconds.
    for (int kind : {0, 0, 3, 4}) tap(stands[size_t(kind)]);
    EXPECT_NEAR(100.1, world->money - before, 1e-6);
    link<JustPosition>(stands[3], put<MarketSeller>({400, 915}), 1);
    play(4);
    EXPECT_EQ(1, stands[3]->vegQuantity);
}

TEST_F(Prototypes, theShaftKeepsWhatWasDug) {
    tap(put<SideShaft>({0, 500}));
    begin();
    load(save());
    EXPECT_EQ(200, factory->find<SideShaft>()->currentLength);
}

// ---- the conveyor factory ------------------------------------------------------------------------------------------

namespace {
struct ConveyorWorld : World, ClassWideUpgrades {
    ConveyorWorld() : World(32) {}
    std::vector<ClassWideUpgrade> getListOfUpgrades2Show() override { return {{kit("PURC_LIFT1"), 0, "", 1, &speed}}; }
    void upgradeKit(int) override {}

    // The order of these three matters: speed is built from the pattern and the rule, and members
    // are initialised as they are declared. The list above hands out the address of speed, which
    // stays valid as long as this world lives.
    const UpgradeRule rule;
    const Ref<Machine> pattern = make<Machine>();
    const UpgradedParam speed{*pattern, rule};
};

struct Conveyors : testing::Test, ProvingWorld {
    Conveyors() : ProvingWorld(make<ConveyorWorld>()) { begin(); }
    static ConveyorMachine* build(std::string_view code, double x) {
        return as<ConveyorMachine>(WorldTools::buy(code, {x, 500}));
    }
};
}  // namespace

TEST_F(Conveyors, machinesGetTheParametersOfTheirKitAndTheFirstStays) {
    ConveyorMachine* lift = build("PURC_LIFT1", 100);
    EXPECT_FALSE(lift->isSellable());
    build("PURC_LIFT1", 400);
    EXPECT_TRUE(lift->isSellable());
    EXPECT_TRUE(build("PURC_ENGINE1", 700)->getUpgradedParams().empty());

    lift->upgrade(2);
    load(save());
    ASSERT_EQ(1, world->objects[0]->getUpgradedParams().size());
    // The machine is read from the world again, because the pointer from before the load no longer
    // stands for the loaded one.
    EXPECT_EQ(3, world->objects[0]->getUpgradedParams()[0]->value());
}

TEST_F(Conveyors, aFingerPicksAMachineUpOnlyInDragMode) {
    ConveyorMachine* lift = build("PURC_LIFT1", 100);
    for (bool isOn : {false, true}) {
        as<ConveyorWorld>(world)->isDragMode = isOn;
        tap(lift);
        EXPECT_EQ(isOn, commands.stateCode() == GameState::DragExisting);
        TouchInfo finger(0);
        // Letting go brings the state back to Normal in both rounds, so the second does not
        // inherit a drag from the first.
        lift->react2TouchLeave(finger);
        EXPECT_EQ(GameState::Normal, commands.stateCode());
    }
}

TEST_F(Conveyors, starsPulseWhileAMachineTapsItself) {
    ConveyorMachine* lift = build("PURC_LIFT1", 100);
    MachinesEffectsController effects;
    effects.showEffectOnMachine(*lift, MachineEffect::AutoClicked);
    lift->autoClicker.startClicking();
    effects.updEffectsOnMachines(5);
    EXPECT_TRUE(effects.isShown(*lift, MachineEffect::AutoClicked));
    lift->autoClicker.stopClicking();
    effects.updEffectsOnMachines(1);
    EXPECT_FALSE(effects.isShown(*lift, MachineEffect::AutoClicked));
}

TEST_F(Conveyors, theirWallCoversTheScreen) {
    const Rect wall = make<OldBlueBGDRect>()->bounds();
    // Half the size and its negative are opposite corners of a screen centred on the origin; a
    // rectangle that holds both holds all between them.
    const Point corner = ConstLibrary::gameSize() * .5;
    EXPECT_TRUE(wall.contains(corner) && wall.contains(corner * -1));
}

TEST(MechanicalHand, sagsOnItsWayAndGripsFingerByFinger) {
    const auto hand = make<MechanicalHand>();
    hand->initHandMovingTrajectory({100, 0}, {300, 200});
    hand->showHandMovingPercentage(.5);
    const Sprite* claw = as<Sprite>(hand->child(4));
    EXPECT_EQ((Point{100, 110}), hand->child(3)->position());
    // The claw is exactly halfway: (100 + 300) / 2 = 200 and (0 + 200) / 2 = 100.
    EXPECT_EQ((Point{200, 100}), claw->position());

    // Finger 1 is left out on purpose, to show that each moves by itself: after .2 seconds it is
    // still at 0, while finger 2 has turned by 45 degrees, to either side.
    for (int finger : {0, 2}) hand->runAnimId(finger, 1);
    hand->doAnimStep(.2);
    EXPECT_NEAR(0, claw->child(1)->rotation(), 1e-9);
    EXPECT_NEAR(PI / 4, std::abs(claw->child(2)->rotation()), 1e-9);
}
