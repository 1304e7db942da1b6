/*
 * Registers the boost links and holds the saving, connecting and drawing that their header leaves
 * open. A field link accepts only a source that provides a depletable bonus and keeps a plain
 * pointer to it. That pointer is set in onConnected, so fromBooster() must not be used earlier.
 * The sparks and the whirl are driven by the visual refreshes alone.
 */
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"

#include "ingame/newcore/basics/registration.h"
#include "platform/Clock.h"

static const Registered<ClassicMachineBoostConnection> machineBoost("ClassicMachineBoostConnection");
static const Registered<StandardBoosterConnection> standardBooster("StandardBoosterConnection");
static const Registered<PortalAmplificationConn> portalAmplification("PortalAmplificationConn");
static const Registered<HammerBoostingConnection> hammerBoosting("HammerBoostingConnection");
static const Registered<WagonBoostingConnection> wagonBoosting("WagonBoostingConnection");

static constexpr size_t SPARE_CELLS = 5;  // in the saves of a pump's link

void StandardBoosterConnection::saveProperties(SaveWriter& to) const {
    LinkWithPoints::saveProperties(to);
    // These cells follow the points in the save. loadProperties must skip just as many, or
    // whatever is read next would be shifted.
    for (size_t i = 0; i < SPARE_CELLS; ++i) to.write(0);
}

void StandardBoosterConnection::loadProperties(SaveReader& from) {
    LinkWithPoints::loadProperties(from);
    from.skip(SPARE_CELLS);
}

void PortalAmplificationConn::initVisuals() {
    lightning_ = make<LightningTrack>();
    lightning_->offsetDist = 0;
}

void PortalAmplificationConn::actualizeVisualsFromCurrentPhaseAndState() {
    // About one refresh in a hundred sparks, however many points are stored.
    if (Chance::next() < .01) lightning_->setProperties({}, way(), this);
}

// ---- fields --------------------------------------------------------------------------------------------------------

bool FieldBoostLink::suits(const ProcessorOfItems& source, const ProcessorOfItems&) const {
    return dynamic_cast<const IDepletableBonusProvider*>(&source);
}

void FieldBoostLink::onConnected(bool isFirstTime) {
    FieldLink::onConnected(isFirstTime);
    fromBooster_ = dynamic_cast<IDepletableBonusProvider*>(obFrom.get());
}

void HammerBoostingConnection::initVisuals() {
    lightning_ = make<LightningTrack>();
    lightning_->offsetDist = 5;
}

void HammerBoostingConnection::actualizeVisualsFromCurrentPhaseAndState() {
    // A new spark waits until the last one is back in its pool. The chance grows with the
    // coefficient: none at 1, .025 at 2, and towards .05 for large ones.
    if (!lightning_->isInPool || Chance::next() >= .05 * (1 - 1 / fromBooster().convertBonusStored2Coef())) return;
    constexpr Point ABOVE{0, -50};
    // Both ends are lifted by 50, so the spark runs above the two machines.
    lightning_->setProperties(ABOVE, way() + ABOVE, this);
    obFrom->initiateSound("electricity", 1, 0, .25);
}

void WagonBoostingConnection::actualizeVisualsFromCurrentPhaseAndState() {
    // Without points the whirl is not stepped and stays where it is.
    if (fromBooster().bonusStored > 0) flight_->doAnimStep(obFrom->realTimePassedSinceLastCheck);
}
