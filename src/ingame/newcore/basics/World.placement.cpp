// What is bought, dragged, placed, sold and taken back.
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"

static bool holds(const Group& group, const BasicGameObject* object) {
    return std::ranges::any_of(group, [object](const Ref<BasicGameObject>& one) { return one == object; });
}

// Null is skipped, so the result of a search can be passed straight in. An object already in the
// group keeps its place, which is what lets the growing loop in
// expandDraggedGroupWithExpansionSlotsChildren come to an end.
static void addOnce(Group& group, BasicGameObject* object) {
    if (object && !holds(group, object)) group.push_back(object);
}

// Appends to found and keeps what is in it, so one group can gather several purchases. Code 0 gets
// no special treatment here; the caller has to rule it out.
void World::loadObjectsOfPurchaseID2Vec(uint32_t code, Group& found) const {
    for (const AnyObjectList* list : allVectors)
        for (int i = 0; i < list->size(); ++i)
            if (list->any(i)->purchaseCode == code) addOnce(found, list->any(i));
}

Group World::loadObjectsInPrepurchase2Vec() const {
    Group ghosts;
    for (const AnyObjectList* list : allVectors)
        for (int i = 0; i < list->size(); ++i)
            if (list->any(i)->canBRolledBack) ghosts.push_back(list->any(i));
    return ghosts;
}

void World::launchPurchasedObjects(const Group& group) {
    for (const Ref<BasicGameObject>& object : group) {
        // Reads and clears the flag in one step, so an object passed in twice is launched once,
        // and loadObjectsInPrepurchase2Vec no longer offers it for rollback.
        if (!std::exchange(object->canBRolledBack, false)) continue;
        object->setVisible(true);
        object->setAlpha(1);
        object->setCreatedAndCurrentMoment(getCorrespondingIngameTime());
        object->setCreatedAndCurrentRealTimeMoment(getRealTime());
        if (ProcessorOfItems* processor = as<ProcessorOfItems>(object)) processor->performStartWorldCallback();
        if (Machine* machine = as<Machine>(object)) onMachineSnapped2NewPosition(machine);
        object->onCreated();
    }
}

void World::rollBackPrePurchasedObjects() {
    for (const Ref<BasicGameObject>& ghost : loadObjectsInPrepurchase2Vec()) ghost->prepare4Removal();
    removeQueuedForRemovalObjects();
}

void World::react2NewLayout(const Group& changed) {
    recalcMechSystemsIfNeeded(changed);
    gridOfDropReceivers->recalcContainersContents({changed.begin(), changed.end()});
    recalcEndDropProperties();
}

// All processors are marked as carried before the first one moves and unmarked after the last, so
// code that runs during place can tell that the other members are moving too. The index lets place
// look up a separate position for each member.
void World::moveGroup(const Group& group, const std::function<void(BasicGameObject&, size_t)>& place) {
    const auto carry = [&group](bool isCarried) {
        for (const Ref<BasicGameObject>& member : group)
            if (ProcessorOfItems* processor = as<ProcessorOfItems>(member)) processor->isCarried_ = isCarried;
    };
    carry(true);
    for (size_t i = 0; i < group.size(); ++i) place(*group[i], i);
    carry(false);
}

void World::reflectDraggedElementsInsideRect(const Group& group, const Rect& area) {
    moveGroup(group, [&area](BasicGameObject& member, size_t) { member.reflectInsideRect(&area); });
}

void World::onMachineSnapped2NewPosition(Machine* machine) { machine->onSnapped2NewPosition(); }

// ---- removal -------------------------------------------------------------------------------------------------------

void World::sellDraggedObjects(const Group& group) {
    for (const Ref<BasicGameObject>& object : group) object->prepare4Removal();
    removeQueuedForRemovalObjects();
}

void World::removeQueuedForRemovalObjects() {
    // The flag goes down before the work starts, so a call made from within the loop returns at
    // once unless the flag has been raised again.
    if (!std::exchange(isRemovalDue_, false)) return;
    // Collected over all lists, so each recalculation runs once at most. Removing one mechanical
    // connection renews the systems alone; removing a processor with mustBElementOfSystem unset
    // renews the end drop properties alone.
    bool hasProcessorLeft = false, hasSystemChanged = false;
    for (AnyObjectList* list : allVectors)
        for (const Ref<BasicGameObject>& object : list->takeQueued()) {
            object->getRemovedFromScreenCompletely();
            if (const Connection* link = as<Connection>(object)) hasSystemChanged |= link->isMechanical;
            if (Machine* machine = as<Machine>(object)) onMachineRemoved(machine);
            if (const ProcessorOfItems* processor = as<ProcessorOfItems>(object)) {
                gridOfDropReceivers->unregisterProcessorFromContainers(processor);
                hasProcessorLeft = true;
                hasSystemChanged |= processor->mustBElementOfSystem;
            }
        }
    if (hasSystemChanged) recalcMechSystems();
    if (hasProcessorLeft) recalcEndDropProperties();
}

// ---- what moves together, and what holds it ------------------------------------------------------------------------

Machine* World::findMainMachineInGroup(const Group& group) {
    Machine* main = nullptr;
    for (const Ref<BasicGameObject>& member : group) {
        Machine* one = as<Machine>(member);
        // A tie keeps the earlier member: strengths 2, 5, 5 give the second machine. Without a
        // machine in the group the result is null.
        if (one && (!main || one->strengthInPurchaseGroup > main->strengthInPurchaseGroup)) main = one;
    }
    return main;
}

// Spreads outwards: whatever take adds is visited later by the same loop, so with A carrying B and
// B carrying C, a group of A alone ends up with all three and the links between them.
void World::expandDraggedGroupWithExpansionSlotsChildren(Group& group) const {
    for (size_t i = 0; i < group.size(); ++i) {  // the group grows during the loop
        // Held on its own and not as a reference into group, because take pushes to group and may
        // move its elements.
        const Ref<ProcessorOfItems> member = as<ProcessorOfItems>(group[i]);
        if (!member) continue;
        const auto take = [&](Connection* link, ProcessorOfItems* along) {
            addOnce(group, link);
            addOnce(group, along);
            addOnce(group, member->findJointTo(along));
            addOnce(group, member->findJointFrom(along));
            // 0 stands for no purchase; without the test, all objects with that code would join
            // the group.
            if (along->purchaseCode != 0) loadObjectsOfPurchaseID2Vec(along->purchaseCode, group);
        };
        for (Connection* link : member->outgoingConnections())
            if (link->doesMoveChildrenWithParentMovement) take(link, link->obTo);
        for (Connection* link : member->incomingConnections())
            if (link->doesMoveParentsWithChildMovement) take(link, link->obFrom);
    }
}

// Looks for links that touch a member but are not in the group themselves. Connections are sorted
// into those that adapt to the move and those that break.
World::LinksAround World::findLinksAroundDraggedGroup(const Group& group) const {
    LinksAround around;
    for (const Ref<BasicGameObject>& object : group) {
        const ProcessorOfItems* member = as<ProcessorOfItems>(object);
        if (!member) continue;
        for (const auto& links : {member->incomingConnections(), member->outgoingConnections()})
            for (Connection* link : links)
                if (!holds(group, link))
                    (link->isModifiedWhenPartsDragged ? around.modified : around.breakable).push_back(link);
        for (const auto& links : {member->incomingJoints(), member->outgoingJoints()})
            for (Joint* link : links) {
                // The object at the other end decides: if it adapts to the dragged joint, the
                // joint is left out of the result.
                if (!holds(group, link) && !link->findOtherObject(member)->isModifiedWhenJointDragged(link))
                    around.breakableJoints.push_back(link);
            }
    }
    return around;
}
