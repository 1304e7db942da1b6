#pragma once

#include <typeindex>

#include "platform/Single.h"
#include "service/PooledObject.h"

/// Keeps the visuals that appear and disappear many times a minute, and hands out those that are free.
class MyPool : public Counted {
public:
    static inline Single<MyPool> pool;  ///< each game screen gets a new one, as the pictures may have changed

    /// Takes the first free object, or makes one if there is none. The arguments go to its `setProperties`.
    template <class T, class... Args>
    T* get(Args&&... args) {
        T& object = takeFree<T>();
        object.isInPool = false;
        object.setVisible(true);
        object.setProperties(std::forward<Args>(args)...);
        return &object;
    }

    /// For effects that end by themselves; without a pool there is nobody to see them.
    template <class T, class... Args>
    static void show(Args&&... args) {
        if (pool) pool->get<T>(std::forward<Args>(args)...);
    }

private:
    template <class T>
    T& takeFree() {
        auto& objects = objects_[typeid(T)];
        const auto free = std::ranges::find_if(objects, [](const auto& object) { return object->isInPool; });
        return static_cast<T&>(free == objects.end() ? *objects.emplace_back(make<T>()) : **free);
    }

    std::unordered_map<std::type_index, std::vector<Ref<PooledObject>>> objects_;
};
