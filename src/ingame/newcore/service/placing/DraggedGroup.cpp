/*
 * Builds a dragged group, moves and turns it as one piece, and ends its drag. A placed machine
 * comes with its outside links, of which some sleep and others stretch along. Members are placed
 * by their offsets from the main machine, which are measured anew after a change of shape. Any
 * move leaves the group hanging and drops the prepared position, so a search for a place has to
 * come between the last move and the approval. Approval replaces the sleeping links by new ones,
 * while a reset undoes the changes and wakes the old ones.
 */
#include "ingame/newcore/service/placing/DraggedGroup.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/gui/placing/SimpleRectHighlight.h"
#include "service/plane.h"

// `main` must not be null. The start values are read through `mainMachine`, so it has to stay
// declared before them in the class.
DraggedGroup::DraggedGroup(World& world, Group members, Machine* main)
    : draggedGroup(std::move(members)),
      mainMachine(main),
      world_(world),
      startPoint_(mainMachine->position()),
      startScaleX_(mainMachine->objScaleX) {
    for (const Ref<BasicGameObject>& member : draggedGroup)
        if (Machine* machine = as<Machine>(member)) draggedMachines.push_back(machine);
    updateCoordsVec();
}

DraggedGroup::~DraggedGroup() = default;

Ref<DraggedGroup> DraggedGroup::buildDraggedGroupFromPurchase(World& world, int kit, Point at) {
    Group members = Purchaser::purchaser->makePurchase(kit, at);
    if (Machine* main = World::findMainMachineInGroup(members))
        return adopt(new DraggedGroup(world, std::move(members), main));
    // The kit's objects are made already, and no group will take charge of them.
    for (const Ref<BasicGameObject>& member : members) member->prepare4Removal();
    return nullptr;
}

Ref<DraggedGroup> DraggedGroup::buildDraggedGroupFromMachine(Machine* machine) {
    World& world = machine->world();
    Group members;
    if (machine->purchaseCode == 0)
        members = {machine};
    else
        world.loadObjectsOfPurchaseID2Vec(machine->purchaseCode, members);
    // Found before the children in expansion slots are added, so that none of those can become the
    // main machine.
    Machine* main = World::findMainMachineInGroup(members);
    world.expandDraggedGroupWithExpansionSlotsChildren(members);

    const Ref<DraggedGroup> group = adopt(new DraggedGroup(world, std::move(members), main));
    // Looked up once the group is complete, so that links to its own late additions are not taken
    // for links to the outside.
    const World::LinksAround around = world.findLinksAroundDraggedGroup(group->draggedGroup);
    group->stretchedLinks_ = around.modified;
    for (Link* link : around.breakable) group->sleepingLinks_.add(*link);
    for (Link* link : around.breakableJoints) group->sleepingLinks_.add(*link);
    return group;
}

bool DraggedGroup::isPurchase() const { return mainMachine->canBRolledBack; }

double DraggedGroup::getPrice() const {
    return isPurchase() ? world_.shop->getCurrentPrice4Purchase(Purchaser::getKitOfPurchase(mainMachine->purchaseCode))
                        : 0;
}

bool DraggedGroup::isBasement(const ConnectorPin& pin) const {
    return pin.isBasementWhenConnected && pin.host == mainMachine;
}

// ---- moves ---------------------------------------------------------------------------------------------------------

void DraggedGroup::setMainMachine2Coords(Point place) {
    if (frame_) {
        // Must come before the members move, as the step is measured from the main machine's old
        // position. With the machine at (100, 100), the frame at (110, 90) and a new place of
        // (150, 100), the frame goes to (160, 90).
        frame_->moveTo(frame_->position() + place - mainMachine->position());
        frame_->showBackSprite(false);
    }
    World::moveGroup(draggedGroup, [&](BasicGameObject& member, size_t i) { member.changePos(place + offsets_[i]); });
    react2Move();
}

void DraggedGroup::getReflected() {
    world_.reflectDraggedElementsInsideRect(draggedGroup, Rect{} + mainMachine->position());
    react2NewShape();
}

void DraggedGroup::getRotatedBy(double angle) {
    // The sum lets `resetInitialPos` undo several turns at once: after 0.5 and 0.25 it turns by
    // -0.75, which brings this back to 0.
    turn_ += angle;
    const Point axis = mainMachine->position();
    World::moveGroup(draggedGroup, [&](BasicGameObject& member, size_t i) {
        member.changePos(axis + Routines::rotatePointByAngle(offsets_[i], angle));
        member.getRotatedRelativelyByAngle(angle);
    });
    react2NewShape();
}

void DraggedGroup::react2NewShape() {
    // These are the links inside the group; the stretched ones to the outside are redrawn by
    // `react2Move`.
    for (const Ref<BasicGameObject>& member : draggedGroup)
        if (Connection* link = as<Connection>(member); link && !link->isQueued4Removal) link->rebuildVisuals();
    updateCoordsVec();
    react2Move();
}

void DraggedGroup::updateCoordsVec() {
    offsets_.clear();
    for (const Ref<BasicGameObject>& member : draggedGroup)
        offsets_.push_back(member->position() - mainMachine->position());
}

void DraggedGroup::react2Move() {
    isHanging_ = true;
    // It was found for the old place, and approving it now would link pins that have moved apart.
    position2BAppliedOnConfirm_.reset();
    for (const Ref<Connection>& link : stretchedLinks_)
        if (!link->isQueued4Removal) link->rebuildVisuals();
}

// ---- the end -------------------------------------------------------------------------------------------------------

void DraggedGroup::approvePreparedConnections4CurrentPosition() {
    // The old links go first, since the new ones may need the same pins. The exchange below
    // empties the prepared position, so a second call links nothing.
    sleepingLinks_.remove();
    if (const auto position = std::exchange(position2BAppliedOnConfirm_, {})) position->createConnections();
}

void DraggedGroup::resetInitialPos() {
    if (mainMachine->objScaleX != startScaleX_) getReflected();
    if (turn_ != 0) getRotatedBy(-turn_);
    setMainMachine2Coords(startPoint_);
    // Only after the moves above are the pins back where these links held them.
    sleepingLinks_.putBack();
    tellThatItStands();
}

bool DraggedGroup::isHome() const {
    constexpr double SLIP = 15;  // no finger lets go of a machine exactly where it took it
    // Without sleeping links there is nothing to restore, so the group is not home even at its
    // start. The limit itself is outside: 9 across and 12 down make 15, which is too far.
    return !sleepingLinks_.findEnds().empty() && std::abs(turn_) < 1 && mainMachine->objScaleX == startScaleX_ &&
           Routines::isDistBetweenPointsSmallerThan(startPoint_, mainMachine->position(), SLIP);
}

/// From farther away, the search can miss an old neighbour by a hair, and would choose the gears anew.
bool DraggedGroup::hasComeBack() const {
    if (isHanging_ || !isHome()) return false;
    std::set<const ProcessorOfItems*> joined;
    if (position2BAppliedOnConfirm_)
        for (const PinPair& pair : position2BAppliedOnConfirm_->allPairs())
            if (pair.staticPin->host->myClass)  // a background takes no links
                joined.insert({pair.movedPin->host, pair.staticPin->host});
    // New neighbours must all be old ones, but old ones may be missing: with old ends A, B and C,
    // joining A and B passes, and A and D does not. Both ranges have to be sorted in the same
    // order.
    return std::ranges::includes(sleepingLinks_.findEnds(), joined);
}

void DraggedGroup::tellThatItStands() {
    // Objects of a purchase that is not approved yet, and those about to be removed, are not
    // reported as standing.
    for (Machine* member : draggedMachines)
        if (!member->canBRolledBack && !member->isQueued4Removal) world_.onMachineSnapped2NewPosition(member);
}
