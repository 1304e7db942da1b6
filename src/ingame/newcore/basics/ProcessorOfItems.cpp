/*
 * Carries rotation and items through one object of the world and keeps its links to others. A step
 * takes the angle turned from the object's own damper or from that of its mechanical system, and
 * items advance by that angle or by time. They enter through `receiveEnteringItem`, sit in
 * `slots4MovedObjects`, and leave through a joint or in free fall. Links are registered at both
 * ends, and clearing them relies on each link to unregister itself. Loading has two phases: item
 * numbers are read first and resolved in `afterLoadProcessing`.
 */
#include "ingame/newcore/basics/ProcessorOfItems.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/gui/BitBtnsController.h"
#include "ingame/newcore/service/MachineSoundMaker.h"
#include "ingame/newcore/service/rotation/MechaSystem.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "service/plane.h"

ProcessorOfItems::ProcessorOfItems() { layersIds = {2}; }

ProcessorOfItems::~ProcessorOfItems() {
    // Items can outlive their mover. The back pointer is cleared only where it still names this
    // object, as an item may have moved on.
    for (const Ref<ItemTransported>& item : slots4MovedObjects)
        if (item && item->moverObject_ == this) item->moverObject_ = nullptr;
    dropPins();
}

void ProcessorOfItems::saveProperties(SaveWriter& to) const {
    BasicGameObject::saveProperties(to);
    to.write(ownOmega);
    to.write(storedBonuses);
    // The number of slots goes first, so that loading knows how many item numbers follow; -1
    // stands for an empty slot. `loadProperties` must read in this same order.
    to.write(double(slots4MovedObjects.size()));
    for (const Ref<ItemTransported>& item : slots4MovedObjects) to.write(item ? item->savedId : -1);
    newOmegaDamper.saveProperties(to);
    to.write(boostTimeLeft);
    to.write(boostTimeMax);
    to.write(lifetimeEarnings);
}

void ProcessorOfItems::loadProperties(SaveReader& from) {
    BasicGameObject::loadProperties(from);
    ownOmega = from.number();
    storedBonuses = from.number();
    // Only the numbers are kept for now; `afterLoadProcessing` turns them into items.
    savedSlots_.resize(size_t(from.count()));
    for (int& item : savedSlots_) item = from.whole();
    if (from.isAtLeast("0.2.2"))
        newOmegaDamper.loadProperties(from);
    else
        from.skip(5);  // rotation was stored in another way, which nothing can use any more
    boostTimeLeft = from.numberSince("0.3.5");
    boostTimeMax = from.numberSince("0.3.5");
    lifetimeEarnings = from.numberSince("0.3.7");
}

void ProcessorOfItems::afterLoadProcessing() {
    // Emptied on taking, so a second call would not attach the items again.
    const std::vector<int> saved = std::exchange(savedSlots_, {});
    // Only ever grows the list, so slots that the object already has are kept.
    if (slots4MovedObjects.size() < saved.size()) slots4MovedObjects.resize(saved.size());
    for (size_t i = 0; i < saved.size(); ++i) {
        ItemTransported* item = world().items.find(saved[i]);
        if (!item || item->isQueued4Removal || item->getMoverObject()) continue;  // gone, or somebody else's already
        // Each item returns to the slot number it was saved in, with gaps left as gaps.
        slots4MovedObjects[i] = item;
        item->attach2Mover(this, item->proceedingPercentage);
        initializeItemProcessing(item);
    }
}

void ProcessorOfItems::setCreatedAndCurrentMoment(double ingameMoment) {
    BasicGameObject::setCreatedAndCurrentMoment(ingameMoment);
    newOmegaDamper.clearAcceptingBuffers(ingameMoment);
}

void ProcessorOfItems::performStartWorldCallback() {
    if (specificWorldObjectCreationCallback) specificWorldObjectCreationCallback(this);
}

void ProcessorOfItems::performCompletionWorldCallback() {
    if (specificWorldCycleCompletionCallback) specificWorldCycleCompletionCallback(this);
}

// ---- the frame's step ----------------------------------------------------------------------------------------------

void ProcessorOfItems::calcStateInMoment(double ingameMoment) {
    // Within a system the shared damper does the work, and this object only reads its share
    // through `coefFromSystem`. On its own it has to advance its damper itself.
    if (parentMechSystem) {
        newOmegaDamper.getOutParamsFromDamper(parentMechSystem->newOmegaDamper, coefFromSystem);
        newOmegaDamper.clearAcceptingBuffers(ingameMoment);
    } else {
        newOmegaDamper.processNewTime(ingameMoment);
    }
    // A moment earlier than the last one counts as no time passed, not as negative time.
    const double dt = timePassedSinceLastCheck = std::max(0., ingameMoment - lastCalculatedMomentInSeconds);

    if (boostTimeLeft > 0 && dt > boostTimeLeft) {
        // The boost ends within this step, so only part of the step counts as boosted: 2 seconds
        // left in a step of 8 give 0.25.
        percentageOfCurrentTimeIntervalBoosted = boostTimeLeft / dt;
        boostTimeLeft = boostTimeMax = 0;
    } else {
        // Becomes 1 or 0 for the whole step. It is read before the time is reduced, so a boost
        // that lasts exactly to the end of the step still counts in full.
        percentageOfCurrentTimeIntervalBoosted = boostTimeLeft > 0;
        boostTimeLeft = std::max(0., boostTimeLeft - dt);
    }

    const double phi = newOmegaDamper.phi2Self;
    // With a checker the angle is bent first, so both the items and the lifetime total use the
    // bent angle, not the raw one.
    phiGeneratedByThisFrame = optimalOmegaChecker ? optimalOmegaChecker->bendPhiFunction(phi, dt) : phi;
    totalPhiGeneratedByLifetime += phiGeneratedByThisFrame;
    totalLifeTime = ingameMoment - timeOfCreation;
    lastCalculatedMomentInSeconds = ingameMoment;
    // The object's own drive is handed in after the angle of this step has been read, so it cannot
    // change that angle any more.
    if (ownOmega != 0) receiveOmega(ownOmega * getOmegaCoefFromParams(), dt);
    refreshParamsWhenDue();
}

/// The damper that receives its rotation, and the gearing on the way there.
static std::pair<NewOmegaDampfer&, double> findDamper(ProcessorOfItems& one) {
    // `coef2System` leads into the system and `coefFromSystem` back out of it.
    if (one.parentMechSystem) return {one.parentMechSystem->newOmegaDamper, one.coef2System};
    return {one.newOmegaDamper, 1};
}

void ProcessorOfItems::receiveOmega(double omega, double, int) {
    // The pair holds a reference, so the call reaches the real damper and not a copy.
    const auto [damper, gearing] = findDamper(*this);
    damper.receiveOmega(omega * gearing);
}

void ProcessorOfItems::receivePhase(double phi, int) {
    const auto [damper, gearing] = findDamper(*this);
    damper.receivePhi(phi * gearing);
}

void ProcessorOfItems::receiveImpulse2Transmit(double phi, double omega) {
    const auto [damper, gearing] = findDamper(*this);
    damper.receiveImpulse2Transmit(phi * gearing, omega * gearing);
}

void ProcessorOfItems::stepOutgoingConnections() {
    // Goes by index and asks for the size each time, because stepping a link may change the list.
    for (size_t i = 0; i < outgoingProcessedConnections_.size(); ++i) {
        const Ref<Connection> link = outgoingProcessedConnections_[i];  // its target may remove it
        if (link->isSleeping() || link->canBRolledBack) continue;
        // Mechanical links are not stepped here, but their pictures are still refreshed below.
        if (!link->isMechanical) link->calcStateInMoment(lastCalculatedMomentInSeconds);
        // Checked after the step, which may itself have queued the link for removal.
        if (link->skipsVisualization || link->isQueued4Removal) continue;
        if (link->alwaysVisualize || link->mayBeOnScreen()) link->actualizeVisualsFromCurrentPhaseAndState();
    }
}

// ---- links ---------------------------------------------------------------------------------------------------------

void ProcessorOfItems::registerIncomingConnection(Connection* link, bool) { incomingConnections_.push_back(link); }

void ProcessorOfItems::registerOutgoingConnection(Connection* link, bool) {
    outgoingConnections_.push_back(link);
    // Decorative links are kept out of the list that is stepped each frame, but still count as
    // connections in searches and clearing.
    if (!link->isOnlyDecorative) outgoingProcessedConnections_.push_back(link);
}

void ProcessorOfItems::registerIncomingJoint(Joint* link, bool) { incomingJoints_.push_back(link); }
void ProcessorOfItems::registerOutgoingJoint(Joint* link, bool) { outgoingJoints_.push_back(link); }

void ProcessorOfItems::removeIncomingConnection(Connection* link) { std::erase(incomingConnections_, link); }

void ProcessorOfItems::removeOutgoingConnection(Connection* link) {
    // Must leave both lists, or the stepping would go on with a removed link. Erasing one that a
    // list lacks does nothing.
    std::erase(outgoingConnections_, link);
    std::erase(outgoingProcessedConnections_, link);
}

void ProcessorOfItems::removeIncomingJoint(Joint* link) { std::erase(incomingJoints_, link); }
void ProcessorOfItems::removeOutgoingJoint(Joint* link) { std::erase(outgoingJoints_, link); }

static Connection* findLinkBetween(const ProcessorOfItems& one, const ProcessorOfItems* other, bool maySleep) {
    // Outgoing links are searched first, so when two objects are linked both ways, the outgoing
    // link is the one returned.
    for (const auto* links : {&one.outgoingConnections(), &one.incomingConnections()})
        for (Connection* link : *links)
            if (link->findOtherObject(&one) == other && (maySleep || !link->isSleeping())) return link;
    return nullptr;
}

Connection* ProcessorOfItems::findConnectionWithMachine(const ProcessorOfItems* other) const {
    return findLinkBetween(*this, other, true);
}

Connection* ProcessorOfItems::findNonSleepingConnectionWithMachine(const ProcessorOfItems* other) const {
    return findLinkBetween(*this, other, false);
}

// A neighbour appears once for each link, so two links to the same object list it twice. Sleeping
// links count too.
std::vector<ProcessorOfItems*> ProcessorOfItems::findConnectedObjects(bool isIncoming, bool isOutgoing) const {
    std::vector<ProcessorOfItems*> others;
    if (isIncoming)
        for (const Connection* link : incomingConnections_) others.push_back(link->obFrom);
    if (isOutgoing)
        for (const Connection* link : outgoingConnections_) others.push_back(link->obTo);
    return others;
}

void ProcessorOfItems::removeOutgoingSlotDependancyConnections() {
    while (Connection* link = findOutgoingConnectionOfType<SlotDependancyConnection>()) link->prepare4Removal();
}

Joint* ProcessorOfItems::findJointTo(const ProcessorOfItems* other) const {
    // Returns the first joint registered to that object, asleep or not.
    for (Joint* link : outgoingJoints_)
        if (link->obTo == other) return link;
    return nullptr;
}

Joint* ProcessorOfItems::findJointFrom(const ProcessorOfItems* other) const {
    for (Joint* link : incomingJoints_)
        if (link->obFrom == other) return link;
    return nullptr;
}

void ProcessorOfItems::disconnectFromMachine(const ProcessorOfItems* other) {
    // Removes at most one link per call, and leaves sleeping ones alone.
    if (Connection* link = findNonSleepingConnectionWithMachine(other)) link->prepare4Removal();
}

void ProcessorOfItems::clearAllConnections() {
    while (!incomingConnections_.empty()) incomingConnections_.front()->prepare4Removal();
    while (!outgoingConnections_.empty()) outgoingConnections_.front()->prepare4Removal();
}

// Always takes the front one, because removing a joint shortens the list. Each removal must
// unregister the joint here, or the loop would not end.
void ProcessorOfItems::clearAllJoints() {
    while (!incomingJoints_.empty()) incomingJoints_.front()->prepare4Removal();
    while (!outgoingJoints_.empty()) outgoingJoints_.front()->prepare4Removal();
}

void ProcessorOfItems::sleepConnectionsAndJointsFromPins(const std::vector<ConnectorPin*>& pins,
                                                         std::vector<Ref<Connection>>& connections,
                                                         std::vector<Ref<Joint>>& joints) {
    const auto sleep = [&](const auto& links, auto& asleep) {
        for (auto* link : links)
            if (std::ranges::any_of(pins, [&](const ConnectorPin* pin) { return link->hasPin(pin); })) {
                link->setSleeping(true);
                // Adds to the caller's lists without clearing them, so several calls can gather
                // into the same ones. The references tell the caller which links to wake later.
                asleep.push_back(link);
            }
    };
    sleep(outgoingConnections_, connections);
    sleep(incomingConnections_, connections);
    sleep(outgoingJoints_, joints);
    sleep(incomingJoints_, joints);
}

// ---- items ---------------------------------------------------------------------------------------------------------

static bool isFreeSlot(const Ref<ItemTransported>& slot) { return !slot; }

// Reuses the lowest free slot before adding one: with the middle of three slots empty it gives 1.
// It returns -1 only if the number of slots is fixed and all are taken. As it may add a slot, call
// `hasFreeSlot4NewMovedObject` just to ask.
int ProcessorOfItems::getFreeSlotId() {
    const auto free = std::ranges::find_if(slots4MovedObjects, isFreeSlot);
    if (free != slots4MovedObjects.end()) return int(free - slots4MovedObjects.begin());
    if (isNumberOfSlotsFixed) return -1;
    slots4MovedObjects.emplace_back();
    return int(slots4MovedObjects.size()) - 1;
}

bool ProcessorOfItems::hasFreeSlot4NewMovedObject() const {
    // An object whose slots are not fixed in number has room even when all present slots are full,
    // as it can add one.
    return !isNumberOfSlotsFixed || std::ranges::any_of(slots4MovedObjects, isFreeSlot);
}

bool ProcessorOfItems::areAllSlotsClear() const { return std::ranges::all_of(slots4MovedObjects, isFreeSlot); }

// Fills the slot but tells the item nothing; starting its processing is left to the caller.
bool ProcessorOfItems::registerMovedObjectAtNextFreeSlot(ItemTransported* item) {
    const int slot = getFreeSlotId();
    if (slot < 0) return false;
    slots4MovedObjects[size_t(slot)] = item;
    return true;
}

void ProcessorOfItems::clearSlotFromItem(const ItemTransported* item) {
    for (Ref<ItemTransported>& slot : slots4MovedObjects)
        if (slot == item) {
            // The slot is emptied, not erased, so the other items keep their slot numbers.
            slot = nullptr;
            return;
        }
}

void ProcessorOfItems::receiveEnteringItem(ItemTransported* item, bool) {
    // Merging is tried first, so an item that can join another needs no slot. Only one that
    // neither merges nor finds a slot falls.
    if (try2Merge2CurrentProcessedObjects(item)) return;
    if (registerMovedObjectAtNextFreeSlot(item))
        initializeItemProcessing(item);
    else
        item->startFreeFall();
}

// Items must be close in progress as well as able to merge: with a `mergingPercent` of 0.1, items
// at 0.42 and 0.5 merge, while those at 0.3 and 0.5 do not. The item already in a slot takes over
// the new one.
bool ProcessorOfItems::try2Merge2CurrentProcessedObjects(ItemTransported* item) {
    // An item marked for the pool is on its way out and takes no part in merging, on either side.
    if (item->mustGo2Pool) return false;
    for (const Ref<ItemTransported>& other : slots4MovedObjects)
        if (other && other != item && !other->mustGo2Pool && other->canMergeWithItem(item) &&
            std::abs(other->proceedingPercentage - item->proceedingPercentage) < mergingPercent) {
            other->acquireItem(item);
            return true;
        }
    return false;
}

// Enters the parent of this object; `finalizeItemProcessing` is the counterpart that gives the
// item its previous one back.
void ProcessorOfItems::initializeItemProcessing(ItemTransported* item) { item->jump2NewParent(parent()); }
void ProcessorOfItems::finalizeItemProcessing(ItemTransported* item) { item->restorePrevParent(); }
// Only marks the item, which keeps its slot for now but can no longer merge.
void ProcessorOfItems::consumeItem(ItemTransported* item) { item->mustGo2Pool = true; }

void ProcessorOfItems::releaseAllProcessedItems() {
    for (const Ref<ItemTransported>& item : std::vector(slots4MovedObjects))  // a copy, as each item clears its slot
        if (item) item->startFreeFall();
}

void ProcessorOfItems::mergeProcessedItems() {
    Ref<ItemTransported> keeper;
    for (size_t i = 0; i < slots4MovedObjects.size(); ++i) {
        // Held by a reference, as the slot may be emptied when the item goes back to the pool.
        const Ref<ItemTransported> item = slots4MovedObjects[i];
        if (!item) continue;
        if (!keeper) {
            // The item in the first occupied slot absorbs all later ones that can merge with it.
            // Those that cannot are left where they are, and are not tried against each other.
            keeper = item;
        } else if (keeper->canMergeWithItem(item)) {
            keeper->mergeWithItem(item);
            item->back2Pool();
        }
    }
}

double ProcessorOfItems::calcNewProceedingPercentage4Item(const ItemTransported*, double progress,
                                                          double seconds) const {
    // Progress follows either the turning or the clock: an angle of 0.5 out of a full 2 adds 0.25.
    // The result is not clamped, so it may pass 1.
    return isProcessingPhaseBased ? progress + phiGeneratedByThisFrame / phase4FullProcessing
                                  : progress + seconds / time4FullProcessing;
}

// Without a path of its own, an object holds its items at its position, whatever their progress.
Point ProcessorOfItems::getMovedItemCoords(double) const { return position(); }

void ProcessorOfItems::defineItemPosition(ItemTransported* item) {
    const double progress = item->proceedingPercentage;
    const Point onPath = getMovedItemCoords(progress);
    // With smoothing an item is drawn from wherever it is now towards the path: not at all at 0, a
    // quarter of the remaining way at 0.25, fully at 1. The clamp prevents overshooting when
    // progress passes 1.
    const double pull = smoothesPrevItemPosition ? std::clamp(progress, 0., 1.) : 1;
    item->changePos(item->position() * (1 - pull) + onPath * pull);
}

bool ProcessorOfItems::canTakeMovedObjectThroughJoint(const ItemTransported*, const Joint*) const {
    // Looks only at the room; item and joint are there for overrides.
    return hasFreeSlot4NewMovedObject();
}

// Picks the nearest exit that is not behind the item and whose target will take it. With exits at
// 0.3, 0.6 and 1, an item at 0.5 gets 0.6, or 1 if the target at 0.6 refuses. Among exits at the
// same place the first registered wins.
Joint* ProcessorOfItems::getClosestExitJoint4Item(const ItemTransported* item) const {
    Joint* closest = nullptr;
    for (Joint* link : outgoingJoints_)
        if (!link->isSleeping() && link->percentage2Get >= item->proceedingPercentage &&
            (!closest || link->percentage2Get < closest->percentage2Get) &&
            link->obTo->canTakeMovedObjectThroughJoint(item, link))
            closest = link;
    return closest;
}

// Looks for the furthest exit from `progress` on, and stops at once when it finds one at the very
// end. Unlike the search for the closest exit, it does not ask whether the target has room.
Joint* ProcessorOfItems::findFinalJointAfterPerc(double progress) const {
    Joint* last = nullptr;
    for (Joint* link : outgoingJoints_) {
        if (link->isSleeping() || link->percentage2Get < progress) continue;
        if (link->percentage2Get == 1) return link;
        if (!last || link->percentage2Get >= last->percentage2Get) last = link;
    }
    return last;
}

Joint* ProcessorOfItems::getOutgoingJointAt(double exitProgress) const {
    for (Joint* link : outgoingJoints_)
        if (link->percentage2Get == exitProgress) return link;
    return nullptr;
}

const EndDropProperty* ProcessorOfItems::endDropProp() {
    // With a joint at the very end nothing drops there, so this is asked before the cached place
    // is used.
    if (getOutgoingJointAt(1)) return nullptr;
    // Searched once and then kept until `forgetEndDrop`, so whatever changes the place of the end
    // must forget it.
    if (!endDrop_) endDrop_ = world().gridOfDropReceivers->findEndDrop(getMovedItemCoords(1), this);
    return &*endDrop_;
}

void ProcessorOfItems::dropItem2FirstOutJoint(ItemTransported* item) {
    if (outgoingJoints_.empty())
        item->startFreeFall();
    else
        outgoingJoints_[0]->handleItemTransition(item);
}

// ---- pins ----------------------------------------------------------------------------------------------------------

void ProcessorOfItems::createConnectionPointsAndPins() { dropPins(); }

void ProcessorOfItems::dropPins() {
    // Others may still hold references to these pins, so each is told that its host is gone before
    // the list lets go of it.
    for (const Ref<ConnectorPin>& pin : connectionPins_) pin->loseHost();
    connectionPins_.clear();
}

ConnectorPin* ProcessorOfItems::makeOneConnectionPin(double x, double y, ConnectionType type, PinType pinType,
                                                     double outCoef) {
    ConnectorPin* pin = connectionPins_.emplace_back(make<ConnectorPin>(x, y, type, pinType, this, outCoef)).get();
    // The number is the pin's place in the list, which `getPin` relies on. The returned pointer
    // stays valid when the list grows, because the list holds references and not the pins
    // themselves.
    pin->arId = int(connectionPins_.size()) - 1;
    return pin;
}

ConnectorPin* ProcessorOfItems::getPin(int number) const {
    // A number outside the list gives no pin, so negative values can be passed.
    return number >= 0 && size_t(number) < connectionPins_.size() ? connectionPins_[size_t(number)].get() : nullptr;
}

void ProcessorOfItems::makePinsCacheDirty() {
    for (const Ref<ConnectorPin>& pin : connectionPins_) pin->makeCacheDirty();
}

bool ProcessorOfItems::try2PlacePin2WorldPositions(ConnectorPin* pin, Point place, bool wasCheckAlreadyMade) {
    // A caller that has already checked can skip the second check. On failure the pin stays where
    // it was.
    if (!wasCheckAlreadyMade && !canPlacePin2WorldPositions(pin, place)) return false;
    modifyGeometry2PlacePin2WorldCoords(pin, place);
    return true;
}

void ProcessorOfItems::modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place) {
    // Undoes the placing of the host in reverse: first its position, then its turn, and on the
    // next line its mirroring. For an unturned but mirrored host at (100, 50), the place (130, 50)
    // becomes (-30, 0).
    const Point unturned = Routines::rotatePointByAngle(place - position(), -rotAngle);
    // Multiplying is enough to undo the mirroring, as -1 is its own inverse.
    pin->moveOnHost({unturned.x * objScaleX, unturned.y * objScaleY});
    makePinsCacheDirty();
}

// ---- place and removal ---------------------------------------------------------------------------------------------

void ProcessorOfItems::changePos(Point to) {
    // Taken before the base moves the object, when the old position is still known.
    const Point shift = to - position();
    BasicGameObject::changePos(to);
    makePinsCacheDirty();
    // An object that is being carried moves only itself; the one that started the move takes care
    // of its neighbours.
    if (shift == Point{} || isCarried_) return;

    // Everything that is bound to it, directly or not, moves once, however many links lead there.
    std::vector<ProcessorOfItems*> group{this};
    isCarried_ = true;
    const auto take = [&group](ProcessorOfItems* along) {
        // The mark is set while asking, so an object reached by two ways, or around a ring of
        // links, joins the group once.
        if (!std::exchange(along->isCarried_, true)) group.push_back(along);
    };
    const auto takeThoseLinked = [&take](const auto& outgoing, const auto& incoming) {
        for (auto* link : outgoing)
            if (!link->isSleeping() && link->doesMoveChildrenWithParentMovement) take(link->obTo);
        for (auto* link : incoming)
            if (!link->isSleeping() && link->doesMoveParentsWithChildMovement) take(link->obFrom);
    };
    // The group grows while it is walked, so that links of links are followed too. This needs an
    // index, as growing would invalidate iterators.
    for (size_t i = 0; i < group.size(); ++i) {
        takeThoseLinked(group[i]->outgoingConnections_, group[i]->incomingConnections_);
        takeThoseLinked(group[i]->outgoingJoints_, group[i]->incomingJoints_);
    }
    // Starts at 1, because the first member is this object, which has already moved.
    for (size_t i = 1; i < group.size(); ++i) group[i]->changePos(group[i]->position() + shift);
    // The marks go only after all have moved. Cleared earlier, a member would gather a group of
    // its own and shift others twice.
    for (ProcessorOfItems* member : group) member->isCarried_ = false;
}

void ProcessorOfItems::prepare4Removal() {
    BasicGameObject::prepare4Removal();
    // Links go before the items are released, so an item that starts to fall finds no joints here
    // any more.
    clearAllJoints();
    clearAllConnections();
    releaseAllProcessedItems();
    parentMechSystem = nullptr;
    forgetEndDrop();
}

// ---- upgrades and sound --------------------------------------------------------------------------------------------

void ProcessorOfItems::upgrade(int levels) {
    // The level is raised first, so the parameters are adjusted with the new level in place and
    // are told how many levels were added.
    upgradeLevel += levels;
    modParamsFromUpgradeLevel(levels);
}

double ProcessorOfItems::getNextUpgradePrice(int levels) const {
    const PurchaseParam* upgrades = world().shop->getUpgradePurchase4Machine(*this);
    // -1 tells callers that there is no upgrade at all, which a price of 0 would not.
    return upgrades ? upgrades->getNextPurchasesPrice(upgradeLevel, levels) : -1;
}

int ProcessorOfItems::calcMaxNumberOfUpgrades4Money(double money) const {
    const PurchaseParam* upgrades = world().shop->getUpgradePurchase4Machine(*this);
    // Without an upgrade in the shop the answer is 0, so no button is offered, however much money
    // there is.
    return upgrades ? upgrades->calcMaxNumberOfPurchases4Money(upgradeLevel, money) : 0;
}

void ProcessorOfItems::initiateSound(std::string_view code, double secondsAfter, double phiAfter, double volume,
                                     int variant) {
    const VisibleWorld& view = *world().visualization;
    const Rect& heard = view.screenRectWithFieldsInWorld;
    // Nothing is played while time is sped up or when the object is outside the area that is
    // heard. Leaving here also avoids making a sound maker for an object that is not heard.
    if (world().isSpeedingTime() || !heard.contains(position())) return;
    if (!soundMaker_) soundMaker_ = std::make_unique<MachineSoundMaker>(*this);
    // Runs from -1 at the left edge to 1 at the right: in an area from 0 to 800, an x of 600 gives
    // 0.5.
    const double pan = (x() - heard.center().x) / (heard.width() / 2);
    // Zooming out makes sounds quieter, and below 0.25 silent; zooming in past 1 does not make
    // them louder. The value is squared below, so a zoom of 0.5 leaves a quarter of the volume.
    const double nearness = view.zoom() < .25 ? 0 : std::min(1., view.zoom());
    soundMaker_->initiateSound(code, secondsAfter, phiAfter, volume * nearness * nearness, variant, pan);
}
