// The kinds of pins that machines of all worlds have, and what they find through them.
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Mover.h"

ConnectorPin* Machine::makeFootPin(Point at, ConnectionType type, PinType side) {
    ConnectorPin* pin = makeOneConnectionPin(at.x, at.y, type, side, 1);
    // Set after creation, since the common maker leaves the pin's role to its caller.
    pin->isBasementWhenConnected = true;
    return pin;
}

ConnectorPin* Machine::makeTurningPin(Point at, ConnectionType type, PinType side, double direction, double outCoef) {
    ConnectorPin* pin = makeOneConnectionPin(at.x, at.y, type, side, outCoef);
    pin->face(direction);
    pin->adjustRotationFromDirection = pin->isBasementWhenConnected = true;
    return pin;
}

ConnectorPin* Machine::makeRimPin(ConnectionType type, PinType side, double radius, double reach) {
    // The radius goes in as the outgoing coefficient, so the wheel's size counts in what the pin
    // passes on.
    ConnectorPin* pin = makeOneConnectionPin(0, 0, type, side, radius);
    pin->setShapeParams(SHAPE_CIRCUMFERENCE, reach);
    pin->canCreateMultipleConnectionsAtMovement = pin->isBasementWhenConnected = true;
    return pin;
}

ConnectorPin* Machine::makeSeatPin(Point at, ConnectionType type, PinType side, int facing) {
    ConnectorPin* pin = makeOneConnectionPin(at.x, at.y, type, side, 1);
    pin->reflectConnectedObject = true;
    pin->scaleXAfterSetup = facing;
    return pin;
}

void Machine::makeHammerSeats(ConnectionType type, std::initializer_list<Point> seats) {
    // The middle is at x = 0: a seat at -40 faces right with 1, one at 40 faces left with -1. A
    // seat exactly in the middle faces left.
    for (Point at : seats) makeSeatPin(at, type, TYPE_ACCEPTOR, at.x < 0 ? 1 : -1);
}

void Machine::makeFieldPin(Point at, ConnectionType type, Point halfSize) {
    ConnectorPin* pin = makeOneConnectionPin(at.x, at.y, type, TYPE_DONOR, 1);
    // Takes half extents, so a half size of 30 by 20 covers 60 by 40 around the pin.
    pin->setShapeParams(SHAPE_RECT, halfSize.x, halfSize.y);
    pin->canCreateMultipleConnectionsAtMovement = true;
}

void Machine::makePin4Fields(ConnectionType type) {
    ConnectorPin* pin = makeOneConnectionPin(0, 0, type, TYPE_ACCEPTOR, 1);
    // One pin serves all the fields, so it has to stay available after its first connection.
    pin->canCreateMultipleConnectionsAtMovement = pin->staysAvailable = true;
}

void Machine::makeShelfPin(Point at, double halfWidth) {
    // The 2 is half the height, which makes the shelf's area a thin strip.
    makeOneConnectionPin(at.x, at.y, CONN_WORKSHOPBASEMENTIMG, TYPE_ACCEPTOR, 1)
        ->setShapeParams(SHAPE_RECT, halfWidth, 2);
}

// To go through all pins of a type, pass the `arId` of the last one found as `after`; the default
// of -1 starts with the first pin. Nothing is returned when no further pin matches.
ConnectorPin* Machine::findPinOfType(ConnectionType type, int after) const {
    for (const Ref<ConnectorPin>& pin : connectionPins())
        if (pin->arId > after && pin->connectionType == type) return pin;
    return nullptr;
}

// Takes the first match in the order in which the joints were registered, and does not skip
// sleeping ones.
Mover* Machine::findOutgoingMover() const {
    for (const Joint* joint : outgoingJoints())
        if (Mover* mover = as<Mover>(joint->obTo)) return mover;
    return nullptr;
}
