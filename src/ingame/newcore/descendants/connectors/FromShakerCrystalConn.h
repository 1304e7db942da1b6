#pragma once

#include "ingame/newcore/basics/Connection.h"

/// Passes on half of each shake of a crystal: from its first pin the way there, as a push backwards; from its second
/// pin the way back, as a push forwards.
class FromShakerCrystalConn : public LinkWith<UNDRAWN> {
public:
    void calcStateInMoment(double ingameMoment) override;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems&) const override;
};
