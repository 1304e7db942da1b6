#pragma once

#include "service/PooledObject.h"

/// An effect that runs on its world's clock. A subclass has a `startEffect`, and calls `back2Pool` at the end.
class SimplePooledEffect : public PooledObject {
public:
    SimplePooledEffect() { touchable = false; }
    virtual void doStep(double ingameSeconds) = 0;
};
