#include "ingame/newcore/basics/ObjectClass.h"

#include <list>

#include "ingame/newcore/basics/registration.h"

namespace {
// The number of a class is its place in this list. Saves hold these numbers: only ever append.
constexpr std::string_view NAMES[] = {
#include "ingame/newcore/basics/classIds.inc"
};

// Filled while the program starts, in no particular order, so it is made on first use. Classes that are not in the list,
// such as those of tests, stand behind it.
std::vector<const ObjectClass*>& classes() {
    static std::vector<const ObjectClass*> byId(std::size(NAMES));
    return byId;
}
}  // namespace

const ObjectClass* ObjectClass::find(int id) {
    return id >= 0 && size_t(id) < classes().size() ? classes()[size_t(id)] : nullptr;
}

const ObjectClass* ObjectClass::find(std::string_view name) {
    for (const ObjectClass* type : classes())
        if (type && type->name == name) return type;
    return nullptr;
}

const ObjectClass* registerClass(std::string_view name, ObjectKind kind, Ref<BasicGameObject> (*make)()) {
    static std::list<ObjectClass> all;
    ObjectClass& made = all.emplace_back(ObjectClass{name, -1, kind, make});
    for (size_t i = std::size(NAMES); i-- > 0;)
        if (NAMES[i] == name) classes()[size_t(made.id = int(i))] = &made;
    if (made.id < 0) {
        made.id = int(classes().size());
        classes().push_back(&made);
    }
    return &made;
}
