// A class of world objects makes itself known in its own .cpp file, with one line:
//     static const Registered<ClassicCog> classicCog("ClassicCog");
#pragma once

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

void registerClass(ObjectClass& type);

/// A class that only a test has. It gets a number after those of the game's classes.
struct Unlisted {
    std::string_view name;
};

template <class T>
class Registered {
public:
    explicit Registered(ClassName listed) : Registered(CLASS_NAMES[listed.id], listed.id) {}
    explicit Registered(Unlisted unlisted) : Registered(unlisted.name, -1) {}

private:
    Registered(std::string_view name, int id) {
        registeredClass<T> = {name, id, kindOf<T>(), []() -> Ref<BasicGameObject> { return make<T>(); }};
        registerClass(registeredClass<T>);
    }
};
