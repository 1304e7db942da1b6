// A class of world objects makes itself known in its own .cpp file, with one line:
//     const Registered<ClassicCog> registered("ClassicCog");
#pragma once

#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/basics/ObjectClass.h"

template <class T>
constexpr ObjectKind kindOf() {
    if constexpr (std::is_base_of_v<Machine, T>)
        return ObjectKind::Machine;
    else if constexpr (std::is_base_of_v<ItemTransported, T>)
        return ObjectKind::Item;
    else if constexpr (std::is_base_of_v<Mover, T>)
        return ObjectKind::Track;
    else if constexpr (std::is_base_of_v<Connection, T>)
        return ObjectKind::Connection;
    else if constexpr (std::is_base_of_v<Joint, T>)
        return ObjectKind::Joint;
    else
        return ObjectKind::Background;
}

const ObjectClass* registerClass(std::string_view name, ObjectKind kind, Ref<BasicGameObject> (*make)());

template <class T>
struct Registered {
    explicit Registered(std::string_view name) {
        registeredClass<T> = registerClass(name, kindOf<T>(), []() -> Ref<BasicGameObject> { return make<T>(); });
    }
};
