/*
 * Gathers the pairs of moved and still pins that would meet at one place, and empties the list if
 * the place won't do as a whole. What remains is sorted, because the choice of a largest
 * compatible set prefers earlier pairs on a tie. calcMaxUnconflictingPosGroupSize must run before
 * the aggregated position is built: until then the choice is empty and so is the result.
 */
#include "ingame/newcore/service/placing/GroupOfPossiblePositions.h"

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/service/placing/pinFit.h"
#include "service/plane.h"

GroupOfPossiblePositions::GroupOfPossiblePositions(Point point, const std::vector<Machine*>& movedMachines,
                                                   const std::vector<ConnectorPin*>& movedPins,
                                                   const std::vector<Machine*>& around,
                                                   const std::vector<ConnectorPin*>& staticPins)
    : place(Routines::toWholeUnits(point)) {
    // Without a main machine, the overlap test is skipped and each pin is tested as if its host
    // stood at `place` itself.
    const Machine* main = World::findMainMachineInGroup({movedMachines.begin(), movedMachines.end()});
    std::vector<Machine*> overlapped;
    if (main)
        for (Machine* machine : around)
            if ((machine->intersectionFlags & main->intersectionFlags) &&
                machine->getIntersectingRect().meets(main->intersectionRect + place) &&
                std::ranges::find(movedMachines, machine) == movedMachines.end())
                overlapped.push_back(machine);

    for (ConnectorPin* moved : movedPins) {
        // Members keep their offset from the main machine: with main at (100, 100), a host at
        // (130, 100) and a place of (105, 100), the host is tested at (135, 100).
        const Point host = main ? place + moved->host->position() - main->position() : place;
        for (ConnectorPin* still : staticPins) {
            if (doPinsFit(*still, *moved, placeIfHostWereAt(*moved, *still, host)))
                ppVec_.push_back({{moved, still}, place});
        }
    }

    // Overlapping a machine is allowed if some pair joins it. This has to happen before the check
    // for remaining overlaps below.
    for (const PossiblePosition& position : ppVec_) std::erase(overlapped, position.staticPin->hostMachine());
    const int strength = main ? main->strengthInPurchaseGroup : -1;
    // At least one pair must rest on a basement pin whose host is no weaker than the main machine;
    // a weaker member's basement can't carry the group. With no main machine the threshold is -1.
    const bool isStanding = std::ranges::any_of(ppVec_, [strength](const PossiblePosition& position) {
        const ConnectorPin& pin = *position.movedPin;
        return pin.isBasementWhenConnected && pin.host->strengthInPurchaseGroup >= strength;
    });
    if (!overlapped.empty() || !isStanding) ppVec_.clear();
    sortPositions(main);
}

void GroupOfPossiblePositions::sortPositions(const Machine* main) {
    // Compared in descending order, so true comes before false and then the higher ratio wins.
    // Main with ratio 2, main with 1 and another member with 3 stay in that order. Equal ranks
    // keep the order in which they were found.
    const auto rank = [main](const PossiblePosition& position) {
        return std::pair(position.movedPin->host == main, position.gearRatio());
    };
    std::ranges::stable_sort(
        ppVec_, [&](const PossiblePosition& one, const PossiblePosition& other) { return rank(one) > rank(other); });
}

int GroupOfPossiblePositions::calcMaxUnconflictingPosGroupSize() {
    chosen_ = PossiblePosition::chooseMost(ppVec_);
    return maxNumOfChosenPositions();
}

std::optional<PossiblePosition> GroupOfPossiblePositions::buildAggregatedPosition() const {
    return PossiblePosition::aggregate(ppVec_, chosen_);
}
