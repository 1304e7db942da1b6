// The classes of world objects, as saves, searches and callback tables know them.
#pragma once

#include "platform/Ref.h"

class BasicGameObject;

/// The six families; each has its own list in the world. Scans of the whole world go in this order.
enum class ObjectKind { Machine, Item, Track, Connection, Joint, Background };
constexpr int NUM_OBJECT_KINDS = 6;

struct ObjectClass {
    std::string_view name;
    int id;  ///< in saves; it never changes
    ObjectKind kind;
    Ref<BasicGameObject> (*make)();

    static const ObjectClass* find(int id);  ///< nothing for a number without a class
    static const ObjectClass* find(std::string_view name);
};

template <class T>
inline const ObjectClass* registeredClass = nullptr;  // filled by Registered<T> before main begins

/// The descriptor of exactly this class, to be compared where subclasses do not count.
template <class T>
const ObjectClass* classOf() {
    return registeredClass<T>;
}
