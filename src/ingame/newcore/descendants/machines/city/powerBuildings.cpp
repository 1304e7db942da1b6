/*
 * Builds mills and towers, on the ground or on a roof, from two choices fixed at construction. The
 * kind picks the body pieces; the site picks the pins, the base, the info text and whether there
 * is a move button. Only towers have a clock hand, which is driven by the angle turned over the
 * whole lifetime.
 */
#include "ingame/newcore/descendants/machines/city/powerBuildings.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"

static const Registered<UnfoldingExpansionWindmill> unfoldingExpansionWindmill("UnfoldingExpansionWindmill");
static const Registered<UnfoldingExpansionTower> unfoldingExpansionTower("UnfoldingExpansionTower");
static const Registered<UnfoldingWindmill> unfoldingWindmill("UnfoldingWindmill");
static const Registered<UnfoldingTower> unfoldingTower("UnfoldingTower");

std::string PowerBuilding::buildInfoTextString() const {
    if (site_ == ON_GROUND) return UnfoldingBuilding::buildInfoTextString();
    return joinLines({buildUpgradeLevelInfo(), buildCurrentRPMInfo(), buildTotalEarningsInfo()});
}

void PowerBuilding::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // A roof building gets no pins for a neighbour or a further storey, so the stack ends with it.
    if (site_ == ON_ROOF) return makeStoreyPin();
    makeNeighbourPin({320, 0}, 1);
    makeRowPin();
    makeGroundPin();
}

void PowerBuilding::createOnscreenButtons4PossibleActions() {
    UnfoldingBuilding::createOnscreenButtons4PossibleActions();
    // No check for a load is needed, unlike for a storey: there is no roof pin here, so nothing
    // can stand on top.
    if (site_ == ON_ROOF) createMoveButton();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void PowerBuilding::buildPieces() {
    if (site_ == ON_GROUND) buildGround();
    // The line where the body meets its base; the body's heights are measured from it. A mill's
    // top thus sits at -184 on a roof and at -199 on the ground.
    const double floor = site_ == ON_ROOF ? -34 : -49;
    kind_ == MILL ? buildMill(floor) : buildTower(floor);
    // Added after the body so that it covers the lower edge of the bottom piece.
    buildPiece(site_ == ON_ROOF ? Assets::ART_BUILD_BASEMENTONROOF : Assets::ART_BUILD_SHORTBASEMENT, {});
}

void PowerBuilding::buildMill(double floor) {
    buildPiece(Assets::ART_MILL_TOP, {0, floor - 150}, slides(.7, .9, {0, 63}));
    buildPiece(Assets::ART_MILL_MID, {0, floor - 88}, slides(.5, .7, {0, 100}));
    buildPiece(Assets::ART_MILL_BOT, {0, floor}, slides(.1, .5, {0, -floor}));
}

void PowerBuilding::buildTower(double floor) {
    buildPiece(Assets::ART_TOWER_TOP, {0, floor - 208}, slides(.7, .9, {0, 118}));
    buildPiece(Assets::ART_TOWER_MID, {0, floor - 144}, slides(.5, .7, {0, 145}));
    buildPiece(Assets::ART_TOWER_BOT, {0, floor}, rises(.1, .5, -floor));
    buildFitting(Assets::ART_TOWER_WINDOW, {0, floor - 176}, swells(.95), .75);
    buildFitting(Assets::ART_TOWER_WINDOW, {0, floor - 38}, swells(.9));
    clockHand_ = buildFitting(Assets::NEW_INDICATORAR, {0, floor - 108}, swells(.9), .62);
    // The hand must turn about its lower end; the pivot puts that end at the centre of the dial.
    clockHand_->setPivot(BOTTOM_CENTER);
}

void PowerBuilding::actualizeVisualsFromCurrentPhaseAndState() {
    UnfoldingBuilding::actualizeVisualsFromCurrentPhaseAndState();
    // One turn of the hand takes 60 turns of the building: an angle of 60 PI, or 30 turns, leaves
    // it pointing straight down. The remainder keeps the rotation below a full turn however long
    // the building has run. Mills never set the hand, hence the check.
    if (clockHand_) clockHand_->setRotation(std::fmod(totalPhiGeneratedByLifetime / 60, 2 * PI));
}
