#include "ingame/newcore/descendants/machines/assembly/buildings.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "ingame/newcore/descendants/machines/assembly/CoinRaiser.h"
#include "ingame/newcore/descendants/machines/assembly/CoinTeleporter.h"
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"
#include "ingame/newcore/descendants/machines/assembly/ReceiverOfCoins.h"
#include "ingame/newcore/descendants/machines/assembly/passages.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<BuildingRoom> buildingRoom("BuildingRoom");
static const Registered<BuildingCellar> buildingCellar("BuildingCellar");
static const Registered<BuildingTower> buildingTower("BuildingTower");
static const Registered<BuildingBalcony> buildingBalcony("BuildingBalcony");

static constexpr double WALL_X = 415, FLOOR_Y = -30, CEILING_Y = -372;

Building::Building(const Rect& body) {
    layersIds = {1};
    omitProcessing = omitStateChangeFunction = true;
    intersectionFlags = 2048;
    intersectionRect = body;
    initLongTapController(body);
}

bool Building::isSellable() const {
    const auto isOwn = [this](const Link* link) { return link->obTo->purchaseCode == purchaseCode; };
    return Machine::isSellable() && std::ranges::all_of(outgoingConnections(), isOwn);
}

ConnectorPin* Building::makeEdgePin(Point at, ConnectionType type, PinType side, Point halfSize) {
    ConnectorPin* pin = makeOneConnectionPin(at.x, at.y, type, side, 1);
    pin->setShapeParams(SHAPE_RECT, halfSize.x, halfSize.y);
    pin->canCreateMultipleConnectionsAtMovement = true;
    pin->isBasementWhenConnected = side == TYPE_ACCEPTOR;
    return pin;
}

// ---- rooms and cellars ---------------------------------------------------------------------------------------------

Storey::Storey() : Building(Rect::at(-WALL_X, -370, 2 * WALL_X, 360)) {}

void Storey::makeWallPins() {
    for (double x : {-WALL_X, WALL_X})
        makeEdgePin({x, -200}, CONN_BLDG_VERT, TYPE_BOTH, {.5, 170})->skipsIntersectionWhenConnected = false;
}

void Storey::makeFloorAndDoorPins() {
    makeOneConnectionPin(0, FLOOR_Y, CONN_ROOMFLOOR, TYPE_DONOR, 1)->setShapeParams(SHAPE_RECT, 405, .5);
    for (double x : {-WALL_X, WALL_X}) makeOneConnectionPin(x, FLOOR_Y, CONN_BLDG_POSSIBLEHOLE, TYPE_DONOR, 1);
}

/// Where coins would leave a passage.
static std::vector<Point> findEndsOfWays(const Machine& machine) {
    const Point at = machine.position();
    if (is<const HoleInFloor>(&machine)) return {at + machine.outPoint};
    if (is<const DoorBetweenRooms>(&machine)) return {at + machine.inPoint, at + machine.outPoint};
    return {};
}

std::string Storey::warnNeighbour(const Machine& machine) const {
    const auto isOutside = [&](Point from) {
        return !world().gridOfDropReceivers->findEndDrop(from, &machine).downReceiverObj;
    };
    const auto* const mint = as<const ProducerOfCoin>(&machine);
    const bool isBehindWall = mint && std::abs(mint->findEndOfSlide().x - x()) > WALL_X;  // maybe in another room
    if (isBehindWall || std::ranges::any_of(findEndsOfWays(machine), isOutside))
        return say("But its coins would fall outside");
    return is<const CoinRaiser>(&machine) && !doCoinsPass(machine.x() - x()) ? say("But no coin rolls by here") : "";
}

bool Storey::hasStoreyBelow() const {
    return world().gridOfDropReceivers->findEndDrop(position(), this).downReceiverObj;
}

bool Storey::isDeadEnd() const {
    return !hasStoreyBelow() && !findConnectedObjectOfType<DoorBetweenRooms>() &&
           !findConnectedObjectOfType<ReceiverOfCoins>();
}

/// They roll towards the middle first, then from wall to wall, until something takes them.
bool Storey::doCoinsPass(double place) const {
    if (myFactory->find<CoinTeleporter>()) return true;  // it may send them anywhere
    std::vector<double> starts, exits;
    for (const Machine* machine : world().objects) {
        const Point at = machine->position() - position();
        if (std::abs(at.x) > WALL_X || at.y > 0 || at.y < 2 * CEILING_Y) continue;
        const bool isAbove = at.y < CEILING_Y;
        if (is<const HoleInFloor>(machine)) (isAbove ? starts : exits).push_back(at.x);
        if (isAbove) continue;
        if (is<const ReceiverOfCoins>(machine)) exits.push_back(at.x);
        if (const auto* mint = as<const ProducerOfCoin>(machine)) starts.push_back(mint->findEndOfSlide().x - x());
        if (is<const DoorBetweenRooms>(machine) || is<const BuildingBalcony>(machine)) return true;
    }
    return std::ranges::any_of(starts, [&](double start) {
        const double inward = start > 0 ? -1 : 1;
        for (const double way : {inward, -inward}) {
            const auto isAhead = [=](double one) { return (one - start) * way > 0; };
            const auto isBefore = [=](double one) { return isAhead(one) && (place - one) * way > 0; };
            if (isAhead(place) && std::ranges::none_of(exits, isBefore)) return true;
            if (std::ranges::any_of(exits, isAhead)) return false;
            start = way * WALL_X;
        }
        return false;
    });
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
    makeEdgePin({0, CEILING_Y}, CONN_BASEMENT4BUILDINS, TYPE_DONOR, {250, .5});
    makeWallPins();
    for (int side : {-1, 1}) makeSeatPin({side * WALL_X, FLOOR_Y}, CONN_BLDG_BALCONY, TYPE_DONOR, side);
    makeFloorAndDoorPins();
}

/// Above the safe, to which its coins have to fall.
double BuildingRoom::rateSeat(const ConnectorPin& seat) const {
    const auto* const safe = seat.host->world().factory->find<ReceiverOfCoins>();
    const bool isOnRoof = seat.hostMachine() && seat.connectionType == CONN_BASEMENT4BUILDINS;
    return safe && isOnRoof && std::abs(safe->x() - seat.outer().x) < WALL_X ? 0 : NO_SEAT;
}

void BuildingRoom::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_BLDG_ROOM, this, 0, 0, BOTTOM_CENTER);
    buildShell();
    Sprite* roof = addDistributedSprite();
    for (double tooth = -2.5; tooth < 3; ++tooth)
        Routines::buildImageFromTexture(Assets::NEW_ROOFMID, roof, 138 * tooth, CEILING_Y, BOTTOM_CENTER);
}

void BuildingCellar::createConnectionPointsAndPins() {
    Storey::createConnectionPointsAndPins();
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
    makeFootPin({}, CONN_BLDG_BALCONY);
    ConnectorPin* deck = makeSeatPin({60, -80}, CONN_BALCONYFLOOR, TYPE_DONOR, 1);
    deck->setShapeParams(SHAPE_RECT, 60, .5);
    deck->canHaveOnly1Connection = true;
}

/// Best where others would turn the wheel of a pump that stands on it.
double BuildingBalcony::rateSeat(const ConnectorPin& seat) const {
    if (const auto* const room = as<const Storey>(seat.host); room && room->isDeadEnd()) return NO_SEAT;
    constexpr double RADIUS = 100, PLAY = 60, STEP = 10;  // the pump may be moved so far to each side
    constexpr Point WHEEL{-53, -153};                     // in the middle of its way
    const std::vector<Cogwheel*> cogs = seat.host->world().factory->findAll<Cogwheel>();
    for (double aside = -PLAY; aside <= PLAY; aside += STEP) {
        const Point wheel = seat.outer() + Point{seat.scaleXAfterSetup * (WHEEL.x + aside), WHEEL.y};
        const auto findGap = [wheel](const Cogwheel* cog) {
            return Routines::getDistBetweenPoints(wheel, cog->position()) - RADIUS - cog->radiuses[0];
        };
        const auto nearest = std::ranges::min_element(cogs, {}, findGap);
        if (nearest != cogs.end() && std::abs(findGap(*nearest)) < STEP && (*nearest)->phiGeneratedByThisFrame != 0)
            return 1;
    }
    return 0;
}

void BuildingBalcony::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_BLDG_BALCONY, this, -16, 30, BOTTOM_LEFT);
}
