#include "ingame/newcore/controllers/GridOfDropReceivers.h"

#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/basics/ObjectList.h"

namespace {
int cellOf(double coordinate) { return toWhole(std::floor(coordinate / GridOfDropReceivers::SIDE)); }

/// The part of the world in which a processor can catch something; nothing when it never does.
std::optional<Rect> catchingArea(const BasicGameObject* object) {
    if (const Mover* track = as<const Mover>(object))
        return Rect{track->ptStart.x, track->ptStart.y, track->ptStart.x, track->ptStart.y}.joined(
            {track->ptEnd.x, track->ptEnd.y, track->ptEnd.x, track->ptEnd.y});
    const Machine* machine = as<const Machine>(object);
    if (!machine || !machine->canReceiveItemsFromDrop) return {};
    return machine->getOuterCoordsOfEnterZone();
}

/// The height at which something falling along a vertical is caught.
std::optional<double> catchingHeight(const ProcessorOfItems* processor, double x) {
    if (const Mover* track = as<const Mover>(processor)) return track->getInersectionFromVertLine(x);
    const Rect zone = static_cast<const Machine*>(processor)->getOuterCoordsOfEnterZone();
    return x >= zone.left && x <= zone.right ? std::optional(zone.top) : std::nullopt;
}
}  // namespace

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

void GridOfDropReceivers::add(ProcessorOfItems* processor) {
    const std::optional<Rect> area = catchingArea(processor);
    if (!area) return;
    const int first = cellOf(area->left), end = toWhole(std::ceil(area->right / SIDE));
    for (int column = first; column < end; ++column) columns_[column].push_back(processor);
    spans_[processor] = {first, end};
}

void GridOfDropReceivers::unregisterProcessorFromContainers(const ProcessorOfItems* processor) {
    const auto span = spans_.find(processor);
    if (span == spans_.end()) return;
    for (int column = span->second.first; column < span->second.second; ++column) std::erase(columns_[column], processor);
    spans_.erase(span);
}

template <class Accepts>
GridOfDropReceivers::Receiver GridOfDropReceivers::findNearest(Point from, bool isBelow, Accepts accepts) const {
    Receiver nearest;
    const auto column = columns_.find(cellOf(from.x));
    if (column == columns_.end()) return nearest;
    for (ProcessorOfItems* processor : column->second) {
        const std::optional<double> height = catchingHeight(processor, from.x);
        if (!height) continue;
        const double distance = *height - from.y;
        if (isBelow ? distance <= 0 : distance >= 0) continue;
        // A track lies in front of a machine at the same height.
        const double lead = std::abs(nearest.distance) - std::abs(distance);
        if (nearest.processor && (lead < 0 || (lead == 0 && !is<const Mover>(processor)))) continue;
        if (accepts(processor)) nearest = {processor, distance};
    }
    return nearest;
}

GridOfDropReceivers::Receiver GridOfDropReceivers::findClosestItemWhere2FallFrom(Point from, const ItemTransported* item) const {
    return findNearest(from, item->isHeavierThanAir,
                       [item](const ProcessorOfItems* processor) { return processor->canTakeMovedObjectFromDrop(item); });
}

EndDropProperty GridOfDropReceivers::findEndDrop(Point from, const ProcessorOfItems* left) const {
    const auto isAnother = [left](const ProcessorOfItems* processor) { return processor != left; };
    const Receiver below = findNearest(from, true, isAnother), above = findNearest(from, false, isAnother);
    return {below.processor ? below.distance : -1, above.processor ? above.distance : 1, below.processor, above.processor};
}
