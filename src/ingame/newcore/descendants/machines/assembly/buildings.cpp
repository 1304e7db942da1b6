/*
 * Builds the rooms, cellars, towers and balconies of the mill as machines with their processing
 * switched off, which matter through their pins. Acceptor pins fasten a part to what bears it, and
 * donor pins offer places to the next part or to machines. Storeys also catch coins:
 * canTakeMovedObjectFromDrop decides whether a falling coin is theirs, and receiveEnteringItem
 * then throws it back onto the floor. Pins, pictures and falls are laid out from the same few edge
 * constants, so these have to change together.
 */
#include "ingame/newcore/descendants/machines/assembly/buildings.h"

#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<BuildingRoom> buildingRoom("BuildingRoom");
static const Registered<BuildingCellar> buildingCellar("BuildingCellar");
static const Registered<BuildingTower> buildingTower("BuildingTower");
static const Registered<BuildingBalcony> buildingBalcony("BuildingBalcony");

// Measured from the middle of the lower edge, with y growing downwards, so what is higher is
// negative. Storeys side by side are 830 apart, and one upon another 372.
static constexpr double WALL_X = 415, FLOOR_X = 405, FLOOR_Y = -30, CEILING_Y = -372;

Building::Building(const Rect& body) {
    layersIds = {1};
    omitProcessing = omitStateChangeFunction = true;
    intersectionFlags = 2048;
    intersectionRect = body;
    initLongTapController(body);
}

bool Building::isSellable() const {
    // A neighbour with the same purchase code is no burden. One outgoing link to anything else
    // forbids the sale, and a part without such links passes.
    const auto isOwn = [this](const Link* link) { return link->obTo->purchaseCode == purchaseCode; };
    return Machine::isSellable() && std::ranges::all_of(outgoingConnections(), isOwn);
}

ConnectorPin* Building::makeEdgePin(Point at, ConnectionType type, PinType side, Point halfSize) {
    ConnectorPin* pin = makeOneConnectionPin(at.x, at.y, type, side, 1);
    pin->setShapeParams(SHAPE_RECT, halfSize.x, halfSize.y);
    pin->canCreateMultipleConnectionsAtMovement = true;
    // Only the accepting side rests on its partner; the wall pins, which are of TYPE_BOTH,
    // therefore never count as a basement.
    pin->isBasementWhenConnected = side == TYPE_ACCEPTOR;
    return pin;
}

// ---- rooms and cellars ---------------------------------------------------------------------------------------------

Storey::Storey() : Building(Rect::at(-WALL_X, -370, 2 * WALL_X, 360)) {
    constexpr double CHUTE = 215;  // as far outside as that of a money machine can end
    canReceiveItemsFromDrop = true;
    // With 415 to the wall and 215 beyond it, the strip reaches 630 to either side, and it is one
    // unit high.
    enterZoneRect = {-WALL_X - CHUTE, -1, WALL_X + CHUTE, 0};  // a neighbour's floor may lie a little lower
}

// The chute of a machine that stands close to a wall ends in it or outside, and a trapdoor in the corner above ends in
// it. What falls there comes back in, unless a floor, a balcony or a machine further down takes it.
bool Storey::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    Point place{item->getVerticalOfFall(), y()};
    const auto findNext = [&] { return world().gridOfDropReceivers->findEndDrop(place, this); };
    // Follows the item's vertical downwards: each pass asks what would catch it next, then moves
    // the starting place down by that drop.
    for (EndDropProperty next = findNext(); next.downReceiverObj; next = findNext()) {
        const ProcessorOfItems& below = *next.downReceiverObj;
        // Other storeys are passed over, so one further down does not keep this one from taking
        // the coin. A different receiver that would accept it does.
        if (!is<const Storey>(&below) && below.canTakeMovedObjectFromDrop(item)) return false;
        place.y += next.dropDist;
    }
    // Nothing below wants it, yet only money is brought back; other items are refused.
    return item->isMoney();
}

void Storey::receiveEnteringItem(ItemTransported* item, bool) {
    constexpr double REACH = FLOOR_X - 25;  // past the door that may have let it out
    const double place = item->getVerticalOfFall();
    item->completeActionsAtCurrentMoverObject();
    item->changePos({place, y()});
    // The coin starts on the storey's base line and lands 10 above the floor, no more than 380
    // from the middle. In a storey at x = 0, one that falls at 500 lands at 380, and one at -200
    // lands right there.
    item->startParabolicFall({std::clamp(place, x() - REACH, x() + REACH), y() + FLOOR_Y - 10});
}

void Storey::makeWallPins() {
    // Centred at -200 with half a height of 170, each pin covers the wall from -370 down to the
    // floor at -30. TYPE_BOTH lets a neighbour be added on either side.
    for (double x : {-WALL_X, WALL_X})
        makeEdgePin({x, -200}, CONN_BLDG_VERT, TYPE_BOTH, {.5, 170})->skipsIntersectionWhenConnected = false;
}

void Storey::makeFloorAndDoorPins() {
    makeOneConnectionPin(0, FLOOR_Y, CONN_ROOMFLOOR, TYPE_DONOR, 1)->setShapeParams(SHAPE_RECT, FLOOR_X, .5);
    // Two neighbours offer this place at the same point of their common wall, and the foot of a
    // door may connect to both.
    for (double x : {-WALL_X, WALL_X}) makeOneConnectionPin(x, FLOOR_Y, CONN_BLDG_POSSIBLEHOLE, TYPE_DONOR, 1);
}

// Neighbours share a wall, and a floor is the ceiling of the storey below.
void Storey::buildShell() {
    Routines::buildImageFromTexture(Assets::NEW_FLOOR, this, 0, -8, BOTTOM_CENTER);
    for (double x : {-WALL_X, WALL_X})
        Routines::buildImageFromTexture(Assets::NEW_BLDG_PIER, this, x, 0, BOTTOM_CENTER);
    for (double y : {CEILING_Y, 0.}) Routines::buildImageFromTexture(Assets::NEW_BLDG_GIRDER, this, 0, y + 2);
}

BuildingRoom::BuildingRoom() {
    layersIds = {1, 0};  // its roof lies behind whatever is built on it
    strengthInPurchaseGroup = 2;
}

void BuildingRoom::createConnectionPointsAndPins() {
    Storey::createConnectionPointsAndPins();
    makeEdgePin({}, CONN_BASEMENT4BUILDINS, TYPE_ACCEPTOR, {200, .5});
    // Lies where the origin of a room on top comes to be, so that its foot pin meets this one.
    makeEdgePin({0, CEILING_Y}, CONN_BASEMENT4BUILDINS, TYPE_DONOR, {250, .5});
    makeWallPins();
    // The side goes along with the place, as a balcony at the left wall faces the other way.
    for (int side : {-1, 1}) makeSeatPin({side * WALL_X, FLOOR_Y}, CONN_BLDG_BALCONY, TYPE_DONOR, side);
    makeFloorAndDoorPins();
}

void BuildingRoom::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_BLDG_ROOM, this, 0, 0, BOTTOM_CENTER);
    buildShell();
    Sprite* roof = addDistributedSprite();
    // Runs from -2.5 to 2.5, which makes six tiles with their middles from -345 to 345, spread
    // evenly about the centre.
    for (double tooth = -2.5; tooth < 3; ++tooth)
        Routines::buildImageFromTexture(Assets::NEW_ROOFMID, roof, 138 * tooth, CEILING_Y, BOTTOM_CENTER);
}

void BuildingCellar::createConnectionPointsAndPins() {
    Storey::createConnectionPointsAndPins();
    // The reverse of a room: a cellar is held by its ceiling and offers the next place at its
    // bottom, so cellars go on downwards.
    makeEdgePin({0, CEILING_Y}, CONN_DIGCELLAR, TYPE_ACCEPTOR, {200, .5});
    makeEdgePin({}, CONN_DIGCELLAR, TYPE_DONOR, {200, .5});
    makeWallPins();
    makeFloorAndDoorPins();
}

void BuildingCellar::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_BLDG_CELLAR, this, 0, 0, BOTTOM_CENTER);
    buildShell();
}

// ---- towers and balconies ------------------------------------------------------------------------------------------

BuildingTower::BuildingTower() : Building(Rect::at(-180, -460, 360, 430)) {}

void BuildingTower::createConnectionPointsAndPins() {
    Building::createConnectionPointsAndPins();
    // There is no donor pin of this type above, so no further room or tower can be put on a tower.
    makeEdgePin({}, CONN_BASEMENT4BUILDINS, TYPE_ACCEPTOR, {60, .5});
    makeSeatPin({92, -465}, CONN_ROOFOFTOWER, TYPE_DONOR, 1);
    makeSeatPin({-95, -465}, CONN_ROOFOFTOWER, TYPE_DONOR, -1);
}

void BuildingTower::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_BLDG_TOWER, this, 0, 0, BOTTOM_CENTER);
}

BuildingBalcony::BuildingBalcony() : Building(Rect::at(-180, -210, 360, 170)) { isReflectionButtonNeeded = true; }

void BuildingBalcony::createConnectionPointsAndPins() {
    Building::createConnectionPointsAndPins();
    // Fits the seat that a room offers at either wall, at the height of its floor.
    makeFootPin({}, CONN_BLDG_BALCONY);
    ConnectorPin* deck = makeSeatPin({60, -80}, CONN_BALCONYFLOOR, TYPE_DONOR, 1);
    deck->setShapeParams(SHAPE_RECT, 60, .5);
    // The deck is wide enough for a machine to be shifted along it, but it bears just one.
    deck->canHaveOnly1Connection = true;
}

void BuildingBalcony::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_BLDG_BALCONY, this, -16, 30, BOTTOM_LEFT);
}
