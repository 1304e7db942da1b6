#pragma once

#include "platform/geometry.h"

class AnyObjectList;
class BasicGameObject;
class ItemTransported;
class Machine;
class Mover;
class ProcessorOfItems;
struct EndDropProperty;

/// Finds what catches a falling item: tracks and open machines, filed by the columns of the world that they reach into.
class GridOfDropReceivers {
public:
    static constexpr int SIDE = 100;  ///< of a column

    void recalcContainersContents(const std::vector<BasicGameObject*>& changed);
    void recalcContainersContents(const AnyObjectList& changed);
    void react2NewEnds(Mover* track);  ///< if it is filed at all
    void unregisterProcessorFromContainers(const ProcessorOfItems* processor);
    void clearAll() { columns_.clear(), spans_.clear(); }

    struct Receiver {
        ProcessorOfItems* processor = nullptr;
        double distance = 0;  ///< signed, y grows downwards
    };
    /// The nearest receiver that takes the item now: straight below it, or above it if it is lighter than air.
    Receiver findClosestItemWhere2FallFrom(Point from, const ItemTransported* item) const;

    /// The height at which a track or an open machine catches what falls from there; nothing when it falls past.
    static std::optional<double> catchingHeight(const ProcessorOfItems* receiver, Point from);
    static bool isCaughtAt(Point place, const ProcessorOfItems* receiver);  ///< without falling any further

    /// The nearest receivers below and above the place where items leave a processor, whatever the items are.
    EndDropProperty findEndDrop(Point from, const ProcessorOfItems* left) const;

private:
    struct Column {
        std::vector<Mover*> tracks;
        std::vector<Machine*> machines;
    };
    void add(ProcessorOfItems* processor);
    template <class Accepts>
    Receiver findNearest(Point from, bool isBelow, Accepts accepts) const;

    std::unordered_map<int, Column> columns_;
    std::unordered_map<const ProcessorOfItems*, std::pair<int, int>> spans_;  // the first and the last column of each
};
