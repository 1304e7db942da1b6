/*
 * Moves ore along a straight route between a mine and a receiver, with phase measured as distance.
 * When a leg ends, handleCurrentStateCompletion either hands the load over or asks the mine for a
 * new one, and settles several legs at once when many have passed between two checks. The partners
 * are kept as numbers first and looked up by findPartners, after creation or after loading;
 * without them the wagon gets no speed. Drawing derives the position from the phase and
 * isOutbound, so these two must stay in step.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicWagon.h"

#include "globals/Translator.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/WagonsAccelerator.h"
#include "ingame/newcore/visuals/workshop/OreFlight.h"
#include "ingame/newcore/visuals/workshop/OreHeap.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/plane.h"

static const Registered<ClassicWagon> classicWagon("ClassicWagon");

static constexpr double WIDTH = 72, HEIGHT = 45;
static constexpr Point LOAD{0, -27};
static constexpr double WHEEL_RADIUS = 10;
// These values go into saves, so changing them would turn the direction of wagons saved earlier.
static constexpr int SAVED_OUTBOUND = 1, SAVED_HOMEBOUND = 3;

// A simple step adds 20 ore to the 20 at the start: 40 after one step, 60 after two.
static const UpgradeRule CAPACITY{
    .paramName = "Capacity",
    .paramExpl = "Ore transported in single round",
    .startValue = 20,
    .nodes = {NodeFunctionParams::NATURAL, 10},
    .simpleStep = [](double ore, int, int) { return ore + 20; },
};
// The value is a speed in distance, not in rounds; measureRoute sets the factor that turns it into
// the rounds per minute shown to the player.
static const UpgradeRule SPEED{
    .paramName = "Travel rounds/minute",
    .paramExpl = "Travel rounds/minute",
    .startValue = 40,
    .nodes = {NodeFunctionParams::PROGRESSION, 1, 1, 10},
    .simpleStep = [](double speed, int, int) { return speed + .4; },
    .nodeStep = [](double speed, int) { return speed + 4; },
};

ClassicWagon::ClassicWagon() : paramOreCapacity(*this, CAPACITY), paramMovementSpeed(*this, SPEED) {
    layersIds = {4};
    numRequiredBasements = 0;
    initLongTapController(Rect::at(-WIDTH / 2, -HEIGHT, WIDTH, HEIGHT));
    isMovingInAnimation = isNewUpgradeSystem = true;
}

ClassicWagon::~ClassicWagon() = default;

// The arguments are read in a fixed order: whatever the base takes, then start, end, mine and
// receiver. Missing coordinates fall back to the wagon's own position, and a missing partner to
// -1.
void ClassicWagon::initProperties(Arguments& from) {
    Machine::initProperties(from);
    start_ = {double(from.whole(toWhole(x()))), double(from.whole(toWhole(y())))};
    end_ = {double(from.whole(toWhole(x()))), double(from.whole(toWhole(y())))};
    mine_.expect(from.whole(-1));
    receiver_.expect(from.whole(-1));
    measureRoute();
    findPartners();
    // This needs the length from measureRoute. With a full phase and isOutbound false, the wagon
    // stands at its start and its first completion fetches a load.
    gatheredPhiInCurrentState = neededPhi2ChangeState;  // it is just coming home
}

void ClassicWagon::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(isOutbound ? SAVED_OUTBOUND : SAVED_HOMEBOUND);
    to.write(start_);
    to.write(end_);
    to.write(mine_.number());
    to.write(receiver_.number());
    to.write(oreTransported);
}

// Reads in the order in which saveProperties writes. Any direction value other than SAVED_OUTBOUND
// counts as homebound. The route's length isn't written here, so it is measured again from both
// ends.
void ClassicWagon::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    isOutbound = from.whole() == SAVED_OUTBOUND;
    start_ = from.point();
    end_ = from.point();
    mine_.expect(from.whole());
    receiver_.expect(from.whole());
    oreTransported = from.amount();
    outputVal = 1;
    measureRoute();
}

// The lookup waits for this stage because loadProperties merely notes the partners' numbers.
void ClassicWagon::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    findPartners();
}

ClassicMine* ClassicWagon::getObFrom() const { return mine_; }

void ClassicWagon::measureRoute() {
    // The minimum of 1 keeps a route whose ends coincide from giving a zero length, by which the
    // drawing code divides.
    neededPhi2ChangeState = std::max(1., Routines::getDistBetweenPoints(start_, end_));
    // A round is two legs. On a route of 300 the factor is 60 / 600 = 0.1, so a speed of 40 is
    // shown as 4 rounds a minute.
    paramMovementSpeed.coef2View = 60 / (2 * neededPhi2ChangeState);
}

void ClassicWagon::findPartners() {
    mine_.find(world());
    receiver_.find(world());
    ownOmega = Routines::randomNumberFromToIncl(.99, 1.01);  // so that wagons which came together drift apart
    // A wagon is itself an IResourceTransferrer and would pass the second test, so the third one
    // refuses it as a receiver. This has to follow the choice of ownOmega, since losePartners sets
    // it back to 0.
    if (!mine_ || !as<IResourceTransferrer>(receiver_.get()) || as<ClassicWagon>(receiver_.get())) losePartners();
}

// Clears both partners even if just one is missing. The empty mine_ also makes buildInfoTextString
// return early, before it would divide by the zero ownOmega.
void ClassicWagon::losePartners() {
    mine_ = nullptr;
    receiver_ = nullptr;
    ownOmega = 0;
}

void ClassicWagon::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makePin4Fields(CONN_WAGONBOOST);
}

// ---- travel --------------------------------------------------------------------------------------------------------

WagonsAccelerator* ClassicWagon::findAccelerator() const {
    const Connection* field = findIncomingConnectionOfType<WagonBoostingConnection>();
    return field ? as<WagonsAccelerator>(field->obFrom) : nullptr;
}

double ClassicWagon::getOmegaCoefFromParams() const {
    const WagonsAccelerator* accelerator = findAccelerator();
    // Without an accelerator the factor is 1, so the upgraded speed applies unchanged.
    return paramMovementSpeed.value() * (accelerator ? accelerator->convertBonusStored2Coef() : 1);
}

void ClassicWagon::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // The partners are checked at each arrival, before either is used. The cast below relies on
    // findPartners having refused receivers of another kind.
    if (!mine_ || !receiver_) return losePartners();
    IResourceTransferrer& receiver = *as<IResourceTransferrer>(receiver_.get());
    if (numCyclesBetweenChecks > 1)
        settleLegs(numCyclesBetweenChecks, receiver);
    else if (std::exchange(isOutbound, !isOutbound))
        receiver.receiveResourceFromScreenPoint(std::exchange(oreTransported, 0),
                                                world().visualization->wrl2Screen(position() + LOAD));
    else
        mine_->giveResources2NextTransferrer(outputVal * getOutputCoefFromParams(), *this);
    // The bonus is charged per leg, not per round, so a full round trip counts as two cycles.
    if (WagonsAccelerator* accelerator = findAccelerator())
        accelerator->reduceBonusByNumberCycles(numCyclesBetweenChecks);
}

/// Settles many legs at once, unseen: it delivers its load, makes its round trips, and loads again if it ends outbound.
void ClassicWagon::settleLegs(double legs, IResourceTransferrer& receiver) {
    if (isOutbound) {
        receiver.silentlyReceiveResource(std::exchange(oreTransported, 0));
        --legs;
    }
    const double capacity = outputVal * getOutputCoefFromParams();
    // Ore of whole round trips goes straight from the mine to the receiver and never enters
    // oreTransported.
    mine_->silentlyTransferResource2NextTransferrer(std::floor(legs / 2) * capacity, receiver);
    isOutbound = std::fmod(legs, 2) == 1;
    if (isOutbound) mine_->silentlyTransferResource2NextTransferrer(capacity, *this);
}

void ClassicWagon::receiveResourceFromScreenPoint(double amount, Point screen) {
    // The flight starts from a point relative to the wagon, hence the change from screen to world
    // and the subtraction. The ore counts at once, while the heap stays empty until the flight is
    // over.
    if (amount > 0) loading_->start(world().visualization->scr2World(screen) - position());
    oreTransported += amount;
}

// ---- texts and looks -----------------------------------------------------------------------------------------------

std::string ClassicWagon::getLocalizedExplanation() const {
    return say("Transports ore to the next mine or to the booster");
}

std::string ClassicWagon::buildInfoTextString() const {
    if (!mine_) return buildUpgradeLevelInfo();
    const double roundTrip = 2 * neededPhi2ChangeState / (ownOmega * getOmegaCoefFromParams());
    // If a round takes half a second, this gives 2 trips and the text shows two loads per second.
    // A round of 15.4 seconds gives 1 trip and a time of 15 seconds.
    const double trips = std::max(1., 1 / roundTrip);  // a clock shows nothing shorter than a second
    return buildUpgradeLevelInfo() + '\n' +
           say("Transports _0_ ore every _1_",
               {Routines::showNumberInAAFormat(trips * outputVal * getOutputCoefFromParams()),
                Routines::convertSeconds2TimeString(std::max(1., std::floor(roundTrip)))});
}

void ClassicWagon::insideInitVisuals() {
    load_ = add(make<OreHeap>(65), LOAD);
    loading_ = add(make<OreFlight>(LOAD));
    embedVisual(loading_);
    Routines::buildImageFromTexture(Assets::ART_WAGON_BODY, this, 0, 0, BOTTOM_CENTER);
    add(load_->count)->moveTo(0, -31);
    for (size_t i = 0; i < wheels_.size(); ++i)
        wheels_[i] = Routines::buildImageFromTexture(Assets::NEW_MINE_TRACKWHEEL, this, i ? 22 : -22, 2 - WHEEL_RADIUS);
}

void ClassicWagon::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const double share = std::clamp(gatheredPhiInCurrentState / neededPhi2ChangeState, 0., 1.);
    // A homebound wagon runs the same line backwards: at a share of 0.25 it is three quarters of
    // the way from start to end.
    Sprite::moveTo(Routines::pointBetween(start_, end_, isOutbound ? share : 1 - share));  // nothing is attached to it
    makePinsCacheDirty();
    // Rotation is distance over radius, so a wheel rolls without slipping on a level rail. It uses
    // x after the move above.
    for (const Ref<DisplayObject>& wheel : wheels_) wheel->setRotation(x() / WHEEL_RADIUS);
    load_->show(loading_->isFlying() ? 0 : oreTransported);
    // Subtracting the wagon's position cancels its movement, so the buttons stay put near the
    // mine. Each further wagon on the route has them 70 lower: 50, 120, 190.
    if (mine_) point4MomentaryButtons = mine_->position() + Point{10, 50. + 70 * numOnRoute} - position();
}
