#pragma once

#include "ingame/newcore/basics/Connection.h"

/// Passes one half of each shake of a crystal on as a push: from its first pin backwards, from the other forwards.
class FromShakerCrystalConn : public LinkWith<UNDRAWN> {
public:
    void calcStateInMoment(double ingameMoment) override;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems&) const override;
};
