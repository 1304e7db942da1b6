#pragma once

#include "platform/Image.h"

/// A star that plays inside a rectangle.
class VisStar : public Clip {
public:
    enum Motion {
        CIRCLING,  ///< a golden one, along a wavy curve
        RISING,    ///< a glint that rises and fades, here and there
    };
    explicit VisStar(Motion motion);

    void initAnimParams(const Rect& area);
    void doAnimStep(double seconds);

private:
    void chooseRise();

    const Motion motion_;
    Rect area_;
    double time_ = 0;
    Point waves_;       // circling: radians a second, across and down
    double phase_ = 0;  // circling
    double fromY_ = 0, rise_ = 0, duration_ = 0;
};
