/*
 * Works out, for one trial place of a dragged group, which pin pairs would join there and whether
 * these joins excuse the machines that the group would overlap. The constructor does it all in a
 * fixed order: it collects the pairs that fit, gives up if too few of them are basements, notes
 * the overlapped machines, ranks the pairs, and lets `chooseMost` pick with `excusesAllOverlaps`
 * as its test.
 */
#include "ingame/newcore/service/ConditionalProperties.h"

#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"

// An empty rectangle overlaps nothing, whatever `meets` says of it.
static bool doOverlap(const Rect& one, const Rect& other) {
    return one.meets(other) && !one.isEmpty() && !other.isEmpty();
}

ConditionalProperties::ConditionalProperties(const DraggedGroup& group, Point at, const Neighbourhood& around)
    : place(at) {
    // The group itself is not moved; all is tested as if it were. With the main machine at x 100
    // and a trial place at 130, a host at 160 is tried at 190.
    const Point shift = place - group.mainMachine->position();
    int numBasements = 0;
    for (const PinPair& pair : around.pairs) {
        const ConnectorPin &moved = *pair.movedPin, &still = *pair.staticPin;
        const Point host = moved.host->position() + shift;
        if (!doPinsFit(still, moved, placeIfHostWereAt(moved, still, host))) continue;
        ppVec_.push_back({pair, host});
        numBasements += group.isBasement(moved);
    }
    if (numBasements < group.mainMachine->numRequiredBasements) return;

    for (Machine* other : around.machines)
        if (std::ranges::any_of(group.draggedMachines, [&](const Machine* member) {
                // The flags must share a bit: 1 and 2 can overlap freely, 3 and 2 cannot.
                return (member->intersectionFlags & other->intersectionFlags) &&
                       doOverlap(member->getIntersectingRect() + shift, other->getIntersectingRect());
            }))
            condSurroundingMachines.push_back(other);
    sortPositions(group.mainMachine);
    chosen_ = PossiblePosition::chooseMost(ppVec_, [this](const auto& choice) { return excusesAllOverlaps(choice); });
}

// What the group stands on comes first, with the smallest turn; a cog takes the fastest gear. The order in which these
// exchanges leave equals decides between them.
void ConditionalProperties::sortPositions(const Machine* main) {
    const auto sortBy = [this](const auto& rank) {
        for (auto one = ppVec_.begin(); one != ppVec_.end(); ++one)
            for (auto other = one + 1; other != ppVec_.end(); ++other)
                if (rank(*other) < rank(*one)) std::iter_swap(one, other);
    };
    // False sorts before true, so basement pins lead; among them, a turn of -10 comes before one
    // of 30.
    sortBy([](const PinPair& pair) {
        return std::pair(!pair.movedPin->isBasementWhenConnected, std::abs(pair.requiredRotation()));
    });
    // Negated, so that the highest ratio comes first. This runs second and therefore outranks the
    // order above.
    if (ppVec_.size() > 1 && is<const Cogwheel>(main)) sortBy([](const PinPair& pair) { return -pair.gearRatio(); });
}

// True at once if nothing is overlapped. Otherwise each overlapped machine needs a chosen pair of
// its own, whose still pin it hosts and whose moved pin permits the overlap.
bool ConditionalProperties::excusesAllOverlaps(const PossiblePosition::Choice& choice) const {
    return std::ranges::all_of(condSurroundingMachines, [&](const Machine* overlapped) {
        return std::ranges::any_of(choice, [&](size_t index) {
            return ppVec_[index].movedPin->skipsIntersectionWhenConnected &&
                   ppVec_[index].staticPin->host == overlapped;
        });
    });
}
