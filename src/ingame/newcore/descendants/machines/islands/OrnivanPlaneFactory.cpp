/*
 * Builds scout planes out of rotation. Each completed state adds a number of planes, often a
 * fraction, to planes_, which hands a load to launch when it is due. The whole load takes off as a
 * single plane that stands for that many. The upgrade and the boost of the island underneath set
 * the rate, and the windsock shows how near the next launch is.
 */
#include "ingame/newcore/descendants/machines/islands/OrnivanPlaneFactory.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "ingame/newcore/descendants/machines/islands/OrnivanPlane.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/islands/Streamer.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<OrnivanPlaneFactory> ornivanPlaneFactory("OrnivanPlaneFactory");

static const UpgradeRule PLANES_PRODUCTION{
    .paramName = "Planes production",
    .paramExpl = "Planes production",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 15, 5},
    .nodeStep = [](double value, int) { return value * 1.5; },
};

OrnivanPlaneFactory::OrnivanPlaneFactory()
    : paramPlanesProduction(*this, PLANES_PRODUCTION),
      planes_(*this, {.pause = 10, .isInRecord = true}, [this](const auto& load) { launch(load.number); }) {
    layersIds = {4};
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(1000);
    neededPhi2ChangeState = 100;
    strengthInPurchaseGroup = 2;
    intersectionFlags = 0;
    initLongTapController(Rect::at(0, -50, 120, 120));
    unModifiedPoint4MomentaryButtons = {70, 50};
    moveButtonPoint = Point{};
    isNewUpgradeSystem = true;
}

void OrnivanPlaneFactory::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // The waiting planes follow the base class's values, and loadProperties must read them in the
    // same order.
    planes_.save2Record(to);
}

void OrnivanPlaneFactory::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    planes_.loadFromRecord(from);
}

void OrnivanPlaneFactory::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_ENERGYFROMISLAND);
}

double OrnivanPlaneFactory::getOutputCoefFromParams() const {
    return paramPlanesProduction.value() * FloatingIsland::getBoostUnder(*this);
}

void OrnivanPlaneFactory::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Multiplying by the cycles since the last check loses none when several pass at once: 2
    // cycles at a coefficient of 1.5 and an outputVal of 1 add 3 planes.
    planes_.add(numCyclesBetweenChecks * getOutputCoefFromParams() * outputVal);
}

void OrnivanPlaneFactory::launch(double planes) {
    // The factory passes its own number along so that the new plane can look up which way it
    // faces. numMerged is set after creation, as the arguments do not carry it.
    myFactory->create<OrnivanPlane>({x(), y() - 10, arId})->numMerged = planes;
    countOutput(planes, Earning::PLANES_PRODUCED);
}

std::string OrnivanPlaneFactory::buildInfoTextString() const {
    return buildUpgradeLevelInfo() + '\n' + buildTotalEarningsInfo();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OrnivanPlaneFactory::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::ART_BRIDGEFARM, this, -20, 0, TOP_LEFT);
    Routines::buildImageFromTexture(Assets::ART_FLAGPOST, this, 116, 0, BOTTOM_CENTER);
    Routines::buildImageFromTexture(Assets::ART_RUNWAY, this, -6, 3, LEFT);
    // The windsock hangs at the x of the flagpost, so the two must be moved together.
    Streamer* windsock = add(make<Streamer>(Assets::ART_WINDSOCK, Point{116, -60}));
    embedVisual(windsock);
    windsock_ = windsock;
}

// The windsock fills as the next plane nears completion.
void OrnivanPlaneFactory::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // With nothing ready the windsock hangs at 1.2 radians, at half readiness it aims for .6, and
    // at full readiness it lies level.
    const double droop = 1.2 * (1 - planes_.getReadiness());
    // It moves a fifth of the way in .05 seconds, so it sinks back smoothly after a launch; the
    // cap at 1 stops a long step from swinging it too far.
    windsock_->setRotation(std::lerp(windsock_->rotation(), droop, std::min(1., 4 * timePassedSinceLastCheck)));
}
