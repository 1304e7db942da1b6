#pragma once

#include "ingame/newcore/descendants/connectors/ImpulseLink.h"

/// From a hammer to the mine or the stomper that it hits. Only hits that land use up the charge of its generators.
class ClassicHammerHit : public ImpulseLink {
protected:
    void deliver(Machine& source, double cycles) override;
};
