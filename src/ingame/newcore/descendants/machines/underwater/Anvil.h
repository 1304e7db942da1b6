#pragma once

#include "ingame/newcore/basics/Machine.h"

/// A machine that fingers and hammers beat on. It shudders under each blow.
class Anvil : public Machine {
public:
    void receivePhase(double phi, int linkId = -1) override;
    void receiveImpulse2Transmit(double phi, double omega) override;

protected:
    Ref<ImageModifier> shudder_;  ///< each subclass makes its own
};
