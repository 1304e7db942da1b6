/*
 * Burns stored coal to give rotation, and has no speed of its own once the coal is gone. As time
 * passes the store shrinks, and below an alert level the engine asks its feeder for more, which
 * comes in through receiveResource. The coal pin ties the engine to its heap: it is saved relative
 * to the engine, but once a feeder has been linked it keeps its place in the world, so moving or
 * mirroring the engine has to put it back.
 */
#include "ingame/newcore/descendants/machines/assembly/SimpleSteamEngine.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/connectors/assembly/CablewayCoalFeeder.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<SimpleSteamEngine> simpleSteamEngine("SimpleSteamEngine");

// Follows the order in which the pins are made, the foot pin first and the coal pin second;
// swapping those calls would make this index point at the wrong pin.
static constexpr int COAL_PIN = 1;

// Steps grow with the nodes passed: at 0 nodes a simple step adds 1 and a node step 10, at 1 node
// they add 2 and 20.
static const UpgradeRule STEAM_SPEED{
    .paramName = "Rotation speed",
    .unitsName = "RPM",
    .paramExpl = "Rotation speed",
    .startValue = 4,
    .nodes = {NodeFunctionParams::NATURAL, 5},
    .simpleStep = [](double value, int nodes, int) { return value + nodes + 1; },
    .nodeStep = [](double value, int nodes) { return value + 10 * (nodes + 1); },
};

// Kept per second and shown per minute through the factor 60 in the constructor: 1/120 reads as
// .5. A node step halves the consumption, so it is a gain for the player.
static const UpgradeRule COAL_CONSUMPTION{
    .paramName = "Coal consumption",
    .unitsName = "/min",
    .paramExpl = "Coal consumption per minute",
    .startValue = 1. / 120,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 5, 1},
    .simpleStep = addDoubling(1. / 240),
    .nodeStep = [](double value, int) { return value / 2; },
};

SimpleSteamEngine::SimpleSteamEngine()
    : paramRotSpeed(*this, STEAM_SPEED, UpgradedParam::AS_RPM), paramCoalConsumption(*this, COAL_CONSUMPTION, 60) {
    ownOmega = 1;
    strengthInPurchaseGroup = 2;
    intersectionFlags = 3072;
    intersectionRect = Rect::at(-130, -200, 260, 200);
    initLongTapController(intersectionRect);
    unModifiedPoint4MomentaryButtons = {-120, -40};
    moveButtonPoint = Point{};
    isBoostable = isReflectionButtonNeeded = omitStateChangeFunction = isNewUpgradeSystem = true;
    // Stays set until a coal feeder is registered, and until then keepCoalPinAt leaves the pin
    // alone.
    hasSomething2DefineBeforeItCanWork = true;
}

void SimpleSteamEngine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // The second cell is a plain 0 that loadProperties skips. Dropping it on one side only would
    // shift the pin's point that follows.
    for (double cell : {storedCoal, 0.}) to.write(cell);
    to.write(getPin(COAL_PIN)->rel());
}

void SimpleSteamEngine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    storedCoal = from.amount();
    from.skip(1);
    // Only remembered here; the pin is made from it in createConnectionPointsAndPins, so loading
    // has to come first.
    startOfCoalPin_ = from.point();
}

// ---- the way to its coal -------------------------------------------------------------------------------------------

void SimpleSteamEngine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_BASEMENT4BUILDINS)->setShapeParams(SHAPE_RECT, 50, .5);
    makeOneConnectionPin(startOfCoalPin_.x, startOfCoalPin_.y, CONN_TRANSITION_COAL_2ENGINE, TYPE_ACCEPTOR, 1)
        ->additionalParamsAr = {{}, {}, {}, -50, 0};
}

CablewayCoalFeeder* SimpleSteamEngine::findFeeder() const { return findIncomingConnectionOfType<CablewayCoalFeeder>(); }

void SimpleSteamEngine::registerIncomingConnection(Connection* link, bool isFirstTime) {
    Machine::registerIncomingConnection(link, isFirstTime);
    if (!is<CablewayCoalFeeder>(link)) return;
    // Cleared before the pin is placed, because keepCoalPinAt does nothing while it is set.
    hasSomething2DefineBeforeItCanWork = false;
    // A link that is not new leaves the pin where it is, so a saved place is kept.
    if (isFirstTime) keepCoalPinAt(link->obFrom->position());
}

// The pin stays in the middle of its heap, so that the next heap that begins there meets it, however small. An engine
// that waits for a heap takes its pin along, and so finds the one that it is carried to.
void SimpleSteamEngine::keepCoalPinAt(Point place) {
    // A linked heap overrules the place passed in; that place counts only when the feeder is gone.
    if (const CablewayCoalFeeder* feeder = findFeeder()) place = feeder->obFrom->position();
    if (!hasSomething2DefineBeforeItCanWork) try2PlacePin2WorldPositions(getPin(COAL_PIN), place);
}

void SimpleSteamEngine::changePos(Point to) {
    const ConnectorPin* pin = getPin(COAL_PIN);
    // Read before the move, since the pin is held relative to the engine. If the engine goes 30 to
    // the right, the pin must end up 30 further left relative to it. Before the pins are made
    // there is none to keep.
    const Point place = pin ? pin->outer() : Point{};
    Machine::changePos(to);
    if (pin) keepCoalPinAt(place);
}

void SimpleSteamEngine::reflectVertically() {
    // Mirroring would throw the pin to the other side, so its world place is taken first. Unlike
    // changePos, this needs the pin to exist already.
    const Point place = getPin(COAL_PIN)->outer();
    Machine::reflectVertically();
    keepCoalPinAt(place);
}

void SimpleSteamEngine::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    if (game().isModifyingObjects()) return;
    if (auto* cog = findConnectedObjectOfType<Cogwheel>(false, true))
        cog->createChainButton("Connect the chain to the cogwheel");
    const CablewayCoalFeeder* feeder = findFeeder();
    // The button sits at the feeder's start, or at the bare pin if there is no feeder. The world
    // point is made relative to the engine and then mirrored to suit its facing.
    const Point at = mirrored((feeder ? feeder->globalFromPt() : getPin(COAL_PIN)->outer()) - position());
    createVisButton({95, "setCoalFeeder", at, "Connect to the heap of coal for fuel", true, feeder != nullptr});
}

// ---- burning -------------------------------------------------------------------------------------------------------

double SimpleSteamEngine::getOmegaCoefFromParams() const {
    // A zero here is what stops the engine when the coal runs out; no other flag is needed.
    return storedCoal > 0 ? getBoostFactor() * paramRotSpeed.value() : 0;
}

void SimpleSteamEngine::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    // At 1/120 per second, 60 seconds burn .5. The floor at zero covers a long gap that would use
    // more than is stored.
    storedCoal = std::max(0., storedCoal - coalConsumption() * timePassedSinceLastCheck);
    if (storedCoal >= coalAlertLevel()) return;
    // Asks for enough to reach three times the alert level: with a level of 2 and 1.5 in store, it
    // requests 4.5. The request is repeated at each calculation while the store stays low.
    if (CablewayCoalFeeder* feeder = findFeeder()) feeder->respond2ResRequest(3 * coalAlertLevel() - storedCoal);
}

void SimpleSteamEngine::receiveResource(double amount, int) {
    // The amount is added without an upper limit.
    storedCoal += amount;
    initiateSound("oreBoosted");
}

std::vector<const UpgradedParam*> SimpleSteamEngine::getUpgradedParams() const {
    return {&paramRotSpeed, &paramCoalConsumption};
}

std::string SimpleSteamEngine::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(), buildOwnRPMInfo(), sayAmount("Coal inside: ", storedCoal),
                      say("Coal consumption: _0_ CPM", {Routines::showNumberInAAFormat(coalConsumption() * 60)}),
                      buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void SimpleSteamEngine::insideInitVisuals() {
    // Smoke and pipe share this period, so they pulse together, while the random factor, from 1.49
    // to 1.83 in all, sets neighbouring engines apart.
    const double breath = 1.66 * Routines::randomNumberFromToIncl(.9, 1.1);
    smoke_ = add(make<SmokeAnimation>(breath), {-48, -260});
    embedVisual(smoke_);

    addLoop(Routines::buildImageFromTexture(Assets::NEW_ENG_PIPE, this, -48, -186, BOTTOM_CENTER), breath,
            {{.5, {.scaleX = 13. / 11, .scaleY = .9}}}, .4 * breath);

    Routines::buildImageFromTexture(Assets::NEW_ENG_BASE, this, 31, -58);
    addLoop(Routines::buildImageFromTexture(Assets::NEW_ENG_TANK, this, -4, -134), 1.5,
            {{.5, {.scaleX = 1.05, .scaleY = 1.05}}});

    // The holder's height follows the coal while the picture inside flickers by its own loop. On a
    // single object the two would overwrite each other's scale.
    fire_ = add(make<Sprite>(), {-32, -13});
    fire_->setScaleY(0);
    addLoop(Routines::buildImageFromTexture(Assets::NEW_ENG_FIRE, fire_, 0, 0, BOTTOM_CENTER), .75,
            {{.33, {.scaleY = .89}}, {.66, {.scaleY = 1.08}}});

    Routines::buildImageFromTexture(Assets::NEW_ENG_CYLINDER, this, 49, -74);
}

void SimpleSteamEngine::actualizeVisualsFromCurrentPhaseAndState() {
    smoke_->setVisible(storedCoal > 0);
    fire_->setScaleY(Routines::buildLinearAndAsymptoticGrowth(storedCoal, coalAlertLevel(), 0, 1.5, .5));
    if (storedCoal > 0) Machine::actualizeVisualsFromCurrentPhaseAndState();  // a cold boiler does not breathe
}
