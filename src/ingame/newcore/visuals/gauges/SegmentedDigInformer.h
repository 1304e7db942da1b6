#pragma once

#include "ingame/newcore/visuals/gauges/DigitSegment.h"

/// A row of counter wheels round its origin, with a point that moves between them. It changes at most once a second.
class SegmentedDigInformer : public Sprite {
public:
    explicit SegmentedDigInformer(int numPlaces, double spacing = 42);

    void showValue(double value, double realTime, bool isImmediately = false);
    void react2NewRealTime(double realTime);  ///< shows a value that had to wait

private:
    void showNewValueNow(double realTime);

    const double spacing_;
    std::vector<Ref<DigitSegment>> places_;
    Ref<Image> point_;
    double shownValue_ = 0, nextValue_ = 0, shownAt_ = 0;
};
