#include "ingame/newcore/descendants/machines/islands/rimTowers.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/islands/GoodsForecast.h"
#include "ingame/newcore/descendants/machines/islands/ThunderCloud.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<IslandWindmill> islandWindmill("IslandWindmill");
static const Registered<ThunderReceiver> thunderReceiver("ThunderReceiver");

RimTower::RimTower(const UpgradeRule& rule, double viewFactor) : param(*this, rule, viewFactor) {
    intersectionFlags = 0;
    omitStateChangeFunction = isNewUpgradeSystem = canBTurned = true;
    unModifiedPoint4MomentaryButtons = {0, -170};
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

double RimTower::findDrive() const {
    double sum = 0;
    for (const Connection* link : incomingConnections()) sum += link->obFrom->getOutputCoefFromParams();
    return sum * getOutputCoefFromParams();
}

/// The top is for trades, and some of the flanks for ways.
double RimTower::findGrowthAt(const GoodsForecast& forecast, const ConnectorPin& rim, double drive) {
    constexpr int KEPT_FREE = 3;
    const auto& island = static_cast<const FloatingIsland&>(*rim.host);
    const bool isFlank = rim.connectionType == CONN_ENERGY2ISLAND && !FloatingIsland::isOnTop(rim);
    return isFlank && island.countFreeFlanks() > KEPT_FREE ? forecast.findGrowthWithTower(island, drive) : 1;
}

double RimTower::rateSeat(const ConnectorPin& seat) const {
    return is<FloatingIsland>(seat.host) ? findGrowthAt(GoodsForecast(*myFactory), seat, findDriveAt(seat)) - 1 : 0;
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

IslandWindmill::IslandWindmill() : RimTower(WIND_POWER, 100) {}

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

ThunderReceiver::ThunderReceiver() : RimTower(RECEIVING_POWER) { numRequiredBasements = 2; }

void ThunderReceiver::createConnectionPointsAndPins() {
    RimTower::createConnectionPointsAndPins();
    makeFootPin({0, ROD_HEAD}, CONN_TUNDERCLOUD)->canCreateMultipleConnectionsAtMovement = true;
}

double ThunderReceiver::findLightning(const ConnectorPin& rim) {
    constexpr double REACH = 580;  // also of a rod that leans the other way
    double sum = 0;
    for (const ThunderCloud* cloud : rim.host->myFactory->findAll<ThunderCloud>())
        if (Routines::isDistBetweenPointsSmallerThan(rim.outer(), cloud->position(), REACH))
            sum += cloud->getOutputCoefFromParams();
    return sum;
}

void ThunderReceiver::insideInitVisuals() {
    RimTower::insideInitVisuals();
    Routines::buildImageFromTexture(Assets::ART_THUNDERRECEIVER, this, 0, ROD_HEAD);
}
