/*
 * Files receivers by vertical strips of the world, so that a search from a point looks only at the
 * strip that holds its x. A track or machine is entered in each strip it spans, and spans_
 * remembers which, so that it can be taken out even after it has moved. A receiver that moves has
 * to be filed again, and one that is destroyed has to be unregistered before, because the strips
 * hold bare pointers. Both searches go through findNearest, which measures with catchingHeight.
 */
#include "ingame/newcore/controllers/GridOfDropReceivers.h"

#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/basics/ObjectList.h"

// Rounds down, not towards zero: x = -50 lands in column -1, while a plain cast would put it into
// column 0 together with x = 50.
static int cellOf(double coordinate) { return toWhole(std::floor(coordinate / GridOfDropReceivers::SIDE)); }

// What is not a track is taken for a machine without a check, so pass nothing else.
std::optional<double> GridOfDropReceivers::catchingHeight(const ProcessorOfItems* receiver, Point from) {
    if (const Mover* track = as<const Mover>(receiver)) return track->getIntersectionFromVertLine(from.x);
    const Machine* const machine = static_cast<const Machine*>(receiver);
    const Rect zone = machine->getOuterCoordsOfEnterZone();
    if (from.x < zone.left || from.x > zone.right) return {};
    // With the top at 200 and insideHeight 30, an item at y = 180 is inside and gets 179.5, so
    // isCaughtAt holds; one at 170 gets 200 and still has to fall.
    const bool isInside = from.y <= zone.top && from.y > zone.top - machine->insideHeight;
    return isInside ? from.y - .5 : zone.top;
}

bool GridOfDropReceivers::isCaughtAt(Point place, const ProcessorOfItems* receiver) {
    const std::optional<double> height = catchingHeight(receiver, place);
    return height && std::abs(*height - place.y) <= 1;
}

void GridOfDropReceivers::recalcContainersContents(const std::vector<BasicGameObject*>& changed) {
    for (BasicGameObject* object : changed)
        if (ProcessorOfItems* processor = as<ProcessorOfItems>(object)) {
            unregisterProcessorFromContainers(processor);
            add(processor);
        }
}

void GridOfDropReceivers::recalcContainersContents(const AnyObjectList& changed) {
    std::vector<BasicGameObject*> all;
    for (int i = 0; i < changed.size(); ++i) all.push_back(changed.any(i));
    recalcContainersContents(all);
}

void GridOfDropReceivers::react2NewEnds(Mover* track) {
    if (spans_.contains(track)) recalcContainersContents({track});
}

// Expects the processor to be unfiled, or it would be listed twice. A track from x = 150 to 420
// goes into columns 1 to 4.
void GridOfDropReceivers::add(ProcessorOfItems* processor) {
    if (!processor->canReceiveItemsFromDrop) return;
    const auto file = [&](auto* receiver, auto Column::*list, double left, double right) {
        const auto& [first, last] = spans_[processor] = {cellOf(left), cellOf(right)};
        for (int column = first; column <= last; ++column) (columns_[column].*list).push_back(receiver);
    };
    if (Mover* track = as<Mover>(processor))
        file(track, &Column::tracks, std::min(track->ptStart.x, track->ptEnd.x),
             std::max(track->ptStart.x, track->ptEnd.x));
    if (Machine* machine = as<Machine>(processor))
        file(machine, &Column::machines, machine->getOuterCoordsOfEnterZone().left,
             machine->getOuterCoordsOfEnterZone().right);
}

void GridOfDropReceivers::unregisterProcessorFromContainers(const ProcessorOfItems* processor) {
    // The stored span counts here, not the present position, which may already lie in other
    // columns.
    const auto span = spans_.find(processor);
    if (span == spans_.end()) return;
    for (int column = span->second.first; column <= span->second.second; ++column) {
        std::erase(columns_[column].tracks, processor);
        std::erase(columns_[column].machines, processor);
    }
    spans_.erase(span);
}

// At equal heights the first one found wins, so a track comes before a machine.
template <class Accepts>
GridOfDropReceivers::Receiver GridOfDropReceivers::findNearest(Point from, bool isBelow, Accepts accepts) const {
    Receiver nearest;
    const auto column = columns_.find(cellOf(from.x));
    if (column == columns_.end()) return nearest;
    const auto compare = [&](ProcessorOfItems* processor) {
        const std::optional<double> height = catchingHeight(processor, from);
        const double distance = height ? *height - from.y : 0;
        // A distance of 0 fits neither direction, which also drops receivers without a catching
        // height.
        if (isBelow ? distance <= 0 : distance >= 0) return;
        if (nearest.processor && std::abs(distance) >= std::abs(nearest.distance)) return;
        // Asked last, so that accepts is called only for a receiver that would win.
        if (accepts(processor)) nearest = {processor, distance};
    };
    for (Mover* track : column->second.tracks) compare(track);
    for (Machine* machine : column->second.machines) compare(machine);
    return nearest;
}

GridOfDropReceivers::Receiver GridOfDropReceivers::findClosestItemWhere2FallFrom(Point from,
                                                                                 const ItemTransported* item) const {
    return findNearest(from, item->isHeavierThanAir, [item](const ProcessorOfItems* processor) {
        return processor->canTakeMovedObjectFromDrop(item);
    });
}

EndDropProperty GridOfDropReceivers::findEndDrop(Point from, const ProcessorOfItems* left) const {
    const auto isAnother = [left](const ProcessorOfItems* processor) { return processor != left; };
    const Receiver below = findNearest(from, true, isAnother), above = findNearest(from, false, isAnother);
    // Found distances are positive below and negative above, so -1 below and 1 above can only mean
    // that nothing is there.
    return {below.processor ? below.distance : -1, above.processor ? above.distance : 1, below.processor,
            above.processor};
}
