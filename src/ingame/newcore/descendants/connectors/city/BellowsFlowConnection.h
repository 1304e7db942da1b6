#pragma once

#include "ingame/newcore/descendants/connectors/ImpulseLink.h"

/// The air between bellows and a rotor.
class BellowsFlowConnection : public ImpulseLink {
protected:
    void deliver(Machine& source, double cycles) override;
};
