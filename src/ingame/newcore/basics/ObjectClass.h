// The classes of world objects, as saves, searches and callback tables know them.
#pragma once

#include "platform/Ref.h"

class BasicGameObject;
class ProcessorOfItems;

using ProcessorCallback = std::function<void(ProcessorOfItems*)>;

/// The six families; each has its own list in the world. Scans of the whole world go in this order.
enum class ObjectKind { Machine, Item, Track, Connection, Joint, Background };
constexpr int NUM_OBJECT_KINDS = 6;

/// The number of a class is its place in this list. Saves hold these numbers: only ever append.
inline constexpr const char* CLASS_NAMES[] = {
#include "ingame/newcore/basics/classIds.inc"
};

/// A class by its name. A name that the list lacks does not compile.
struct ClassName {
    consteval ClassName(const char* name) {
        while (!isSame(CLASS_NAMES[id], name)) ++id;  // out of bounds: append the class to basics/classIds.inc
    }
    int id = 0;

private:
    static consteval bool isSame(const char* a, const char* b) {
        while (*a && *a == *b) ++a, ++b;
        return *a == *b;
    }
};

struct ObjectClass {
    std::string_view name = {};
    int id = -1;  ///< in saves; it never changes
    ObjectKind kind = {};
    Ref<BasicGameObject> (*make)() = nullptr;

    static const ObjectClass* find(int id);  ///< nothing for a number without a class
    static const ObjectClass* find(ClassName name) { return find(name.id); }
};

template <class T>
inline constinit ObjectClass registeredClass;  // filled by Registered<T> before main begins

/// The descriptor of exactly this class, to be compared where subclasses do not count. T need only be declared.
template <class T>
constexpr const ObjectClass* classOf() {
    return &registeredClass<T>;
}
