#pragma once

#include "ingame/newcore/service/placing/pinFit.h"

/// A pin of something that moves, and one that it meets.
struct PinPair {
    Ref<ConnectorPin> movedPin, staticPin;

    double gearRatio() const { return movedPin->outCoef * staticPin->inCoef; }
    /// The pins in the order of the link that they become: first the one that gives, then the one that takes.
    std::pair<const ConnectorPin*, const ConnectorPin*> findWay() const {
        if (movedPin->pinType == TYPE_DONOR) return {movedPin, staticPin};
        return {staticPin, movedPin};
    }
    /// How far the moved pin's host must turn, where it is or after a shift, until the pin faces the other one.
    double requiredRotation(Point shift = {}) const;
    bool isReflectionRequired() const;  ///< whether that host must be mirrored
};

/// The first pair that cares decides whether what moves is mirrored.
bool doPairsMirror(const auto& pairs) {
    for (const PinPair& pair : pairs)
        if (pair.staticPin->reflectConnectedObject) return pair.isReflectionRequired();
    return false;
}

/// A place where something that moves could be joined to what stands there, by one pair of pins or by several.
struct PossiblePosition : PinPair {
    Point posPt;                   ///< of the moved pin's host, in the world
    bool isPlacedPinOnly = false;  ///< `posPt` is the place of the pin itself: its host stays
    double turn = 0;               ///< by which the host is turned there, to suit another of its pins
    std::vector<PinPair> morePairs = {};
    Point correctionPt = {};  ///< from the place to where the pins meet exactly; set by `aggregate`

    std::vector<PinPair> allPairs() const;
    double findTurn(Point shift) const;  ///< of all that moves; the first pair that cares decides
    bool mustMirror() const { return doPairsMirror(allPairs()); }
    bool isCompatibleWith(const PossiblePosition& other) const;  ///< whether both can be joined at once
    void createConnections() const;  ///< a connection or a joint for each pair, as its type says

    // Choosing among several positions at one place, by their indices
    using Choice = std::vector<size_t>;
    /// The most that can be joined at once; of equally many, those found first.
    static Choice chooseMost(const std::vector<PossiblePosition>& all,
                             const std::function<bool(const Choice&)>& isValid = {});
    static std::optional<PossiblePosition> aggregate(const std::vector<PossiblePosition>& all, const Choice& chosen);
};
