#pragma once

#include "ingame/newcore/basics/World.h"

/// Holds another machine, which may be sold at any time: from then on, this is null. Arguments and saves name the
/// machine by its number. Two machines must not hold each other.
template <class T>
class HeldMachine {
public:
    T* get() const { return machine_ && !machine_->isQueued4Removal ? machine_.get() : nullptr; }
    operator T*() const { return get(); }
    T* operator->() const { return get(); }
    void operator=(T* machine) { machine_ = machine; }

    int number() const { return get() ? get()->arId : -1; }
    void expect(int number) { expected_ = number; }  ///< for `find`, which follows at once or in `afterLoadProcessing`
    void find(const World& world) { machine_ = as<T>(world.objects.find(std::exchange(expected_, -1))); }

private:
    Ref<T> machine_;
    int expected_ = -1;
};
