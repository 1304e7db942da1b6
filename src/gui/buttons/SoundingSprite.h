#pragma once

#include "platform/Sprite.h"

/// Whatever makes the button sounds under a finger. It is touched as one piece.
class SoundingSprite : public Sprite {
public:
    bool isEnabled = true;  ///< a disabled one ignores fingers

    SoundingSprite() { isOneTarget = true; }

    /// How it looks under a finger, and afterwards.
    virtual void setDownState() {}
    virtual void setUpState() {}
    virtual void setHovered(bool) {}  ///< the mouse is over it

    Rect getAreaOfClick() const;  ///< on the stage, with a little room for a finger that slips

protected:
    static void lightUp(DisplayObject& plate, bool isLit);  ///< the usual look under the mouse
};
