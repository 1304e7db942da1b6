// Machines that are on their way.
#pragma once

#include "ingame/newcore/basics/Machine.h"

/// Its life is a journey in legs, each as long as the angle that it needs. A long step is walked leg by leg, and what is too
/// many for one frame is left for the next.
class Traveller : public Machine {
public:
    Traveller() { isMovingInAnimation = true; }

protected:
    static constexpr double SHORTEST_LEG = .1;
    virtual void completeLeg() = 0;  ///< its angle is spent already; without `beginLeg` the next one is as long
    void beginLeg(double neededPhi);
    double getShareOfLeg() const;  ///< 0 to 1
    void putAt(Point place);       ///< quickly, for nothing is bound to it
    void handleCurrentStateCompletion() override;
};

/// One traveller that stands for all that set out together or have met since. It takes on their mean, each by its number.
class Flock : public Traveller {
public:
    Flock() { isGlued = true; }

    double numMerged = 1;
    double numFlightsMade = 0;

    static constexpr double YIELD = 2;  ///< of one flight, for each unit of the output value
    double getYieldOfFlight() const { return YIELD * numMerged * outputVal; }

    void aggregatePropsFromGluedObjects(const std::vector<Machine*>& group) final;

protected:
    /// What else a class has: `other` is of its own kind, and makes up this share of the two.
    virtual void absorb(const Flock& other, double share);
};
