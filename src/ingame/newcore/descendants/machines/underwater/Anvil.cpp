#include "ingame/newcore/descendants/machines/underwater/Anvil.h"

void Anvil::receivePhase(double phi, int linkId) {
    Machine::receivePhase(phi, linkId);
    shudder_->startUnlessRunning();
}

void Anvil::receiveImpulse2Transmit(double phi, double omega, int linkId) {
    Machine::receiveImpulse2Transmit(phi, omega, linkId);
    shudder_->startUnlessRunning();
}
