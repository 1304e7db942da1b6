// The pins by which machines stand in and around the mill, and meet the coins that roll in it.
#pragma once

#include "ingame/newcore/basics/Machine.h"

inline void makeFootPin(Machine& machine, ConnectionType surface, double halfWidth, double y = 0) {
    ConnectorPin* pin = machine.makeOneConnectionPin(0, y, surface, TYPE_ACCEPTOR, 1);
    pin->setShapeParams(SHAPE_RECT, halfWidth, .5);
    pin->isBasementWhenConnected = true;
}

inline void makeFloorPin(Machine& machine) { makeFootPin(machine, CONN_ROOMFLOOR, 50, -3); }

/// Every track that crosses its rectangle gets a joint to the machine.
inline void makeTrackPin(Machine& machine, Point at, Point halfSize, ConnectionType type = CONN_TAKINGITEMFROMROLLER) {
    ConnectorPin* pin = machine.makeOneConnectionPin(at.x, at.y, type, TYPE_ACCEPTOR, 1);
    pin->setShapeParams(SHAPE_RECT, halfSize.x, halfSize.y);
    pin->inCoef = 0;
    pin->canCreateMultipleConnectionsAtMovement = true;
}
