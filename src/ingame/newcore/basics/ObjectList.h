#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

/// One of the world's lists. An object's `arId` is always its place in the list.
class AnyObjectList {
public:
    int size() const { return int(objects_.size()); }
    bool isEmpty() const { return objects_.empty(); }
    BasicGameObject* any(int index) const { return objects_[size_t(index)].get(); }
    void append(BasicGameObject* object);
    std::vector<Ref<BasicGameObject>> takeQueued();  ///< removes and returns those that are queued for removal
    void clear() { objects_.clear(); }

private:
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
