#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

/// One of the world's lists. An object's `arId` is its place in it, after every change.
class AnyObjectList {
public:
    int size() const { return int(objects_.size()); }
    bool isEmpty() const { return objects_.empty(); }
    BasicGameObject* any(int index) const { return objects_[size_t(index)].get(); }
    bool holds(const BasicGameObject* object) const;

    void append(BasicGameObject* object);
    void remove(const BasicGameObject* object);  ///< a stranger is left alone
    template <class Condition>
    int removeIf(Condition condition) {
        const size_t before = objects_.size();
        std::erase_if(objects_, [&](const Ref<BasicGameObject>& object) { return condition(object.get()); });
        if (before != objects_.size()) renumber(0);
        return int(before - objects_.size());
    }
    void clear() { objects_.clear(); }

private:
    void renumber(int from);

    std::vector<Ref<BasicGameObject>> objects_;
};

template <class T>
class ObjectList : public AnyObjectList {
public:
    T* operator[](int index) const { return static_cast<T*>(any(index)); }
    T* find(int index) const { return index >= 0 && index < size() ? (*this)[index] : nullptr; }

    /// For loops that neither add to the list nor take from it.
    struct Iterator {
        const ObjectList* list;
        int index;
        T* operator*() const { return (*list)[index]; }
        Iterator& operator++() { return ++index, *this; }
        bool operator!=(const Iterator& other) const { return index != other.index; }
    };
    Iterator begin() const { return {this, 0}; }
    Iterator end() const { return {this, size()}; }
};
