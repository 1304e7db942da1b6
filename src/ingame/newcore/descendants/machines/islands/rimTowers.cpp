#include "ingame/newcore/descendants/machines/islands/rimTowers.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<IslandWindmill> islandWindmill("IslandWindmill");
static const Registered<ThunderReceiver> thunderReceiver("ThunderReceiver");

RimTower::RimTower(const UpgradeRule& rule, double viewFactor) : param(*this, rule, viewFactor) {
    intersectionFlags = 0;
    omitStateChangeFunction = isNewUpgradeSystem = canBTurned = true;
    moveButtonPoint = Point{};
    initLongTapController(Rect::at(-40, -40, 80, 80));
}

void RimTower::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    for (double cell : {0., 0., 0., rotAngle}) to.write(cell);
}

void RimTower::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    from.skip(3);
    rotAngle = from.number();
}

void RimTower::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeTurningPin({}, CONN_ENERGY2ISLAND, TYPE_DONOR, PI);
}

void RimTower::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::ART_SMALLISLANDTOWER, this, 0, 30, BOTTOM_CENTER);
}

// ---- the windmill --------------------------------------------------------------------------------------------------

static const UpgradeRule WIND_POWER{
    .paramName = "Power production increase",
    .unitsName = "%",
    .paramExpl = "Power production increase",
    .startValue = 0,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = addDoubling(.1),
};

IslandWindmill::IslandWindmill() : RimTower(WIND_POWER, 100) { unModifiedPoint4MomentaryButtons = {0, -170}; }

void IslandWindmill::receiveOmega(double omega, double senderStep, int linkId) {
    RimTower::receiveOmega(omega * getOutputCoefFromParams(), senderStep, linkId);
}

void IslandWindmill::receivePhase(double phi, int linkId) {
    RimTower::receivePhase(phi * getOutputCoefFromParams(), linkId);
}

// ---- the thunder rod -----------------------------------------------------------------------------------------------

static const UpgradeRule RECEIVING_POWER{
    .paramName = "Electricity receiving power",
    .paramExpl = "Electricity receiving power",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 15, 5},
    .nodeStep = [](double value, int) { return value * 1.5; },
};

static constexpr double ROD_HEAD = -70;

ThunderReceiver::ThunderReceiver() : RimTower(RECEIVING_POWER) {
    numRequiredBasements = 2;
    unModifiedPoint4MomentaryButtons = {0, ROD_HEAD - 65};  // at its tip, which stays in sight
}

void ThunderReceiver::createConnectionPointsAndPins() {
    RimTower::createConnectionPointsAndPins();
    makeFootPin({0, ROD_HEAD}, CONN_TUNDERCLOUD)->canCreateMultipleConnectionsAtMovement = true;
}

bool ThunderReceiver::isPointInLongTapReactingRect(Point at) const {
    return RimTower::isPointInLongTapReactingRect(at) ||
           Routines::isDistBetweenPointsSmallerThan(at, getPin(1)->outer(), 40);
}

void ThunderReceiver::insideInitVisuals() {
    RimTower::insideInitVisuals();
    Routines::buildImageFromTexture(Assets::ART_THUNDERRECEIVER, this, 0, ROD_HEAD);
}
