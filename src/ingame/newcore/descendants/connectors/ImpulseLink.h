#pragma once

#include "ingame/newcore/basics/Connection.h"

class Machine;

/// Passes no steady rotation, but a push for each cycle that its source completes.
class ImpulseLink : public LinkWith<UNDRAWN> {
public:
    void calcStateInMoment(double ingameMoment) override;

protected:
    virtual void deliver(Machine& source, double cycles);
};
