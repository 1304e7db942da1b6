#pragma once

#include "platform/Ref.h"

/// Knows the single instances of the game, to end them in order: they need each other to the last, and would otherwise
/// be destroyed in any order when the program ends.
class Singles {
public:
    static void endAll();  ///< the latest first

protected:
    void enrol();
    virtual void end() = 0;
    virtual ~Singles() = default;
};

/// The static field through which a class's one instance is reached.
template <class T>
class Single : public Ref<T>, Singles {
public:
    Single& operator=(Ref<T> instance) {
        if (instance) enrol();
        Ref<T>::operator=(std::move(instance));
        return *this;
    }

private:
    void end() override { *this = nullptr; }
};
