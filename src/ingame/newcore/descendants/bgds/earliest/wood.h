// The summer wood behind the earliest edition, in two layers. It fills any screen, wherever the view is.
#pragma once

#include "ingame/newcore/descendants/bgds/UnmovedBackObject.h"

/// The clearing and the trees behind it: one wide picture, of which an upright screen shows the middle.
class OldGreenBGDRect : public UnmovedBackObject {
public:
    OldGreenBGDRect();
    void react2ScreenResize() final;

private:
    Ref<Sprite> picture_;
};

/// Four pairs of boughs, with sunbeams between them. Nearer pairs are darker and follow the view more closely.
class OldArcsOnBGD : public UnmovedBackObject {
public:
    OldArcsOnBGD() { react2ScreenResize(); }
    void react2NewVisPos(Point view, double zoom) final;
    void react2ScreenResize() final;

private:
    std::array<Ref<Sprite>, 4> pairs_;  // the nearest first
    double size_ = 1;
};
