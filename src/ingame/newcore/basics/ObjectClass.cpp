#include "ingame/newcore/basics/ObjectClass.h"

#include <list>

#include "ingame/newcore/basics/registration.h"

namespace {
// The number of a class is its place in this list. Saves hold these numbers: only ever append.
constexpr std::string_view NAMES[] = {
#include "ingame/newcore/basics/classIds.inc"
};

// Filled while the program starts, in no particular order, so it is made on first use.
std::array<const ObjectClass*, std::size(NAMES)>& classes() {
    static std::array<const ObjectClass*, std::size(NAMES)> byId{};
    return byId;
}
}  // namespace

const ObjectClass* ObjectClass::find(int id) {
    return id >= 0 && size_t(id) < std::size(NAMES) ? classes()[size_t(id)] : nullptr;
}

const ObjectClass* ObjectClass::find(std::string_view name) {
    const auto found = std::find(std::begin(NAMES), std::end(NAMES), name);
    return found == std::end(NAMES) ? nullptr : classes()[size_t(found - std::begin(NAMES))];
}

const ObjectClass* registerClass(std::string_view name, ObjectKind kind, Ref<BasicGameObject> (*make)()) {
    static std::list<ObjectClass> all;
    int id = -1;
    for (size_t i = std::size(NAMES); i-- > 0;)
        if (NAMES[i] == name) id = int(i);
    const ObjectClass* made = &all.emplace_back(ObjectClass{name, id, kind, make});
    for (size_t i = 0; i < std::size(NAMES); ++i)
        if (NAMES[i] == name) classes()[i] = made;
    return made;
}
