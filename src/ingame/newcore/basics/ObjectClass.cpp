#include "ingame/newcore/basics/ObjectClass.h"

#include "ingame/newcore/basics/registration.h"

// Filled while the program starts, in no particular order, so it is made on first use.
static std::vector<const ObjectClass*>& classes() {
    static std::vector<const ObjectClass*> byId(std::size(CLASS_NAMES));
    return byId;
}

const ObjectClass* ObjectClass::find(int id) {
    return id >= 0 && size_t(id) < classes().size() ? classes()[size_t(id)] : nullptr;
}

void registerClass(ObjectClass& type) {
    if (type.id < 0) {
        type.id = int(classes().size());
        classes().emplace_back();
    }
    classes()[size_t(type.id)] = &type;
    for (size_t id = size_t(type.id); id < std::size(CLASS_NAMES); ++id)  // one class has had two numbers
        if (CLASS_NAMES[id] == type.name) classes()[id] = &type;
}
