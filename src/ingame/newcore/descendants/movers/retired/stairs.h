// Escalators. However long one is, a ride takes ten radians.
#pragma once

#include "ingame/newcore/descendants/movers/retired/RunningTrack.h"

/// Each stair is a slot. Items wait to get on until a free stair comes.
class TrackWithStairs : public RunningTrack {
public:
    TrackWithStairs();

    bool canTakeMovedObjectThroughJoint(const ItemTransported* item, const Joint* joint) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    bool registerMovedObjectAtNextFreeSlot(ItemTransported* item) override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void recalcParams() override;
    void insideInitVisuals() override;

private:
    size_t findStair(double progress) const;

    int numStairs_ = 1;
    double stairSize_ = 60, stairsDistTravelled_ = 0;
    std::vector<Ref<Image>> stairs_;
};

/// Grows under an item, and shrinks once the item has left.
class DynamicStair : public Image {
public:
    DynamicStair();
    void makeStep(bool isExpanding);  ///< at each refresh of its owner's picture

private:
    int steps_ = 0;
};

/// There is a stair wherever an item needs one.
class TrackWithDynamicStairs : public RunningTrack {
public:
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    std::vector<Ref<DynamicStair>> stairs_;  // one for each slot
};
