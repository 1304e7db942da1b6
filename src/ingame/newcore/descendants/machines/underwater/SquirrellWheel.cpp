/*
 * Runs a wheel on oxygen. Bubbles that come in raise oxygenCharge, the passing of time lowers it,
 * and getOmegaCoefFromParams turns what is left into speed, so the wheel slows down as the charge
 * falls and stops at 0. The upgrade level sets the number of squirrels, their consumption and the
 * rotation speed. In each frame the picture follows the angle the wheel has really turned, not the
 * charge.
 */
#include "ingame/newcore/descendants/machines/underwater/SquirrellWheel.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/visuals/underwater/RunningSquirrell.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/plane.h"

static const Registered<SquirrellWheel> squirrellWheel("SquirrellWheel");

/// One more at the levels 1, 3, 6, 10, ...
static double countSquirrels(int level) { return 1 + std::floor((std::sqrt(8. * level + 1) - 1) / 2); }

// At level 3 the root is 5, so (5 - 1) / 2 = 2 and there are 3 squirrels. Level 2 gives about
// 1.56, which is rounded down to 1 and makes 2 squirrels.
static const UpgradeRule NUMBER_OF_SQUIRRELS{
    .paramName = "Squirrels inside",
    .paramExpl = "Squirrels inside",
    .nodes = {NodeFunctionParams::TRIANGLE},
    .shortcut = countSquirrels,
};
// Each squirrel adds .5 to a base of 1: that makes 1.5 per minute at level 0 and 2.5 at level 3.
static const UpgradeRule OXYGEN_CONSUMPTION{
    .paramName = "Oxygen consumption",
    .unitsName = "per minute",
    .paramExpl = "Oxygen consumption",
    .shortcut = [](int level) { return countSquirrels(level) * .5 + 1; },
};
static const UpgradeRule SQUIRRELS_SPEED{
    .paramName = "Rotation speed",
    .unitsName = "RPM",
    .paramExpl = "Rotation speed",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 5, 10},
    .nodeStep = [](double speed, int) { return speed + 5; },
};

SquirrellWheel::SquirrellWheel()
    : BubbleCatcher({-80, -80, 80, 80}),
      paramNumSquirrels(*this, NUMBER_OF_SQUIRRELS),
      paramOxygenConsumption(*this, OXYGEN_CONSUMPTION, 60),
      paramRotSpeed(*this, SQUIRRELS_SPEED, UpgradedParam::AS_RPM) {
    layersIds = {5};
    ownOmega = 1;
    mustBElementOfSystem = isNewUpgradeSystem = true;
    inPoint = {0, -80};
    intersectionRect = {-96, -96, 96, 96};
    initLongTapController(intersectionRect);
    initMouseController();
}

SquirrellWheel::~SquirrellWheel() = default;

void SquirrellWheel::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(oxygenCharge);
}

void SquirrellWheel::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    oxygenCharge = from.amount();
}

void SquirrellWheel::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeRimPin(CONN_COGSTOOTHCONNECTION, TYPE_DONOR, 120, 120);
}

// ---- breathing -----------------------------------------------------------------------------------------------------

void SquirrellWheel::receiveEnteringItem(ItemTransported* item, bool) {
    world().countEarning(item->transportedValue(), Earning::AIR_TO_SQUIRRELS);
    oxygenCharge += item->transportedValue();
    showCharge();
    // Comes last, since the lines above still read the value of the item.
    consumeItem(item);
}

void SquirrellWheel::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    // A long gap between two checks may ask for more oxygen than is left, so the charge is held at
    // 0.
    oxygenCharge = std::max(0., oxygenCharge - timePassedSinceLastCheck * paramOxygenConsumption.value());
}

// The factor is linear up to a charge of 10 and logarithmic above. Both give 1 at 10, so the speed
// does not jump there; 5 gives half the rotation speed and 1000 three times as much. Below 1 a
// logarithm would be negative and turn the wheel backwards, while the linear part brings it gently
// to rest.
double SquirrellWheel::getOmegaCoefFromParams() const {
    return (oxygenCharge > 10 ? std::log10(oxygenCharge) : oxygenCharge / 10) * paramRotSpeed.value();
}

std::string SquirrellWheel::buildInfoTextString() const {
    return joinLines(
        {buildUpgradeLevelInfo(),
         say("Squirrels inside: ") + std::to_string(toWhole(paramNumSquirrels.value())) + say(" Oxygen inside:") + ' ' +
             Routines::showNumberInAAFormat(oxygenCharge),
         buildOwnRPMInfo(),
         sayAmount("Oxygen consumption per minute: ", paramOxygenConsumption.getViewedValue4Level(upgradeLevel))});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void SquirrellWheel::insideInitVisuals() {
    rotor_ = Routines::buildImageFromTexture(Assets::DPW_WHEEL_WITH_SQUIRRELL, this);
    // Must be there before fillWithSquirrels, which puts the squirrels into it.
    track_ = add(make<Sprite>());
    fillWithSquirrels();

    bubble_ = as<OxygenBubble>(myFactory->createDecorativeObject(classOf<OxygenBubble>(), {}, this));
    showCharge();
    Sways& sways = Sways::of(*this);
    // The two swings have opposite signs, so the bubble gets wider while it gets flatter.
    sways.swing(bubble_, Property::ScaleX, -.08, .08, 5);
    sways.swing(bubble_, Property::ScaleY, .08, -.08, 5);
}

// Adds only the squirrels that are lacking, then places all of them anew, so it can be called
// again after an upgrade.
void SquirrellWheel::fillWithSquirrels() {
    const size_t number = std::min(size_t(paramNumSquirrels.value()), size_t(12));  // more would only hide each other
    while (squirrels_.size() < number) {
        squirrels_.push_back(track_->add(make<RunningSquirrell>()));
        // Each starts at another point of its run, otherwise they would all move in step.
        squirrels_.back()->doAnimStep(.7 * double(squirrels_.size()));
    }
    // One or two keep their full size, three get .8 and twelve .35. Their distances from the
    // middle are then 64, 70 and 83.5, so smaller ones stand nearer to the rim.
    const double size = std::min(1., 1.8 / double(number) + .2);
    for (double angle = 0; RunningSquirrell * squirrel : squirrels_) {
        squirrel->moveTo(Routines::rotatePointByAngle({0, 94 - 30 * size}, angle));
        squirrel->setRotation(angle);
        squirrel->setScale(size);
        angle += 2 * PI / double(number);
    }
}

void SquirrellWheel::showCharge() {
    bubble_->setTransportedValue(oxygenCharge);
    bubble_->actualizeVisualsFromCurrentPhaseAndState();
}

void SquirrellWheel::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Whole turns look alike, so dropping them changes nothing on screen and keeps the angle
    // small.
    gatheredPhiInCurrentState = std::fmod(gatheredPhiInCurrentState, 2 * PI);
    rotor_->setRotation(gatheredPhiInCurrentState * objScaleX);
    // In a wheel at rest the squirrels keep their last pose and direction.
    if (phiGeneratedByThisFrame == 0) return;
    track_->setScaleX(phiGeneratedByThisFrame * objScaleX > 0 ? 1 : -1);  // they run against the rim
    // The step is capped, so a turn of .5 in one frame still moves the legs by .2.
    for (RunningSquirrell* squirrel : squirrels_) squirrel->doAnimStep(std::min(std::abs(phiGeneratedByThisFrame), .2));
}
