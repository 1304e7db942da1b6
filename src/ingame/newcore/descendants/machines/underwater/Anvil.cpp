/*
 * Hands each push or impulse to the base, then starts the shudder, which a subclass must have set
 * by then.
 */
#include "ingame/newcore/descendants/machines/underwater/Anvil.h"

void Anvil::receivePhase(double phi, int linkId) {
    Machine::receivePhase(phi, linkId);
    shudder_->startUnlessRunning();
}

void Anvil::receiveImpulse2Transmit(double phi, double omega) {
    Machine::receiveImpulse2Transmit(phi, omega);
    shudder_->startUnlessRunning();
}
