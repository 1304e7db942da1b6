// The ways of bubbles: tubes, switches, duplicators, and what takes them in.
#include "ingame/Hands.h"
#include "ingame/newcore/controllers/PerformanceController.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleTube.h"
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"
#include "ingame/newcore/descendants/machines/underwater/MixingWhilrPool.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/machines/underwater/SquirrellWheel.h"

namespace {
using enum OxygenBubble::Gas;

// Sends bubbles of a chosen gas and value through tubes, switches, duplicators and mixers, and
// reads from tanks what has come out at the top. A typical test builds a layout, sets tanks over
// the outlets with addTank(), lets bubbles go under the inlets with blow(), plays for some seconds
// and compares readTanks(). Values are often powers of two, so that a sum tells which bubbles went
// where. dragEnd() moves the end of a tube by hand, from selecting it to returning to the normal
// state.
struct Gases : Hands {
    /// It is never full, so it shows all the gas that has come.
    ExpandedAirConvertor* addTank(Point at, int gas) {
        auto* tank = put<ExpandedAirConvertor>({at.x, at.y, gas});
        tank->gasCapacity = 1e9;
        world->react2NewLayout({tank});
        return tank;
    }
    std::vector<double> readTanks() {
        std::vector<double> levels;
        // The tanks are looked up at each call, so this also works after a load. Tests expect the
        // levels in the order in which the tanks were added.
        for (const auto* tank : factory->findAll<ExpandedAirConvertor>()) levels.push_back(tank->gasCollected);
        return levels;
    }
    void blow(Point at, double value, int gas = OXYGEN) {
        put<OxygenBubble>({at.x, at.y, value, 1, gas})->startFreeFall();
    }
    void dragEnd(Machine* tube, Point from, Point to) {
        commands.select(tube);
        // The list is copied because pulling a handle may change the view's children during the
        // loop. A handle is known by its exact home, so from must be the precise end of the tube;
        // if none matches, nothing is pulled.
        for (const Ref<DisplayObject>& shown : std::vector(view->children()))
            if (const auto* handle = as<InterfaceButton>(shown); handle && handle->home() == from) pull(*handle, to);
        lift();
        commands.try2ChangeState(GameState::Normal);
    }
};
}  // namespace

TEST_F(Gases, eitherEndOfATubeIsDraggedWhileTheOtherStaysAndTheOutputKeepsAbove) {
    Machine* tube = build("PURC_TUBE", {300, 1000});
    // A drag that would leave the output 70 or less above the input is refused, and the end stays
    // where it was. The second drag would leave 1000 - 930 = 70 and fails, the third leaves 671 -
    // 600 = 71 and passes, and the fourth leaves 70 again.
    const struct {
        Point from, to, input, output;
    } drags[] = {{{300, 850}, {700, 600}, {300, 1000}, {700, 600}},
                 {{700, 600}, {700, 930}, {300, 1000}, {700, 600}},
                 {{300, 1000}, {100, 671}, {100, 671}, {700, 600}},
                 {{100, 671}, {200, 670}, {100, 671}, {700, 600}}};
    for (const auto& [from, to, input, output] : drags) {
        dragEnd(tube, from, to);
        EXPECT_EQ(input, tube->position()) << to.y;
        EXPECT_EQ(output, tube->getMovedItemCoords(1)) << to.y;
        EXPECT_EQ(output, tube->getPin(BubbleTube::OUTPUT_SEAT)->outer()) << to.y;
    }
    addTank({700, 300}, OXYGEN);
    // The bubble starts 100 below the input and has another 300 to rise from the output to the
    // tank, so the pipe is only part of its way.
    blow({110, 771}, 7);
    play(7);
    EXPECT_EQ(std::vector{0.}, readTanks()) << "604 units of pipe take six seconds";
    play(1);
    EXPECT_EQ(std::vector{7.}, readTanks());
}

TEST_F(Gases, aHandleForTheOutputAloneLeadsItNoLowerThanFortyOverTheInput) {
    Machine* tube = build("PURC_TUBE", {300, 1000});
    commands.select(tube);
    pull(*tube->createVisButton({68, "dragAirTubeOutput", {-200, 0}, "", true}), {500, 959});
    // The output is now 41 above the input. Going lower is refused as a whole, so the 50 to the
    // side are not taken over either.
    touch(TouchPhase::Moved, heldAt + Point{50, 1});
    lift();
    EXPECT_EQ((Point{500, 959}), tube->getMovedItemCoords(1));
}

TEST_F(Gases, aSwitchSharesThemOutInTurnWhereverASaveFalls) {
    Machine* tube = build("PURC_TUBE", {400, 1400});
    build("PURC_SWITCH", {400, 1207});
    ASSERT_EQ(1u, tube->outgoingJoints().size());
    addTank({559, 800}, NEON);
    addTank({241, 800}, NEON);
    // Turn by turn, one side gets 1 + 4 = 5 and the other 2 + 8 = 10. If a load upset the turn,
    // the sums would differ.
    for (double value : {1, 2, 4, 8}) {
        blow({400, 1450}, value, NEON);
        play(2.5);
    }
    for (int i = 0; i < 20; ++i) {
        load(save());
        play(.3);
    }
    EXPECT_EQ((std::vector<double>{5, 10}), readTanks());
}

TEST_F(Gases, aSwitchMovedASideStaysWhereItIsLetGoThoughItsTubesReachBack) {
    build("PURC_TUBE", {400, 1400});
    Machine* one = build("PURC_SWITCH", {400, 1207});
    commands.select(one);
    pull(*button("dragEntireObjectGroup"), {600, 1207});
    lift();
    EXPECT_EQ((Point{600, 1207}), one->position());
}

TEST_F(Gases, aSwitchWhoseTubeIsTakenAwayLetsThatShareRiseFromItsOwnOutlet) {
    build("PURC_SWITCH", {400, 1200});
    Machine* right = factory->find<BubbleTube>();
    // Moving the input away leaves the switch with a bare outlet on the right, under the tank at
    // 443.
    dragEnd(right, right->position(), {800, 1400});
    addTank({443, 800}, OXYGEN);
    addTank({241, 800}, OXYGEN);
    for (double value : {1, 2, 4}) {
        blow({400, 1300}, value);
        play(4);
    }
    // The first and third bubbles, 1 + 4, still go to the right, so the left arm is not given the
    // share of the missing tube.
    EXPECT_EQ((std::vector<double>{5, 2}), readTanks());
}

TEST_F(Gases, severalTubesMayEndInOneMouth) {
    build("PURC_SWITCH", {400, 1100});
    addTank({241, 700}, OXYGEN);
    for (double x : {100, 600}) {
        // The tubes end 14 to the side of that mouth and 20 above it, so they need not meet it
        // exactly.
        dragEnd(build("PURC_TUBE", {x, 1400}), {x, 1250}, {355, 1050});  // the left arm begins at (341, 1070)
        blow({x, 1450}, 3);
    }
    play(15);
    EXPECT_EQ(std::vector{6.}, readTanks());
}

TEST_F(Gases, aTubeThatIsBoughtHidesNoneThatEndsInTheSameMouth) {
    const Machine* one = build("PURC_TUBE", {400, 1400});
    build("PURC_TUBE", {400, 1250});
    // The second round first lets another tube end in the same mouth and sells it again, so that a
    // trace left by a former neighbour would show.
    for (const bool hadCompany : {false, true}) {
        if (hadCompany) {
            Machine* other = build("PURC_TUBE", {700, 1400});
            dragEnd(other, {700, 1250}, {400, 1250});
            sell(other);
        }
        ASSERT_TRUE(buy("PURC_TUBE"));
        // The drop is only 20 and 10 away from the first tube, close enough to snap right on top
        // of it.
        drop({420, 1390});
        EXPECT_NE(one->position(), commands.theOnlyDraggedGroup->mainMachine->position()) << hadCompany;
        commands.try2ChangeState(GameState::Normal);
    }
}

TEST_F(Gases, aTubeMayBeginInACraterAndEndInsideATank) {
    addTank({700, 960}, OXYGEN);
    Machine* tube = build("PURC_TUBE", {100, 1400});
    dragEnd(tube, {100, 1250}, {700, 900});
    dragEnd(tube, {100, 1400}, {400, 1300});
    build("PURC_SQWHEEL", {400, 1400});  // takes nothing from it, as it stands before the mountain's foot
    put<OxygenVolcano>({400, 1400, OXYGEN})->receivePhase(3);
    play(10);
    // A phase of 3 makes a bubble of 2, and all of it comes through the tube.
    EXPECT_EQ(std::vector{2.}, readTanks());
}

TEST_F(Gases, aTubeThatIsSoldLetsItsBubblesGo) {
    Machine* tube = build("PURC_TUBE", {400, 1400});
    addTank({400, 900}, OXYGEN);
    blow({400, 1420}, 3);
    play(.5);
    // The bubble must still be inside when the tube is sold, or the test would show nothing.
    ASSERT_FALSE(tube->areAllSlotsClear());
    world->sellDraggedObjects({tube});
    play(3);
    EXPECT_EQ(std::vector{3.}, readTanks());
}

TEST_F(Gases, eachDuplicatorDoublesThemAndMakesNoNewOnesInACrowd) {
    for (double y : {1200, 1020, 840}) build("PURC_DUPLICATOR", {400, y});
    addTank({400, 500}, HELIUM);
    world->performanceController->initTooManyItemsWarning();
    blow({400, 1220}, 5, HELIUM);
    play(.3);
    ASSERT_EQ(1, world->items.size());
    // During the warning the twin is counted within the same item, so there is one bubble that
    // stands for two. Three doublings make 5 into 40 all the same.
    EXPECT_EQ(2, world->items[0]->numItemsMerged);
    play(120, .5);
    EXPECT_EQ(std::vector{40.}, readTanks());

    // With the warning over, real twins appear again: each of the three duplicators adds one
    // bubble, from 1 to 4, and the total grows by another 40.
    ASSERT_FALSE(world->performanceController->hasTooManyItemsWarning());
    blow({400, 1220}, 5, HELIUM);
    play(5);
    EXPECT_EQ(std::vector{80.}, readTanks());
    EXPECT_EQ(4, world->items.size()) << "of two that come together only the first gets a twin";
}

TEST_F(Gases, theMixerMakesHeliumOfWhatRisesUnderItsTanks) {
    build("PURC_WHIRL", {400, 1000});
    addTank({400, 600}, HELIUM);
    // What is left in the mixer carries over from row to row. The third neon bubble misses the
    // tanks, so its 5 of oxygen wait; 4 of neon are not enough for them, and the last 1 completes
    // the five.
    const struct {
        double oxygen, neon, neonAt, helium;
    } mixes[] = {{5, 5, 540, 1}, {10, 5, 260, 4. / 3}, {5, 5, 490, 0}, {0, 4, 540, 0}, {0, 1, 540, 1}};
    for (const auto& [oxygen, neon, neonAt, helium] : mixes) {
        const double before = readTanks()[0];
        if (oxygen > 0) blow({260, 1150}, oxygen);
        blow({neonAt, 1150}, neon, NEON);
        play(.7);
        // The load falls while the gas is still on its way or being mixed, so neither may be lost.
        load(save());
        play(4);
        EXPECT_NEAR(helium, readTanks()[0] - before, 1e-9) << oxygen << " and " << neon;
    }
}

TEST_F(Gases, aMixerThatIsFilledFasterThanItMixesStillLetsHeliumGo) {
    Machine* mixer = put<MixingWhilrPool>({400, 800});
    world->react2NewLayout({mixer});
    // Twenty pairs come within six seconds. The mixer need not keep up with them, but it must not
    // be held back by what is still coming in.
    for (int i = 0; i < 20; ++i) {
        blow({262, 950}, 5, OXYGEN);
        blow({538, 950}, 5, NEON);
        play(.3);
    }
    EXPECT_GE(mixer->lifetimeEarnings, 4);
}

TEST_F(Gases, squirrelsRunOnAnyGasUntilItIsUsedUp) {
    auto* wheel = build<SquirrellWheel>("PURC_SQWHEEL", {400, 800});
    const Machine* cog = build("PURC_COG21", {400, 615});
    ASSERT_EQ(1, countLinks());
    blow({400, 740}, 1e4, NEON);
    // The first ten seconds bring the wheel up to speed, so that only the steady turning of the
    // next second is measured.
    play(10);
    const double before = cog->totalPhiGeneratedByLifetime;
    play(1);
    // The wheel uses 1.5 of gas a second, which is 16.5 over the eleven seconds.
    EXPECT_NEAR(1e4 - 1.5 * 11, wheel->oxygenCharge, .5);
    EXPECT_NEAR(2 * 4, std::abs(cog->totalPhiGeneratedByLifetime - before), .2);

    wheel->upgrade(20);
    std::vector<double> values;
    for (const UpgradedParam* param : wheel->getUpgradedParams()) values.push_back(param->value());
    EXPECT_EQ((std::vector<double>{6, 4, 29}), values);
    wheel->oxygenCharge = 5;
    EXPECT_EQ(14.5, wheel->getOmegaCoefFromParams());
    // At the former 1.5 a second a charge of 5 would last over three seconds. After twenty levels
    // it is gone within 1.3, and the wheel gives no more speed.
    play(1.3);
    EXPECT_EQ(0, wheel->getOmegaCoefFromParams());
}
