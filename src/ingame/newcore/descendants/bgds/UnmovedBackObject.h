#pragma once

#include "platform/Sprite.h"

/// A layer of the backdrop: fixed to the screen, with the origin in its middle, it only slides a little as the view moves.
class UnmovedBackObject : public Sprite {
public:
    UnmovedBackObject() { touchable = false; }

    virtual void react2ParallaxAndScale(Point, double) {
    }                                               ///< where in the world the view is, from -1 to 1, and its zoom
    virtual void react2NewVisPos(Point, double) {}  ///< the view's position and zoom
    virtual void react2ScreenResize() {}
};
