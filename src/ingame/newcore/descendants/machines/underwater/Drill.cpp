/*
 * Turns rotation into depth and ore into coins. While isDigging holds,
 * handleCurrentStateCompletion spends the gathered rotation on steps of depth and calls the world
 * back after each. Once stopDrilling has been called, depth stays as it is; ore arrives through
 * receiveResource, collects in storedResources and leaves as coins through the coins_ batch and
 * releaseCoins. react2SpentSource sets the drill digging again.
 */
#include "ingame/newcore/descendants/machines/underwater/Drill.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<Drill> drillClass("Drill");

static constexpr double ORE_OF_A_COIN = 10;
static constexpr double DEEPEST_SHOWN = 50'000;  // far beyond what play reaches, but a save may say anything

// The value starts at 10. An ordinary step adds 2 when nodes is 0 and 4 when it is 1, and a node
// step multiplies, say from 20 to 30.
static const UpgradeRule DRILLED_COIN{
    .paramName = "Coin Value",
    .unitsName = "$",
    .paramExpl = "Coin Value",
    .startValue = 10,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 5},
    .simpleStep = [](double value, int nodes, int) { return value + 2 * (nodes + 1); },
    .nodeStep = [](double value, int) { return value * 1.5; },
};

Drill::Drill()
    : paramCoinValue(*this, DRILLED_COIN),
      coins_(*this, {.hold = .2, .holdWhenCrowded = 2, .isMoney = true},
             [this](const auto& load) { releaseCoins(load); }) {
    layersIds = {3, 1};
    neededPhi2ChangeState = 3;
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(20);
    strengthInPurchaseGroup = 2;
    setFootprint(Rect::at(-201, -147, 406, 147), 1024);
    isReflectionButtonNeeded = isNewUpgradeSystem = true;
    unModifiedPoint4MomentaryButtons = {30, -120};
    outPoint = {-65, -154};
}

void Drill::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // loadProperties reads these three in the same order, so a change to one needs the same change
    // in the other. The flag is written as a number.
    for (double cell : {currentDepth, double(isDigging), storedResources}) to.write(cell);
}

void Drill::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    currentDepth = from.amount();
    isDigging = from.flag();
    storedResources = from.amount();
}

void Drill::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION6)->setShapeParams(SHAPE_RECT, 40, 1);
}

// ---- digging and minting -------------------------------------------------------------------------------------------

void Drill::handleCurrentStateCompletion() {
    const double before = currentDepth;
    // With 7 gathered and 3 needed, the first step leaves 4 and raises the need to 3.18; the
    // second leaves .82, and the loop ends 20 deeper. isDigging is tested again each time because
    // the world's callback may stop the drill between two steps.
    while (isDigging && gatheredPhiInCurrentState >= neededPhi2ChangeState) {
        gatheredPhiInCurrentState -= neededPhi2ChangeState;
        currentDepth += 10;
        neededPhi2ChangeState *= 1.06;
        performCompletionWorldCallback();
    }
    // When the drill is not digging, the loop leaves the rotation unspent. Keeping only the
    // remainder stops it from piling up during extraction: 7 gathered with 3 needed becomes 1.
    gatheredPhiInCurrentState = std::fmod(gatheredPhiInCurrentState, neededPhi2ChangeState);
    if (currentDepth == before) return;
    // While the world is speeding time, the parts jump to the new depth instead of moving there.
    showDepth(!world().isSpeedingTime());
    drillingGauge_->showCompletion();
}

void Drill::startDrilling() {
    isDigging = true;
    gatheredPhiInCurrentState = 0;
}

void Drill::modParamsFromUpgradeLevel(int levels) {
    // Each level halves the rotation needed, so two levels turn 3 into .75. The floor keeps it
    // above zero, where the digging loop would never end and the remainder would not be a number.
    neededPhi2ChangeState = std::max(std::ldexp(neededPhi2ChangeState, -levels), std::numeric_limits<double>::min());
}

void Drill::receiveResource(double amount, int) {
    storedResources += amount;
    // Only whole coins leave. With 7 stored and 25 coming in, 32 makes 3 coins and 2 stays for the
    // next call; below 10 the ore just waits.
    const double coins = std::floor(storedResources / ORE_OF_A_COIN);
    if (coins < 1) return;
    storedResources = std::fmod(storedResources, ORE_OF_A_COIN);
    const double value = outputVal * ORE_OF_A_COIN * coins * getOutputCoefFromParams();
    countOutput(value, Earning::COINS_FROM_DRILLS);
    coins_.add(coins, value);
    oreGauge_->showCompletion();
}

void Drill::releaseCoins(const OutputBatch::Load& load) {
    dropItem2FirstOutJoint(coins_.makeItem<Coin>(load, getMovedItemCoords(1)));
    doorLift_->startUnlessRunning();
}

std::string Drill::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(), buildOptimalRPMInfo(),
                      sayAmount("Output coin: ", std::round(outputVal * getOutputCoefFromParams())),
                      say(isDigging ? "Searching for next deposit" : "Extracting ore from the deposit"),
                      buildTotalEarningsInfo(), buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void Drill::insideInitVisuals() {
    Sprite* well = addDistributedSprite();
    shaft_ = well->add(make<DrillShaftVis>());
    screw_ = well->add(make<DrillScrewVis>());
    point_ = well->add(make<DrillPointVis>());
    heap_ = showPicture("TEX_DRILLHEAP", point_, {0, 122}, BOTTOM_CENTER);
    // This uses all four parts built above, so it comes after them. A loaded drill appears at its
    // depth at once.
    showDepth(false);

    buildBody();
    oreGauge_ = add(make<RectSliderInformer>(12, 56, SeaLooks::SLIT, Colors::BRASS), {98, -28});
    oreGauge_->setRotation(-PI / 4);
    drillingGauge_ = SeaLooks::addBar(this, {0, -19}, 104, 12, SeaLooks::LAMP_LIGHT).get();
    speedGauge_ = add(make<ArrowInformer>(true, optimalOmegaChecker->optimalOmega), {0, -70});
}

void Drill::buildBody() {
    SeaLooks::addHalo(*this, {0, -90}, {540, 360});
    Sways& sways = Sways::of(*this);
    // Each piston gets its own random time between 5 and 10, so the three do not move in step.
    for (Point foot : {Point{122, -50}, {77, -90}, {32, -130}})
        sways.swing(Routines::buildImageFromTexture(Assets::NEW_PISTONMOVER, this, foot.x, foot.y), Property::Y, 0, -35,
                    Routines::randomNumberFromToIncl(5, 10));
    const Ref<Image> body = Routines::buildImageFromTexture(Assets::DPW_DRILL_BODY, this, 0, 0, BOTTOM_CENTER);
    // The two swings run against each other: the body is narrowest when it is tallest.
    sways.swing(body, Property::ScaleX, -.02, .02, 3.5);
    sways.swing(body, Property::ScaleY, .02, -.02, 3.5);

    const Ref<Image> door = Routines::buildImageFromTexture(Assets::DPW_DRILL_COINDOOR, this, -63, -122);
    doorLift_ = addGesture(door, 1, {{.5, {.y = -55}}});
}

void Drill::showDepth(bool isAnimated) {
    // The cap is for the pictures alone; currentDepth itself goes on growing.
    const double depth = std::min(currentDepth, DEEPEST_SHOWN);
    shaft_->buildVisualsOfHeight(depth, isAnimated);
    screw_->buildVisualsOfHeight(depth, isAnimated);
    point_->showCurrentHeight(depth, isAnimated);
    heap_->setVisible(depth > 0);
}

/// The shaft may be on screen when the drill itself is not.
void Drill::seldomActualizeParams() {
    const Rect well = Rect{-200, 0, 200, currentDepth + 200} + position();
    isMovingInAnimation = well.meets(world().visualization->screenRectWithFieldsInWorld);
}

void Drill::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // However hard the rock has become, the drill visibly turns; however soft, it does not flicker.
    const double phi = std::abs(phiGeneratedByThisFrame);
    // With phi at .5 and 3 needed, the first term is 1.67 and is cut to .2. With 1000 needed it is
    // only .005, and phi / 10 lifts the step to .05.
    const double step = std::min(std::max(10 * phi / neededPhi2ChangeState, phi / 10), .2);
    // During extraction a step of .05 becomes .95, which in a cycle of length 1 is the same as .05
    // backwards.
    point_->doAnimStep(isDigging ? step : 1 - step);
    screw_->doAnimStep(isDigging ? step : 1 - step);

    oreGauge_->showValue(storedResources, ORE_OF_A_COIN);
    drillingGauge_->showValue(isDigging ? gatheredPhiInCurrentState : 0, neededPhi2ChangeState);
    speedGauge_->setScaleX(objScaleX);
    speedGauge_->showValue(optimalOmegaChecker->adjustedOmega);
}
