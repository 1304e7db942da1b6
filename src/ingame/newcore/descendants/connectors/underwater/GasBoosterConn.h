#pragma once

#include "ingame/newcore/basics/Connection.h"

/// Takes the full loads of a gas tank to the base.
class GasBoosterConn : public LinkWith<UNDRAWN> {
public:
    void calcStateInMoment(double) override;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const override;
};
