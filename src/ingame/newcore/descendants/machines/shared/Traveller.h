// Machines that are on their way.
#pragma once

#include "ingame/newcore/basics/Machine.h"

/// It travels in legs, whose length is the angle that they take. A long step is worked off leg by leg; if there are too
/// many for one frame, the rest is left for the next.
class Traveller : public Machine {
public:
    Traveller() { isMovingInAnimation = true; }

protected:
    static constexpr double SHORTEST_LEG = .1;
    virtual void completeLeg() = 0;  ///< its angle is spent; unless this calls `beginLeg`, the next is as long
    void beginLeg(double neededPhi);
    double getShareOfLeg() const;  ///< 0 to 1
    void putAt(Point place);       ///< unlike `changePos`, moves nothing along with it
    void handleCurrentStateCompletion() override;
};

/// One traveller that stands for all that set out together or have met since. Its values are their weighted means.
class Flock : public Traveller {
public:
    Flock() { isGlued = true; }

    double numMerged = 1;
    double numFlightsMade = 0;

    static constexpr double YIELD = 2;  ///< of one flight, per unit of `outputVal`
    double getYieldOfFlight() const { return YIELD * numMerged * outputVal; }

    void aggregatePropsFromGluedObjects(const std::vector<Machine*>& group) final;

protected:
    /// Merges what a subclass adds. `other` is of the same class, and makes up `share` of the merged flock.
    virtual void absorb(const Flock& other, double share);
};
