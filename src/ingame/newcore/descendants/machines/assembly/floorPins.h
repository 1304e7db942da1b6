// The pins by which machines stand in and around the mill, and meet the coins that roll in it.
#pragma once

#include "ingame/newcore/basics/Machine.h"

inline void makeFloorPin(Machine& machine) {
    machine.makeFootPin({0, -3}, CONN_ROOMFLOOR)->setShapeParams(SHAPE_RECT, 50, .5);
}

/// Every track that crosses the pin's rectangle gets a joint to the machine.
inline void makeTrackPin(Machine& machine, Point at, Point halfSize, ConnectionType type = CONN_TAKINGITEMFROMROLLER) {
    ConnectorPin* pin = machine.makeOneConnectionPin(at.x, at.y, type, TYPE_ACCEPTOR, 1);
    pin->setShapeParams(SHAPE_RECT, halfSize.x, halfSize.y);
    pin->inCoef = 0;
    pin->canCreateMultipleConnectionsAtMovement = true;
}
