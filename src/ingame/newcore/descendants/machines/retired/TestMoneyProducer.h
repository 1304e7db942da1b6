#pragma once

#include "ingame/newcore/basics/Machine.h"

/// Earns a coin for every radian that it turns.
class TestMoneyProducer : public Machine {
public:
    TestMoneyProducer() { ownOmega = neededPhi2ChangeState = 1; }

protected:
    void insideInitVisuals() override;
    void handleCurrentStateCompletion() override;
};
