// What is bought, dragged, placed, sold and taken back.
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "ingame/newcore/controllers/Purchaser.h"

static bool holds(const Group& group, const BasicGameObject* object) {
    return std::any_of(group.begin(), group.end(), [object](const Ref<BasicGameObject>& one) { return one == object; });
}

static void addOnce(Group& group, BasicGameObject* object) {
    if (object && !holds(group, object)) group.push_back(object);
}

void World::loadObjectsOfPurchaseID2Vec(uint32_t code, Group& found) const {
    for (const AnyObjectList* list : allVectors)
        for (int i = 0; i < list->size(); ++i)
            if (list->any(i)->purchaseCode == code) addOnce(found, list->any(i));
}

Group World::loadObjectsInPrepuchase2Vec() const {
    Group ghosts;
    for (const AnyObjectList* list : allVectors)
        for (int i = 0; i < list->size(); ++i)
            if (list->any(i)->canBRolledBack) ghosts.push_back(list->any(i));
    return ghosts;
}

void World::launchPurchasedObjects(const Group& group) {
    for (const Ref<BasicGameObject>& object : group) {
        if (!std::exchange(object->canBRolledBack, false)) continue;
        object->setVisibleEverywhere(true);
        object->setAlphaEverywhere(1);
        object->setCreatedAndCurrentMoment(getCorrespondingIngameTime());
        object->setCreatedAndCurrentRealTimeMoment(getRealTime());
        if (ProcessorOfItems* processor = as<ProcessorOfItems>(object)) processor->performStartWorldCallback();
        if (Machine* machine = as<Machine>(object)) onMachineSnapped2NewPosition(machine);
        object->onCreated();
    }
}

// ---- the end of a drag ---------------------------------------------------------------------------------------------

void World::finalizeDraggingObjectsAndHandlePurchaseCompletionIfNeeded(const Group& group) {
    for (int i = connections.size() - 1; i >= 0; --i) {
        Connection* link = connections[i];
        if (link->isSleeping()) {
            removeConnection(link);
            continue;
        }
        link->isTemp = false;
        if (std::exchange(link->isModifiedNow, false)) {
            link->rebuildVisuals();
            link->setAlphaEverywhere(1);
        }
    }
    for (int i = joints.size() - 1; i >= 0; --i) {
        if (joints[i]->isSleeping())
            removeJoint(joints[i]);
        else
            joints[i]->isTemp = false;
    }
    react2NewLayout(group);
}

void World::rollBackDraggingObjects(const Group& group, Point firstTo) {
    if (group.empty()) return;
    const Point shift = firstTo - group[0]->position();
    for (const Ref<BasicGameObject>& object : group) object->changePos(object->x() + shift.x, object->y() + shift.y);
    for (int i = connections.size() - 1; i >= 0; --i) {
        Connection* link = connections[i];
        if (link->isTemp) {
            removeConnection(link);
            continue;
        }
        link->setSleeping(false);
        if (std::exchange(link->isModifiedNow, false)) link->setAlphaEverywhere(1);
    }
    for (int i = joints.size() - 1; i >= 0; --i) {
        if (joints[i]->isTemp)
            removeJoint(joints[i]);
        else
            joints[i]->setSleeping(false);
    }
    react2NewLayout(group);
}

void World::rollBackPrePurchasedObjects() {
    for (const Ref<BasicGameObject>& ghost : loadObjectsInPrepuchase2Vec()) ghost->prepare4Removal();
    removeQuedForRemovelObjects();
}

void World::react2NewLayout(const Group& changed) {
    recalcMechSystemsIfNeeded(changed);
    gridOfDropReceivers->recalcContainersContents({changed.begin(), changed.end()});
    recalcEndDropProperties();
}

void World::reflectDraggedElementsInsideRect(const Group& group, const Rect& area) {
    for (const Ref<BasicGameObject>& object : group) object->reflectInsideRect(&area);
}

void World::onMachineSnapped2NewPosition(Machine* machine) { machine->onSnapped2NewPosition(); }

// ---- removal -------------------------------------------------------------------------------------------------------

void World::sellDraggedObjects(const Group& group, bool mustRefund) {
    const BasicGameObject* main = findMainMachineInGroup(group);
    if (mustRefund && main && main->purchaseCode != 0)
        shop->fixShopPricesRegardingMachineOfId(Purchaser::getKitOfPurchase(main->purchaseCode),
                                                int(main->purchasedNumber));
    for (const Ref<BasicGameObject>& object : group) object->prepare4Removal();
    removeQuedForRemovelObjects(mustRefund);
    recalcMechSystemsIfNeeded(group);
}

void World::removeQuedForRemovelObjects(bool mustRefund) {
    double paid = 0;
    bool hasProcessorLeft = false;
    for (AnyObjectList* list : allVectors)
        list->removeIf([&](BasicGameObject* object) {
            if (!object->isQueued4Removeal) return false;
            if (const ProcessorOfItems* processor = as<ProcessorOfItems>(object)) {
                gridOfDropReceivers->unregisterProcessorFromContainers(processor);
                hasProcessorLeft = true;
            }
            paid += object->purchasedPrice;
            object->getRemovedFromScreenCompletely();
            return true;
        });
    if (hasProcessorLeft) recalcEndDropProperties();
    if (mustRefund) fixMoneyEarnings(paid);
}

void World::removeConnection(Connection* link) { removeLink(connections, link); }
void World::removeJoint(Joint* link) { removeLink(joints, link); }

void World::removeLink(AnyObjectList& list, Link* link) {
    const Ref<Link> kept = link;
    link->prepare4Removal();
    link->getRemovedFromScreenCompletely();
    list.remove(link);
}

void World::removeMachine(Machine* machine) {
    const Ref<Machine> kept = machine;
    machine->clearAllConnections();
    machine->clearAllJoints();
    machine->prepare4Removal();
    gridOfDropReceivers->unregisterProcessorFromContainers(machine);
    machine->getRemovedFromScreenCompletely();
    objects.remove(machine);
    recalcEndDropProperties();
}

// ---- pins ----------------------------------------------------------------------------------------------------------

std::vector<ConnectorPin*> World::buildListOfPossiblePins4DraggedPin(const ConnectorPin& pin) const {
    std::vector<ConnectorPin*> possible;
    for (const Machine* machine : objects) {
        if (machine == pin.host) continue;
        for (const Ref<ConnectorPin>& other : machine->connectionPins())
            if (other->isCompatibleWith(pin)) possible.push_back(other);
    }
    return possible;
}

std::vector<ConnectorPin*> World::buildListOfPossiblePins4DraggedObjects(const Group& group) const {
    std::vector<const ConnectorPin*> kinds;  // one pin for each pair of connection and pin type
    for (const Ref<BasicGameObject>& object : group)
        if (const Machine* machine = as<Machine>(object))
            for (const Ref<ConnectorPin>& pin : machine->connectionPins())
                if (std::none_of(kinds.begin(), kinds.end(), [&](const ConnectorPin* kind) {
                        return kind->connectionType == pin->connectionType && kind->pinType == pin->pinType;
                    }))
                    kinds.push_back(pin);

    std::vector<ConnectorPin*> possible;
    for (const Machine* machine : objects) {
        if (holds(group, machine)) continue;
        for (const Ref<ConnectorPin>& pin : machine->connectionPins())
            if (std::any_of(kinds.begin(), kinds.end(), [&](const ConnectorPin* kind) { return kind->isCompatibleWith(*pin); }))
                possible.push_back(pin);
    }
    for (const BGDObject* background : bgds)
        for (const ConnectorPin* kind : kinds) background->pushCompatibleStaticPins2Vec(kind, possible);
    return possible;
}

// ---- what moves together, and what holds it ------------------------------------------------------------------------

BasicGameObject* World::findMainMachineInGroup(const Group& group) const {
    BasicGameObject* strongest = nullptr;
    for (const Ref<BasicGameObject>& object : group)
        if (!strongest || object->strengthInPurchaseGroup > strongest->strengthInPurchaseGroup) strongest = object;
    return strongest;
}

void World::expandDraggedGroupWithExpansionSlotsChildren(Group& group) const {
    for (size_t i = 0; i < group.size(); ++i) {  // it grows while it is walked
        const Ref<ProcessorOfItems> member = as<ProcessorOfItems>(group[i]);
        if (!member) continue;
        const auto take = [&](Connection* link, ProcessorOfItems* along) {
            addOnce(group, link);
            addOnce(group, along);
            addOnce(group, member->findJointTo(along));
            addOnce(group, member->findJointFrom(along));
            if (along->purchaseCode != 0) loadObjectsOfPurchaseID2Vec(along->purchaseCode, group);
        };
        for (Connection* link : member->outgoingConnections())
            if (link->doesMoveChildrenWithParetMovement) take(link, link->obTo);
        for (Connection* link : member->incomingConnections())
            if (link->doesMoveParentsWithChildMovement) take(link, link->obFrom);
    }
}

World::LinksAround World::findLinksAroundDraggedGroup(const Group& group) const {
    LinksAround around;
    for (const Ref<BasicGameObject>& object : group) {
        const ProcessorOfItems* member = as<ProcessorOfItems>(object);
        if (!member) continue;
        for (const auto& links : {member->incomingConnections(), member->outgoingConnections()})
            for (Connection* link : links)
                if (!holds(group, link)) (link->isModifiedWhenPartsDragged ? around.modified : around.breakable).push_back(link);
        for (const auto& links : {member->incomingJoints(), member->outgoingJoints()})
            for (Joint* link : links) {
                if (holds(group, link)) continue;
                ProcessorOfItems* neighbour = link->findOtherObject(member);
                if (neighbour->isModifiedWhenJointDragged(link)) {
                    around.draggedJoints.push_back(link);
                    around.modifiedNeighbours.push_back(neighbour);
                } else {
                    around.breakableJoints.push_back(link);
                }
            }
    }
    return around;
}
