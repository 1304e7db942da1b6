#pragma once

#include "ingame/newcore/service/placing/PossiblePosition.h"

class DraggedGroup;
class Machine;

/// What a dragged group could meet within some reach of where it is now.
struct Neighbourhood {
    std::vector<Machine*> machines;  ///< that it must not overlap
    std::vector<PinPair> pairs;      ///< each of its pins with each free one that it could join
};

/// The verdict on one place for a dragged group: which pins would be joined there, and who would be in the way.
class ConditionalProperties {
public:
    ConditionalProperties(const DraggedGroup& group, Point place, const Neighbourhood& around);

    Point place;                                    ///< of the main machine
    std::vector<Machine*> condSurroundingMachines;  ///< overlapped; not looked for where nothing would bear the group

    int maxNumOfChosenPositions() const { return int(chosen_.size()); }
    bool errIntersection() const { return chosen_.empty() && !condSurroundingMachines.empty(); }
    std::optional<PossiblePosition> buildAggregatedPosition() const {
        return PossiblePosition::aggregate(ppVec_, chosen_);
    }

private:
    void sortPositions(const Machine* main);
    bool excusesAllOverlaps(const PossiblePosition::Choice& choice) const;

    std::vector<PossiblePosition> ppVec_;
    PossiblePosition::Choice chosen_;
};
