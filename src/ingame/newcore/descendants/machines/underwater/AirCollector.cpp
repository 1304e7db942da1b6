/*
 * Turns oxygen into coins, one for each full tank. Bubbles enter through receiveEnteringItem, and
 * incCollectedOxygenBy adds their content to the store, works out how many tanks are full and
 * books their value at once. The coins themselves go through an OutputBatch, which calls
 * releaseCoin when one is to appear. Bonus points for each gas raise the value of a tank and are
 * used up by the tanks that are filled.
 */
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/visuals/underwater/ChainWithAnchor.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<AirCollector> airCollector("AirCollector");

// Capacity follows from the level alone: 5 at level 0, 6 at level 1, 14 at level 3. Fuller tanks
// mean rarer coins but not less money, as a coin's value grows with the capacity.
static const UpgradeRule OXYGEN_CAPACITY{
    .paramName = "Oxygen capacity",
    .paramExpl = "Oxygen capacity",
    .shortcut = [](int level) { return 5. + level * level; },
};

// A simple step adds .04 while nodes is 0, and .08 when it is 1.
static const UpgradeRule MONEY_FROM_OXYGEN{
    .paramName = "Money from 1 oxygen",
    .paramExpl = "Money from 1 oxygen",
    .nodes = {NodeFunctionParams::PROGRESSION, 1, 5, 5},
    .simpleStep = [](double value, int nodes, int) { return value + .04 * (nodes + 1); },
};

AirCollector::AirCollector()
    : paramMaxGasCapacity(*this, OXYGEN_CAPACITY),
      paramGas2CoinCoef(*this, MONEY_FROM_OXYGEN),
      coins_(*this, {.hold = .2, .holdWhenCrowded = 2, .isMoney = true},
             [this](const auto& load) { releaseCoin(load); }) {
    layersIds = {4};
    isBoostable = isNewUpgradeSystem = omitStateChangeFunction = canReceiveItemsFromDrop = true;
    neededPhi2ChangeState = 999'999'999;
    enterZoneRect = {-170, -3, 170, 22};  // all of it, or tubes in its hull would end beside it when it has climbed
    insideHeight = 137;                   // a tube may end there, and a duplicator touch it
    inPoint = {0, -3};
    outPoint = {179, -27};
    smoothesPrevItemPosition = false;
    time4FullProcessing = .25;
    setFootprint(Rect::at(-170, -142, 340, 100), 2048);
    eftRect.bottom += 30;
    unModifiedPoint4MomentaryButtons = {0, -70};
}

AirCollector::~AirCollector() = default;

void AirCollector::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(oxygenCollected);
    // Holds a place that loadProperties skips.
    to.write(0);
    to.writeNumbers(receivedBonusesOfTypes);
}

void AirCollector::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    oxygenCollected = from.number();
    from.skip(1);
    // Older saves end without the bonuses, and the list then stays as it was.
    if (from.isAtLeast("0.4.7")) receivedBonusesOfTypes = from.numbers();
}

void AirCollector::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // One pin at each end of the hull, facing outwards.
    for (int side : {1, -1})
        makeOneConnectionPin(170 * side, -50, CONN_EXPANSIONSLOT, TYPE_DONOR, 1)->face(side * PI / 2);
}

void AirCollector::modParamsFromUpgradeLevel(int levels) {
    // One call for each level, so buying five at once has the same effect on the world as five
    // single purchases.
    for (int i = 0; i < levels; ++i) performCompletionWorldCallback();
}

// ---- minting -------------------------------------------------------------------------------------------------------

bool AirCollector::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    // Oxygen only: bubbles of other gases are refused here and go the base's way in
    // receiveEnteringItem.
    return item->myClass == classOf<OxygenBubble>() && item->objType == OxygenBubble::OXYGEN;
}

void AirCollector::receiveEnteringItem(ItemTransported* item, bool isFromDrop) {
    if (!canTakeMovedObjectFromDrop(item)) return Machine::receiveEnteringItem(item, isFromDrop);
    // The value has to be read before the item is consumed.
    incCollectedOxygenBy(item->transportedValue());
    consumeItem(item);
}

// Takes any amount, even several tanks at once. With a capacity of 5 and 4 in store, 8 more make
// 12: two tanks worth 10 oxygen, and 2 stay for the next.
void AirCollector::incCollectedOxygenBy(double amount) {
    oxygenCollected += amount;
    countOutput(amount, Earning::AIR_TO_MACHINE);

    const double capacity = paramMaxGasCapacity.value(), tanks = std::floor(oxygenCollected / capacity);
    if (tanks < 1) return;
    // Uses the bonuses as they stand before this call takes its points off, so all tanks filled
    // together get the same rate.
    const double value = capacity * tanks * getOutputCoefFromParams();
    world().countEarning(value, Earning::COINS_FROM_MACHINE);
    coins_.add(tanks, value);
    // Each tank costs one point of every gas: after two tanks, 3 points become 1, and 1 becomes 0.
    // A negative rest would lower the output below its normal rate.
    for (double& points : receivedBonusesOfTypes) points = std::max(0., points - tanks);
    oxygenCollected = std::fmod(oxygenCollected, capacity);
}

void AirCollector::receiveBonusOfType(double points, int gas) {
    if (gas < 0 || gas > OxygenBubble::HELIUM) return;
    // The list grows only when a gas first needs its place. Gas 2 on an empty list makes three
    // entries, and the zeros before it change nothing in the product.
    if (receivedBonusesOfTypes.size() <= size_t(gas)) receivedBonusesOfTypes.resize(size_t(gas) + 1);
    receivedBonusesOfTypes[size_t(gas)] += points;
}

double AirCollector::getOutputCoefFromParams() const {
    double factor = 2 * getBoostFactor() * paramGas2CoinCoef.value();
    // Gases multiply each other: 5 points of one and 10 of another give 1.5 * 2 = 3 times the
    // output.
    for (double points : receivedBonusesOfTypes) factor *= 1 + .1 * points;
    return factor;
}

void AirCollector::releaseCoin(const OutputBatch::Load& load) {
    // The offset from the machine comes to (159, -77), which is at the hatch drawn around (155,
    // -96).
    coins_.makeItem<Coin>(load, position() + outPoint - Point{20, 50})->startFreeFall();
    // A gesture that is still running is left to finish, so coins in quick succession do not make
    // it jump back to its start.
    for (ImageModifier* gesture : {hatchSwing_.get(), boltSpin_.get()}) gesture->startUnlessRunning();
    gauge_->showCompletion();
}

// ---- what it tells -------------------------------------------------------------------------------------------------

std::string AirCollector::getLocalizedName() const { return say("Secret underwater base of Captain Deepwick"); }

std::string AirCollector::getLocalizedExplanation() const {
    return say("Gathers oxygen and produces money. With every upgrade gets closer to the water surface");
}

std::string AirCollector::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(),
                      say("Produces _0_ coins from one oxygen bubble",
                          {Routines::showNumberInSmallFormat(getOutputCoefFromParams())}),
                      buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void AirCollector::insideInitVisuals() {
    using Routines::buildImageFromTexture;
    SeaLooks::addHalo(*this, {0, -92}, {560, 390});
    Sways& sways = Sways::of(*this);
    // All that follows hangs on this sprite and bobs with it, while the halo stays where it is.
    Sprite* body = add(make<Sprite>());
    sways.swing(body, Property::Y, 0, -10, 20);

    ChainWithAnchor* chain = body->add(make<ChainWithAnchor>(), {-128, -52}, .8);
    embedVisual(chain);
    for (int i = 0; i < 3; ++i) {
        // Each piston is added before its container and so slides behind it. Their swings take 5,
        // 7.2 and 9.4, which keeps them from moving in step.
        const Point top{72. + 27 * i, -196. + 12 * i};
        const Ref<Image> piston = buildImageFromTexture(Assets::DPW_GASPISTON, body, top.x, top.y - 16, TOP_CENTER);
        sways.swing(piston, Property::Y, 0, -25, 5 + 2.2 * i);
        buildImageFromTexture(Assets::DPW_GASCONTAINER, body, top.x, top.y, TOP_CENTER);
    }
    buildImageFromTexture(Assets::DPW_TOPILLUMINATOR, body, -10, -135, BOTTOM_CENTER);
    buildImageFromTexture(Assets::DPW_AIRGATHERER, body, 0, 6, BOTTOM_CENTER);
    gauge_ = SeaLooks::addBar(body, {0, -23}, 78, 7, SeaLooks::GASES[OxygenBubble::OXYGEN]);

    Sprite* hatch = body->add(make<Sprite>(), {155, -96});
    buildImageFromTexture(Assets::DPW_OPENEDSHELF, hatch, 0, -4, TOP_CENTER);
    hatchSwing_ = addGesture(hatch, .5, {{.2, {.rotation = -2}}, {.6, {.rotation = -2}}});
    // A child of the hatch, so it tilts along while it spins.
    const Ref<Image> bolt = buildImageFromTexture(Assets::DPW_SMALLBOLT, hatch, 0, 19);
    boltSpin_ = addGesture(bolt, .5, {{1, {.rotation = 2 * PI}}});
}

void AirCollector::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    gauge_->showValue(oxygenCollected, paramMaxGasCapacity.value());
}
