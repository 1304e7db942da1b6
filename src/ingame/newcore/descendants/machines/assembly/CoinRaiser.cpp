/*
 * Charges with time and taps, and spends the charge on coins that roll through. Both sources enter
 * receiveChargingTime, which sets isRecharged_ and, while the world is speeding time, banks the
 * surplus. Coins arrive through performBlitzEffectOnItem, skipped laps through react2SkippedLaps;
 * both lead to raise, which adds the value and uses up the charge or the bank. Subclasses supply
 * the Kind, the neighbour rule, the strength of a tap and the visuals, among them gauge_.
 */
#include "ingame/newcore/descendants/machines/assembly/CoinRaiser.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/descendants/connectors/assembly/adjacencyLinks.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/visuals/effects/EnergeticTouchVisual.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "service/display.h"
#include "service/formatting.h"

CoinRaiser::CoinRaiser(const Kind& kind)
    : kind_(kind),
      paramTapCoinIncrease(*this, kind.increase),
      paramRechargeTime(*this, kind.recharge),
      rechargeCurrentTime_(kind.recharge.startValue) {
    layersIds = {4, 2};  // coins pass in front of its legs
    intersectionFlags = 1024;
    moveButtonPoint = Point{};
    isBoostable = isNewUpgradeSystem = true;
    initMouseController();
}

CoinRaiser::~CoinRaiser() = default;

void CoinRaiser::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    for (double cell : {rechargeFullTime(), rechargeCurrentTime_, double(isRecharged_)}) to.write(cell);
}

void CoinRaiser::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // The first cell is the full recharge time, which paramRechargeTime yields anyway, so it is
    // passed over. The banked time is not part of the record.
    from.skip(1);
    rechargeCurrentTime_ = from.amount();
    isRecharged_ = from.flag();
}

void CoinRaiser::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFloorPin(*this);
    makeTrackPin(*this, {}, {kind_.halfWidthOfBlitz, 10}, CONN_BLITZJOINTMAKER);
    for (double side : {1, -1}) {
        ConnectorPin* pin =
            makeOneConnectionPin(side * kind_.sidePin.x, kind_.sidePin.y, kind_.sidePinType, TYPE_BOTH, 1);
        pin->setShapeParams(SHAPE_RECT, 5, 10);
        pin->skipsIntersectionWhenConnected = false;
    }
}

std::string CoinRaiser::buildInfoTextString() const {
    const double increase = outputVal * getOutputCoefFromParams();
    const std::string left = Routines::convertSeconds2TimeString(rechargeFullTime() - rechargeCurrentTime_);
    return joinLines({buildUpgradeLevelInfo(), (isRecharged_ ? say("Fully charged") : say("Time to recharge: ") + left),
                      sayAmount("Increases coin by ", increase),
                      describeRate(Routines::showNumberInSmallFormat(increase * 60 / rechargeFullTime())),
                      buildTotalEarningsInfo(), buildBoostInfo()});
}

// ---- charging ------------------------------------------------------------------------------------------------------

double CoinRaiser::getCharge() const {
    // The flag comes first, so an upgrade that changes the full time leaves a charged machine at
    // 1.
    return isRecharged_ ? 1 : Routines::shareOf(rechargeCurrentTime_, rechargeFullTime());
}

// Fills the charge, then deals with the rest. With 4 of 5 seconds charged, 3 more fill it and
// leave 2, which are banked while time is speeding and dropped otherwise. A machine already
// charged treats the whole amount as rest.
void CoinRaiser::receiveChargingTime(double seconds) {
    if (!isRecharged_) {
        rechargeCurrentTime_ += seconds;
        seconds = rechargeCurrentTime_ - rechargeFullTime();
        if (seconds < 0) return;
        isRecharged_ = true;
        rechargeCurrentTime_ = rechargeFullTime();
    }
    if (world().isSpeedingTime()) speedOverchargeTime_ += seconds;
}

void CoinRaiser::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    receiveChargingTime(timePassedSinceLastCheck);
}

bool CoinRaiser::reaction2MouseDown() {
    receiveChargingTime(getSecondsOfTap());
    EnergeticTouchVisual::showAt(world(), mouseController()->currentGlobalMousePoint());
    return false;
}

// ---- raising -------------------------------------------------------------------------------------------------------

double CoinRaiser::getOutputCoefFromParams() const {
    // The side pins are of TYPE_BOTH, so a neighbour's link may be incoming or outgoing and both
    // lists are searched. Two neighbours of level 1 give 1 * 2 * 2 = 4 for BigMagnifyingGlass and
    // 1 + 1.25 + 1.25 = 3.5 for CoinStomper.
    double neighbours = 1;
    for (const std::vector<Connection*>* links : {&incomingConnections(), &outgoingConnections()})
        for (Connection* link : *links)
            if (is<AdjacencyLink>(link))
                neighbours = addNeighbour(neighbours, link->findOtherObject(this)->upgradeLevel);
    return getBoostFactor() * paramTapCoinIncrease.value() * neighbours;
}

void CoinRaiser::performBlitzEffectOnItem(ItemTransported* item) {
    // A single pass. Skipped laps go to raise directly, without the pause and the show.
    raise(*item, 1);
    item->pauseMovementFor(kind_.pause);
    showBlitz();
}

// On each pass, every coin of a lump but the first uses up one banked recharge. It stays charged while the bank lasts.
void CoinRaiser::raise(ItemTransported& item, double passes) {
    if (!isRecharged_) return;
    const double banked = world().isSpeedingTime() ? speedOverchargeTime_ / rechargeFullTime() : 0;
    const double further = std::max(0., item.numItemsMerged - 1);
    double blitzes = passes * (1 + further);
    // With a full time of 5 seconds, 60 banked seconds make 12 recharges. Two passes of 4 coins
    // need 2 * 3 = 6 of them, so all 8 blitzes count, 30 seconds remain and the charge stays.
    if (passes * further < banked) {
        speedOverchargeTime_ -= passes * further * rechargeFullTime();
    } else if (passes > 0) {
        // The bank runs out here. With 12 recharges and 3 further coins in a pass, 12 / 3 = 4
        // passes are paid for, each with one free coin: 4 + 12 = 16 blitzes. A bank above 0 gets
        // here only when further is above 0 too, so the division is never by zero. Without a bank
        // a single blitz is left.
        blitzes = banked > 0 ? std::ceil(banked / further) + banked : 1;
        isRecharged_ = false;
        rechargeCurrentTime_ = speedOverchargeTime_ = 0;
    }
    const double increase = blitzes * outputVal * getOutputCoefFromParams();
    item.setTransportedValue(item.transportedValue() + increase);
    countOutput(increase, kind_.source);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void CoinRaiser::buildLegs(Texture* leg, double halfSpan) {
    Sprite* behind = addDistributedSprite();
    // One texture serves for both legs: a scale of -1 mirrors the left one.
    for (double side : {-1, 1})
        Routines::buildImageFromTexture(leg, behind, side * halfSpan, 8, BOTTOM_RIGHT)->setScaleX(side);
}

void CoinRaiser::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    gauge_->showValue(getCharge(), 1);
}
