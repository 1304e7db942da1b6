#pragma once

#include "service/PooledObject.h"

/// An effect that runs on its world's clock. Its class has a `startEffect`, and sends it back to the pool when it is over.
class SimplePooledEffect : public PooledObject {
public:
    SimplePooledEffect() { touchable = false; }
    virtual void doStep(double ingameSeconds) = 0;
};
