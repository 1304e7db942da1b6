/*
 * Works off gathered angle in legs, and merges flocks into one. `beginLeg` sets the length that
 * `handleCurrentStateCompletion` spends before each `completeLeg`, while
 * `aggregatePropsFromGluedObjects` weighs values by the number merged.
 */
#include "ingame/newcore/descendants/machines/shared/Traveller.h"

void Traveller::beginLeg(double neededPhi) {
    // The length must stay above zero: `getShareOfLeg` divides by it, and the loop over legs would
    // make no progress without it.
    neededPhi2ChangeState = std::isfinite(neededPhi) ? std::max(SHORTEST_LEG, neededPhi) : SHORTEST_LEG;
}

double Traveller::getShareOfLeg() const {
    return std::clamp(gatheredPhiInCurrentState / neededPhi2ChangeState, 0., 1.);
}

void Traveller::putAt(Point place) {
    BasicGameObject::changePos(place);
    makePinsCacheDirty();
}

void Traveller::handleCurrentStateCompletion() {
    constexpr int LEGS_IN_STEP = 2'000;
    constexpr double LEGS_OWED = 1e6;  // more than any absence holds
    for (int left = LEGS_IN_STEP; left > 0 && !isQueued4Removal; --left) {
        if (gatheredPhiInCurrentState < neededPhi2ChangeState) return;
        // Paid before `completeLeg`, which may set another length for the next leg.
        gatheredPhiInCurrentState -= neededPhi2ChangeState;
        completeLeg();
    }
    gatheredPhiInCurrentState = std::min(gatheredPhiInCurrentState, LEGS_OWED * neededPhi2ChangeState);
}

void Flock::aggregatePropsFromGluedObjects(const std::vector<Machine*>& group) {
    double level = upgradeLevel;
    for (const Machine* machine : group) {
        const Flock* other = as<const Flock>(machine);
        if (!other || other == this) continue;
        numMerged += other->numMerged;
        // The count already includes the newcomers, so this is a running mean: 1 that meets 3
        // gives 3 / 4, and levels 1 and 5 become 4. The level is rounded only after the last
        // merge.
        const double share = numMerged > 0 ? other->numMerged / numMerged : 0;
        level = std::lerp(level, other->upgradeLevel, share);
        absorb(*other, share);
    }
    upgradeLevel = toWhole(level);
}

void Flock::absorb(const Flock& other, double share) {
    outputVal = std::lerp(outputVal, other.outputVal, share);
    ownOmega = std::lerp(ownOmega, other.ownOmega, share);
    numFlightsMade = std::lerp(numFlightsMade, other.numFlightsMade, share);
}
