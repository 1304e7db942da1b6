// Whether two pins meet, and what is missing until they meet exactly. The still pin stays where it is; the moved one is
// taken at a place where it, or its host, might come to stand.
#pragma once

#include "ingame/newcore/service/ConnectorPin.h"

/// Where a moved pin would be.
struct PinPlace {
    Point at;
    double direction = 0;
};

/// A shift for what is moved, on the axes that need one.
struct PinCorrection {
    std::optional<double> x, y;
};

/// `turn`: of the host, which a pin that faces others by itself does not need to know.
PinPlace placeIfHostWereAt(const ConnectorPin& moved, const ConnectorPin& still, Point host, double turn = 0);

bool doPinsFit(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place);
PinCorrection correctionToFit(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place);

/// How far along the path of a pin's host items pass from or to the other pin.
double fractionTowards(const ConnectorPin& pin, const ConnectorPin& other);
