/*
 * Turns rotation into coins. Each completed state adds cycles and their value to coins_, which
 * calls releaseCoins with a load when it lets one go; that books the earnings, drops a coin at the
 * outlet and opens the door. The coin's value depends on the upgrade and on the boost of the
 * island underneath, and the waiting load is saved so that it outlives a reload.
 */
#include "ingame/newcore/descendants/machines/islands/IslandBank.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/RoundDoor.h"
#include "ingame/newcore/visuals/islands/Streamer.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<IslandBank> islandBank("IslandBank");

static const UpgradeRule BANK_COIN{
    .paramName = "Produced coin value",
    .unitsName = "$",
    .paramExpl = "Produced coin value",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = addDoubling(1),
};

IslandBank::IslandBank()
    : paramStandardUpgrade(*this, BANK_COIN),
      coins_(*this, {.pause = 5, .isMoney = true, .isInRecord = true},
             [this](const auto& load) { releaseCoins(load); }) {
    layersIds = {2, 4};  // its chutes lie on the rock
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(1e6);
    // One cycle, and so one coin, takes 10 units of rotation.
    neededPhi2ChangeState = 10;
    outPoint = {0, -56};
    intersectionFlags = 0;
    eftRect = Rect::at(-70, -120, 140, 120);
    initLongTapController(eftRect);
    unModifiedPoint4MomentaryButtons = {0, -170};
    isNewUpgradeSystem = true;
}

IslandBank::~IslandBank() = default;

void IslandBank::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // The three zeros hold places that loadProperties skips, so they must stay for the two real
    // values to be found.
    for (double cell : {0., 0., 0., coins_.waiting().value, coins_.waiting().number}) to.write(cell);
}

void IslandBank::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    from.skip(3);
    // The record holds the value before the number, while restore takes the number first. Reading
    // the value into a local keeps the two from being swapped.
    const double value = from.number();
    coins_.restore({from.number(), value});
}

void IslandBank::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_TOPISLANDBUILDINGS);
}

// The boost counts twice, as a square: an upgrade value of 4 on an island with boost 1.5 gives 2 *
// 4 * 2.25 = 18.
double IslandBank::getOutputCoefFromParams() const {
    const double boost = FloatingIsland::getBoostUnder(*this);
    return 2 * paramStandardUpgrade.value() * boost * boost;
}

void IslandBank::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Several cycles may have passed since the last check, so number and value both grow by that
    // many. Three cycles at a coefficient of 18 and an outputVal of 1 add 3 coins worth 54.
    coins_.add(numCyclesBetweenChecks, numCyclesBetweenChecks * outputVal * getOutputCoefFromParams());
}

// One coin item carries the whole load, however many cycles went into it, so the earnings are
// booked by the load's value and not per coin.
void IslandBank::releaseCoins(const OutputBatch::Load& load) {
    countOutput(load.value, Earning::COINS_FROM_MACHINE);
    dropItem2FirstOutJoint(coins_.makeItem<Coin>(load, getMovedItemCoords(1)));
    door_->openAndClose();
    initiateSound("coinProduced", 1);
}

std::string IslandBank::buildInfoTextString() const {
    const double coins = getCyclesPerMinute();
    return joinLines({buildUpgradeLevelInfo(), buildCurrentRPMInfo(),
                      buildProductionInfo(coins * outputVal * getOutputCoefFromParams(), say(" CPM")),
                      buildTotalEarningsInfo(), buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void IslandBank::insideInitVisuals() {
    embedVisual(add(make<Streamer>(Assets::ART_BANKPENNANT, Point{0, -176})));
    Routines::buildImageFromTexture(Assets::TEX_BANK, this, 0, 0, BOTTOM_CENTER);
    door_ = add(make<RoundDoor>(outPoint.x, outPoint.y));
    door_->setScale(.55);

    // The chute goes into a separate sprite so that it can lie in another layer than the pavilion.
    Sprite* onRock = addDistributedSprite();
    Routines::buildImageFromTexture(Assets::ART_COINCHUTE, onRock, -110, 50, TOP_LEFT);
}

void IslandBank::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // openAndClose merely sets the door going; this step for each update moves it.
    door_->makeStep();
}
