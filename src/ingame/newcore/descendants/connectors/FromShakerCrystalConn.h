#pragma once

#include "ingame/newcore/basics/Connection.h"

/// A crystal rocks there and back. From its first pin, the way there is passed on as a push backwards; from its second,
/// the way back as a push forwards.
class FromShakerCrystalConn : public LinkWith<UNDRAWN> {
public:
    void calcStateInMoment(double ingameMoment) override;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems&) const override;
};
