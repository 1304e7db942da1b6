/*
 * Moves an item by formula: a start function fixes the path and how long it lasts,
 * `receiveFallTime` uses up that time, and `position` derives the place from the time spent. When
 * an arc ends, it turns into a plain fall, and only then is a receiver sought. Once the fall is
 * over, `passItem2Mover` hands the item to the receiver, or starts another fall if that one is no
 * longer there.
 */
#include "ingame/newcore/service/FreeFallController.h"

#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "platform/Clock.h"
#include "service/chance.h"
#include "service/plane.h"

FreeFallController::FreeFallController(ItemTransported& item) : item_(item) {}
FreeFallController::~FreeFallController() = default;

ProcessorOfItems* FreeFallController::objWhereImFalling() const { return receiver_.get(); }

/// Who catches the item, if anybody, and how far it falls until then.
static GridOfDropReceivers::Receiver findReceiver(const ItemTransported& item, Point from,
                                                  const EndDropProperty* drop) {
    // `drop` knows its receiver, or that there is none: search only without a `drop`, or if the receiver refuses.
    const bool isHeavy = item.isHeavierThanAir;
    ProcessorOfItems* const known = !drop ? nullptr : isHeavy ? drop->downReceiverObj : drop->upReceiverObj;
    if (known && known->canTakeMovedObjectFromDrop(&item)) return {known, isHeavy ? drop->dropDist : drop->upFlyDist};
    if (!drop || known)
        if (const auto found = item.world().gridOfDropReceivers->findClosestItemWhere2FallFrom(from, &item);
            found.processor)
            return found;
    // Nobody catches it, so the fall lasts to the world's end.
    return {nullptr, item.getFallDist2ReachWorldEnd(from.y)};
}

void FreeFallController::startFreeFall(Point from, const EndDropProperty* drop, double speed) {
    // Taken before the item finishes with its mover, because the mover's side decides the roll
    // below.
    const Ref<ProcessorOfItems> left = item_.getMoverObject();
    item_.completeActionsAtCurrentMoverObject();
    const bool isHeavy = item_.isHeavierThanAir;
    start_ = from;
    // Up is negative, so a light item rises whichever sign `speed` has. With no gravity, it keeps
    // that speed.
    speed_ = isHeavy ? speed : -std::abs(speed);
    gravity_ = isHeavy ? GRAVITY : 0;
    timeSpent_ = 0;
    isParabolic_ = false;

    const auto [receiver, distance] = findReceiver(item_, from, drop);
    receiver_ = receiver;
    const double reach = speed_ * speed_ + 2 * gravity_ * distance;  // below 0 only for a start beyond the world's end
    // Solves distance = speed * t + gravity * t² / 2. For 222.5 units at speed 200, `reach` is
    // 476100, its root 690, and the time (690 - 200) / 980 = .5. A light item's speed is negative,
    // so only a negative distance gives it a positive time.
    maxTime_ = isHeavy ? (std::sqrt(std::max(0., reach)) - speed_) / gravity_ : distance / speed_;
    // A division by zero speed ends up here too; the fall is then over at once.
    if (!std::isfinite(maxTime_) || maxTime_ < 0) maxTime_ = 0;

    // The item rolls away from the mover it left: -1 if that lies to the right. Without a mover,
    // or straight below it, chance decides.
    const int direction = left && left->x() != from.x ? (left->x() > from.x ? -1 : 1) : Routines::randomSign();
    item_.setRolling(direction * (3 + 3 * Chance::next()));
}

void FreeFallController::startParabolicFall(Point from, Point end, double speed, double arc) {
    start_ = from;
    end_ = end;
    speed_ = speed;
    const double distance = Routines::getDistBetweenPoints(from, end);
    // The height grows with the distance: 400 units at .25 give an arc 100 high.
    arcHeight_ = arc * distance;
    maxTime_ = speed > 0 ? distance / speed : 0;
    timeSpent_ = 0;
    isParabolic_ = true;
    item_.setRolling(Routines::randomSign() * 10 * (1 + Chance::next()));
}

// With .1 seconds of the fall left, a step of .3 returns .2. After an arc, the remainder goes into
// the plain fall that follows; the second call cannot recurse again, because `startFreeFall`
// clears `isParabolic_`.
double FreeFallController::receiveFallTime(double seconds) {
    const double rest = maxTime_ - timeSpent_;
    if (seconds <= rest) {
        timeSpent_ += seconds;
        return 0;
    }
    timeSpent_ = maxTime_;
    if (!isParabolic_) return seconds - rest;
    startFreeFall(end_, nullptr, speed_);
    return receiveFallTime(seconds - rest);
}

Point FreeFallController::position() const {
    if (!isParabolic_) return {start_.x, start_.y + speed_ * timeSpent_ + gravity_ * timeSpent_ * timeSpent_ / 2};
    const double share = maxTime_ > 0 ? std::min(1., timeSpent_ / maxTime_) : 1;
    // The factor 4 * share * (1 - share) is 0 at both ends and 1 halfway, where the item is the
    // full `arcHeight_` above the straight line.
    return Routines::pointBetween(start_, end_, share) - Point{0, arcHeight_ * 4 * share * (1 - share)};
}

/// False if it has been sold or moved away while the item fell.
static bool isStillThere(const ProcessorOfItems& receiver, Point item) {
    return !receiver.isQueued4Removal && GridOfDropReceivers::isCaughtAt(item, &receiver);
}

// Needs a receiver; check `objWhereImFalling` first.
void FreeFallController::passItem2Mover() {
    // Emptied before anything else, since `startFreeFall` may set a new one. The local `Ref` keeps
    // the old receiver for the fallback below.
    const Ref<ProcessorOfItems> receiver = std::exchange(receiver_, nullptr);
    if (!isStillThere(*receiver, position())) {
        startFreeFall(position());
        // Where nobody else would catch the item, a receiver that was only moved still does.
        if (receiver_ || receiver->isQueued4Removal) return;
    }
    item_.attach2Mover(receiver, receiver->calcEnterPercentageOfVerticalDrop(start_.x));
    receiver->receiveEnteringItem(&item_, true);
}
