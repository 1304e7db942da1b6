#pragma once

#include "ingame/newcore/service/placing/pinFit.h"

/// A pin of something that moves, and one that it meets.
struct PinPair {
    Ref<ConnectorPin> movedPin, staticPin;

    double gearRatio() const { return movedPin->outCoef * staticPin->inCoef; }
    /// Of the link that they become: the pin that gives, and the one that takes.
    std::pair<const ConnectorPin*, const ConnectorPin*> findWay() const {
        if (movedPin->pinType == TYPE_DONOR) return {movedPin, staticPin};
        return {staticPin, movedPin};
    }
    /// Of the moved pin's host, from where it is or after a shift, until it faces the other pin.
    double requiredRotation(Point shift = {}) const;
    bool isReflectionRequired() const;  ///< of that host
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
    bool isPlacedPinOnly = false;  ///< the place is the pin's own: its host stays
    double turn = 0;               ///< that the host has made there, for another of its pins
    std::vector<PinPair> morePairs = {};
    Point correctionPt = {};  ///< from the place to where the pins meet exactly; known to an aggregated position

    std::vector<PinPair> allPairs() const;
    double findTurn(Point shift) const;  ///< of all that moves; the first pair that cares decides
    bool mustMirror() const { return doPairsMirror(allPairs()); }
    bool isCompatibleWith(const PossiblePosition& other) const;  ///< whether both can be joined at once
    void createConnections() const;  ///< a connection or a joint for each pair, as its type says

    // Of several positions at one place
    using Choice = std::vector<size_t>;
    /// The most that can be joined at once; of equally many, those found first.
    static Choice chooseMost(const std::vector<PossiblePosition>& all,
                             const std::function<bool(const Choice&)>& isValid = {});
    static std::optional<PossiblePosition> aggregate(const std::vector<PossiblePosition>& all, const Choice& chosen);
};
