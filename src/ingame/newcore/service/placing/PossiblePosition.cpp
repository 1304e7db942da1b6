/*
 * Works out what it means to join pairs of pins: the turn or mirroring they need, which pairs can
 * hold together, and the shift that makes them fit. chooseMost picks a large set of compatible
 * positions as indices into the given list, and aggregate merges that set into one position with
 * its correction. Both must therefore get the same list, in the same order.
 */
#include "ingame/newcore/service/placing/PossiblePosition.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "service/plane.h"

// The shift is added to where the host stands now. Pass zero once the host has been moved, or the
// move would count twice.
double PinPair::requiredRotation(Point shift) const {
    if (!movedPin->adjustRotationFromDirection) return 0;
    const PinPlace facing = placeIfHostWereAt(*movedPin, *staticPin, movedPin->host->position() + shift);
    return Routines::subtractAngles(facing.direction, movedPin->outerDirection());
}

bool PinPair::isReflectionRequired() const {
    // Compares the facing wanted by the still side with the present one. With scaleXAfterSetup 1,
    // a still host at -1 and a moved host at 1, the product is -1 and mirroring is needed.
    return staticPin->reflectConnectedObject &&
           staticPin->scaleXAfterSetup * staticPin->host->objScaleX != movedPin->host->objScaleX;
}

std::vector<PinPair> PossiblePosition::allPairs() const {
    std::vector<PinPair> all{*this};
    all.insert(all.end(), morePairs.begin(), morePairs.end());
    return all;
}

double PossiblePosition::findTurn(Point shift) const {
    // The first pair that can turn its host decides for all. isCompatibleWith keeps the turns
    // wanted by pairs of one host close to each other.
    for (const PinPair& pair : allPairs())
        if (pair.movedPin->adjustRotationFromDirection) return pair.requiredRotation(shift);
    return 0;
}

/// Nothing can mesh twice with one cog, nor with two cogs that already turn each other and would turn it in opposite
/// directions or at different speeds.
static bool wouldJam(const PinPair& one, const PinPair& other) {
    const ProcessorOfItems &host = *one.staticPin->host, &otherHost = *other.staticPin->host;
    if (!host.mustBElementOfSystem || !otherHost.mustBElementOfSystem) return false;
    if (&host == &otherHost) return true;
    // Cogs in separate systems, or in none, can turn independently, so joining both is no
    // conflict.
    if (!host.parentMechSystem || host.parentMechSystem != otherHost.parentMechSystem) return false;
    if ((host.coef2System > 0) != (otherHost.coef2System > 0)) return true;
    // Outside toothed connections, equal direction is enough and speed is not compared.
    if (one.movedPin->connectionType != CONN_COGSTOOTHCONNECTION) return false;
    const auto findSpeed = [](const PinPair& pair) {
        return pair.staticPin->host->coefFromSystem * pair.staticPin->outCoef * pair.movedPin->inCoef;
    };
    // Allows about one percent of difference: speeds of 2 and 2.01 differ by roughly .005 and
    // pass, while 2 and 2.1 differ by about .05 and jam.
    return std::abs(findSpeed(one) / findSpeed(other) - 1) > .01;
}

bool PossiblePosition::isCompatibleWith(const PossiblePosition& other) const {
    // The checks below concern one moved host joined twice; pairs of different hosts don't
    // restrict each other here.
    if (&other == this || movedPin->host != other.movedPin->host) return true;
    if (movedPin == other.movedPin && !movedPin->canCreateMultipleConnectionsAtMovement) return false;
    if (wouldJam(*this, other)) return false;
    if (movedPin->adjustRotationFromDirection && other.movedPin->adjustRotationFromDirection &&
        std::abs(requiredRotation() - other.requiredRotation()) > .2)
        return false;
    return !movedPin->reflectConnectedObject || !other.movedPin->reflectConnectedObject ||
           isReflectionRequired() == other.isReflectionRequired();
}

// Each position in turn begins a set, to which the others are added in order if they are compatible with it.
PossiblePosition::Choice PossiblePosition::chooseMost(const std::vector<PossiblePosition>& all,
                                                      const std::function<bool(const Choice&)>& isValid) {
    Choice best, set;
    // Stops early once a set holds everything, as no later start can beat it. An empty list gives
    // an empty choice.
    for (size_t first = 0; first < all.size() && best.size() < all.size(); ++first) {
        set = {first};
        for (size_t next = 0; next < all.size(); ++next)
            if (next != first &&
                std::ranges::all_of(set, [&](size_t member) { return all[member].isCompatibleWith(all[next]); }))
                set.push_back(next);
        // Only a strictly larger set replaces the best, so on a tie the one begun by an earlier
        // position wins. That is why the order of the list matters. A set that fails isValid is
        // skipped whole, without trying smaller parts of it.
        if (set.size() > best.size() && (!isValid || isValid(set))) best = set;
    }
    // In index order the front is the earliest position, which aggregate takes as the leading
    // pair.
    std::ranges::sort(best);
    return best;
}

// On each axis, the correction is the mean of those that the pairs ask for.
std::optional<PossiblePosition> PossiblePosition::aggregate(const std::vector<PossiblePosition>& all,
                                                            const Choice& chosen) {
    if (chosen.empty()) return {};
    PossiblePosition whole = all[chosen.front()];
    Point sum, number;
    for (size_t index : chosen) {
        const PossiblePosition& one = all[index];
        if (index != chosen.front()) whole.morePairs.push_back(one);
        const ConnectorPin &moved = *one.movedPin, &still = *one.staticPin;
        // A pin placed on its own is measured at its own point and direction; otherwise its place
        // follows from where its host would be.
        const auto [x, y] = correctionToFit(still, moved,
                                            one.isPlacedPinOnly ? PinPlace{one.posPt, moved.outerDirection()}
                                                                : placeIfHostWereAt(moved, still, one.posPt, one.turn));
        sum = sum + Point{x.value_or(0), y.value_or(0)};
        // Counts separately for x and y, as a pair may ask for a correction on one axis only.
        // Corrections of 4 and 6 on x and a single 3 on y give (5, 3).
        number = number + Point(x.has_value(), y.has_value());
    }
    // The lower bound of 1 avoids dividing by zero on an axis for which no pair asks anything; the
    // correction there is 0.
    whole.correctionPt = {sum.x / std::max(1., number.x), sum.y / std::max(1., number.y)};
    return whole;
}
