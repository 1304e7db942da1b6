// Placing, moving and selecting machines: by commands, and by fingers.
#include "Hands.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"
#include "ingame/newcore/service/actors/placingActors.h"
#include "service/plane.h"

// ---- purchases -----------------------------------------------------------------------------------------------------

TEST_F(Hands, aKitIsPaidOnceOrGoesWithoutATrace) {
    const Machine* standing = addCog({300, 300});
    const double price = world->shop->getCurrentPrice4Purchase(kit("PURC_CLAS_COG21"));
    // While a kit is in hand, neither selecting nor picking up a standing machine works. Starting
    // the next purchase replaces the hanging engine, so no trace of it may remain in the object
    // list.
    ASSERT_TRUE(buy("PURC_CLAS_ENGINE"));
    EXPECT_FALSE(approve());  // it hangs
    EXPECT_FALSE(commands.select(standing));
    EXPECT_EQ(nullptr, commands.pickUp(world->objects[0]));
    ASSERT_TRUE(buy("PURC_CLAS_COG21"));
    drop({530, 300});
    // Leaving the purchase without APPROVE takes the kit back: just the standing cog is left, and
    // no money has gone.
    commands.try2ChangeState(GameState::Normal);
    EXPECT_EQ(1, world->objects.size());
    EXPECT_EQ(1000, world->money);

    buy("PURC_CLAS_COG21");
    drop({530, 300});
    // Moves the kit without dropping it, so the approval has to notice that the place was not
    // checked.
    commands.theOnlyDraggedGroup->setMainMachine2Coords({900, 300});
    EXPECT_FALSE(approve());  // the verdict was about another place
    drop({530, 300});
    EXPECT_TRUE(approve());
    // The repeated approval must not charge again; the next check allows for one price.
    approve();
    EXPECT_EQ(1000 - price, world->money);
    const Machine* bought = world->objects[1];
    // Dropped 230 away, the cog is drawn in to 210, the distance at which two outer rings of
    // radius 100 mesh.
    EXPECT_NEAR(210, Routines::getDistBetweenPoints(standing->position(), bought->position()), 1e-6);
    EXPECT_EQ(standing->parentMechSystem, bought->parentMechSystem);
    EXPECT_EQ(standing->parent(), bought->parent());
    EXPECT_FALSE(bought->canBRolledBack || bought->glow() || commands.isModifyingObjects());
    EXPECT_TRUE(view->getVisButtonsVec().empty());
}

TEST_F(Hands, aKitWhosePriceWasSpentMeanwhileWaits) {
    buy("PURC_CLAS_COG21");
    drop({300, 300});
    world->fixMoneyEarnings(-world->money);
    EXPECT_FALSE(approve());
    // Exactly the price is enough, and the kit is still in hand after the refusal.
    world->fixMoneyEarnings(commands.theOnlyDraggedGroup->getPrice());
    EXPECT_TRUE(approve());
}

TEST_F(Hands, aKitThatNothingCanBearEndsThePurchase) {
    ASSERT_TRUE(buy("PURC_CLAS_COG21"));  // which needs nothing
    // The hammer finds no bearer. The failed purchase also ends the one before it, so the cog that
    // was in hand leaves the world as well.
    EXPECT_FALSE(buy("PURC_CLAS_HAM"));
    EXPECT_EQ(GameState::Normal, commands.stateCode());
    EXPECT_FALSE(commands.isModifyingObjects());
    EXPECT_TRUE(world->objects.isEmpty());
}

TEST_F(Hands, aKitWhosePlaceHasGoneLooksForAnother) {
    // The pin sits in the middle of the crate, so a hammer that takes the seat has the same x as
    // its bearer.
    const auto addSeat = [this](Point at) {
        Crate* bearer = addCrate(at);
        bearer->pin({}, CONN_CLAS_HAMMER_SLOT, TYPE_BOTH);
        return bearer;
    };
    Crate *first = addSeat({300, 800}), *second = addSeat({340, 800});
    ASSERT_TRUE(buy("PURC_CLAS_HAM"));
    drop({300, 800});
    const Machine& hammer = *commands.theOnlyDraggedGroup->mainMachine;
    // The seats are 40 apart. When the first is removed, the next frame has to move the hammer
    // over to the second, which the second round then checks. After that no seat is left, and the
    // approval button goes.
    for (Crate* lost : {first, second}) {
        EXPECT_NEAR(lost->x(), hammer.x(), 5);
        EXPECT_TRUE(button("groupApprove"));
        lost->prepare4Removal();
        commands.onFrame();
    }
    EXPECT_FALSE(button("groupApprove"));
    EXPECT_FALSE(approve());
}

TEST_F(Hands, theViewTakesAKitToTheNearestPlaceForIt) {
    // The far seat is added first, so taking the first one found would fail. From the middle of
    // the screen at 480 the way is 2520 to the one and 1480 to the other.
    for (const double x : {3000, -1000}) addCrate({x, 900})->pin({}, CONN_CLAS_HAMMER_SLOT, TYPE_BOTH);
    ASSERT_TRUE(buy("PURC_CLAS_HAM"));
    play(.5);
    EXPECT_NEAR(-1000, view->screenRectInWorld.center().x, 2);
    // The hammer is object 2, after the two crates; the view must show it and not merely the seat.
    EXPECT_TRUE(view->screenRectInWorld.contains(world->objects[2]->position()));
}

TEST_F(Hands, anEngineTurnsToFaceItsCog) {
    const Machine* cog = addCog({0, 0});
    ASSERT_TRUE(buy("PURC_CLAS_ENGINE"));
    // The engine comes down to the right of the cog, and the quarter turn makes it face left
    // towards it. The link runs from the engine to the cog, with a negative ratio because meshing
    // wheels turn against each other.
    drop(cog->position() + Point{170, 0});
    ASSERT_TRUE(approve());
    const Machine* engine = world->objects[1];
    EXPECT_NEAR(PI / 2, engine->rotAngle, .01);
    ASSERT_EQ(1, countLinks());
    EXPECT_EQ(engine, world->connections[0]->obFrom);
    EXPECT_LT(world->connections[0]->coef, 0);
}

// ---- the search ----------------------------------------------------------------------------------------------------

TEST_F(Hands, theMostPinsWinOverTheNearestPlace) {
    // The third cog is dropped about 202 from the first, so meshing with that one alone would take
    // a shift of 8. Meshing with both at 210 means x = 180 and y near 108, some 40 away, and this
    // place must win.
    addCog({0, 0});
    addCog({360, 0});
    const Machine* third = addCog({150, 135});
    EXPECT_EQ(2u, third->incomingConnections().size());
    EXPECT_NEAR(180, third->x(), 10);
}

TEST_F(Hands, aCogNeverLandsOnTopOfAnother) {
    addCog({0, 0});
    buy("PURC_CLAS_COG21");
    // Two cogs mesh at 160, inner ring on outer, or at 210, outer on outer. From 20 the nearer of
    // the two is 160.
    drop({20, 0});
    ASSERT_TRUE(approve());  // beyond the grid's reach, on the nearest rim
    EXPECT_NEAR(160, world->objects[1]->x(), 1e-6);
    EXPECT_EQ(1, countLinks());
}

TEST_F(Hands, machinesInTheWayBlockUnlessTheyAreJoined) {
    // At 39 the 40-wide crates overlap by 1, at 40 their edges just meet. With flag 256 the
    // blocker may even share the place. In the last row the blocker has flag 1 and fills the
    // place, but it is the crate that the moved one joins, so it is not in the way.
    const struct {
        double blockerAt;
        uint32_t flags;
        bool isJoined, stands;
    } cases[] = {{39, 1, false, false}, {40, 1, false, true}, {0, 256, false, true}, {0, 1, true, true}};
    for (const auto& [blockerAt, flags, isJoined, stands] : cases) {
        Crate *moved = addCrate({0, 0}), *blocker = addCrate({blockerAt, 0}), *bearer = addCrate({0, 300});
        blocker->intersectionFlags = flags;
        moved->pin({}, CONN_JUSTPOSITION, TYPE_ACCEPTOR);
        Crate* host = isJoined ? blocker : bearer;
        // Subtracting the position of the host puts the pin at the world origin, where the moved
        // crate has its own, whichever crate is host.
        host->pin(Point{} - host->position(), CONN_JUSTPOSITION, TYPE_DONOR);
        MenuCommandsPerformer::initConnections4PlacedObject(moved);
        EXPECT_EQ(stands, countLinks() == 1) << blockerAt << ' ' << flags;
        // Crates of one row would otherwise be in the way in the next.
        world->clearEverything();
    }
}

TEST_F(Hands, aFarFitIsCheckedAgainstWhatStandsThere) {
    // The nearest point of the ring of radius 400 is 300 away from the drop at 100, and a blocker
    // stands right on it. The move must stay open until the blocker is gone; then the same drop
    // lands at 400.
    addCrate({0, 0})->pin({}, CONN_JUSTPOSITION, TYPE_DONOR)->setShapeParams(SHAPE_CIRCUMFERENCE, 400);
    Crate *moved = addCrate({100, 0}), *blocker = addCrate({400, 0});
    moved->pin({}, CONN_JUSTPOSITION, TYPE_ACCEPTOR);
    commands.pickUp(moved);
    drop({100, 0});
    EXPECT_EQ(GameState::DragExisting, commands.stateCode());
    blocker->prepare4Removal();
    drop({100, 0});
    EXPECT_EQ((Point{400, 0}), moved->position());
}

TEST_F(Hands, whatIsPutBackKeepsItsLinksThoughItsPinsMeetOnlyRoughly) {
    Crate* moved = addCrate({0, 0});
    // The pins of the moved crate are rounded to -100, 0 and 100, while the seats are at -109, -9
    // and 109. The first two pairs would want a shift of -9 and the last one of 9, so no place
    // fits all three exactly.
    for (const Point seat : {Point{-109, 0}, {-9, 0}, {109, 0}}) {
        moved->pin({std::round(seat.x / 100) * 100, 0}, CONN_JUSTPOSITION, TYPE_ACCEPTOR);
        addCrate(seat + Point{0, 300})->pin({0, -300}, CONN_JUSTPOSITION, TYPE_DONOR);
    }
    commands.pickUp(moved);
    drop({0, 0});
    const Point home = moved->position();  // between the places where one pin or another would meet exactly
    ASSERT_EQ(3, countLinks());
    // Once it is let go at home itself and once 25 away. Both times it must return to the very
    // same point with its three links, not to a place where one pair meets exactly.
    for (const Point way : {Point{0, 0}, {20, -15}}) {
        commands.pickUp(moved);
        drop(home + way);
        EXPECT_EQ(home, moved->position());
        EXPECT_EQ(3, countLinks());
    }
}

TEST_F(Hands, whatIsPutBackIsNotCarriedOffToMoreNeighbours) {
    Crate* moved = addCrate({0, 0});
    for (const double y : {-100, 100}) moved->pin({0, y}, CONN_JUSTPOSITION, TYPE_ACCEPTOR);
    // The seat is at height 100 and holds the lower of the two pins, so the crate starts with one
    // link.
    addCrate({0, 300})->pin({0, -200}, CONN_JUSTPOSITION, TYPE_DONOR);
    commands.pickUp(moved);
    drop({0, 0});
    const Point home = moved->position();
    ASSERT_EQ(1, countLinks());
    // These two seats lie at x = 40, at the heights of both pins. Moving 40 to the right would
    // gain two links for one, which a newly placed machine would be drawn to, but one that is put
    // back has to stay.
    for (const double y : {-100, 100}) addCrate({300, y})->pin({-260, 0}, CONN_JUSTPOSITION, TYPE_DONOR);
    commands.pickUp(moved);
    drop(home + Point{3, -3});
    EXPECT_EQ(home, moved->position());
    EXPECT_EQ(1, countLinks());
}

TEST_F(Hands, whatIsPutBackStandsThoughNobodyCouldBePutThereAnew) {
    Crate* moved = addCrate({0, 0});
    moved->pin({}, CONN_JUSTPOSITION, TYPE_ACCEPTOR);
    addCrate({0, 300})->pin({0, -300}, CONN_JUSTPOSITION, TYPE_DONOR);
    commands.pickUp(moved);
    drop({0, 0});
    // Both neighbours stand 30 away and overlap the 40-wide crate, with a flag in common. A fresh
    // placement there would be refused, yet the crate already stood there and may return.
    for (Crate* neighbour : {addCrate({30, 0}), addCrate({-30, 0})})
        neighbour->intersectionFlags = moved->intersectionFlags = 1;
    commands.pickUp(moved);
    drop({3, -3});
    EXPECT_EQ(GameState::MachineWithButtons, commands.stateCode());
    EXPECT_EQ(Point{}, moved->position());
    EXPECT_EQ(1, countLinks());
}

TEST_F(Hands, anEngineBetweenTwoCogsKeepsTheOneThatItTurns) {
    for (const double x : {0, 210}) addCog({x, 0});
    Machine* engine = build("PURC_CLAS_ENGINE", {104, 125});
    const Point home = engine->position();
    const double angle = engine->rotAngle;
    const ProcessorOfItems* cog = engine->outgoingConnections().at(0)->obTo;
    // The nudges lean towards one cog and then the other. The engine must come back to its place
    // and angle, and still drive the cog it drove before, even when the other is nearer.
    for (const double x : {-8, 8}) {
        commands.pickUp(engine);
        drop(home + Point{x, 0});
        EXPECT_EQ(home, engine->position());
        EXPECT_NEAR(angle, engine->rotAngle, 1e-9);
        EXPECT_TRUE(engine->findConnectionWithMachine(cog));
    }
}

TEST_F(Hands, aPinMirrorsWhatSnapsToIt) {
    ConnectorPin* seat = addCrate({0, 0})->pin({100, 0}, CONN_JUSTPOSITION, TYPE_DONOR);
    seat->reflectConnectedObject = true;
    seat->scaleXAfterSetup = -1;
    Crate* moved = addCrate({500, 0});
    moved->pin({}, CONN_JUSTPOSITION, TYPE_ACCEPTOR);
    commands.pickUp(moved);
    // The drop is about 39 from the seat at 100, 0. Along with the position, the crate takes over
    // the scale of -1 that the pin prescribes.
    drop({123, 31});
    EXPECT_EQ((Point{100, 0}), moved->position());
    EXPECT_EQ(-1, moved->objScaleX);
}

TEST_F(Hands, aKitThatMustBeMirroredIsInTheWayWhereItThenStands) {
    ConnectorPin* seat = addCrate({100, 300})->pin({0, -300}, CONN_JUSTPOSITION, TYPE_DONOR);
    seat->reflectConnectedObject = true;
    seat->scaleXAfterSetup = -1;
    Crate *moved = addCrate({500, 0}), *partner = addCrate({400, 0}), *blocker = addCrate({200, 0});
    moved->pin({}, CONN_JUSTPOSITION, TYPE_ACCEPTOR);
    moved->strengthInPurchaseGroup = 2;
    // The shared purchase code makes the partner travel with the moved crate as one kit. It stands
    // 100 to the left, and 100 to the right once the kit is mirrored.
    for (Crate* member : {moved, partner}) member->setPurchaseCode(10'007);
    commands.pickUp(moved);
    // At 100, 0 the mirrored partner would stand at 200, on the blocker. The drop fails, and the
    // mirroring must not remain from the attempt.
    drop({100, 0});
    EXPECT_EQ(GameState::DragExisting, commands.stateCode());
    EXPECT_EQ(1, moved->objScaleX);
    // The blocker now stands where the partner would be without mirroring, so a check made before
    // the kit is mirrored would wrongly refuse this drop.
    blocker->changePos({0, 0});  // where the partner would stand if it were not mirrored
    drop({100, 0});
    EXPECT_EQ((Point{200, 0}), partner->position());
}

TEST_F(Hands, whatIsInTheWayIsMarkedUntilTheKitHasAPlace) {
    addCog({0, 0});
    Crate* blocker = addCrate({-200, 0});
    // The blocker covers x from -290 to -110, and so the spot at -170 where the engine is dropped
    // to the left of the cog.
    blocker->intersectionRect = {-90, -300, 90, 300};
    const auto isMarked = [&] {
        return world->machinesEffectsController.isShown(*blocker, MachineEffect::BlocksPosition);
    };
    buy("PURC_CLAS_ENGINE");
    drop({-170, 0});
    EXPECT_TRUE(isMarked());
    drop({170, 0});
    EXPECT_FALSE(isMarked());
    // Marked again, so that ending the purchase is shown to remove the mark as well as finding a
    // place does.
    drop({-170, 0});
    commands.try2ChangeState(GameState::Normal);
    EXPECT_FALSE(isMarked());
}

// ---- links ---------------------------------------------------------------------------------------------------------

TEST_F(Hands, theTypeOfAPairChoosesItsLink) {
    // The ratio is the size of the giving pin divided by that of the taking one. With 60 on the
    // moved side and 20 on the other, a moved donor gives 3; otherwise the link starts at the
    // other crate and gives 20 / 60. Cogs that both belong to a system turn against each other,
    // hence the minus sign.
    const struct {
        ConnectionType type;
        PinType movedSide;
        bool areGears;
        std::string_view link;
        double coef = 0;
    } cases[] = {{CONN_COGSTOOTHCONNECTION, TYPE_DONOR, true, "ToothConnector", -3},
                 {CONN_COGSTOOTHCONNECTION, TYPE_BOTH, true, "ToothConnector", -1. / 3},
                 {CONN_COGSTOOTHCONNECTION, TYPE_DONOR, false, "EmptyConnector", 3},
                 {CONN_OLDWAGON, TYPE_ACCEPTOR, false, "JustPosition", 1. / 3},
                 {CONN_WORKSHOPBASEMENTIMG, TYPE_DONOR, false, ""}};
    for (const auto& [type, movedSide, areGears, link, coef] : cases) {
        Crate *moved = addCrate({}), *still = addCrate({});
        moved->mustBElementOfSystem = true;
        still->mustBElementOfSystem = areGears;
        // The position is put together by hand, so the choice of the link is tested without any
        // search for a place.
        PossiblePosition{{moved->pin({}, type, movedSide, 60), still->pin({}, type, TYPE_BOTH, 20)}, {}}
            .createConnections();
        const Connection* made = moved->findConnectionWithMachine(still);
        ASSERT_EQ(link, made ? made->myClass->name : "");
        // The last type joins nothing, so there is no ratio, direction or taken pin to check.
        if (!made) continue;
        EXPECT_DOUBLE_EQ(coef, made->coef);
        EXPECT_EQ(movedSide == TYPE_DONOR ? moved : still, made->obFrom);
        EXPECT_FALSE(moved->getPin(0)->available4Connections);
    }
}

TEST_F(Hands, aJointEntersATrackWhereThePinsMeet) {
    ConnectorPin* path =
        put<TrackWithRolling>({0, 0, 400, 0})->makeOneConnectionPin(0, 0, CONN_JOINTMAKER, TYPE_BOTH, -1);
    // The path pin covers the track from 0 to 400. The crate meets it at 100, which is 100 / 400 =
    // .25 of the way.
    path->setShapeParams(SHAPE_LINE, 400, 0);
    PossiblePosition{{addCrate({100, 0})->pin({}, CONN_JOINTMAKER, TYPE_DONOR), path}, {}}.createConnections();
    ASSERT_EQ(1, world->joints.size());
    EXPECT_EQ(1, world->joints[0]->percentage2Get);
    EXPECT_EQ(.25, world->joints[0]->percentage2Drop);
}

// ---- machines that stand -------------------------------------------------------------------------------------------

TEST_F(Hands, aMovedMachineEndsWithTheLinksOfTheNewPlaceOrOfTheOld) {
    Machine *old = addCog({0, 0}), *other = addCog({1000, 0});
    Machine* engine =
        purchaser->makePurchaseAndFinalize(kit("PURC_CLAS_ENGINE"), {0, -160}, {.needsPostMoveFunctions = true});
    const Point home = engine->position();
    engine->numRequiredBasements = 1;
    const Connection* link = engine->findNonSleepingConnectionWithMachine(old);
    // Lifting hides the old link and parts the mechanisms but does not destroy the link, since
    // undoing the move has to bring the same one back.
    const DraggedGroup* group = commands.pickUp(engine);
    EXPECT_NE(old->parentMechSystem, engine->parentMechSystem);
    EXPECT_FALSE(link->visible());
    // No cog is within reach here, so the engine stays in hand and picking it up again returns the
    // same group.
    drop({500, 500});
    ASSERT_EQ(group, commands.pickUp(engine));
    commands.theOnlyDraggedGroup->getReflected();
    // Ending without approval undoes the whole move: the place, the mirroring, and the parting
    // from the old cog.
    commands.try2ChangeState(GameState::Normal);
    EXPECT_EQ(home, engine->position());
    EXPECT_EQ(1, engine->objScaleX);
    EXPECT_EQ(old->parentMechSystem, engine->parentMechSystem);
    EXPECT_TRUE(link->visible());

    commands.pickUp(engine);
    // The engine now joins the other cog. A count of one shows that the hidden link to the old cog
    // was dropped and did not linger beside the new one.
    drop({1000, 170});
    EXPECT_EQ(GameState::MachineWithButtons, commands.stateCode());
    EXPECT_EQ(1, countLinks());
    EXPECT_EQ(other->parentMechSystem, engine->parentMechSystem);

    DirectDragActor finger;
    // The finger takes hold 5 off the centre and ends 5 off the old home. The offset is kept, so
    // the engine arrives at its home exactly.
    finger.react2DirectDragStart(engine, engine->position() + Point{5, 5});
    finger.react2DirectDrag(home + Point{5, 5});
    finger.react2DirectDragStop();
    EXPECT_EQ(GameState::Normal, commands.stateCode());
    EXPECT_EQ(old->parentMechSystem, engine->parentMechSystem);
}

TEST_F(Hands, whoeverLiftsAMachineWhileMissedTimeIsPlayedLosesNoneOfItsWork) {
    const Machine* cog = addCog({0, 0});
    Machine* engine = build("PURC_CLAS_ENGINE", {0, -160});
    const double speed = measureSpeed(cog);
    // The engine is lifted before the missed time has begun to run and again one second into it,
    // so both a waiting and a half-played stretch are covered.
    for (const double liftedAfter : {0., 1.}) {
        const double before = cog->totalPhiGeneratedByLifetime;
        world->timeController->cheatForwardTime(28'800);
        play(liftedAfter);
        commands.pickUp(engine);
        // While the engine is in hand, the fast run has to pause: without its engine the cog would
        // stand still and the missed work would be lost.
        play(5);
        EXPECT_FALSE(world->isSpeedingTime()) << "or the game would be silent, and its pumps send crowds of balloons";
        commands.cancelCurrentGameState();
        play(6);
        // Eight hours of turning are expected, within 1%. The dozen seconds played at normal speed
        // are far inside that margin of 288.
        EXPECT_NEAR(28'800 * speed, cog->totalPhiGeneratedByLifetime - before, 288 * speed) << liftedAfter;
    }
}

TEST_F(Hands, aCogChangesGearWhereItStands) {
    addCog({300, 800});
    Machine* cog = addCog({460, 800});
    // At 160 the inner ring of the first cog, 50, drives the outer ring of this one, 100, which
    // gives half the speed. The button swaps the roles: 100 on 50 gives twice the speed, without
    // moving the cog.
    EXPECT_EQ(-.5, cog->coefFromSystem / world->objects[0]->coefFromSystem);  // with its larger ring
    commands.select(cog);
    ASSERT_EQ(2u, view->getVisButtonsVec().size());
    press("changeCogConnection");
    EXPECT_EQ(1, countLinks());
    EXPECT_EQ(2u, view->getVisButtonsVec().size());
    EXPECT_EQ(-2, cog->coefFromSystem / world->objects[0]->coefFromSystem);
}

TEST_F(Hands, aCogThatTurnsToAnotherNeighbourLetsGoOfTheOneItHad) {
    for (const Point at : {Point{0, 0}, {30, 157}, {68, 313}, {-19, 447}}) addCog(at);
    Machine* cog = addCog({-117, 321});  // beside the last one, and touches the second
    ASSERT_TRUE(cog->findConnectionWithMachine(world->objects[3]));
    // Several presses lead through the possible neighbours and back. After each one the links must
    // agree on the speeds, which fails if the link to the former neighbour is kept.
    for (int i = 0; i < 4; ++i) {
        commands.select(cog);
        press("changeCogConnection");
        expectNoJam();
    }
}

TEST_F(Hands, aCogLetsGoOfAGearboxToMeshWithACogOfTheSameTrain) {
    build("PURC_GEARBOX", {500, 800});
    addCog({500, 635});
    Machine* driven = addCog({500, 965});
    // It is 210 from both cogs and could mesh with either by distance alone. The gearbox already
    // fixes how those two turn relative to each other, so one of them has to be left out at first.
    const Machine* beside = addCog({630, 800});  // meshes with the first, and touches the other
    ASSERT_FALSE(driven->findConnectionWithMachine(beside));
    commands.select(driven);
    press("changeCogConnection");
    // The link to the gearbox is exchanged for one to the neighbouring cog, so the number of links
    // stays the same.
    EXPECT_EQ(3, countLinks());
    EXPECT_TRUE(driven->findConnectionWithMachine(beside));
    expectNoJam();
}

TEST_F(Hands, aCogThatIsPutBackKeepsItsGear) {
    addCog({300, 800});
    Machine* cog = addCog({460, 800});
    commands.select(cog);
    press("changeCogConnection");
    const Point handle = button("dragEntireObjectGroup")->getMCWorldCoords();
    touch(TouchPhase::Began, handle);
    // The finger goes far away and returns to within 4 of its start. A fresh search at this
    // distance chose -.5 before, so the -2 shows that the gear was remembered.
    for (const Point way : {Point{90, 200}, Point{2, -3}}) touch(TouchPhase::Moved, heldAt = handle + way);
    lift();
    EXPECT_EQ(GameState::MachineWithButtons, commands.stateCode());
    EXPECT_EQ(-2, cog->coefFromSystem / world->objects[0]->coefFromSystem);
}

TEST_F(Hands, aCogMovesOverToTheInnerRingOfOneOfItsNeighbours) {
    addCog({300, 800});
    Machine* cog = addCog({510, 800});
    const Machine* neighbour = addCog({720, 800});
    const Point home = cog->position();
    ASSERT_EQ(2, countLinks());
    commands.pickUp(cog);
    // Let go at 570, the cog is 150 from the right neighbour and settles at 160, meshing with the
    // inner ring. That is 260 from the left one, out of reach, so the second link goes.
    drop(home + Point{60, 0});
    EXPECT_EQ(home + Point(50, 0), cog->position());
    EXPECT_EQ(1, countLinks());
    EXPECT_TRUE(cog->findConnectionWithMachine(neighbour));
}

TEST_F(Hands, aCogLetsGoOfOneNeighbourToMeshWithAnotherThatTurnsAgainstIt) {
    addCog({300, 800});
    Machine* cog = addCog({510, 800});
    // About 210 from both. Three cogs that all mesh with one another cannot turn, as each reverses
    // the next, so one pair stays unlinked.
    const Machine* third = addCog({405, 982});  // touches both, and can mesh with one
    ASSERT_EQ(2, countLinks());
    // Which of the two the third cog took is left open. From here on, cog is the one without that
    // link.
    if (cog->findConnectionWithMachine(third)) cog = world->objects[0];
    // Placed on the outer side, away from the other cogs, so that it meshes with this cog alone.
    const Machine* fourth = addCog(cog->position() + Point{cog->x() < 405 ? -210. : 210., 0});
    commands.select(cog);
    press("changeCogConnection");
    EXPECT_EQ(3, countLinks());
    EXPECT_TRUE(cog->findConnectionWithMachine(third));
    EXPECT_TRUE(cog->findConnectionWithMachine(fourth)) << "nothing else drives it";
}

TEST_F(Hands, aCogMeshesOnlyWithCogsThatTurnItAtOneSpeed) {
    addCog({556, 1260});
    addCog({716, 1277});
    const Machine* last = addCog({681, 1433});
    // Joining the first cog too would close a ring in which the speeds may disagree, so just the
    // link to the last one is expected.
    const Machine* cog = addCog({532, 1485});  // beside the last one, and nearly touches the first
    EXPECT_EQ(-.5, cog->coefFromSystem / last->coefFromSystem);
    expectNoJam();
}

TEST_F(Hands, whatIsDroppedOnAWheelStandsBesideIt) {
    const struct {
        const char *wheel, *kit;
        double distance;
    } cases[] = {{"PURC_COG21", "PURC_GEARBOX", 125}, {"PURC_CLAS_COG21", "PURC_CLAS_ENGINE", 155}};
    for (const auto& [code, kit, distance] : cases) {
        const Machine* wheel = build(code, {300, 800});
        buy(kit);
        // Let go well inside the wheel, 20 right and 10 below its centre. The kit has to come out
        // at the rim, on the right where the finger was.
        drop(wheel->position() + Point{20, 10});
        EXPECT_TRUE(commands.theOnlyDraggedGroup->isJoined()) << kit;
        const Point way = commands.theOnlyDraggedGroup->mainMachine->position() - wheel->position();
        EXPECT_NEAR(distance, std::hypot(way.x, way.y), 1) << kit;
        EXPECT_GT(way.x, 0) << kit;
        commands.cancelCurrentGameState();
        // Both the kit and the wheel go, so the next row starts with an empty place.
        sell(wheel);
    }
}

TEST_F(Hands, aMachineLeapsToTheFingerOnlyWhenItWasOutOfSight) {
    // At -60 part of the cog is still on the screen, so it follows the finger by the 20 it moved,
    // to -40. At -600 it is out of sight and is brought to the finger itself.
    for (const double x : {-60, -600}) {
        const Machine* cog = addCog({x, 800});
        commands.select(cog);
        const InterfaceButton& handle = *button("dragEntireObjectGroup");
        const Point finger = view->scr2World(handle.getMCWorldCoords()) + Point{20, 0};
        pull(handle, finger);
        EXPECT_EQ(x == -60 ? Point(-40, 800) : finger, cog->position());
        router.letGo();
    }
}

TEST_F(Hands, aMouseThatLeavesTheWindowLosesNoMachineBeyondTheWorld) {
    const Machine* cog = addCog({300, 800});
    // The points lie far outside the shown part of the world, one beyond each side.
    for (const Point outside : {Point{-9000, 800}, {9000, 800}, {300, -9000}, {300, 9000}}) {
        commands.select(cog);
        touch(TouchPhase::Began, button("dragEntireObjectGroup")->getMCWorldCoords());
        touch(TouchPhase::Moved, outside);
        touch(TouchPhase::Ended, outside);
        // An empty rectangle at the position of the cog stands for its centre, which has to stay
        // on the visible screen.
        EXPECT_TRUE(Routines::doRectsTouch(view->screenRectInWorld, Rect{} + cog->position())) << outside.x;
    }
}

TEST_F(Hands, aStateEndsWithItsMachine) {
    for (const bool isMoved : {false, true}) {
        Machine* cog = addCog({});
        // The casts to void give both branches one type, as the conditional operator needs.
        isMoved ? void(commands.pickUp(cog)) : void(commands.select(cog));
        world->sellDraggedObjects({cog});
        // The sale itself does not have to change the state; the next frame must notice that the
        // machine has gone.
        commands.onFrame();
        EXPECT_EQ(GameState::Normal, commands.stateCode());
    }
}

// ---- fingers -------------------------------------------------------------------------------------------------------

TEST_F(Hands, aFingerThatRestsSelects) {
    const Machine* cog = addCog({300, 800});
    // The hold has to last longer than .4 seconds, .6 being enough, and the finger may stray by 15
    // but not by 16. The row that selects is last, because the selection would spoil the check of
    // a row after it.
    const struct {
        double seconds, strayed;
        bool selects;
    } cases[] = {{.4, 0, false}, {.6, 16, false}, {.6, 15, true}};
    for (const auto& [seconds, strayed, selects] : cases) {
        touch(TouchPhase::Began, {300, 850});
        touch(TouchPhase::Moved, {300 + strayed, 850});
        play(seconds);
        touch(TouchPhase::Ended, {300, 850});
        // Leaves time for a late selection to show up after the finger has gone.
        play(1);
        EXPECT_EQ(selects, commands.selectedMachine() == cog) << seconds << ' ' << strayed;
    }
    // A short tap on empty ground must not take the selection away.
    tapAt({800, 1400});
    EXPECT_EQ(cog, commands.selectedMachine());
}

TEST_F(Hands, aFingerThatRestsSelectsWhatItCameDownOnThoughThatHasMovedOn) {
    Machine *wagon = addCog({300, 300}), *house = addCog({700, 300});
    touch(TouchPhase::Began, wagon->position());
    // The wagon leaves and the house takes its place under the resting finger. The selection must
    // follow what was touched at first and not what is there when the time is up.
    wagon->changePos({700, 700});
    house->changePos({300, 300});
    play(.6);
    EXPECT_EQ(wagon, commands.selectedMachine());
}

TEST_F(Hands, aKitIsGrabbedSentAndConfirmed) {
    buy("PURC_CLAS_COG21");
    const Machine* cog = world->objects[0];
    EXPECT_FALSE(button("groupApprove"));
    // The finger takes hold beside the centre. It moves 30 right and 60 up, and so does the cog,
    // from 480, 800 to 510, 740, while the view stays where it is.
    touch(TouchPhase::Began, {560, 700});
    touch(TouchPhase::Moved, {590, 640});
    EXPECT_EQ((Point{510, 740}), cog->position());
    EXPECT_EQ(Point{}, view->position());
    touch(TouchPhase::Ended, {590, 640});
    // A tap elsewhere sends the kit right to that point.
    tapAt({400, 1300});
    EXPECT_EQ((Point{400, 1300}), cog->position());

    // The first press takes back the chosen place but not the kit, which can still be sent
    // somewhere else.
    press("groupRollBack");
    EXPECT_FALSE(button("groupApprove"));
    tapAt({800, 300});
    EXPECT_EQ((Point{800, 300}), cog->position());
    // The first press leaves the money alone; the second one pays and closes the purchase.
    press("groupApprove");
    EXPECT_EQ(1000, world->money);
    press("groupApprove");
    EXPECT_LT(world->money, 1000);
    EXPECT_TRUE(view->getVisButtonsVec().empty());
}

TEST_F(Hands, aDragEndsWithItsGroup) {
    const Machine* cog = addCog({300, 800});
    commands.select(cog);
    touch(TouchPhase::Began, {300, 800});
    touch(TouchPhase::Moved, {500, 800});
    EXPECT_EQ(500, cog->x());
    // The state changes while the finger is still down. Its later moves must not carry the cog on,
    // which has gone back to 300.
    commands.try2ChangeState(GameState::Normal);
    touch(TouchPhase::Moved, {600, 800});
    EXPECT_FALSE(router.isDraggingButton());
    touch(TouchPhase::Ended, {600, 800});
    EXPECT_EQ(300, cog->x());
    EXPECT_TRUE(view->getVisButtonsVec().empty());
}

TEST_F(Hands, aTapOnAHandleChangesNothing) {
    addCog({300, 800});
    Machine* cog = addCog({460, 800});
    // Held by a Ref, so that its flags can be read even if the link were let go.
    const Ref<Connection> link = world->connections[0];
    commands.select(cog);
    const Point handle = button("dragEntireObjectGroup")->getMCWorldCoords();
    touch(TouchPhase::Began, handle);
    // A shift of 5 counts as a tap. The link must neither be queued for removal nor stay asleep,
    // as it would after a real lift that was not ended.
    touch(TouchPhase::Moved, handle + Point{4, -3});
    touch(TouchPhase::Ended, handle + Point{4, -3});
    EXPECT_FALSE(link->isQueued4Removal || link->isSleeping());
    EXPECT_TRUE(button("dragEntireObjectGroup"));

    DirectDragActor finger;
    // The same holds for a direct drag that starts and stops without a move.
    finger.react2DirectDragStart(cog, cog->position());
    finger.react2DirectDragStop();
    EXPECT_FALSE(link->isQueued4Removal || link->isSleeping());
    EXPECT_EQ((Point{460, 800}), cog->position());
}

TEST_F(Hands, aMoveThatIsUndoneIsTurnedBack) {
    addCog({0, 0});
    Machine* engine =
        purchaser->makePurchaseAndFinalize(kit("PURC_CLAS_ENGINE"), {160, 0}, {.needsPostMoveFunctions = true});
    const double angle = engine->rotAngle;
    commands.pickUp(engine)->getRotatedBy(PI);
    commands.cancelCurrentGameState();
    // The difference is taken as an angle, so that two values one whole turn apart still count as
    // equal.
    EXPECT_NEAR(0, Routines::subtractAngles(angle, engine->rotAngle), 1e-9);
}

TEST_F(Hands, aThumbAtRestMakesNoRoundButtonDeaf) {
    addCog({500, 500});
    ASSERT_TRUE(buy("PURC_CLAS_COG21"));
    const Point thumb{300, 1400};
    const Touch resting{1, TouchPhase::Stationary, thumb, thumb, ground->hitTest(thumb)};
    ASSERT_FALSE(is<InterfaceButton>(resting.target));
    touch(TouchPhase::Began, thumb);
    // The cross has to work twice to end the purchase, so a single tap lost beside the resting
    // finger would show in the state. It is looked up anew for the second tap.
    for (int tap = 0; tap < 2; ++tap) {
        const Ref<InterfaceButton> cross = button("groupRollBack");
        const Point at = cross->getMCWorldCoords();
        for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended})
            router.react2Touch({{resting, {2, phase, at, at, cross}}}, false);
    }
    EXPECT_EQ(GameState::Normal, commands.stateCode());
}

TEST_F(Hands, aFingerKeepsItsOreWhileAnotherDigsInTheSameMine) {
    ClassicMine* mine = put<ClassicMine>({500, 800});
    mine->oreOutside = 500;
    play(.1);
    const Point pile = mine->position() + Point{78, 0}, rock = mine->position() - Point{0, 60};
    for (const bool isFirst : {true, false}) {
        const auto send = [&](TouchPhase carrying, std::optional<TouchPhase> digging) {
            TouchEvent event{{{1, carrying, pile, pile, mine}}};
            // The second finger goes in after the carrying one when isFirst is true and before it
            // otherwise, as the order of touches in an event must not matter.
            if (digging) event.touches.insert(event.touches.begin() + isFirst, {2, *digging, rock, rock, mine});
            router.react2Touch(event, false);
        };
        // One finger takes ore while the other digs and lifts. The 100 in hand must survive that,
        // and be let go when the carrying finger itself ends.
        send(TouchPhase::Began, TouchPhase::Began);
        send(TouchPhase::Stationary, TouchPhase::Ended);
        send(TouchPhase::Moved, {});
        EXPECT_EQ(100, mine->oreDragged) << isFirst;
        send(TouchPhase::Ended, {});
        EXPECT_EQ(0, mine->oreDragged) << isFirst;
    }
}

TEST_F(Hands, aKitThatIsGrabbedWhileTheViewGlidesStaysInTheHand) {
    addCog({500, 500});
    ASSERT_TRUE(buy("PURC_CLAS_COG21"));
    view->showWorldPointAtScreenCenter({1500, 800}, true);
    play(.05);
    const Machine& kit = *commands.theOnlyDraggedGroup->mainMachine;
    // The kit is grabbed early in the glide, at its place on the screen at that moment. The view
    // moves on under the resting finger, yet after the next move the kit must be exactly under it
    // again.
    touch(TouchPhase::Began, view->wrl2Screen(kit.position()));
    play(.5);
    touch(TouchPhase::Moved, heldAt = {300, 900});
    EXPECT_TRUE(router.isDraggingButton());
    EXPECT_NEAR(0, Routines::getDistBetweenPoints(heldAt, view->wrl2Screen(kit.position())), .01);
}

TEST_F(Hands, aMarkerMovesOnlyTheViewWhereverTheFingerEnds) {
    put<PlannedMachineSlot>({2000, 500, -100, -100, 200, 200, kit("PURC_CLAS_COG31")});
    world->fixMoneyEarnings(1e6);
    Machine* cog = addCog({300, 800});
    play(2.2);
    commands.pickUp(cog);
    // The marker of a slot out of sight sits at the right edge of the screen, at the height of the
    // slot.
    const Point marker{960 - InterfaceButton::RADIUS, 500};
    ASSERT_TRUE(is<InterfaceButton>(ground->hitTest(marker)));

    touch(TouchPhase::Began, marker);
    // The finger is lifted 110 away from the marker, over open ground. It still counts for the
    // marker, so the view goes to the slot and the cog in hand is not sent to that point.
    touch(TouchPhase::Ended, marker - Point{110, 0});
    play(.5);
    EXPECT_EQ((Point{2000, 500}), view->screenRectInWorld.center());
    EXPECT_EQ((Point{300, 800}), cog->position());
    EXPECT_EQ(GameState::DragExisting, commands.stateCode());
}

TEST_F(Hands, fingersOnTheGroundMoveTheView) {
    const Ref<Sprite> panel = make<Sprite>();
    // With two fingers the view moves by their mean: 30, 10 and nothing make 15, 5, even when
    // dragging with one finger is off. In the last row the fingers part from 200 to 300, so the
    // zoom is 1.5. Their middle at 500, 800 stays in place: 500 - 1.5 * 500 = -250 and 800 - 1.5 *
    // 800 = -400. The third finger has no say.
    const struct {
        DisplayObject* on;
        bool is1FingerDrag;
        std::vector<Point> ways;  // of fingers at 400 and 600
        Point view;
        double zoom = 1;
    } cases[] = {{ground, true, {{30, 10}}, {30, 10}},
                 {panel, true, {{30, 10}}, {}},
                 {ground, false, {{30, 10}}, {}},
                 {ground, false, {{30, 10}, {}}, {15, 5}},
                 {ground, true, {{-50, 0}, {50, 0}, {900, 900}}, {-250, -400}, 1.5}};
    for (const auto& [on, is1FingerDrag, ways, expected, zoom] : cases) {
        // The view is put back for each row, since the expected positions count from the origin.
        view->setNewCoordsAndScale({}, 1);
        commands.set1FingerDrag(is1FingerDrag);
        for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Moved, TouchPhase::Ended}) {
            TouchEvent event;
            // The comparison serves as a factor of 0 or 1: the fingers start at their plain places
            // and have made their whole way from the second phase on.
            for (size_t i = 0; i < ways.size(); ++i)
                event.touches.push_back(
                    {int(i), phase, Point(400 + 200 * int(i), 800) + ways[i] * (phase != TouchPhase::Began), {}, on});
            router.react2Touch(event, false);
        }
        EXPECT_EQ(expected, view->position());
        EXPECT_EQ(zoom, view->zoom());
    }
}

TEST_F(Hands, theMakersRhythmAllowsNoWrongTap) {
    const auto drum = [this](std::string_view edges) {
        // The screen is 960 wide, and the edges count up to a tenth of it: 95 and 864 are just
        // inside them, while any other sign taps at 96, just outside the left one.
        for (const char edge : edges) tapAt({edge == 'L' ? 95. : edge == 'R' ? 864. : 96., 500});
    };
    // Without its wrong taps this would be the right rhythm, so merely ignoring them would pay
    // out. The money must stay as it was until the rhythm is played without a break.
    drum("LRRL-LLRLR-");
    EXPECT_EQ(1000, world->money);
    drum("LRRLLLRLR");
    EXPECT_GT(world->money, 1000);
}
