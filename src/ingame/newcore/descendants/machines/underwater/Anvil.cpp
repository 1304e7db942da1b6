#include "ingame/newcore/descendants/machines/underwater/Anvil.h"

#include "ingame/newcore/basics/World.h"

void Anvil::receivePhase(double phi, int linkId) {
    Machine::receivePhase(phi, linkId);
    shudder_->startUnlessRunning();
}

void Anvil::receiveImpulse2Transmit(double phi, double omega) {
    Machine::receiveImpulse2Transmit(phi, omega);
    shudder_->startUnlessRunning();
}

const ConnectorPin* Anvil::findFreeSeat() const {
    constexpr uint32_t SMALL_MACHINES = 511;
    const auto hasRoom = [this](Point place) {
        const Rect hammer = Rect{-40, -30, 40, 30} + place;
        for (const Machine* other : world().objects)
            if (other != this && (other->intersectionFlags & SMALL_MACHINES) &&
                other->getIntersectingRect().meets(hammer))
                return false;
        return true;
    };
    for (const ConnectorPin* pin : connectionPins())
        if (pin->connectionType == CONN_HAMMERHIT && pin->available4Connections && hasRoom(pin->outer())) return pin;
    return nullptr;
}
