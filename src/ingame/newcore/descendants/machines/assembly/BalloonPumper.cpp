/*
 * Turns rotation into balloons that carry coins away. Finished cycles are added to the batch in
 * balloons_, and when a load is due the batch's callback reaches releaseBalloons, which creates
 * one ScoutBalloon for the whole load. A balloon is worth outputVal times the boost and the
 * upgrade, and the info text uses the same product. The batch is also saved with the machine, and
 * its readiness sets the size of the balloon that is being blown up.
 */
#include "ingame/newcore/descendants/machines/assembly/BalloonPumper.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/descendants/machines/assembly/ScoutBalloon.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<BalloonPumper> balloonPumper("BalloonPumper");

static const UpgradeRule BALLOON_VALUE{
    .paramName = "Balloon production",
    .unitsName = "$",
    .paramExpl = "Value of coin, transported by balloon",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 5, 5},
    .simpleStep = addDoubling(1),
};

BalloonPumper::BalloonPumper()
    : paramProducedBalloonsValue(*this, BALLOON_VALUE),
      balloons_(*this, {.pause = 10, .isInRecord = true}, [this](const auto& load) { releaseBalloons(load.number); }) {
    layersIds = {4};
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(100);
    // A cycle lasts 200 * PI radians, which is a hundred turns of 2 * PI.
    neededPhi2ChangeState = 200 * PI;
    outPoint = {30, -144};
    strengthInPurchaseGroup = 2;
    intersectionFlags = 1024;
    intersectionRect = Rect::at(-100, -150, 200, 150);
    initLongTapController(intersectionRect);
    unModifiedPoint4MomentaryButtons = {50, -70};
    moveButtonPoint = Point{};
    isNewUpgradeSystem = true;
}

BalloonPumper::~BalloonPumper() = default;

void BalloonPumper::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // The batch follows the cells of Machine, and loadProperties reads in the same order; a change
    // to one needs the same change in the other.
    balloons_.save2Record(to);
}

void BalloonPumper::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    balloons_.loadFromRecord(from);
}

void BalloonPumper::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_BALCONYFLOOR);
}

std::string BalloonPumper::buildInfoTextString() const {
    const double coin = outputVal * getOutputCoefFromParams();
    return buildPumpInfo(coin, getCyclesPerMinute() * coin);
}

// ---- pumping -------------------------------------------------------------------------------------------------------

double BalloonPumper::getOutputCoefFromParams() const { return getBoostFactor() * paramProducedBalloonsValue.value(); }

void BalloonPumper::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Several cycles may have ended since the last check, so their number is added, not one.
    balloons_.add(numCyclesBetweenChecks);
}

void BalloonPumper::releaseBalloons(double number) {
    const Point out = getMovedItemCoords(1);
    // The value is read at release, so an upgrade bought while balloons wait in the batch applies
    // to all of them. It is the value of a single balloon; the count travels separately as number.
    myFactory->create<ScoutBalloon>({out.x, out.y, number, objScaleX})->outputVal =
        outputVal * getOutputCoefFromParams();
    countOutput(number, Earning::BALLOONS_PRODUCED);
    initiateSound("pumpSound");
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void BalloonPumper::insideInitVisuals() {
    inflated_ = add(make<Sprite>(), {30, -132}, 0);
    // This pulse acts on the image inside inflated_, while readiness scales inflated_ itself, so
    // neither overwrites the other. At a readiness of .5 and a third of the way through the loop,
    // the height is .5 * 1.06 = .53.
    addDrivenLoop(Routines::buildImageFromTexture(Assets::NEW_BALLOONBASE, inflated_, 0, 34, BOTTOM_CENTER), 4 * PI,
                  {{1. / 3, {.scaleY = 1.06}}, {2. / 3, {.scaleY = .94}}});
    addDrivenLoop(Routines::buildImageFromTexture(Assets::NEW_BALLONMAKEROUT, this, 30, -30, BOTTOM_CENTER), 4 * PI,
                  {{1. / 3, {.scaleX = 1.05}}, {2. / 3, {.scaleX = .9}}});
    Routines::buildImageFromTexture(Assets::NEW_BALLOONMAKERBASE, this, 0, 12, BOTTOM_CENTER);
    speedGauge_ = add(make<ArrowInformer>(true, optimalOmegaChecker->optimalOmega), {30, -20});
}

void BalloonPumper::applyObjScaleX2Visuals() {
    Machine::applyObjScaleX2Visuals();
    speedGauge_->setScale(.6 * objScaleX, .6);
}

void BalloonPumper::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    inflated_->setScale(balloons_.getReadiness());
    speedGauge_->showValue(optimalOmegaChecker->adjustedOmega);
}
