#pragma once

#include "ingame/newcore/visuals/gauges/DigitSegment.h"

/// A small counter of four wheels. A decimal point takes up a wheel, too.
class DigInformer : public Sprite {
public:
    DigInformer();

    void plan2ShowMoney(double value) { nextValue_ = value; }
    void updateInformer();

private:
    std::array<Ref<DigitSegment>, 4> wheels_;
    double shownValue_ = 0, nextValue_ = 0;
};
