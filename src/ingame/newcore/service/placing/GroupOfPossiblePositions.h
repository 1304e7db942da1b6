#pragma once

#include "ingame/newcore/service/placing/PossiblePosition.h"

class Machine;

/// All pairs of pins that would meet if something stood at one point of the world, and the most of them that can be joined
/// at once.
class GroupOfPossiblePositions {
public:
    /// Without machines, the pins move alone. There are no pairs where a machine around would be overlapped that is joined by
    /// none of them, or where nothing would stand on anything.
    GroupOfPossiblePositions(Point at, const std::vector<Machine*>& movedMachines,
                             const std::vector<ConnectorPin*>& movedPins, const std::vector<Machine*>& around,
                             const std::vector<ConnectorPin*>& staticPins);

    const Point place;  ///< in whole units
    /// The main machine's pairs come first, and the fastest gears before slower ones.
    const std::vector<PossiblePosition>& ppVec() const { return ppVec_; }
    std::vector<PossiblePosition> getListOfConflictingPositions(size_t index) const;

    int calcMaxUnconflictingPosGroupSize();
    int maxNumOfChosenPositions() const { return int(chosen_.size()); }
    std::optional<PossiblePosition> buildAggregatedPosition() const;  ///< of those chosen by the call above

private:
    void sortPositions(const Machine* main);

    std::vector<PossiblePosition> ppVec_;
    PossiblePosition::Choice chosen_;
};
