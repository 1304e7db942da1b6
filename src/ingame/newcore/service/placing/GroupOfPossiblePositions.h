#pragma once

#include "ingame/newcore/service/placing/PossiblePosition.h"

class Machine;

/// All pairs of pins that would meet if something stood at one point of the world, and the largest set of them that can
/// be joined at once.
class GroupOfPossiblePositions {
public:
    /// Without machines, the pins move alone. There are no pairs if a machine would be overlapped that none of
    /// them joins, or if what moves would stand on nothing.
    GroupOfPossiblePositions(Point at, const std::vector<Machine*>& movedMachines,
                             const std::vector<ConnectorPin*>& movedPins, const std::vector<Machine*>& around,
                             const std::vector<ConnectorPin*>& staticPins);

    const Point place;  ///< in whole units
    /// The main machine's pairs come first, and the fastest gears before slower ones.
    const std::vector<PossiblePosition>& ppVec() const { return ppVec_; }

    int calcMaxUnconflictingPosGroupSize();
    int maxNumOfChosenPositions() const { return int(chosen_.size()); }
    std::optional<PossiblePosition> buildAggregatedPosition() const;  ///< of the pairs in the latest choice

private:
    void sortPositions(const Machine* main);

    std::vector<PossiblePosition> ppVec_;
    PossiblePosition::Choice chosen_;
};
