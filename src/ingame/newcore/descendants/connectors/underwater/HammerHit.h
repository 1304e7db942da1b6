#pragma once

#include "ingame/newcore/descendants/connectors/ImpulseLink.h"

/// From a hammer under water to what it stands at.
class HammerHit : public ImpulseLink {
protected:
    void deliver(Machine& source, double cycles) override;
};
