#pragma once

#include "ingame/newcore/service/ConnectorPin.h"

/// A pin of something that moves, and one that it meets.
struct PinPair {
    Ref<ConnectorPin> movedPin, staticPin;
};

/// A place where something that moves could be joined to what stands there, by one pair of pins or by several.
struct PossiblePosition : PinPair {
    Point posPt;        ///< of the moved pin's host, in the world
    double rotAng = 0;  ///< by which that has to be turned
    std::vector<PinPair> morePairs = {};

    /// Whether both can be joined at once.
    bool isCompatibleWith(const PossiblePosition& other) const;
};
