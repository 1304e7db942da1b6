/*
 * Runs two motors whose speed depends on how they were wound. A press on the machine adds to a
 * store, seconds of work in one engine and energy in the other. calcStateInMoment drains that
 * store as time passes, and getOmegaCoefFromParams turns what is left into speed. The drawing code
 * and the info text read the same store, so they follow it without a copy of their own. Where an
 * override extends a Machine method, the base runs first.
 */
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/visuals/effects/EnergeticTouchVisual.h"
#include "ingame/newcore/visuals/effects/MachineHintMessage.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/MyPool.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<WindupClockworkEngine> windupClockworkEngine("WindupClockworkEngine");
static const Registered<SmallClockworkEngine> smallClockworkEngine("SmallClockworkEngine");

ClockworkEngine::ClockworkEngine(double halfSide) {
    // Stays at 1, so that the speed comes from getOmegaCoefFromParams alone.
    ownOmega = 1;
    layersIds = {4};
    // A square around the machine's own origin: a halfSide of 70 makes it 140 by 140. It has to be
    // set before initLongTapController takes it below.
    intersectionRect = {-halfSide, -halfSide, halfSide, halfSide};
    intersectionFlags = 511;
    numRequiredBasements = 0;
    omitStateChangeFunction = isNewUpgradeSystem = true;
    moveButtonPoint = Point{};
    initLongTapController(intersectionRect);
    initMouseController();
}

// ---- the wind-up engine --------------------------------------------------------------------------------------------

static constexpr double KEY_TURN_OF_TAP = PI;

// Counts in seconds, though the unit shown is minutes: the constructor passes 1 / 60 as the scale.
// A simple step adds 15 while nodes is 0 and 30 when it is 1, so the first one leads from 30 to
// 45.
static const UpgradeRule WINDUP_WORK_TIME{
    .paramName = "Work time",
    .unitsName = "min",
    .paramExpl = "Time of work after single full charge",
    .startValue = 30,
    .nodes = {NodeFunctionParams::NATURAL, 5},
    .simpleStep = [](double value, int nodes, int) { return value + 15 * (nodes + 1); },
    .nodeStep = [](double value, int nodes) { return value + 60 * (nodes + 1); },
};

static const UpgradeRule WINDUP_SPEED{
    .paramName = "Rotation speed",
    .unitsName = "RPM",
    .paramExpl = "Rotation speed",
    .startValue = 4,
    .nodes = {NodeFunctionParams::NATURAL, 5},
    .simpleStep = [](double value, int nodes, int) { return value + nodes + 1; },
    .nodeStep = [](double value, int nodes) { return value + 5 * (nodes + 1); },
};

// No simple step is given; a node halves the value: 2, 1, .5. Below 1, a single tap offers more
// than a full charge, and receiveWindUpTap cuts off the surplus.
static const UpgradeRule WINDUP_TAPS{
    .paramName = "Taps for full charge",
    .unitsName = "taps",
    .paramExpl = "Taps for full charge",
    .startValue = 2,
    .nodes = {NodeFunctionParams::NATURAL, 19},
    .nodeStep = [](double value, int) { return value / 2; },
};

WindupClockworkEngine::WindupClockworkEngine()
    : ClockworkEngine(70),
      paramWorkTime(*this, WINDUP_WORK_TIME, 1. / 60),
      paramRotSpeed(*this, WINDUP_SPEED, UpgradedParam::AS_RPM),
      paramNumTaps2WindUp(*this, WINDUP_TAPS) {
    eftRect = {-90, -90, 90, 90};
    isBoostable = true;
    unModifiedPoint4MomentaryButtons = {80, -80};
}

WindupClockworkEngine::~WindupClockworkEngine() = default;

void WindupClockworkEngine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // The second cell is a constant 0 that only keeps its place. loadProperties skips it, so the
    // two must change together, or whatever is read next would shift by one.
    for (double cell : {currentWindUpTime, 0.}) to.write(cell);
}

void WindupClockworkEngine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // Comes after the base has loaded, as the limit is the work time that holds by then. A saved
    // charge above it is cut to full.
    currentWindUpTime = std::clamp(from.number(), 0., maxWindUpTime());
    from.skip(1);
}

void WindupClockworkEngine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeRimPin(CONN_SMALLEENGINE2COG, TYPE_DONOR, 80, 70);
}

// The spring does not weaken as it runs down: one second before the end the engine is as fast as
// when full, and at 0 it stops at once.
double WindupClockworkEngine::getOmegaCoefFromParams() const {
    return currentWindUpTime > 0 ? getBoostFactor() * paramRotSpeed.value() : 0;
}

void WindupClockworkEngine::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    // The base has already run with the charge as it was before this step. The floor matters when
    // the step outlasts the spring: .4 s left and 1 s passed give 0, not -.6, which would make
    // getNeededTaps4FullWindUp ask for more than a full charge.
    currentWindUpTime = std::max(0., currentWindUpTime - timePassedSinceLastCheck);
}

// The inverse of receiveWindUpTap: passing the result there fills the spring exactly. With 15 of
// 30 s left and 2 taps for a full charge, it is (1 - .5) * 2 = 1.
double WindupClockworkEngine::getNeededTaps4FullWindUp() const {
    return (1 - currentWindUpTime / maxWindUpTime()) * paramNumTaps2WindUp.value();
}

void WindupClockworkEngine::receiveWindUpTap(double taps) {
    // One tap of two, at 30 s for a full charge, offers 15 s.
    const double offered = maxWindUpTime() * taps / paramNumTaps2WindUp.value();
    // Also keeps the division by `offered` below from dividing by zero, as for a caller that
    // passes the 0 taps a full spring needs.
    if (offered <= 0) return;
    const double added = std::min(offered, maxWindUpTime() - currentWindUpTime);
    currentWindUpTime += added;
    // The key turns back only by the share that was really added. At 20 of 30 s, an offer of 15 s
    // adds 10, so the key makes 10 / 15 of its half turn. On a full spring it stays put, though
    // the sound still plays.
    winding_.tweenItem2State(keyHolder_, 15, {.rotation = keyHolder_->rotation() - added / offered * KEY_TURN_OF_TAP});
    initiateSound("windUp");
}

bool WindupClockworkEngine::reaction2MouseDown() {
    receiveWindUpTap(world().getTapCoef());
    const Point finger = mouseController()->currentGlobalMousePoint();
    EnergeticTouchVisual::showAt(world(), finger);
    // The small tolerance lets a charge count as full when rounding leaves it a hair below the
    // maximum. The message appears again on each press of a full engine.
    if (currentWindUpTime >= maxWindUpTime() - .0001)  // shown above the upgrade buttons
        MyPool::show<MachineHintMessage>(parent()->fromStage(finger), say("Fully charged!"),
                                         world().visualization->getTopLayer());
    return false;
}

std::vector<const UpgradedParam*> WindupClockworkEngine::getUpgradedParams() const {
    return {&paramWorkTime, &paramRotSpeed, &paramNumTaps2WindUp};
}

void WindupClockworkEngine::upgrade(int levels) {
    Machine::upgrade(levels);
    // An upgrade also winds the spring fully. It follows the base call so that the charge is taken
    // from the work time after the upgrade, not from the shorter one before.
    currentWindUpTime = maxWindUpTime();
}

std::string WindupClockworkEngine::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(), buildOwnRPMInfo(),
                      say("Wind-up time: _0_ of _1_", {Routines::convertSeconds2TimeString(currentWindUpTime),
                                                       Routines::convertSeconds2TimeString(maxWindUpTime())}),
                      buildBoostInfo()});
}

void WindupClockworkEngine::insideInitVisuals() {
    constexpr double SPRING_CYCLE = 25;
    Routines::buildImageFromTexture(Assets::NEW_WINDUP_ENGINE_BASE, this);
    // Three coils run the same endless growth from nothing to 1.2, started a third of the cycle
    // apart, at 0, 8.3 and 16.7 of 25. One is thus always on its way out while another begins.
    // They lie between the base and the cover, which is added after them.
    for (int i = 0; i < 3; ++i) {
        const Ref<Image> coil = Routines::buildImageFromTexture(Assets::NEW_WINDUP_ENGINE_SPRING, this, -4, 8);
        coil->setScale(0);
        ImageModifier* unwinding = createModifier4Dob(coil, SPRING_CYCLE, true);
        unwinding->addAnimNode(1, {.x = -4, .y = 8, .scaleX = 1.2, .scaleY = 1.2});
        unwinding->startAnimation(ImageModifier::FOREVER, SPRING_CYCLE * i / 3);
    }
    Routines::buildImageFromTexture(Assets::NEW_WINDUP_ENGINE_COVER, this, 0, -4);
    dial_ = add(make<ArrowInformer>(), {0, -70}, .65);
    // The key sits in a holder so that two turns can add up: winding tweens the holder, while the
    // spring sets the key's own rotation each time it is drawn. On a single object, one would
    // overwrite the other.
    keyHolder_ = add(make<Sprite>());
    key_ = Routines::buildImageFromTexture(Assets::NEW_WINDUP_ENGINE_KEY, keyHolder_);
}

void WindupClockworkEngine::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Speed times work time is the angle that a full charge yields without a boost, so this is the
    // part of it turned in this frame.
    const double shareOfCharge = phiGeneratedByThisFrame / (paramRotSpeed.value() * maxWindUpTime());
    // Undoes what the taps did: at 2 taps for a full charge, a full unboosted run turns the key by
    // 2 * PI, just as far as the two half turns that wound it.
    const double turn = shareOfCharge * paramNumTaps2WindUp.value() * KEY_TURN_OF_TAP;
    // The remainder keeps the angle within one turn, however long the engine runs.
    key_->setRotation(std::fmod(key_->rotation() + turn, 2 * PI));
    dial_->showValue(currentWindUpTime, maxWindUpTime());
}

// ---- the small engine ----------------------------------------------------------------------------------------------

static const UpgradeRule SMALL_CLOCKWORK_SPEED{
    .paramName = "Rotation speed",
    .paramExpl = "Rotation speed",
    .startValue = 1.25,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = [](double value, int nodes, int) { return value + nodes + 1; },
    .nodeStep = [](double value, int) { return value * 1.5; },
};

SmallClockworkEngine::SmallClockworkEngine()
    : ClockworkEngine(30), paramStandardUpgrade(*this, SMALL_CLOCKWORK_SPEED, UpgradedParam::AS_RPM) {
    canBTurned = true;
    unModifiedPoint4MomentaryButtons = {0, -75};
}

SmallClockworkEngine::~SmallClockworkEngine() = default;

void SmallClockworkEngine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // loadProperties reads these four cells in the same order; keep both lists alike.
    for (double cell : {leftEnergy, maxEnergy_, energyLeakPerSecond_, rotAngle}) to.write(cell);
}

void SmallClockworkEngine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    for (double* cell : {&leftEnergy, &maxEnergy_, &energyLeakPerSecond_, &rotAngle}) *cell = from.number();
}

void SmallClockworkEngine::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    ownOmega = 1;  // older saves store the level in it
}

void SmallClockworkEngine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeTurningPin({0, 28}, CONN_SMALLEENGINE2COG, TYPE_DONOR, PI, 30);
    // Accepts the kind of field that AtlantisCrystal gives out, so a crystal can drive this
    // engine. The wind-up engine makes no such pin.
    makeOneConnectionPin(0, 0, CONN_DISTANTFIELD2, TYPE_ACCEPTOR, 1)->canCreateMultipleConnectionsAtMovement = true;
}

double SmallClockworkEngine::getOmegaCoefFromParams() const {
    // The floor of 10 makes the logarithm at least 1, so an unwound engine still runs at its plain
    // speed; without it, an energy of 0 would give minus infinity. Energy of 100 doubles the speed
    // and 1000 triples it.
    return std::log10(std::max(10., leftEnergy)) * paramStandardUpgrade.value() * getBoostFactor();
}

void SmallClockworkEngine::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    // At the default leak of 1 per second, an engine wound to 100 is back at its plain speed after
    // 90 s, when 10 is left, and reaches 0 ten seconds later.
    leftEnergy = std::max(0., leftEnergy - timePassedSinceLastCheck * energyLeakPerSecond_);
}

bool SmallClockworkEngine::reaction2MouseDown() {
    // Nothing caps the sum, but the logarithm in getOmegaCoefFromParams makes each further press
    // count for less. From 0, one press at a tap coefficient of 1 gives 20, which is a speed
    // factor of about 1.3.
    leftEnergy += 20 * world().getTapCoef();
    initiateSound("windUp");
    return true;
}

std::string SmallClockworkEngine::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(), buildOwnRPMInfo(),
                      say("Extra energy left:") + ' ' + std::to_string(std::llround(leftEnergy)), buildBoostInfo()});
}

void SmallClockworkEngine::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::DPW_ENGINE_SMALL, this);
    const Ref<Image> roller = Routines::buildImageFromTexture(Assets::NEW_HEXCWAXIS, this, -31, -9);
    roller->setScale(.7);
    addDrivenLoop(roller, 5, {{1, {.rotation = 2 * PI}}});
    addDrivenLoop(Routines::buildImageFromTexture(Assets::DPW_ENGINE_SLIDER, this, -27, 21), 6, {{.5, {.x = 59}}});
    energyText_ = add(make<ShadowedTextFieldOld>(42, "0", 20, 0xFFF2C2, 0x24141A), {13, -9});
}

void SmallClockworkEngine::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    energyText_->showText(std::to_string(std::llround(leftEnergy)), true, true);
}
