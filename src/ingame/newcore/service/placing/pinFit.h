// Whether two pins meet, and what is missing until they meet exactly. The still pin stays where it is; the moved one is
// judged at a place where it, or its host, might end up.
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

/// `turn` is that of the host. It does not matter to a pin with `adjustRotationFromDirection`.
PinPlace placeIfHostWereAt(const ConnectorPin& moved, const ConnectorPin& still, Point host, double turn = 0);

bool doPinsFit(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place);
PinCorrection correctionToFit(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place);

/// Where along the line of `pin`, from 0 to 1, its host hands items to the other one or takes them.
double fractionTowards(const ConnectorPin& pin, const ConnectorPin& other);
