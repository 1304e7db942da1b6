#pragma once

#include "ingame/newcore/basics/Machine.h"

/// Holds the pins of a background, on which machines are seated: unseen, never stepped and never saved.
class TmpBgdMachine : public Machine {
public:
    void clearConnectorPins() { createConnectionPointsAndPins(); }
    ConnectorPin* makeConnectorPin(double x, double y, ConnectionType type, PinShape shape, double size1,
                                   double size2) {
        ConnectorPin* pin = makeOneConnectionPin(x, y, type, TYPE_DONOR, 1);
        pin->setShapeParams(shape, std::trunc(size1), std::trunc(size2));
        return pin;
    }
};
