/*
 * Strikes coins from rotation and boosts their worth with ore. Each finished state adds its cycles
 * and their value to coins_, and that batch later hands a load to releaseCoins(), which books the
 * earning, drops a coin, feeds the vapour link and sets off the visuals. getOutputCoefFromParams()
 * reads the same factors without spending ore, so the info text and the ore gauge can call it
 * freely. The batch's contents go into the save, because they are earned but not yet dropped.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyMachine.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/workshop/VaporCollectingConn.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "ingame/newcore/visuals/RoundDoor.h"
#include "ingame/newcore/visuals/SteamStream.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/gauges/WaterInformer.h"
#include "ingame/newcore/visuals/workshop/PistonRow.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<ClassicMoneyMachine> classicMoneyMachine("ClassicMoneyMachine");

static const UpgradeRule COIN_VALUE{
    .paramName = "Coin value",
    .unitsName = "$",
    .paramExpl = "Value of produced coin",
    .startValue = 1,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = addDoubling(1),
};

// The batch gets a callback bound to this machine. The callback uses door_, coinGauge_, steam_ and
// whistleTilt_, which stay unset until insideInitVisuals() has run, so no load may be released
// before then.
ClassicMoneyMachine::ClassicMoneyMachine()
    : paramProducedCoinPrice(*this, COIN_VALUE),
      coins_(*this, {.pause = 1.5, .isMoney = true, .isInRecord = true},
             [this](const auto& load) { releaseCoins(load); }) {
    layersIds = {3};
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(50);
    neededPhi2ChangeState = 10;
    outPoint = {80, -159};
    strengthInPurchaseGroup = 3;
    numRequiredBasements = 0;
    unModifiedPoint4MomentaryButtons = {68, -250};
    setFootprint(Rect::at(-200, -236, 400, 236), 511);
    isNewUpgradeSystem = true;
}

ClassicMoneyMachine::~ClassicMoneyMachine() = default;

void ClassicMoneyMachine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // Four cells are written in a fixed order: number, value, a constant zero and since. The zero
    // holds a place that loadProperties() skips, so dropping it here alone would shift everything
    // read afterwards.
    for (double cell : {coins_.waiting().number, coins_.waiting().value, 0., coins_.waiting().since}) to.write(cell);
}

void ClassicMoneyMachine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // The two declarators are evaluated from left to right, so number takes the first cell and
    // value the second. The skip must come before the last read, or since would receive the zero.
    const double number = from.number(), value = from.number();
    from.skip(1);
    coins_.restore({number, value, from.number()});
}

void ClassicMoneyMachine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({}, 230);
    makeOneConnectionPin(-150, -20, CONN_CLASSICBOOST, TYPE_ACCEPTOR, 1)->setShapeParams(SHAPE_RECT, 20, 20);
    ConnectorPin* vapor = makeOneConnectionPin(100, -350, CONN_VAPOR, TYPE_DONOR, 1);
    vapor->setShapeParams(SHAPE_RECT, 100, 100);
    vapor->additionalParamsAr = {107, -308};
    vapor->canHaveOnly1Connection = true;  // the link stretches when the machine is moved
}

// ---- minting -------------------------------------------------------------------------------------------------------

IDepletableBonusProvider* ClassicMoneyMachine::findOre() const {
    // The pointer is borrowed from the connection and is null when no booster is linked; both
    // callers then use a factor of 1.
    return findIncomingConnectionOfType<ClassicMachineBoostConnection>();
}

// With a coin price of 1 and a boost factor of 1 this gives 2. Ore is left out so that callers can
// either look at its bonus or spend it.
double ClassicMoneyMachine::getValueWithoutOre() const { return 2 * paramProducedCoinPrice.value() * getBoostFactor(); }

double ClassicMoneyMachine::getOutputCoefFromParams() const {
    const IDepletableBonusProvider* ore = findOre();
    return getValueWithoutOre() * (ore ? ore->convertBonusStored2Coef() : 1);
}

void ClassicMoneyMachine::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Several cycles may finish between two checks, so they are booked together. Three cycles with
    // outputVal 1, price 1, no boost and no ore add 3 coins worth 3 * 1 * 2 = 6. With ore, a
    // single spendOn() call covers all three cycles and yields their common factor.
    const double coins = numCyclesBetweenChecks;
    IDepletableBonusProvider* ore = findOre();
    coins_.add(coins, coins * outputVal * getValueWithoutOre() * (ore ? ore->spendOn(coins) : 1));
}

// The whole load leaves as one dropped item, however many coins it counts. Its value goes to the
// earnings, while its number sets the amount of vapour.
void ClassicMoneyMachine::releaseCoins(const OutputBatch::Load& load) {
    countOutput(load.value, Earning::WORKSHOP_MACHINE);
    dropItem2FirstOutJoint(coins_.makeItem<Coin>(load, getMovedItemCoords(1)));
    if (auto* vapor = findOutgoingConnectionOfType<VaporCollectingConn>()) vapor->initVaporTransmission(load.number);

    door_->openAndClose();
    coinGauge_->showCompletion();
    steam_->start();
    whistleTilt_->startAnimation(1);
    initiateSound("coinProduced", 1);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicMoneyMachine::insideInitVisuals() {
    PistonRow* pistons = add(make<PistonRow>(40, -50), {-124, -140});
    embedVisual(pistons, true);

    screw_ = add(make<LongScrewOfSegments>(Assets::ART_ARCHYMEDESCREW, 4, 40));
    screw_->addTrough();
    screw_->moveTo(-128, -28);
    screw_->setRotation(PI / 2);

    steam_ = add(make<SteamStream>(), {107, -282});
    const Ref<Image> whistle =
        Routines::buildImageFromTexture(Assets::ART_MACHINEWHISTLE, this, 107, -226, BOTTOM_CENTER);
    whistleTilt_ = addGesture(whistle, .5, {{.25, {.rotation = .1}}});

    Routines::buildImageFromTexture(Assets::ART_MONEYMACHINEBASE, this, 0, 0, BOTTOM_CENTER);
    // The door sits on outPoint from the constructor, so moving that point moves the door too.
    door_ = add(make<RoundDoor>(outPoint.x, outPoint.y));
    door_->setScale(.85);
    spiral_ = Routines::buildImageFromTexture(Assets::ART_SMALLSPIRAL, this, 168, -170);

    speedGauge_ = add(make<ArrowInformer>(true, optimalOmegaChecker->optimalOmega), {-141, -135});
    int place = 0;
    // The gauges take places 0, 1 and 2 at x = -18, -49 and -80. The place is raised in moveTo(),
    // after the gauge has been made with the old number.
    for (Ref<WaterInformer>* gauge : {&coinGauge_, &oreGauge_, &boostGauge_}) {
        *gauge = add(make<WaterInformer>(place));
        (*gauge)->moveTo(-18 - 31 * place++, -90);
    }
}

void ClassicMoneyMachine::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    steam_->makeStep();
    door_->makeStep();
    // Ten radians, the same amount as neededPhi2ChangeState, advance the screw by one whole step.
    screw_->doAnimStep(phiGeneratedByThisFrame / 10);
    // The spiral ignores the speed: while there is any noticeable rotation it makes one turn in
    // three units of real time. The remainder keeps the angle from growing without end.
    if (std::abs(phiGeneratedByThisFrame) >= 1e-6)
        spiral_->setRotation(std::fmod(spiral_->rotation() + 2 * PI * realTimePassedSinceLastCheck / 3, 2 * PI));
    speedGauge_->showValue(optimalOmegaChecker->adjustedOmega);
    coinGauge_->showValue(coins_.getReadiness(), 1);
    // Shows the share of the coin's value that comes from ore: a factor of 4 gives 1 - 1/4 = .75,
    // and no ore gives 0.
    oreGauge_->showValue(1 - getValueWithoutOre() / getOutputCoefFromParams(), 1);
    // The lower limit of 1 keeps the gauge's scale above zero when there has been no boost.
    boostGauge_->showValue(boostTimeLeft, std::max(1., boostTimeMax));
}
