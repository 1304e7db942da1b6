/*
 * Collects gas from bubbles and turns full loads into points for the base. receiveEnteringItem
 * adds a bubble's value to gasCollected and, once the capacity is reached, puts the number of
 * whole loads in boostFromGas2Transmit and keeps the rest. The kind of gas, set by initProperties
 * or loadProperties, decides which dropped bubbles are accepted, which earning is counted and what
 * the gauge and sign show, so it must be known before the visuals are built.
 */
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<ExpandedAirConvertor> expandedAirConvertor("ExpandedAirConvertor");

// Arguments and saves may hold a number outside the known gases; it is moved to the nearest end of
// the range.
static int toKnownGas(int gas) { return std::clamp<int>(gas, OxygenBubble::OXYGEN, OxygenBubble::HELIUM); }

ExpandedAirConvertor::ExpandedAirConvertor() : BubbleCatcher({-45, 90, 45, 100}) {
    insideHeight = 180;  // a tube may end there
    layersIds = {4};
    isBoostable = true;
    numRequiredBasements = 1;
    moveButtonPoint.reset();
    inPoint = {0, 90};
    outPoint = {0, -112};
    setFootprint(Rect::at(-55, -116, 110, 233), 2048);
    eftRect.bottom += 30;
}

void ExpandedAirConvertor::initProperties(Arguments& from) {
    Machine::initProperties(from);
    gasTypeId = toKnownGas(from.whole());
}

void ExpandedAirConvertor::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    for (double cell : {double(gasTypeId), gasCollected, gasCapacity}) to.write(cell);
}

void ExpandedAirConvertor::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    gasTypeId = toKnownGas(from.whole());
    gasCollected = from.amount();
    // The capacity is a divisor when loads are counted, so a saved value that is not positive
    // leaves the present one in place.
    gasCapacity = from.positiveOr(gasCapacity);
}

void ExpandedAirConvertor::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // One slot on each flank, at x = 55 and -55, turned a quarter circle to opposite sides.
    for (double side : {1, -1}) {
        ConnectorPin* slot = makeOneConnectionPin(55 * side, 50, CONN_EXPANSIONSLOT, TYPE_BOTH, 1);
        slot->face(side * PI / 2);
        slot->mustBOppositeDirection = slot->isBasementWhenConnected = true;
    }
}

bool ExpandedAirConvertor::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    return BubbleCatcher::canTakeMovedObjectFromDrop(item) && item->objType == gasTypeId;
}

void ExpandedAirConvertor::receiveEnteringItem(ItemTransported* item, bool) {
    gasCollected += item->transportedValue();
    world().countEarning(item->transportedValue(),
                         gasTypeId == OxygenBubble::HELIUM ? Earning::GREEN_GAS : Earning::RED_GAS);
    // The item's value is read twice above, so it is consumed only after that.
    consumeItem(item);
    // With 8 in the tank, a capacity of 10 and a bubble worth 25, the sum of 33 makes 3 loads and
    // leaves 3. Below the capacity nothing is passed on.
    if (gasCollected < gasCapacity) return;
    boostFromGas2Transmit = std::floor(gasCollected / gasCapacity);
    gasCollected = std::fmod(gasCollected, gasCapacity);
    gauge_->showCompletion();
}

std::string ExpandedAirConvertor::buildInfoTextString() const {
    return sayAmount(" Gas: ", gasCollected) + '/' + Routines::showNumberInAAFormat(gasCapacity) + '\n' +
           buildBoostInfo();
}

void ExpandedAirConvertor::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::DPW_EXTENSIONAIRCOLLECTOR, this);
    gauge_ = add(make<GasGauge>(gasTypeId, 20, 70), {0, 40});
    Clip& sign = *Routines::buildMCFromTextures(Assets::NEX_OXYGENBUBBLE, this, 0, -62);
    sign.setFrame(gasTypeId);
    sign.setScale(.5);
}

void ExpandedAirConvertor::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    gauge_->showValue(gasCollected, gasCapacity);
}
