#include "ingame/newcore/descendants/machines/underwater/Anvil.h"

#include "ingame/newcore/visuals/underwater/seaLooks.h"

void Anvil::receivePhase(double phi, int linkId) {
    Machine::receivePhase(phi, linkId);
    SeaLooks::startUnlessRunning(*shudder_);
}

void Anvil::receiveImpulse2Transmit(double phi, double omega, int linkId) {
    Machine::receiveImpulse2Transmit(phi, omega, linkId);
    SeaLooks::startUnlessRunning(*shudder_);
}
