/*
 * Moves items along an arch between two machines and shows a fish over each. Each step first
 * advances the items, then pulls the ends of the path to the joined machines, and at last checks
 * whether the caravan is finished. Fish are kept in a pool: one is loaded when an item enters,
 * unloaded when its slot is cleared, and reused once it has faded out. Their motion runs on the
 * time of the outer world, in the refresh of the picture.
 */
#include "ingame/newcore/descendants/movers/underwater/SubCaravan.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "managers/Assets.h"
#include "platform/Image.h"

static const Registered<SubCaravan> subCaravan("SubCaravan");

/// A fish that grows out of nothing over an item, carries it, and swims away upwards after delivery.
class CaravanSubTransporter : public Image {
public:
    CaravanSubTransporter() : Image(Assets::DPW_TRANSPORT_FISH) {
        setPivot(BOTTOM_CENTER);
        setVisible(false);
    }

    const ItemTransported* load = nullptr;
    bool isFree() const { return !load && size_ == 0; }

    void swim(double seconds, const Rect& seen, double facing) {
        // Growing takes half a second, fading a whole one.
        size_ = std::clamp(size_ + (load ? 2 : -1) * seconds, 0., 1.);
        place_ = load ? load->position() : place_ - Point{0, 250 * seconds};
        const bool isSeen = size_ > 0 && seen.contains(place_);
        if (isSeen != visible()) setVisible(isSeen);
        // Size and place are already updated, so a fish out of view still fades and becomes free.
        if (!isSeen) return;
        moveTo(place_ - parent()->position());
        setScale(facing * size_, size_);
        setAlpha(size_);
    }

private:
    Point place_;  // in the world
    double size_ = 0;
};

SubCaravan::SubCaravan() { smoothesPrevItemPosition = canReceiveItemsFromDrop = false; }
// Defined here because the header only declares CaravanSubTransporter, and destroying `fish_`
// needs the whole type.
SubCaravan::~SubCaravan() = default;

void SubCaravan::saveProperties(SaveWriter& to) const {
    Mover::saveProperties(to);
    to.write(minStairY_);
}

void SubCaravan::loadProperties(SaveReader& from) {
    Mover::loadProperties(from);
    // Has to be read in the order of writing, after the base's properties. Older saves lack it and
    // keep the present value.
    minStairY_ = from.numberSince("0.2.8", minStairY_);
}

void SubCaravan::recalcParams() {
    constexpr double SPEED = 50;  // along the straight line between its ends
    Mover::recalcParams();
    time4FullProcessing = pathLength / SPEED;
}

Point SubCaravan::getMovedItemCoords(double progress) const {
    const Point onChord = Mover::getMovedItemCoords(progress);
    // The arch peaks halfway, pathLength / 2 above the chord: 200 for a length of 400. As y grows
    // downwards, max() limits the height.
    return {onChord.x, std::max(minStairY_, onChord.y - progress * (1 - progress) * 2 * pathLength)};
}

void SubCaravan::calcStateInMoment(double ingameMoment) {
    Mover::calcStateInMoment(ingameMoment);
    followEnds();
    // A new caravan must therefore have its incoming joint before its first step, or it is removed
    // at once.
    if (incomingJoints().empty() && areAllSlotsClear()) prepare4Removal();
}

void SubCaravan::followEnds() {
    for (const Joint* joint : incomingJoints())
        if (const Point outlet = joint->obFrom->getMovedItemCoords(1); outlet != ptStart) applyNewPointValue(outlet, 0);
    for (const Joint* joint : outgoingJoints())
        if (const Point inlet = joint->obTo->getMovedItemCoords(0); inlet != ptEnd) applyNewPointValue(inlet, 1);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void SubCaravan::initializeItemProcessing(ItemTransported* item) {
    Mover::initializeItemProcessing(item);
    item->setRolling(0);
    const auto free = std::ranges::find_if(fish_, [](const auto& one) { return one->isFree(); });
    (free != fish_.end() ? free->get() : add(fish_.emplace_back(make<CaravanSubTransporter>())))->load = item;
}

void SubCaravan::clearSlotFromItem(const ItemTransported* item) {
    for (const Ref<CaravanSubTransporter>& one : fish_)
        if (one->load == item) one->load = nullptr;
    Mover::clearSlotFromItem(item);
}

void SubCaravan::actualizeVisualsFromCurrentPhaseAndState() {
    const double seconds = world().timeController->outerWorldDt, facing = ptEnd.x > ptStart.x ? -1 : 1;
    for (const Ref<CaravanSubTransporter>& one : fish_)
        one->swim(seconds, world().visualization->screenRectWithFieldsInWorld, facing);
}
