/*
 * Drives a drill through three modes: it is aimed, it turns its rotation into depth, and then it
 * lifts coal from the deposit it has reached. The player's approval goes through an actor to
 * startDrillingTowardsConnection, which fixes distance and hardness. From then on
 * calcStateInMoment adds depth until arrive switches to mining, and handleCurrentStateCompletion
 * moves the coal. The mode also decides which pins, buttons and pictures exist, so it is changed
 * through setMode alone.
 */
#include "ingame/newcore/descendants/machines/assembly/ExpandableDrill.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/connectors/resourceLinks.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/plane.h"

static const Registered<ExpandableDrill> expandableDrill("ExpandableDrill");

ExpandableDrill::ExpandableDrill() {
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(40);
    neededPhi2ChangeState = 200;
    numRequiredBasements = 2;
    initLongTapController(Rect::at(-50, -30, 100, 100));
    setMode(AIMING);
}

// Keeps two flags of the base class in step with the mode: only AIMING reports something left to
// define, and only MINING lets completed states have an effect. Assigning drillMode_ directly
// would leave them stale.
void ExpandableDrill::setMode(Mode mode) {
    drillMode_ = mode;
    hasSomething2DefineBeforeItCanWork = mode == AIMING;
    omitStateChangeFunction = mode != MINING;
}

void ExpandableDrill::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // The order of these cells is the format of the save, so loadProperties has to read them in
    // the same order. The mode goes first, as -1, 0 or 1.
    for (double cell : {double(drillMode_), drilledDist_, drilledDistNeeded_, coefDistPerPhi_, unaccountedPhi_})
        to.write(cell);
    to.write(aim_);
    to.write(depthDifficultyCoef_);
}

void ExpandableDrill::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // A number outside the enum is drawn to its nearest end, so 5 loads as MINING.
    setMode(Mode(std::clamp<int>(from.whole(), AIMING, MINING)));
    for (double* cell : {&drilledDist_, &drilledDistNeeded_}) *cell = from.amount();
    // This must stay above zero, because the remaining rotation is found by dividing by it.
    coefDistPerPhi_ = from.positiveOr(coefDistPerPhi_);
    unaccountedPhi_ = from.number();
    aim_ = from.point();
    depthDifficultyCoef_ = from.numberSince("0.5.5", 1);
}

// ---- aiming --------------------------------------------------------------------------------------------------------

void ExpandableDrill::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    ConnectorPin* drive = makeOneConnectionPin(0, 0, CONN_MECHDRILL_POINT, TYPE_ACCEPTOR, 1);
    drive->additionalParamsAr = {{}, {}, 0, 0, {}, 35};
    ConnectorPin* outlet = makeOneConnectionPin(0, 0, CONN_CAVERN_INSIDE, TYPE_DONOR, 1);
    // These two are the basements that numRequiredBasements asks for.
    drive->isBasementWhenConnected = outlet->isBasementWhenConnected = true;
    // Made after the drive and the outlet, since AIM_PIN addresses it by its index.
    makePinAtAim(CONN_DEPOSIT_EXTRACTION_COAL, TYPE_ACCEPTOR);
    // A drill that is already mining gets its donor pin here, because arrive, which makes it
    // otherwise, runs only at the end of drilling.
    if (drillMode_ == MINING) makePinAtAim(CONN_MECHDRILL_POINT, TYPE_DONOR);
}

// The pin is placed by the present value of aim_, so the aim has to be final before a donor pin is
// made.
void ExpandableDrill::makePinAtAim(ConnectionType type, PinType pinType) {
    ConnectorPin* pin = makeOneConnectionPin(aim_.x, aim_.y, type, pinType, 1);
    pin->setShapeParams(SHAPE_RECT, 50, 50);
    if (pinType == TYPE_DONOR) pin->additionalParamsAr = {aim_.x, aim_.y, {}, {}, 20};
}

void ExpandableDrill::modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place) {
    Machine::modifyGeometry2PlacePin2WorldCoords(pin, place);
    // Read back from the pin after the base method has placed it, so that line, shaft and pin
    // agree on one point.
    aim_ = pin->rel();
    showAimAndMode();
}

void ExpandableDrill::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    if (drillMode_ != AIMING || game().isModifyingObjects()) return;
    createVisButton({92, "dragDrillAim", aim_, "Select the deposit to drill", true, AIM_PIN});
    // Approval is offered only once the aim is linked to a source. It takes a double click, as no
    // later step leads from drilling back to aiming.
    if (findIncomingConnectionOfType<ResourceSucker>())
        createVisButton({66, "approveDrillAim", aim_, "Approve drilling aim", false, AIM_PIN})->requiresDoubleClick =
            true;
}

namespace {
// Ties the approval button to the drill through the name they share. Other machines are ignored,
// and the drill checks its mode and its link again by itself.
class DrillApproveActor : public SetupApproveActor {
    void approve(Machine& machine) override {
        if (auto* drill = as<ExpandableDrill>(&machine)) drill->startDrillingTowardsConnection();
    }
};
const RegisteredActor<DrillApproveActor> approvesDrillAim("approveDrillAim");
}  // namespace

// ---- working -------------------------------------------------------------------------------------------------------

/// How many times harder the rock is at a depth than near the surface.
static double getHardnessAt(const World& world, double y) {
    constexpr double STRATUM = 200;
    // Down to this depth below the ground the hardness is 1; from there it grows by 1 with every
    // 200, so 600 deeper it is 4. Worlds other than a factory have no strata and give 1.
    const double softEarth = FactoryWorld::getDepthOfFirstScreen() - STRATUM;
    const FactoryWorld* mill = as<const FactoryWorld>(&world);
    return mill ? 1 + std::max(0., y - mill->groundLevel - softEarth) / STRATUM : 1;
}

void ExpandableDrill::startDrillingTowardsConnection() {
    const ResourceSucker* aim = findIncomingConnectionOfType<ResourceSucker>();
    if (!aim || drillMode_ != AIMING) return;
    const Point target = aim->obFrom->position();
    const double hardness = getHardnessAt(world(), target.y);
    drilledDistNeeded_ = Routines::getDistBetweenPoints(position(), target);
    // Hard rock also lowers the later output, but only by the root: hardness 4 halves it.
    depthDifficultyCoef_ = 1 / std::sqrt(hardness);
    // Progress per unit of rotation falls with hardness and with the square of the distance. At
    // hardness 4 and distance 300 it is 1 / (4 * 9), so the way takes 300 * 36 = 10800. The lower
    // limit of 1 keeps distances under 100 from speeding it up.
    coefDistPerPhi_ = 1 / (hardness * std::pow(std::max(1., drilledDistNeeded_ / 100), 2));
    setCreatedAndCurrentMoment(world().getCorrespondingIngameTime());
    // Comes before the pin is moved, because that ends in showAimAndMode, which picks the visible
    // parts by mode.
    setMode(DRILLING);
    modifyGeometry2PlacePin2WorldCoords(getPin(AIM_PIN), target);  // exactly there: the finger only came near
}

void ExpandableDrill::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    if (drillMode_ != DRILLING) return;
    // Turning backwards adds nothing, and it does not undo any depth either.
    unaccountedPhi_ += std::max(0., phiGeneratedByThisFrame);
    // With 10 still to drill at .5 per unit, 20 units of rotation are left. If 15 have come, the
    // depth grows by 7.5; if 30 have come, the drill arrives and the 10 left over become the first
    // rotation gathered for mining.
    const double phiLeft = (drilledDistNeeded_ - drilledDist_) / coefDistPerPhi_;
    if (unaccountedPhi_ < phiLeft) {
        drilledDist_ += std::exchange(unaccountedPhi_, 0) * coefDistPerPhi_;
    } else {
        gatheredPhiInCurrentState = unaccountedPhi_ -= phiLeft;
        arrive();
    }
}

void ExpandableDrill::arrive() {
    // Set to the exact distance, since the last portion of rotation was not added to the depth.
    drilledDist_ = drilledDistNeeded_;
    setMode(MINING);
    // The pin has to exist before the connections are set up below, or the next drill would find
    // nothing to join at the end of the shaft.
    makePinAtAim(CONN_MECHDRILL_POINT, TYPE_DONOR);
    showShaft(true);
    showAimAndMode();
    MenuCommandsPerformer::initConnections4PlacedObject(this);
}

void ExpandableDrill::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    ResourceSucker* source = findIncomingConnectionOfType<ResourceSucker>();
    ResourceBringer* outlet = findOutgoingConnectionOfType<ResourceBringer>();
    if (!source || !outlet) return;
    // Asks for several cycles at once: 3 cycles of 10 at a coefficient of .5 make 15. What the
    // source returns, not what was asked for, is passed on and counted.
    const double dug = source->suckValOfRes(numCyclesBetweenChecks * outputVal * depthDifficultyCoef_);
    if (dug <= 0) return;
    outlet->giveCoinValUp(dug);
    countOutput(dug, Earning::COAL_FROM_DEPTH);
}

std::string ExpandableDrill::buildInfoTextString() const {
    if (drillMode_ == AIMING) return say("Drill direction not specified");
    const double speed = optimalOmegaChecker->outputOmega;
    if (drillMode_ == DRILLING) {
        const double phiLeft = (drilledDistNeeded_ - drilledDist_) / coefDistPerPhi_;
        // Rotation left divided by speed gives the seconds: 10800 at 40 takes 270. Near standstill
        // a dash replaces an endless or undefined time.
        return say("Drilling. Will complete in ") +
               (speed > .001 ? Routines::convertSeconds2TimeString(phiLeft / speed) : "-");
    }
    const double perMinute = getCyclesPerMinute() * outputVal * depthDifficultyCoef_;
    return say("Mining: _0_ CPM", {Routines::showNumberInAAFormat(perMinute)}) + '\n' +
           sayAmount("Excavated total: ", lifetimeEarnings);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ExpandableDrill::insideInitVisuals() {
    // Everything that points at the deposit is laid along the y axis of this block, so one
    // rotation aims it all. The body and the percentage are added to the drill itself and stay
    // upright.
    turningBlock_ = add(make<Sprite>());
    aimLine_ = Routines::buildImageFromTexture(Assets::NEW_AIMLINE, turningBlock_, 0, 0, TOP_CENTER);
    shaft_ = turningBlock_->add(make<DrillShaftVis>(1));
    shaft_->setScaleX(.5);
    screw_ = turningBlock_->add(make<DrillScrewVis>(1));
    head_ = turningBlock_->add(make<DrillPointVis>());
    head_->setScale(.5);
    buckets_ = turningBlock_->add(make<PairOfKovschs>());
    Routines::buildImageFromTexture(Assets::NEW_CAVERNDRILLBODY, this);
    progress_ = add(make<ShadowedTextFieldOld>(100, "0%", 24, 0xFFF2C2, 0x24141A));
    showShaft(false);
    showAimAndMode();
}

void ExpandableDrill::showAimAndMode() {
    // A y axis turned by this angle runs through the aim: (0, 150) gives no rotation, (100, 0) a
    // quarter turn to the negative side.
    turningBlock_->setRotation(std::atan2(-aim_.x, aim_.y));
    aimLine_->setHeight(std::hypot(aim_.x, aim_.y));
    aimLine_->setVisible(drillMode_ != MINING);
    head_->setVisible(drillMode_ != MINING);
    progress_->moveTo(aim_ * .5);
    progress_->setVisible(drillMode_ == DRILLING);
    buckets_->setY(drilledDistNeeded_);
    buckets_->setVisible(drillMode_ == MINING);
    initBorderRect();
}

void ExpandableDrill::showShaft(bool isAnimated) {
    shaft_->buildVisualsOfHeight(drilledDist_, isAnimated);
    screw_->buildVisualsOfHeight(drilledDist_, isAnimated);
    head_->showCurrentHeight(drilledDist_, isAnimated);
}

void ExpandableDrill::actualizeVisualsFromCurrentPhaseAndState() {
    const double step = .1 * phiGeneratedByThisFrame;
    if (drillMode_ == MINING) {
        const ResourceSucker* source = findIncomingConnectionOfType<ResourceSucker>();
        // The screw runs the other way now, as it carries coal up instead of boring down.
        screw_->doBackwardsAnimStep(step);
        buckets_->showCoals(source && source->getObFromResourcesVal() > 0);
        buckets_->doAnimStep(step, realTimePassedSinceLastCheck);
        return;
    }
    head_->doAnimStep(step);
    screw_->doAnimStep(step);
    progress_->showText(
        say("_0_%", {std::to_string(toWhole(100 * Routines::shareOf(drilledDist_, drilledDistNeeded_)))}));
    // The shaft grows in jumps of more than 20, each with a sound: drawn at 100, it waits until
    // the depth has passed 120. The last, shorter piece is drawn by arrive.
    if (drilledDist_ <= screw_->lastShownHeight + 20) return;
    showShaft(true);
    initiateSound("drill");
}
