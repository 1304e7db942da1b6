// Pins and chains that a finger leads while their machine stays.
#include "Hands.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/descendants/connectors/ChainConnector.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "ingame/newcore/visuals/DraggedChainVis.h"

namespace {
/// Its hook (pin 1) can be led anywhere above `FLOOR` and within `REACH`. A spout (pin 0) goes with it.
class Crane : public Machine {
public:
    // y grows downwards, so being above the floor means a y of at most 1200.
    static constexpr double FLOOR = 1200, REACH = 600;
    static constexpr Point SPOUT{0, 80};

    Crane() { hasSomething2DefineBeforeItCanWork = true; }
    // Sub code of the button that leads the hook. Tests may change it before the crane is
    // selected, because the buttons are created from it.
    std::string handle = "buildBridge";
    ConnectorPin& hook() const { return *getPin(1); }
    // Null while nothing is linked, which also decides whether the approve button is offered.
    Machine* load() const { return findConnectedObjectOfType<Machine>(); }

    // The order of creation gives the pins their numbers: the spout must come first to be pin 0
    // and the hook second to be pin 1, as hook() and the drag code below expect.
    void createConnectionPointsAndPins() override {
        Machine::createConnectionPointsAndPins();
        makeOneConnectionPin(50, SPOUT.y, CONN_JOINTMAKER, TYPE_DONOR, 1);
        makeOneConnectionPin(50, 0, CONN_JUSTPOSITION, TYPE_DONOR, 1);
    }
    void createOnscreenButtons4PossibleActions() override {
        Machine::createOnscreenButtons4PossibleActions();
        createVisButton({48, handle, hook().rel() + Point{0, -30}, "", true, handle == "buildBridge"});
        if (load()) createVisButton({66, "approveCrane", {}});
    }
    // Limits where the hook itself may go, whether or not it meets a load.
    bool canPlacePin2WorldPositions(const ConnectorPin*, Point place) const override { return place.y <= FLOOR; }
    bool canReachWithPin2OuterPin(const ConnectorPin*, const std::vector<ConnectorPin*>&,
                                  const ConnectorPin* outer) const override {
        // Only the horizontal distance counts. From x = 200 a load at 600 is in reach, while one
        // at 850 is 650 away and refused.
        return std::abs(outer->outer().x - x()) <= REACH;
    }
    // Makes the spout take part in the search for links, so one drop can join both pins.
    void loadOtherDraggedPinsTogetherWith(ConnectorPin*, std::vector<ConnectorPin*>& pins) override {
        pins.push_back(getPin(0));
    }

protected:
    // The base class has to move the hook first, because the spout's new place is taken from the
    // hook's.
    void modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place) override {
        Machine::modifyGeometry2PlacePin2WorldCoords(pin, place);
        getPin(0)->moveOnHost(pin->rel() + SPOUT);
    }
};
const Registered<Crane> craneClass(Unlisted{"Crane"});

class CraneApproveActor : public SetupApproveActor {
    void approve(Machine& machine) override { machine.hasSomething2DefineBeforeItCanWork = false; }
};
// The name has to equal the sub code given to the approve button in Crane, or pressing that button
// would not reach this actor.
const RegisteredActor<CraneApproveActor> approvesCrane("approveCrane");

/// Stands in for an engine, which shows the chain's handle for the cog that it drives.
class Capstan : public Machine {
public:
    // Must be set before the capstan is selected, since creating the buttons dereferences it.
    Ref<Cogwheel> wheel;
    void createOnscreenButtons4PossibleActions() override {
        Machine::createOnscreenButtons4PossibleActions();
        wheel->createChainButton("");
    }
};
const Registered<Capstan> capstanClass(Unlisted{"Capstan"});

struct PinDrags : Hands {
    // The acceptor pin lies at the crate's own position, so a hook that snaps to the crate ends
    // exactly at `at`.
    Crate* addLoad(Point at) {
        Crate* load = addCrate(at);
        load->pin({}, CONN_JUSTPOSITION, TYPE_ACCEPTOR);
        return load;
    }
    // Selecting comes first, as it brings up the handle that is pulled. The finger stays down
    // afterwards, and the caller decides how the drag ends.
    void leadHook(Point to) {
        commands.select(crane);
        pull(*button(crane->handle), to);
    }

    const Ref<Crane> crane = put<Crane>({200, 800});
};
}  // namespace

TEST_F(PinDrags, aPinSnapsToWhatIsNearAndInReachAndLosesItsOldLink) {
    const Machine *first = addLoad({600, 500}), *second = addLoad({500, 1000});
    addLoad({850, 500});                // too far
    addLoad({400, Crane::FLOOR + 30});  // where the hook may not be
    // Each case starts from where the one before ended. A drop about 49 or 53 units from a load
    // snaps to it, one 70 units away does not. The last drop, at y = 1400, is below the floor, so
    // the hook stays at (400, 1195) from the case before.
    const struct {
        Point dropped, ends;
        const Machine* load;
    } cases[] = {{{637, 468}, {600, 500}, first},    {{470, 1044}, {500, 1000}, second},
                 {{525, 1000}, {500, 1000}, second}, {{570, 1000}, {570, 1000}, nullptr},
                 {{850, 500}, {850, 500}, nullptr},  {{400, 1195}, {400, 1195}, nullptr},
                 {{600, 1400}, {400, 1195}, nullptr}};
    for (const auto& [dropped, ends, load] : cases) {
        leadHook(dropped);
        lift();
        EXPECT_EQ(ends, crane->hook().outer()) << dropped.x;
        EXPECT_EQ(load, crane->load()) << dropped.x;
        EXPECT_EQ(load ? 1 : 0, countLinks());
        EXPECT_EQ(load != nullptr, button("approveCrane") != nullptr);
        // The first load's pin must be free again as soon as the hook hangs elsewhere.
        EXPECT_EQ(load != first, first->getPin(0)->available4Connections);
        EXPECT_EQ((Point{200, 800}), crane->position());
    }
}

TEST_F(PinDrags, pinsThatMoveTogetherGoWhereTheMostAreJoined) {
    addLoad({600, 500});
    Crate* both = addLoad({640, 500});
    // This crate accepts hook and spout together, the other one just the hook. The drop at (600,
    // 500) hits the other crate exactly, yet the one 40 units further must win with two joined
    // pins.
    both->pin(Crane::SPOUT, CONN_JOINTMAKER, TYPE_ACCEPTOR);
    crane->objScaleX = -1;
    // Mirroring changes where the pins are, so their cached places have to be worked out anew
    // before the drag.
    crane->makePinsCacheDirty();
    leadHook({600, 500});
    lift();
    EXPECT_EQ(both, crane->load());
    EXPECT_EQ(both->position(), crane->hook().outer());
    EXPECT_TRUE(crane->findJointTo(both));
    leadHook({300, 300});
    lift();
    EXPECT_FALSE(crane->findJointTo(both));
}

TEST_F(PinDrags, aFeederIsLinkedWhereItFitsAndAnApprovalEndsASetup) {
    addLoad({600, 500});
    crane->handle = "setCoalFeeder";
    // At 400 there is no load and no link may arise; at 600 there is one, which also brings up the
    // approve button pressed below.
    for (const double x : {400, 600}) {
        leadHook({x, 500});
        lift();
        EXPECT_EQ(x == 600, countLinks());
    }
    ASSERT_TRUE(crane->hasSomething2DefineBeforeItCanWork);
    press("approveCrane");
    EXPECT_FALSE(crane->hasSomething2DefineBeforeItCanWork);
    EXPECT_EQ(GameState::Normal, commands.stateCode());
}

TEST_F(PinDrags, whateverElseEndsADragPutsThePinBackWithItsLink) {
    // Fractions in the position would reveal a pin that is put back rounded, because `home` is
    // compared exactly.
    crane->changePos({200.1, 800.7});
    addLoad(crane->position() + Point{312, -299});
    // Every drag below is held over this load, so an ending that dropped the pin instead of
    // returning it would link it here.
    addLoad({500, 1000});
    leadHook({510, 500});
    lift();
    // Holding the connection itself proves that the old link is put to sleep and woken again, not
    // deleted and replaced.
    const Ref<Connection> link = world->connections[0];
    const Point home = crane->hook().rel();
    const std::pair<const char*, std::function<void()>> endings[] = {
        {"back key", [&] { commands.try2ChangeState(GameState::Normal); }},
        {"leaving", [&] { router.letGo(); }},
        {"lost finger", [&] { router.react2Touch({}, false); }},
        {"new buttons", [&] { commands.rebuildButtons(); }},
        {"no button", [&] { view->clearExistingVisButtons(); }},
        {"a kit", [&] { buy("PURC_CLAS_COG21"); }}};
    for (const auto& [name, end] : endings) {
        leadHook({500, 1000});
        ASSERT_TRUE(link->isSleeping() && !link->visible()) << name;
        end();
        // The finger goes up after the drag is already over; this late lift must not move the pin
        // or link it.
        lift();
        EXPECT_EQ(home, crane->hook().rel()) << name;
        EXPECT_TRUE(link->obTo && !link->isSleeping() && link->visible()) << name;
        EXPECT_FALSE(crane->hook().available4Connections || commands.theOnlyPointDrag) << name;
        EXPECT_EQ(1u, crane->outgoingConnections().size()) << name;
    }
}

TEST_F(PinDrags, nothingIsSoldOrMergedMeanwhile) {
    // Both crates are far from the crane and ready to be merged, which would queue the second one
    // for removal.
    const Ref<Machine> far[] = {addCrate({3000, 0}), addCrate({3000, 100})};
    for (Machine* machine : far) machine->isGlued = true;
    const Ref<InterfaceButton> sell = make<InterfaceButton>(0, "handlerInside");
    sell->subTxtCode = "sell";
    sell->setAssociatedMachine(crane);
    const auto meddle = [&] {
        world->glueMultipleObjects();
        commands.react2MomentaryButtonTouch(sell);
    };
    const Machine* load = addLoad({600, 500});
    leadHook({600, 500});
    // A second finger lands on the ground while the first rests. The drag must survive it, as the
    // link after lift() shows.
    router.react2Touch({{{0, TouchPhase::Stationary, heldAt, heldAt, target}, {1, TouchPhase::Began, {}, {}, ground}}},
                       false);
    meddle();
    EXPECT_FALSE(crane->isQueued4Removal || far[1]->isQueued4Removal);
    lift();
    EXPECT_EQ(load, crane->load());
    // The same two attempts that were refused during the drag must succeed now, which proves they
    // were real attempts.
    meddle();
    EXPECT_TRUE(crane->isQueued4Removal && far[1]->isQueued4Removal);
}

TEST_F(PinDrags, aDragEndsWithItsMachine) {
    addLoad({600, 500});
    leadHook({500, 500});
    world->sellDraggedObjects({crane});
    // The finger goes on by 100 after the sale, from 500 towards the load at 600, and lifts there;
    // no link may come of it.
    touch(TouchPhase::Moved, heldAt = heldAt + Point{100, 0});
    lift();
    EXPECT_EQ(0, countLinks());
    EXPECT_FALSE(commands.isModifyingObjects());
}

TEST_F(PinDrags, aChainIsLedToARingAndAwayAgain) {
    Capstan* engine = put<Capstan>({200, 400});
    const Cogwheel* wheel = engine->wheel = put<Cogwheel>({200, 300, 1, 1, 40});
    // Two rings with radii 160 and 80 around (600, 300). The driving wheel has radius 40, so the
    // expected ratios are 40 / 80 = .5 and 40 / 160 = .25.
    const Cogwheel* far = put<Cogwheel>({600, 300, 1, 2, 160, 80});
    const auto isTurnedAlong = [&] { return wheel->parentMechSystem == far->parentMechSystem; };
    // The chain being led is drawn as a sibling of the wheel, so its parent's children are
    // searched.
    const auto isChainInHand = [&] {
        return std::ranges::any_of(wheel->parent()->children(), [](auto& one) { return is<DraggedChainVis>(one); });
    };
    commands.select(engine);
    // (530, 300) is 70 from the middle of the far wheel and so nearest to the ring of radius 80.
    pull(*button("dragChainConnection"), {530, 300});
    EXPECT_TRUE(isChainInHand());
    lift();
    ASSERT_EQ(1, countLinks());
    EXPECT_EQ(.5, as<ChainConnector>(world->connections[0])->coef);  // the inner ring
    EXPECT_TRUE(isTurnedAlong() && !isChainInHand());
    EXPECT_EQ(engine, commands.selectedMachine());
    EXPECT_EQ(far->position(), button("dragChainConnection")->position());

    // While held far from any ring the chain no longer drives the wheel, but letGo() cancels the
    // drag and the old link works again.
    pull(*button("dragChainConnection"), {600, 900});
    EXPECT_FALSE(isTurnedAlong());
    router.letGo();
    EXPECT_TRUE(isTurnedAlong() && !isChainInHand());

    // 150 below the middle, so the ring of radius 160 is the nearest.
    pull(*button("dragChainConnection"), {600, 450});
    lift();
    ASSERT_EQ(1, countLinks());
    EXPECT_EQ(.25, world->connections[0]->coef);

    // The same pull as before, but ended by a proper lift: this time the link is gone for good.
    pull(*button("dragChainConnection"), {600, 900});
    lift();
    EXPECT_EQ(0, countLinks());
    EXPECT_FALSE(isTurnedAlong() || isChainInHand());

    pull(*button("dragChainConnection"), far->position());
    lift();
    ASSERT_EQ(1, countLinks()) << "from its middle to the nearest ring";
    EXPECT_EQ(.5, world->connections[0]->coef);
}

TEST_F(PinDrags, missedTimeWaitsForWhatIsLed) {
    Capstan* engine = put<Capstan>({200, 400});
    engine->wheel = put<Cogwheel>({200, 300, 1, 1, 40});
    // Leaves an hour to catch up on. The short play() lets that begin, so the drag interrupts it
    // midway.
    world->timeController->cheatForwardTime(3600);
    play(.1);
    commands.select(engine);
    pull(*button("dragChainConnection"), {530, 300});
    const double reached = world->getCurrentModelledMomentInWorldTime();
    play(10);
    // Ten seconds of play may add at most 11 to the world's time while the chain is held; any
    // catching up would add far more.
    EXPECT_NEAR(reached, world->getCurrentModelledMomentInWorldTime(), 11) << "only the present goes on";
    lift();
    // Once the finger is up, ten seconds are enough to work off the rest of the hour.
    play(10);
    EXPECT_FALSE(world->isSpeedingTime());
}
