/*
 * Runs two kinds of escalator on the band of RunningTrack. With fixed stairs, an item's progress
 * and the distance that the stairs have travelled select its slot, and it can get on only if that
 * slot is empty or it merges with an item already there. Growing stairs leave the slots to the
 * base class and just draw one stair for each. In both, buildBand() has to turn `run_` along the
 * path before getLevelAngle() can level the stairs.
 */
#include "ingame/newcore/descendants/movers/retired/stairs.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<TrackWithStairs> trackWithStairs("TrackWithStairs");
static const Registered<TrackWithDynamicStairs> trackWithDynamicStairs("TrackWithDynamicStairs");

// ---- fixed stairs --------------------------------------------------------------------------------------------------

TrackWithStairs::TrackWithStairs() {
    willPassItemIfUnavailable = false;
    isNumberOfSlotsFixed = true;
}

void TrackWithStairs::recalcParams() {
    RunningTrack::recalcParams();
    numStairs_ = std::min(toWhole(pathLength / 60), MAX_PIECES) + 1;
    // A path of 240 has 5 stairs, 60 apart. With a single stair, max() keeps the divisor from
    // being 0.
    stairSize_ = pathLength / std::max(1, numStairs_ - 1);
    // The slots only grow in number, as cutting them could drop items that still ride.
    slots4MovedObjects.resize(std::max(slots4MovedObjects.size(), size_t(numStairs_)));
}

size_t TrackWithStairs::findStair(double progress) const {
    // An item that moves with the stairs keeps this difference, and so its stair. With 5 stairs of
    // 60 that have travelled 130, the foot gives floor(-130 / 60) = -3, which becomes stair 2.
    const int stair = toWhole(std::floor((progress * pathLength - stairsDistTravelled_) / stairSize_)) % numStairs_;
    return size_t(stair < 0 ? stair + numStairs_ : stair);
}

bool TrackWithStairs::canTakeMovedObjectThroughJoint(const ItemTransported*, const Joint* joint) const {
    return !slots4MovedObjects[findStair(joint->percentage2Drop)];
}

// An item that finds its stair taken falls on from that spot, not from the head of the stairs.
void TrackWithStairs::receiveEnteringItem(ItemTransported* item, bool) {
    if (try2Merge2CurrentProcessedObjects(item)) return;
    if (registerMovedObjectAtNextFreeSlot(item)) return initializeItemProcessing(item);
    // One unit off the path: below it for heavy items, above it for light ones.
    const Point beyond{0, item->isHeavierThanAir ? 1. : -1.};
    item->completeActionsAtCurrentMoverObject();
    item->changePos(getMovedItemCoords(item->proceedingPercentage) + beyond);
    item->startFreeFall();
}

bool TrackWithStairs::registerMovedObjectAtNextFreeSlot(ItemTransported* item) {
    // Only the stair at the item's own progress is tried; there is no search for another.
    Ref<ItemTransported>& slot = slots4MovedObjects[findStair(item->proceedingPercentage)];
    if (slot) return false;
    slot = item;
    return true;
}

void TrackWithStairs::calcStateInMoment(double ingameMoment) {
    RunningTrack::calcStateInMoment(ingameMoment);
    // A wrap by numStairs_ whole stairs leaves the remainder in findStair() unchanged, so riders
    // keep their slots.
    stairsDistTravelled_ = std::fmod(stairsDistTravelled_ + getDistOfStep(), numStairs_ * stairSize_);
}

void TrackWithStairs::insideInitVisuals() {
    buildBand(Assets::NEX_TRAVOLATOR_SEGMENT);
    for (double x : {25., pathLength - 25}) addRoller(Assets::NEW_TRAVOLATOR_ROLL, {x, 30});
    stairs_.clear();
    for (int i = 0; i <= numStairs_; ++i)
        stairs_.emplace_back(Routines::buildImageFromTexture(Assets::NEW_TRAVOLATOR_LIGHT, run_, 0, 0, RIGHT))
            ->setRotation(getLevelAngle());
}

// The lowest stair slides out of the foot, the highest into the head.
void TrackWithStairs::actualizeVisualsFromCurrentPhaseAndState() {
    RunningTrack::actualizeVisualsFromCurrentPhaseAndState();
    const double shift = std::fmod(stairsDistTravelled_, stairSize_);
    // On a path of 240 with shift 10, the six pictures stand at 0, 10, 70, 130, 190 and 240, and
    // the outer two are scaled to 1/6 and 5/6.
    for (int i = -1; const Ref<Image>& stair : stairs_)
        stair->setX(std::clamp(shift + stairSize_ * i++, 0., pathLength));
    stairs_.front()->setScaleX(shift / stairSize_);
    stairs_.back()->setScaleX(1 - shift / stairSize_);
}

// ---- stairs that grow ----------------------------------------------------------------------------------------------

DynamicStair::DynamicStair() : Image(Assets::NEW_TRAVOLATOR_LIGHT) { setPivot(TOP_RIGHT); }

void DynamicStair::makeStep(bool isExpanding) {
    constexpr int STEPS = 20;
    // Full width takes twenty refreshes; a change of direction midway continues from the width
    // reached.
    steps_ = std::clamp(steps_ + (isExpanding ? 1 : -1), 0, STEPS);
    setScaleX(double(steps_) / STEPS);
    setVisible(steps_ > 0);
}

void TrackWithDynamicStairs::insideInitVisuals() {
    buildBand(Assets::NEX_TRAVOLATOR_SEGMENT);
    for (double x : {16., pathLength - 16}) addRoller(Assets::NEW_TRAVOLATOR_ROLL, {x, 16}, 32. / 70);
    stairs_.clear();
}

void TrackWithDynamicStairs::actualizeVisualsFromCurrentPhaseAndState() {
    RunningTrack::actualizeVisualsFromCurrentPhaseAndState();
    for (size_t i = 0; i < slots4MovedObjects.size(); ++i) {
        if (i == stairs_.size()) stairs_.emplace_back(run_->add(make<DynamicStair>()))->setRotation(getLevelAngle());
        const ItemTransported* rider = slots4MovedObjects[i];
        // Without a rider, the stair shrinks where it was last placed.
        if (rider) stairs_[i]->moveTo(rider->proceedingPercentage * pathLength + 8, 0);
        stairs_[i]->makeStep(rider);
    }
}
