#pragma once

#include "platform/geometry.h"

class AnyObjectList;
class BasicGameObject;
class ItemTransported;
class ProcessorOfItems;

/// Finds what catches a falling item: tracks and open machines, filed by the squares of the world that they touch.
class GridOfDropReceivers {
public:
    static constexpr int SIDE = 100;

    void recalcContainersContents(const std::vector<BasicGameObject*>& changed);  ///< others than processors do not count
    void recalcContainersContents(const AnyObjectList& changed);
    void unregisterProcessorFromContainers(const ProcessorOfItems* processor);
    void clearAll() { columns_.clear(); }

    struct Receiver {
        ProcessorOfItems* processor = nullptr;
        double distance = 0;  ///< signed, y grows downwards
    };
    /// The nearest one straight below an item, or above one that is lighter than air.
    Receiver findClosestItemWhere2FallFrom(Point from, const ItemTransported* item) const;

private:
    void add(ProcessorOfItems* processor);

    using Column = std::map<int, std::vector<ProcessorOfItems*>>;  // by row
    std::map<int, Column> columns_;
};
