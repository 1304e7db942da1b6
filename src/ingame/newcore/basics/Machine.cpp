/*
 * Turns the rotation that a machine receives into completed cycles, and keeps its earnings,
 * geometry, buttons and animations. Each step adds the frame's phi to gatheredPhiInCurrentState,
 * and when neededPhi2ChangeState is reached the state completes. Points and rectangles are held
 * relative to the machine's position and mirrored through objScaleX. Animations advance either by
 * the phi of the frame or by the real seconds that react2NewRealTime measures.
 */
#include "ingame/newcore/basics/Machine.h"

#include "gui/buttons/icons.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/BasicMachineVisual.h"
#include "service/ImageModifier.h"
#include "service/plane.h"

Machine::Machine() { intersectionFlags = 255; }  // in the way of all others, unless its class says less
Machine::~Machine() = default;

void Machine::saveProperties(SaveWriter& to) const {
    ProcessorOfItems::saveProperties(to);
    to.write(gatheredPhiInCurrentState);
    to.write(neededPhi2ChangeState);
    to.write(currentStateId);
    to.write(outputVal);
    to.write(0);  // keeps the place of a number that nobody needs any more
    to.write(numChargesPrepared);
    to.write(objScaleX);
    to.write(objScaleY);
}

void Machine::loadProperties(SaveReader& from) {
    ProcessorOfItems::loadProperties(from);
    gatheredPhiInCurrentState = from.number();
    // The needed phi is a divisor later on, so a saved value that is not positive gives way to the
    // one already set.
    neededPhi2ChangeState = from.positiveOr(neededPhi2ChangeState);
    currentStateId = from.whole();
    outputVal = from.number();
    from.skip(1);
    numChargesPrepared = from.number();
    objScaleX = from.numberSince("0.1.1", 1) == -1 ? -1 : 1;
    objScaleY = from.numberSince("0.1.1", 1) == -1 ? -1 : 1;
    // The points must still be unmirrored here, since a second reflection would cancel the first.
    applyObjScaleX2Params();
}

void Machine::initVisuals() {
    ProcessorOfItems::initVisuals();
    // Emptied first, so that building the visuals again does not add to the old ones.
    animControllers_.clear();
    embeddedViss_.clear();
    insideInitVisuals();
    applyObjScaleX2Visuals();
    createConnectionPointsAndPins();
}

void Machine::calcStateInMoment(double ingameMoment) {
    ProcessorOfItems::calcStateInMoment(ingameMoment);
    // Stays 0 in a step that completes nothing, and also when omitStateChangeFunction is set: then
    // the phi wraps round without any cycle being reported.
    numCyclesBetweenChecks = 0;
    gatheredPhiInCurrentState += phiGeneratedByThisFrame;
    if (gatheredPhiInCurrentState < neededPhi2ChangeState) return;
    if (omitStateChangeFunction)
        gatheredPhiInCurrentState = std::fmod(gatheredPhiInCurrentState, neededPhi2ChangeState);
    else
        handleCurrentStateCompletion();
}

void Machine::handleCurrentStateCompletion() {
    // One long step may complete several cycles: 19 gathered with 6 needed gives 3 cycles, and 1
    // is carried over to the next.
    numCyclesBetweenChecks = std::floor(gatheredPhiInCurrentState / neededPhi2ChangeState);
    gatheredPhiInCurrentState = std::fmod(gatheredPhiInCurrentState, neededPhi2ChangeState);
}

double Machine::getCyclesPerMinute() const {
    const double omega = optimalOmegaChecker ? optimalOmegaChecker->outputOmega : newOmegaDamper.smoothedOmega4Inf;
    // Omega is phi per second, so an omega of 2 with 6 needed per cycle makes 20 cycles a minute.
    return omega / neededPhi2ChangeState * 60;
}

double Machine::getHeldMoney() const { return output ? output->getMoney() : 0; }

// Differs from earn only in the call to the world. Both add to lifetimeEarnings, so using both for
// one amount would count it twice.
void Machine::countOutput(double amount, Earning source) {
    world().countEarning(amount, source);
    lifetimeEarnings += amount;
}

void Machine::earn(double amount, Earning source) {
    world().earn(amount, source);
    lifetimeEarnings += amount;
}

void Machine::react2NewRealTime(double realMoment) {
    realTimePassedSinceLastCheck = realMoment - lastCalculatedRealTimeMoment;
    lastCalculatedRealTimeMoment = realMoment;
    if (output) output->releaseIfDue();
}

void Machine::prepare4Removal() {
    if (output) output->react2Removal();
    ProcessorOfItems::prepare4Removal();
}

void Machine::aggregatePropsFromGluedObjects(const std::vector<Machine*>& group) {
    // The sums are finished before anything is assigned, as this machine may itself be in the
    // group. With ownOmega 10, two members that put out 10 each at levels 2 and 4 give 6 * 10 /
    // 20, level 3. Without output the level stays.
    double outputs = 0, levels = 0;
    for (const Machine* member : group) outputs += member->outputVal, levels += member->upgradeLevel;
    outputVal = outputs;
    if (outputs > 0) upgradeLevel = std::min(toWhole(levels * ownOmega / outputs), MAX_UPGRADE_LEVEL);
}

void Machine::receiveBoost(double seconds) {
    // Boosts add up, and the maximum grows only when exceeded: with 10 seconds left of 60, another
    // 20 give 30 of 60, while another 60 give 70 of 70.
    boostTimeLeft += seconds;
    boostTimeMax = std::max(boostTimeMax, boostTimeLeft);
    percentageOfCurrentTimeIntervalBoosted = 1;
}

// ---- geometry ------------------------------------------------------------------------------------------------------

void Machine::setFootprint(const Rect& area, uint32_t flags) {
    intersectionFlags = flags;
    eftRect = intersectionRect = area;
    initLongTapController(area);
}

Rect Machine::getOuterCoordsOfEnterZone() const { return enterZoneRect + position(); }
Rect Machine::getIntersectingRect() const { return intersectionRect + position(); }

void Machine::expandIntersectionRect(Rect& area) const {
    area = area.joined(Routines::toWholeRect(getIntersectingRect()));
}

bool Machine::doesIntersectRect(const Rect& area) const { return Routines::doRectsTouch(getIntersectingRect(), area); }

// Brings a world point into the machine's unmirrored coordinates, in which the tap area is kept.
// For a mirrored machine at x 100, a tap at 130 becomes -30.
static Point toMirroredHost(const Machine& machine, Point world) {
    return {std::trunc(world.x - machine.x()) * machine.objScaleX,
            std::trunc(world.y - machine.y()) * machine.objScaleY};
}

bool Machine::isPointInLongTapReactingRect(Point world) const {
    return longTapSensitiveRect().contains(toMirroredHost(*this, world));
}

double Machine::getDistFromPoint2LongTapIntersectingRect(Point world) const {
    return Routines::getDistBetweenPoints(toMirroredHost(*this, world), longTapSensitiveRect().center());
}

// Runs straight from inPoint at progress 0 to outPoint at 1; items that start to fall ask for the
// place at 1.
Point Machine::getMovedItemCoords(double progress) const {
    return position() + inPoint + (outPoint - inPoint) * progress;
}

void Machine::applyObjScaleX2Visuals() {
    setScaleX(objScaleX);
    point4MomentaryButtons = mirrored(unModifiedPoint4MomentaryButtons);
    getRotatedBy(rotAngle);
}

void Machine::getRotatedBy(double angle) {
    if (!canBTurned) return;
    rotAngle = angle;
    setRotation(angle);
    // Turned from the unmodified point each time, so repeated turns do not add up.
    point4MomentaryButtons = Routines::rotatePointByAngle(unModifiedPoint4MomentaryButtons, angle);
    makePinsCacheDirty();
}

// The flag is for a flip back: objScaleX is then 1 again, yet the points are still mirrored and
// must be reflected once more.
void Machine::applyObjScaleX2Params(bool alwaysReflect) {
    if (!alwaysReflect && objScaleX != -1) return;
    inPoint.x = -inPoint.x;
    outPoint.x = -outPoint.x;
    enterZoneRect = Routines::scaleRect(enterZoneRect, -1, 1);
}

// Changes only the x scale, so left and right are swapped. The scale is flipped first because the
// visuals are set from it.
void Machine::reflectVertically() {
    objScaleX = -objScaleX;
    applyObjScaleX2Params(true);
    applyObjScaleX2Visuals();
    makePinsCacheDirty();
}

// ---- buttons -------------------------------------------------------------------------------------------------------

void Machine::createOnscreenButtons4PossibleActions() {
    ProcessorOfItems::createOnscreenButtons4PossibleActions();
    if (moveButtonPoint)
        createVisButton({Icon::HANDLE, "dragEntireObjectGroup", *moveButtonPoint, "Drag the machine", true});
}

InterfaceButton* Machine::createVisButton(const Button& wanted) {
    const Point at = position() + mirrored(wanted.at);
    InterfaceButton* button = world().visualization->createVisButton(
        {wanted.icon, this, at, "test1", wanted.subTxtCode, wanted.intCode, wanted.canBDragged});
    if (!wanted.hint.empty()) button->setHint(wanted.hint);
    return button;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

ImageModifier* Machine::createModifier4Dob(DisplayObject* picture, double cycle, bool isPhiBased, bool isRelative) {
    // Its place in this list is the number that runAnimId and stopAnimId take, so the order of
    // creation matters.
    ImageModifier* modifier = animControllers_.emplace_back(make<ImageModifier>()).get();
    modifier->isRelative = isRelative;
    modifier->isPhiBased = isPhiBased;
    modifier->registerDob(picture, cycle);
    return modifier;
}

// Adds the key frames without starting the animation; addLoop is what starts it and lets it run
// for ever.
ImageModifier* Machine::addGesture(Ref<DisplayObject> piece, double seconds, KeyFrames frames) {
    ImageModifier* gesture = createModifier4Dob(piece, seconds, false, true);
    for (const auto& [lambda, look] : frames) gesture->addAnimNode(lambda, look);
    return gesture;
}

ImageModifier* Machine::addLoop(Ref<DisplayObject> piece, double seconds, KeyFrames frames, double start) {
    ImageModifier* loop = addGesture(piece, seconds, frames);
    loop->startAnimation(ImageModifier::FOREVER, start);
    return loop;
}

// The cycle length is given in phi here. addLoop sets the loop up as a timed one, and the switch
// afterwards makes the rotation drive it.
ImageModifier* Machine::addDrivenLoop(Ref<DisplayObject> piece, double phi, KeyFrames frames) {
    ImageModifier* loop = addLoop(piece, phi, frames);
    loop->isPhiBased = true;
    return loop;
}

void Machine::embedVisual(BasicMachineVisual* visual, bool isPhiBased) {
    visual->isPhiBased = isPhiBased;
    embeddedViss_.push_back(visual);
}

void Machine::runAnimId(int animation, int cycles, double startPhi) {
    // A number outside the list is ignored, so a machine without that animation may still be asked
    // for it.
    if (animation >= 0 && size_t(animation) < animControllers_.size())
        animControllers_[size_t(animation)]->startAnimation(cycles, startPhi);
}

void Machine::stopAnimId(int animation) {
    if (animation >= 0 && size_t(animation) < animControllers_.size())
        animControllers_[size_t(animation)]->pauseAnimation();
}

void Machine::actualizeVisualsFromCurrentPhaseAndState() {
    ProcessorOfItems::actualizeVisualsFromCurrentPhaseAndState();
    // Modifiers get the size of the phi and so play forwards even when the machine turns
    // backwards; embedded visuals get its sign as well.
    for (const Ref<ImageModifier>& modifier : animControllers_)
        modifier->doAnimStep(modifier->isPhiBased ? std::abs(phiGeneratedByThisFrame) : realTimePassedSinceLastCheck);
    for (const Ref<BasicMachineVisual>& visual : embeddedViss_)
        visual->doAnimStep(visual->isPhiBased ? phiGeneratedByThisFrame : realTimePassedSinceLastCheck);
}

void Machine::highlight() { setGlow(Glow{0xFFE566, .42, 7}); }
void Machine::cancelHighlight() { setGlow({}); }
