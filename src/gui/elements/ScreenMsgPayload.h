#pragma once

#include "platform/Sprite.h"

struct TouchEvent;

/// Something to choose from inside a film-frame message, beside its answers. Its origin is the middle of the upper edge.
class ScreenMsgPayload : public Sprite {
public:
    bool hasHandledReaction = false;  ///< the last touch chose something

    virtual bool react2TouchEvent(const TouchEvent&) { return false; }  ///< true: the touch is taken
    virtual void performTouchEffect() {}                                ///< carries out the choice
    virtual void react2Resize() {}
};
