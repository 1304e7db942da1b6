#include "ingame/newcore/descendants/machines/underwater/Anvil.h"

#include "ingame/newcore/visuals/underwater/seaLooks.h"

void Anvil::makeHammerSeats(std::initializer_list<Point> seats) {
    for (Point at : seats) {
        ConnectorPin* seat = makeOneConnectionPin(at.x, at.y, CONN_HAMMERHIT, TYPE_ACCEPTOR, 1);
        seat->reflectConnectedObject = true;
        seat->scaleXAfterSetup = at.x < 0 ? 1 : -1;
    }
}

void Anvil::receivePhase(double phi, int linkId) {
    Machine::receivePhase(phi, linkId);
    SeaLooks::startUnlessRunning(*shudder_);
}

void Anvil::receiveImpulse2Transmit(double phi, double omega, int linkId) {
    Machine::receiveImpulse2Transmit(phi, omega, linkId);
    SeaLooks::startUnlessRunning(*shudder_);
}
