#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

struct TouchEvent;

/// The base of all that opens over the world and takes the touches that land on it. It is open while it has a parent.
class Dialogue : public Sprite {
public:
    virtual void react2Resize() = 0;
    virtual void react2TouchEvent(const TouchEvent&) {}
    virtual bool handleBack() { return false; }  ///< true: it has closed

    static Ref<Image> buildBackdrop();  ///< a plain square in `Colors::NIGHT`, to be stretched

    /// The y on this screen of what lies `fromMiddle` below the middle of a square one: a tall screen spreads things.
    static double spread(double fromMiddle);

protected:
    void coverScreen();  ///< with a backdrop behind all its children

private:
    Ref<Image> backdrop_;
};
