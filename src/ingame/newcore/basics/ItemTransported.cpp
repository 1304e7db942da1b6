/*
 * Plays an item's way through a frame in stretches: along the processor that carries it, as far as
 * an exit joint or the end, or through the air. Each stretch hands back the seconds it did not
 * use, and calcStateInMoment loops until none are left, the item is bound for the pool or the work
 * takes too long. While moverObject_ is set, the mover places the item; otherwise ffCont_ does. A
 * change of layer is ordered on the way and carried out at the end of a step.
 */
#include "ingame/newcore/basics/ItemTransported.h"

#include <bit>

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/service/IMetOnEveryLap.h"
#include "platform/Clock.h"

static constexpr int MAX_PASSES = 10'000;  // a ring of joints that takes no time would hold an item for ever

namespace {
/// Notices that an item goes round a ring on which every lap is like the one before.
class LapCounter {
public:
    /// Called after each stretch, with the joint that ended it and the seconds left. Returns those still to be played.
    double skipWholeOnes(ItemTransported& item, const Joint* passed, double left) {
        ProcessorOfItems* const carrier = item.getMoverObject();
        // The joint's target counts as well as the present carrier, since it may already have
        // passed the item on. If either cannot vouch for equal laps, the counter starts again and
        // the time is played in full.
        for (ProcessorOfItems* met : {passed ? passed->obTo.get() : nullptr, carrier})
            if (met && !meet(*met)) return *this = {}, left;
        if (!carrier) return left;

        const Place here{carrier, item.proceedingPercentage};
        // Back at the mark with less time left, so the ring is closed. With 10 seconds left at the
        // mark and 7 now, a lap takes 3: two laps are skipped and 1 second is still played. A lap
        // that took no time fails this test, which keeps the divisor above zero.
        if (here == marked_ && leftThere_ > left) {
            const double lap = leftThere_ - left;
            for (IMetOnEveryLap* machine : machines_) machine->react2SkippedLaps(item, std::floor(left / lap));
            return *this = {}, std::fmod(left, lap);
        }
        // The mark moves at stretches 1, 2, 4, 8 and so on. The one set at 4 stays until 8 and so
        // finds a ring of up to 4 stretches; longer rings are found from later marks.
        if (std::has_single_bit(++stretches_)) {  // the way into the ring may be long: the mark moves on
            marked_ = here, leftThere_ = left;
            machines_.clear();
        }
        return left;
    }

private:
    using Place = std::pair<const ProcessorOfItems*, double>;

    /// False: on the next lap, `one` may do something else to the item.
    bool meet(ProcessorOfItems& one) {
        // A track repeats itself unless its processing is phase-based; other processors must
        // implement IMetOnEveryLap, through which they learn of the skipped laps.
        if (one.myClass->kind == ObjectKind::Track) return !one.isProcessingPhaseBased;
        IMetOnEveryLap* const machine = dynamic_cast<IMetOnEveryLap*>(&one);
        if (machine && stretches_ > 0) machines_.push_back(machine);
        return machine;
    }

    Place marked_;
    double leftThere_ = 0;
    unsigned stretches_ = 0;
    std::vector<IMetOnEveryLap*> machines_;  // met since the mark
};
}  // namespace

ItemTransported::ItemTransported() : ffCont_(*this) { layersIds = {3}; }

void ItemTransported::setTransportedValue(double value) {
    if (!std::isfinite(value)) return;
    transportedValue_ = value;
    orderRedraw();
}

void ItemTransported::initProperties(Arguments& from) {
    BasicGameObject::initProperties(from);
    setTransportedValue(from.number(1));
    numItemsMerged = from.number(1);
    objType = from.whole();
    additionalBonuses.resize(size_t(std::clamp(from.whole(), 0, int(from.left()))));
    for (double& bonus : additionalBonuses) bonus = from.number();
    // An item taken from the pool starts afresh: with either flag still set, its first step would
    // end early.
    mustGo2Pool = isInPool = false;
    time2StayOnPlace_ = 0;
}

void ItemTransported::saveProperties(SaveWriter& to) const {
    const size_t place = to.position() + 2;  // after its number and its class
    BasicGameObject::saveProperties(to);
    // A loaded item falls straight down, so one that flies along an arc is saved where it will land.
    if (const std::optional<Point> end = ffCont_.getEndOfArc(); end && !moverObject_)
        to.change(place, end->x), to.change(place + 1, end->y);
    to.write(transportedValue_);
    to.write(numItemsMerged);
    to.write(objType);
    to.writeNumbers(additionalBonuses);
    to.write(proceedingPercentage);
    to.write(time2StayOnPlace_);
}

// Reads in the order in which saveProperties writes; a field put in between would shift all that
// follow.
void ItemTransported::loadProperties(SaveReader& from) {
    BasicGameObject::loadProperties(from);
    setTransportedValue(from.number());
    numItemsMerged = from.number();
    objType = from.whole();
    additionalBonuses = from.numbers();
    proceedingPercentage = from.numberSince("0.1.2");
    time2StayOnPlace_ = from.numberSince("0.4.0");
}

void ItemTransported::distribute2Layers(const std::vector<Sprite*>& layers) {
    if (!layers.empty()) freeFallParent_ = layers[0];
}

// ---- its way -------------------------------------------------------------------------------------------------------

void ItemTransported::calcStateInMoment(double ingameMoment) {
    BasicGameObject::calcStateInMoment(ingameMoment);
    double left = timePassedSinceLastCheck;
    // The pause is stored as a negative number. With -0.5 and a step of 0.2 nothing moves and -0.3
    // remains; a next step of 0.4 ends the pause and leaves 0.1 seconds for moving.
    if (time2StayOnPlace_ < 0) {
        left += time2StayOnPlace_;
        time2StayOnPlace_ = std::min(0., time2StayOnPlace_ + timePassedSinceLastCheck);
    }

    // One step may cross many processors. When that takes too long, the rest of the time waits for the next frame.
    const int64_t startedAt = Clock::milliseconds();
    LapCounter laps;
    for (int pass = 1; left > 0; ++pass) {
        Joint* const exit = moverObject_ ? moverObject_->getClosestExitJoint4Item(this) : nullptr;
        left = moveFor(left, exit);
        if (mustGo2Pool || isInPool) return;
        if (left > 0) left = laps.skipWholeOnes(*this, exit, left);
        if (pass % 20 == 0 && left > 0 && (Clock::milliseconds() - startedAt > 3 || pass >= MAX_PASSES)) {
            // Setting the last moment back makes the next step cover the unplayed seconds. The
            // step's length and the lifetime shrink by the same amount, so those seconds are not
            // counted twice.
            lastCalculatedMomentInSeconds -= left;
            timePassedSinceLastCheck -= left;
            totalLifeTime -= left;
            break;
        }
    }

    if (const Ref<Sprite> layer = std::exchange(orderedNewParent_, nullptr); layer && layer != parent())
        layer->add(this);
    if (moverObject_)
        moverObject_->defineItemPosition(this);
    else
        changePos(ffCont_.position());
    if (canBRotated) rollController_.turn(*this, timePassedSinceLastCheck);
    redrawIfOrdered();
}

void ItemTransported::redrawIfOrdered() {
    if (std::exchange(hasOrder2UpdateVisual_, false)) actualizeVisualsFromCurrentPhaseAndState();
}

// Seconds left over mean that the fall has ended. With a processor below, the item goes on there
// within the same step; otherwise it is lost and all the items merged in it are counted.
double ItemTransported::fallFor(double seconds) {
    const double left = ffCont_.receiveFallTime(seconds);
    if (left <= 0) return 0;
    if (ffCont_.objWhereImFalling()) {
        ffCont_.passItem2Mover();
        return left;
    }
    mustGo2Pool = true;
    world().countEarning(numItemsMerged, Earning::ITEMS_LOST);
    return 0;
}

double ItemTransported::moveFor(double seconds, Joint* exit) {
    if (!moverObject_) return fallFor(seconds);
    const double reached = moverObject_->calcNewProceedingPercentage4Item(this, proceedingPercentage, seconds);
    const double limit = exit ? exit->percentage2Get : 1;
    if (reached < limit) {
        proceedingPercentage = reached;
        return 0;
    }
    // Splits the time in proportion to the progress. From .2 to an exit at .8, a reach of 1.1 in 2
    // seconds gives over .3 and used .6, so 2 * .3 / .9, about .67 seconds, are left.
    const double over = reached - limit, used = limit - proceedingPercentage;
    const double left = over + used > 0 ? seconds * over / (over + used) : 0;
    proceedingPercentage = limit;
    if (exit) {
        exit->handleItemTransition(this);
        return left;
    }
    // No exit is open and the end is reached. If the last joint's target does not let items pass
    // when unavailable, the item waits here and the rest of the step is dropped. Otherwise it
    // jumps to the first open joint beyond, or falls.
    Joint* last = moverObject_->findFinalJointAfterPerc(proceedingPercentage);
    if (last && !last->obTo->willPassItemIfUnavailable) return 0;  // it waits for its turn
    if (Joint* further = last ? last->findNextJointWhichCanPassObject(this) : nullptr)
        further->handleItemTransition(this);
    else
        startFreeFall();
    return left;
}

void ItemTransported::attach2Mover(ProcessorOfItems* processor, double progress) {
    moverObject_ = processor;
    proceedingPercentage = progress;
}

// The mover is cleared before the processor is told, so during both calls the item already counts
// as uncarried. The Ref keeps the processor alive until they are done.
void ItemTransported::completeActionsAtCurrentMoverObject() {
    const Ref<ProcessorOfItems> processor = std::exchange(moverObject_, nullptr);
    if (!processor) return;
    processor->clearSlotFromItem(this);
    processor->finalizeItemProcessing(this);
}

void ItemTransported::startFreeFall(double speed) {
    // Setting prevParent_ too makes a later restorePrevParent keep the item in the layer for
    // falling.
    orderedNewParent_ = prevParent_ = freeFallParent_;
    const Ref<ProcessorOfItems> processor = moverObject_;
    if (processor)
        ffCont_.startFreeFall(processor->getMovedItemCoords(1), processor->endDropProp(), speed);
    else
        ffCont_.startFreeFall(position(), nullptr, speed);
}

void ItemTransported::startParabolicFall(Point end, double speed, double arc) {
    orderedNewParent_ = prevParent_ = freeFallParent_;
    ffCont_.startParabolicFall(moverObject_ ? moverObject_->getMovedItemCoords(1) : position(), end, speed, arc);
}

double ItemTransported::getFallDist2ReachWorldEnd(double fromY) const {
    return world().getFallDist2ReachWorldEnd(fromY, isHeavierThanAir);
}

void ItemTransported::setRolling(double omega) {
    if (canBRotated) rollController_.setRotation(omega);
}

void ItemTransported::jump2NewParent(Sprite* container) {
    prevParent_ = parent();
    orderedNewParent_ = container;
}

// ---- melting and resting -------------------------------------------------------------------------------------------

bool ItemTransported::canMergeWithItem(const ItemTransported* other) const {
    return other->myClass == myClass && other->objType == objType;
}

void ItemTransported::mergeWithItem(const ItemTransported* other) {
    const double number = numItemsMerged + other->numItemsMerged;
    // The progress becomes the mean weighted by number: 3 items at .2 and 1 at .6 meet at .3. A
    // total of zero would divide by zero, so the progress then stays.
    if (number != 0)
        proceedingPercentage =
            (proceedingPercentage * numItemsMerged + other->proceedingPercentage * other->numItemsMerged) / number;
    numItemsMerged = number;
    setTransportedValue(transportedValue_ + other->transportedValue_);
}

void ItemTransported::acquireItem(ItemTransported* other) {
    mergeWithItem(other);
    other->mustGo2Pool = true;
}

void ItemTransported::reserveItemParams(double value, double number) {
    setTransportedValue(transportedValue_ + value);
    numItemsMerged += number;
}

void ItemTransported::back2Pool() {
    setVisible(false);
    mustGo2Pool = false;
    // The exchange hands the item to the factory just once, even when this is called again.
    if (!std::exchange(isInPool, true)) myFactory->keepInPool(this);
    if (ProcessorOfItems* processor = std::exchange(moverObject_, nullptr)) processor->clearSlotFromItem(this);
}

void ItemTransported::prepare4Removal() {
    BasicGameObject::prepare4Removal();
    if (ProcessorOfItems* processor = std::exchange(moverObject_, nullptr)) processor->clearSlotFromItem(this);
}

void ItemTransported::getRemovedFromScreenCompletely() {
    BasicGameObject::getRemovedFromScreenCompletely();
    orderedNewParent_ = freeFallParent_ = prevParent_ = nullptr;  // or it would keep its layers alive
}
