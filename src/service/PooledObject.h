#pragma once

#include "platform/Sprite.h"

/// A short-lived visual that is shown again and again: hidden and free until somebody takes it.
class PooledObject : public Sprite {
public:
    bool isInPool = true;

    virtual void back2Pool() {
        isInPool = true;
        setVisible(false);
    }
};
