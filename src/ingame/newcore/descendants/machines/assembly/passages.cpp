/*
 * Lets coins through floors and walls according to a small switch that is saved with the machine.
 * A tap changes the switch and the pictures, and the tests for entering items read it afresh each
 * time. A door also has a direction, from which its entry and exit points are derived; when it
 * changes, the world has to work out again where coins drop.
 */
#include "ingame/newcore/descendants/machines/assembly/passages.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<HoleInFloor> holeInFloor("HoleInFloor");
static const Registered<DoorBetweenRooms> doorBetweenRooms("DoorBetweenRooms");

Passage::Passage(const Rect& body) {
    time4FullProcessing = .15;
    omitProcessing = omitStateChangeFunction = true;
    canHostGremlin = false;
    intersectionFlags = 4096;
    intersectionRect = body;
    initLongTapController(body);
    initMouseController();
}

// ---- the trapdoor --------------------------------------------------------------------------------------------------

HoleInFloor::HoleInFloor() : Passage(Rect::at(-55, 0, 110, 68)) {
    outPoint = {0, 50};
    canReceiveItemsFromDrop = true;
    enterZoneRect = Rect::at(-25, -10, 50, 1);
}

void HoleInFloor::saveProperties(SaveWriter& to) const {
    Passage::saveProperties(to);
    to.write(isClosed);
}

void HoleInFloor::loadProperties(SaveReader& from) {
    Passage::loadProperties(from);
    isClosed = from.flag();
}

void HoleInFloor::createConnectionPointsAndPins() {
    Passage::createConnectionPointsAndPins();
    makeFootPin({}, CONN_ROOMFLOOR);
    // Rolling coins come in by this pin and falling ones by enterZoneRect; both are 50 wide about
    // the middle.
    makeTrackPin(*this, {}, {25, 10});
}

/// The trapdoor that a run begins with can't be sold: without it, no coin would reach the safe to pay for another.
bool HoleInFloor::isSellable() const { return myFactory->find<HoleInFloor>() != this; }

bool HoleInFloor::reaction2MouseDown() {
    isClosed = !isClosed;
    cover_->setVisible(isClosed);
    soundLatch(isClosed);
    return false;
}

void HoleInFloor::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_BLDG_HOLEDOWN, this, 0, -8, TOP_CENTER);
    cover_ = Routines::buildImageFromTexture(Assets::NEW_BLDG_HOLETRAPDOOR, this, 0, -8, TOP_CENTER);
    // Reads the switch as it stands, so a state loaded before the pictures exist is shown too.
    cover_->setVisible(isClosed);
}

// ---- the door ------------------------------------------------------------------------------------------------------

// Until `layPath` first runs, coins cross the door a little higher.
DoorBetweenRooms::DoorBetweenRooms() : Passage(Rect::at(-22, -102, 44, 102)) {
    inPoint = {-30, -15};
    outPoint = {30, -15};
}

void DoorBetweenRooms::saveProperties(SaveWriter& to) const {
    Passage::saveProperties(to);
    to.write(transferDirection);
}

void DoorBetweenRooms::loadProperties(SaveReader& from) {
    Passage::loadProperties(from);
    // The rest of the class counts on these three values: a stored 5 becomes 1.
    transferDirection = std::clamp(from.whole(), -1, 1);
    // The path is not saved but derived from the direction, so it has to be laid anew.
    layPath();
}

void DoorBetweenRooms::createConnectionPointsAndPins() {
    Passage::createConnectionPointsAndPins();
    makeFootPin({}, CONN_BLDG_POSSIBLEHOLE)->canCreateMultipleConnectionsAtMovement = true;
    // A narrow pin on each side meets the tracks of both rooms, whichever way the door is set.
    for (double side : {-30., 30.}) makeTrackPin(*this, {side, -15}, {1, 25});
}

bool DoorBetweenRooms::canTakeMovedObjectThroughJoint(const ItemTransported*, const Joint* joint) const {
    // The product is positive only for a coin that comes from the entry side. With the door at 100
    // and a track at 70, direction 1 gives 30 and lets it in, -1 gives -30, and a closed door
    // gives 0.
    return (x() - joint->obFrom->x()) * transferDirection > 0;
}

bool DoorBetweenRooms::reaction2MouseDown() {
    // The cycle is right, left, closed, and right again.
    transferDirection = transferDirection == 1 ? -1 : transferDirection + 1;
    layPath();
    showDirection();
    // Needs the new exit point, so it comes after layPath.
    world().recalcEndDropProperties(this);
    soundLatch(transferDirection == 0);
    return false;
}

void DoorBetweenRooms::layPath() {
    // A closed door keeps its last path; going on would give it the one to the left.
    if (transferDirection == 0) return;
    // To the right, coins enter at -30 and leave at 30; to the left, they enter at 25 and leave at
    // -25.
    outPoint = {transferDirection > 0 ? 30. : -25., -5};
    inPoint = {-outPoint.x, -5};
}

void DoorBetweenRooms::showDirection() {
    cover_->setVisible(transferDirection == 0);
    arrow_->setVisible(transferDirection != 0);
    // A scale of -1 mirrors the arrow, while 0 would flatten it, so a closed door leaves it alone.
    if (transferDirection != 0) arrow_->setScaleX(transferDirection);
}

void DoorBetweenRooms::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_BLDG_HOLESIDE, this, 0, 22, BOTTOM_CENTER);
    cover_ = Routines::buildImageFromTexture(Assets::NEW_BLDG_SIDEDOORCLOSED, this, 0, 22, BOTTOM_CENTER);
    arrow_ = Routines::buildImageFromTexture(Assets::NEW_BLDG_SINGMOVE, this, 0, -52);
    showDirection();
}
