#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

struct TouchEvent;

/// Whatever opens over the world and keeps the touches that land on it. It is open while it has a parent.
class Dialogue : public Sprite {
public:
    virtual void react2Resize() = 0;
    virtual void react2TouchEvent(const TouchEvent&) {}
    virtual bool handleBack() { return false; }  ///< true: it has closed

    static Ref<Image> buildBackdrop();  ///< a square in the colour of the night

    /// The height on the screen of what lies so far below the middle of a square one: a tall screen spreads things.
    static double spread(double fromMiddle);

protected:
    void coverScreen();  ///< with a backdrop, below all that it holds

private:
    Ref<Image> backdrop_;
};
