#pragma once

#include "platform/Image.h"

/// A glint that shoots out from a point and back, five times a second.
class RadialPulsatingStar : public Clip {
public:
    RadialPulsatingStar();

    void initAnimParams(Point center, double reach, double direction);
    void doAnimStep(double seconds);

private:
    Point center_, way_;
    double pulses_ = 0;
};
