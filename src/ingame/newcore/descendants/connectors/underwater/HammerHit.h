#pragma once

#include "ingame/newcore/descendants/connectors/ImpulseLink.h"

/// From an underwater hammer to the machine that it hits.
class HammerHit : public ImpulseLink {
protected:
    void deliver(Machine& source, double cycles) override;
};
