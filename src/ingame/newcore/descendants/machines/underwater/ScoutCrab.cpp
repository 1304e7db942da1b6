#include "ingame/newcore/descendants/machines/underwater/ScoutCrab.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/visuals/effects/EnergeticTouchVisual.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "localparams/StageSizeManager.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/plane.h"

static const Registered<ScoutCrab> scoutCrab("ScoutCrab");

static constexpr NodeFunctionParams CRAB_NODES{NodeFunctionParams::TRIANG_PROGR, 1, 10, 5};

static const UpgradeRule EXPLORATION_POWER{
    .paramName = "Exploration power",
    .paramExpl = "Exploration power",
    .nodes = CRAB_NODES,
    .simpleStep = addDoubling(1),
};

static const UpgradeRule WALKING_SPEED{
    .paramName = "Movement speed",
    .unitsName = "screens/min",
    .paramExpl = "Movement speed",
    .startValue = 30,
    .nodes = CRAB_NODES,
    .simpleStep = [](double value, int, int) { return value + 3; },
    .nodeStep = [](double value, int) { return value + 6; },
};

ScoutCrab::ScoutCrab()
    : paramExplorationPower(*this, EXPLORATION_POWER),
      paramMovementSpeed(*this, WALKING_SPEED, 60. / StageSizeManager::W0) {
    layersIds = {5};
    ownOmega = Routines::randomNumberFromToIncl(.95, 1.05);
    isMovingInAnimation = canHostGremlin = false;
    isNewUpgradeSystem = true;
    eftRect = Rect::at(-100, -50, 200, 100);
    initLongTapController(eftRect);
    unModifiedPoint4MomentaryButtons = {0, -110};
}

ScoutCrab::~ScoutCrab() = default;

// In kits and saves, heading 0 is left and 2 is right.
void ScoutCrab::initProperties(Arguments& from) {
    Traveller::initProperties(from);
    start_ = position();
    heading_ = from.whole() == 0 ? -1 : 1;
}

void ScoutCrab::saveProperties(SaveWriter& to) const {
    Traveller::saveProperties(to);
    to.write(start_);
    to.write(heading_ + 1);
    to.write(mouseTapBoost);
}

void ScoutCrab::loadProperties(SaveReader& from) {
    Traveller::loadProperties(from);
    start_ = from.point();
    heading_ = from.whole() == 0 ? -1 : 1;
    mouseTapBoost = std::max(0., from.numberSince("0.4.7"));
}

void ScoutCrab::createConnectionPointsAndPins() {
    Traveller::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION3);
}

// ---- walking -------------------------------------------------------------------------------------------------------

void ScoutCrab::walkTo(double targetX) {
    start_ = Routines::toWholeUnits(position());
    heading_ = targetX < start_.x ? -1 : 1;
    beginLeg(std::abs(targetX - start_.x));
}

void ScoutCrab::standAt(double distanceFromStart) { putAt({start_.x + heading_ * distanceFromStart, y()}); }

void ScoutCrab::calcStateInMoment(double ingameMoment) {
    Traveller::calcStateInMoment(ingameMoment);
    standAt(getShareOfLeg() * neededPhi2ChangeState);
}

void ScoutCrab::completeLeg() {
    standAt(neededPhi2ChangeState);
    performCompletionWorldCallback();
    mouseTapBoost = std::max(0., mouseTapBoost - 1);
}

bool ScoutCrab::reaction2MouseDown() {
    mouseTapBoost += world().getTapCoef();
    squash_->startAnimation(1);
    EnergeticTouchVisual::showAt(world(), mouseController()->currentGlobalMousePoint());
    initiateSound("windUp");
    return false;
}

double ScoutCrab::getOmegaCoefFromParams() const {
    return (1 + .1 * mouseTapBoost) * getBoostFactor() * paramMovementSpeed.value();
}

double ScoutCrab::getOutputCoefFromParams() const {
    return 2 * (1 + mouseTapBoost) * getBoostFactor() * paramExplorationPower.value();
}

std::vector<const UpgradedParam*> ScoutCrab::getUpgradedParams() const {
    return {&paramExplorationPower, &paramMovementSpeed};
}

std::string ScoutCrab::buildInfoTextString() const {
    const double speed = ownOmega * getOmegaCoefFromParams();
    return joinLines({buildUpgradeLevelInfo(),
                      say("Walk time from side to side: ") +
                          (speed > 0 ? Routines::convertSeconds2TimeString(neededPhi2ChangeState / speed) : "-"),
                      sayAmount("Exploration points production: ", outputVal * getOutputCoefFromParams()),
                      buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ScoutCrab::insideInitVisuals() {
    using Routines::buildImageFromTexture;
    initMouseController();
    Sways &steps = Sways::of(*this, true), &sways = Sways::of(*this);
    for (int i = 0; i < 6; ++i) {
        Sprite* hip = add(make<Sprite>());
        const double side = i < 3 ? -1 : 1, rank = i % 3;
        hip->moveTo(side * (40 - 12 * rank), 4 + 7 * rank);
        hip->setScale(side * (1 - .13 * rank), 1 - .13 * rank);
        const Ref<Image> leg = buildImageFromTexture(Assets::DPW_CRAB_LEG, hip);
        leg->setPivot(6, 20);
        steps.swing(leg, Property::Rotation, -.3, .1, 60, i / 6.);
    }

    Sprite* body = add(make<Sprite>());
    squash_ = addGesture(body, .4, {{.3, {.scaleX = 1.1, .scaleY = 1.1}}});
    for (double side : {-1, 1})
        sways.swing(buildImageFromTexture(Assets::DPW_CRAB_EYE, body, side * 15, -20, BOTTOM_CENTER),
                    Property::Rotation, -PI / 6, PI / 6, 3.5 + side / 2);
    buildImageFromTexture(Assets::DPW_CRAB_BODY, body, 0, 34, BOTTOM_CENTER);
    for (double side : {-1, 1})
        sways.turn(buildImageFromTexture(Assets::DPW_CRAB_COG, body, side * 15.5, -7), side * 5);
}

void ScoutCrab::actualizeVisualsFromCurrentPhaseAndState() {
    Traveller::actualizeVisualsFromCurrentPhaseAndState();
    // It keeps this pace by itself: a pause after each sound would silence the taps that wind it up.
    if (betweenSounds_.isDue(lastCalculatedMomentInSeconds)) initiateSound("crabMove", 0, 0, .15);
}
