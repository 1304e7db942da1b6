#pragma once

#include "platform/Sprite.h"

struct TouchEvent;

/// Whatever opens over the world and keeps the touches that land on it. It is open while it has a parent.
class Dialogue : public Sprite {
public:
    virtual void react2Resize() = 0;
    virtual void react2TouchEvent(const TouchEvent&) {}
    virtual bool handleBack() { return false; }  ///< true: it has closed
};
