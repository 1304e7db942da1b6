#pragma once

#include "platform/Sprite.h"

struct TouchEvent;

/// A list or a moving picture inside a `SilentFilmMessage`. Its origin is the middle of the screen's upper edge.
class ScreenMsgPayload : public Sprite {
public:
    bool hasHandledReaction = false;  ///< the last touch chose something

    virtual bool react2TouchEvent(const TouchEvent&) { return false; }  ///< true: the touch is taken
    virtual void performTouchEffect() {}                                ///< carries out the choice
    virtual void react2Resize() {}
};
