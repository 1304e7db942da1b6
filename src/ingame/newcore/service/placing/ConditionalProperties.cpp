/*
 * Judges one place for a dragged group without moving anything; all the work is done in the
 * constructor. It picks the smallest turn that makes two pins face each other, keeps the pairs
 * that fit after the shift and that turn, and stops if too few basement pins would bear the main
 * machine. Otherwise it sorts the pairs, gathers the machines that would be overlapped, and has a
 * set of pairs chosen with the condition that their links excuse the overlaps.
 */
#include "ingame/newcore/service/placing/ConditionalProperties.h"

#include <set>

#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "service/plane.h"

static bool doOverlap(const Rect& one, const Rect& other) {
    return one.meets(other) && !one.isEmpty() && !other.isEmpty();
}

/// The smallest turn that makes one of the group's pins face another. All other pins have to fit after that turn.
static double findTurn(const std::vector<PinPair>& pairs, Point shift) {
    std::optional<double> least;
    for (const PinPair& pair : pairs) {
        const ConnectorPin &moved = *pair.movedPin, &still = *pair.staticPin;
        if (!moved.adjustRotationFromDirection ||
            !doPinsFit(still, moved, placeIfHostWereAt(moved, still, moved.host->position() + shift)))
            continue;
        const double turn = pair.requiredRotation(shift);
        // Sizes are compared but the sign is kept: of the turns 0.3 and -0.1, the second is
        // chosen. If no pair asks for a turn, the group stays as it is.
        if (!least || std::abs(turn) < std::abs(*least)) least = turn;
    }
    return least.value_or(0);
}

ConditionalProperties::ConditionalProperties(const DraggedGroup& group, Point at, const Neighbourhood& around)
    : place(at) {
    const Point shift = place - group.mainMachine->position();
    const double turn = findTurn(around.pairs, shift);
    std::set<const ConnectorPin*> basements;  // one that meets two others still bears only once
    for (const PinPair& pair : around.pairs) {
        const ConnectorPin &moved = *pair.movedPin, &still = *pair.staticPin;
        // Members circle the main machine. If that goes to (200, 100) with half a turn, a member
        // 30 to its right ends up at (170, 100).
        const Point host =
            place + Routines::rotatePointByAngle(moved.host->position() - group.mainMachine->position(), turn);
        if (!doPinsFit(still, moved, placeIfHostWereAt(moved, still, host, turn))) continue;
        ppVec_.push_back({pair, host, false, turn});
        if (group.isBasement(moved)) basements.insert(&moved);
    }
    // Leaves both the choice and the list of overlapped machines empty, so `errIntersection` is
    // false here: lack of support is not reported as an overlap.
    if (int(basements.size()) < group.mainMachine->numRequiredBasements) return;

    // `chosen_` holds indices into `ppVec_`, so the order must be final before the choice is made.
    sortPositions(group.mainMachine);
    const bool isMirrored = doPairsMirror(ppVec_);
    const auto findFootprint = [&](const Machine& member) {
        // Mirrors a member about the main machine: with the main one at x = 100 and the member at
        // 130, this is -60, which brings it to 70.
        const double toOtherSide = isMirrored ? 2 * (group.mainMachine->x() - member.x()) : 0;
        return member.getIntersectingRect() + shift + Point{toOtherSide, 0};
    };
    for (Machine* other : around.machines)
        if (std::ranges::any_of(group.draggedMachines, [&](const Machine* member) {
                // Bodies get in each other's way only if their flags share a bit.
                return (member->intersectionFlags & other->intersectionFlags) &&
                       doOverlap(findFootprint(*member), other->getIntersectingRect());
            }))
            condSurroundingMachines.push_back(other);
    chosen_ = PossiblePosition::chooseMost(ppVec_, [this](const auto& choice) { return excusesAllOverlaps(choice); });
}

// What the group stands on comes first, with the smallest turn; for a cog, the fastest gear comes first. Between
// equals, the order that these swaps happen to leave decides, so a standard sort could choose another place.
void ConditionalProperties::sortPositions(const Machine* main) {
    const auto sortBy = [this](const auto& rank) {
        for (auto one = ppVec_.begin(); one != ppVec_.end(); ++one)
            for (auto other = one + 1; other != ppVec_.end(); ++other)
                if (rank(*other) < rank(*one)) std::iter_swap(one, other);
    };
    // False sorts before true, hence the negation: a basement pin with a turn of 0.5 comes before
    // another pin with none.
    sortBy([](const PinPair& pair) {
        return std::pair(!pair.movedPin->isBasementWhenConnected, std::abs(pair.requiredRotation()));
    });
    if (ppVec_.size() > 1 && is<const Cogwheel>(main)) sortBy([](const PinPair& pair) { return -pair.gearRatio(); });
}

bool ConditionalProperties::excusesAllOverlaps(const PossiblePosition::Choice& choice) const {
    // Each overlapped machine needs a chosen pair of its own that joins it by a pin allowing this.
    // Where nothing is overlapped, every choice passes.
    return std::ranges::all_of(condSurroundingMachines, [&](const Machine* overlapped) {
        return std::ranges::any_of(choice, [&](size_t index) {
            return ppVec_[index].movedPin->skipsIntersectionWhenConnected &&
                   ppVec_[index].staticPin->host == overlapped;
        });
    });
}
