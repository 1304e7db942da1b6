/*
 * Turns received rotation first into the building itself and then into coins. The lifetime
 * rotation is measured against the amount needed for unfolding; until that is reached, nothing is
 * transmitted and no coins are added. Afterwards, completed cycles fill a batch, which calls back
 * when a load is due to be dropped as a coin. Links to neighbours and storeys bring further links
 * with them, which chain cogs together and tie storeys to the buildings below.
 */
#include "ingame/newcore/descendants/machines/city/UnfoldingBuilding.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/descendants/connectors/ChainConnector.h"
#include "ingame/newcore/descendants/connectors/city/cityMarkers.h"
#include "ingame/newcore/descendants/connectors/city/unfoldingLinks.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/visuals/RoundDoor.h"
#include "ingame/newcore/visuals/gauges/WaterInformer.h"
#include "platform/Clock.h"

// The random part gives each building its own pause, so that houses built together need not pay
// out in step. The callback holds a pointer to this building, which also owns the batch.
UnfoldingBuilding::UnfoldingBuilding()
    : coins_(*this, {.pause = 5 + Chance::next(), .isMoney = true, .isInRecord = true},
             [this](const auto& load) { releaseCoins(load); }) {
    layersIds = {5, 0};
    neededPhi2ChangeState = 1.25;
    outPoint = {43, -88};
    strengthInPurchaseGroup = 3;
}

UnfoldingBuilding::~UnfoldingBuilding() = default;

void UnfoldingBuilding::initProperties(Arguments& from) {
    Machine::initProperties(from);
    buildingTypeId_ = from.whole();
    phi2Unfold = from.number(phi2Unfold);
}

// The order is that of loadProperties; a change in one needs the same change in the other.
void UnfoldingBuilding::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(buildingTypeId_);
    to.write(phi2Unfold);
    to.write(isInUnfoldingPhase);
    to.write(coins_.waiting().value);
    to.write(coins_.waiting().number);
}

void UnfoldingBuilding::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    buildingTypeId_ = from.whole();
    phi2Unfold = from.number();
    isInUnfoldingPhase = from.flag();
    // The save holds the value before the number, while the load takes the number first. The value
    // must therefore be read on its own beforehand.
    const double value = from.number();
    coins_.restore({from.number(), value});
}

void UnfoldingBuilding::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    showUnfolding();
}

// ---- unfolding -----------------------------------------------------------------------------------------------------

double UnfoldingBuilding::getUnfoldedShare() const {
    // 4 of 10 gives .4. Once the flag is cleared the share is 1, whatever the totals say.
    return isInUnfoldingPhase ? Routines::shareOf(totalPhiGeneratedByLifetime, phi2Unfold) : 1;
}

void UnfoldingBuilding::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    if (!isInUnfoldingPhase) return;
    const double excess = totalPhiGeneratedByLifetime - phi2Unfold;
    // The part of this frame's rotation that the unfolding no longer needed. If 10 are needed and
    // a frame of 2 brings the total to 10.5, the excess is .5 and a quarter is passed on. While
    // the building is incomplete the result is 0, and a frame without forward rotation never
    // becomes a divisor.
    const double passed =
        excess > 0 && phiGeneratedByThisFrame > 0 ? std::min(1., excess / phiGeneratedByThisFrame) : 0;
    newOmegaDamper.omega2TransmitThisStep *= passed;
    newOmegaDamper.phi2TransmitThisStep *= passed;
    // An excess of exactly 0 already completes the building. The flag is cleared next, so the
    // steps below run a single time, and the excess counts towards the first cycle.
    if (excess < 0) return;
    isInUnfoldingPhase = false;
    gatheredPhiInCurrentState = excess;
    removeOutgoingSlotDependancyConnections();
}

// ---- coins ---------------------------------------------------------------------------------------------------------

void UnfoldingBuilding::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Several cycles may have passed since the last check: 3 cycles worth 20 each add 3 coins with
    // a total value of 60.
    if (isMoneyProducer && !isInUnfoldingPhase)
        coins_.add(numCyclesBetweenChecks, numCyclesBetweenChecks * getCoinValue());
}

void UnfoldingBuilding::releaseCoins(const OutputBatch::Load& load) {
    countOutput(load.value, Earning::HOUSES);
    dropItem2FirstOutJoint(coins_.makeItem<Coin>(load, position() + outPoint));
    // A building without a door still counts and drops its coins and only skips the show. The
    // gauge needs no check of its own, because buildCoinDoor makes it before the door.
    if (!door_) return;
    door_->openAndClose();
    coinGauge_->showCompletion();
    react2ReleasedCoin();
}

// ---- neighbours and storeys ----------------------------------------------------------------------------------------

void UnfoldingBuilding::makeNeighbourPin(Point at, int mirror) {
    // The counterpart is the pin of the same type from makeRowPin. Both accept a single link, so
    // two buildings cannot share a place in the row.
    ConnectorPin* pin = makeSeatPin(at, CONN_PROXYBUILDINGCONNECTION, TYPE_DONOR, mirror);
    pin->setShapeParams(SHAPE_RECT, 250, 300);
    pin->canHaveOnly1Connection = true;
}

void UnfoldingBuilding::makeRowPin() { makeFootPin({}, CONN_PROXYBUILDINGCONNECTION)->canHaveOnly1Connection = true; }

void UnfoldingBuilding::makeGroundPin() { makeShelfPin({}, 127); }

void UnfoldingBuilding::makeStoreyPin() { makeFootPin({}, CONN_BUILDINGEXPANSIONBASE)->canHaveOnly1Connection = true; }

// The links that are made here are saved like any others, so they are only made the first time.
void UnfoldingBuilding::registerOutgoingConnection(Connection* link, bool isFirstTime) {
    Machine::registerOutgoingConnection(link, isFirstTime);
    UnfoldingBuilding* other = as<UnfoldingBuilding>(link->obTo);
    if (other && isFirstTime && is<ProxyBuildingConnection>(link)) chainTo(*link);
    // Also called for links that are not new, because the storey has to be put on top of its layer
    // again.
    if (other && is<ExpansionBuildingConnection>(link)) carry(*other, isFirstTime);
}

// The number of the pin selects the cog: pin 0 takes the first linked cog, pin 1 the second. If
// the pin or either cog is absent, no chain is made. Radii of 60 and 30 give a ratio of 2.
void UnfoldingBuilding::chainTo(const Connection& neighbour) {
    const ConnectorPin* pin = neighbour.obFromPin();
    const ClassicCog* own = pin ? findOutgoingCog(pin->arId) : nullptr;
    const ClassicCog* others = as<UnfoldingBuilding>(neighbour.obTo)->findIncomingCog();
    if (own && others) myFactory->link<ChainConnector>(own, others, own->radiuses[0] / others->radiuses[0]);
}

void UnfoldingBuilding::carry(UnfoldingBuilding& storey, bool isFirstTime) {
    if (Sprite* layer = storey.parent()) layer->add(&storey);  // it hides the roof below it
    if (!isFirstTime) return;
    // A money producer is only linked from the building right below it. Any other storey gets an
    // unfolding link from there and is itself linked to the lowest building: with C on B on A,
    // that link goes from C to A.
    if (storey.isMoneyProducer) {
        myFactory->link<EmptyConnector>(this, &storey);
    } else {
        myFactory->link<UnfoldingConnection>(this, &storey);
        myFactory->link<EmptyConnector>(&storey, findMostBottomBuilding());
    }
}

// Follows the expansion links downwards; a building with none below returns itself. A sound stack
// has fewer steps than the world has objects, so the limit never cuts it short.
UnfoldingBuilding* UnfoldingBuilding::findMostBottomBuilding() {
    UnfoldingBuilding* lowest = this;
    for (int left = world().objects.size(); left > 0; --left) {  // a damaged save may stack them in a ring
        const Connection* link = lowest->findIncomingConnectionOfType<ExpansionBuildingConnection>();
        UnfoldingBuilding* below = link ? as<UnfoldingBuilding>(link->obFrom) : nullptr;
        if (!below) break;
        lowest = below;
    }
    return lowest;
}

ClassicCog* UnfoldingBuilding::findIncomingCog() const { return findConnectedObjectOfType<ClassicCog>(true, false); }

ClassicCog* UnfoldingBuilding::findOutgoingCog(int number) const {
    // Only cogs use up the number, since the decrement is reached for them alone. Too high a
    // number ends in null.
    for (const Connection* link : outgoingConnections())
        if (ClassicCog* cog = as<ClassicCog>(link->obTo); cog && number-- == 0) return cog;
    return nullptr;
}

// A cog that leads back to this building does not count, only one that drives something else.
// Without cogs it can be sold.
bool UnfoldingBuilding::isSellable() const {
    return std::ranges::none_of(outgoingConnections(), [this](const Connection* link) {
        return is<ClassicCog>(link->obTo) &&
               std::ranges::any_of(link->obTo->outgoingConnections(),
                                   [this](const Connection* onward) { return onward->obTo != this; });
    });
}
