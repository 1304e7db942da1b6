// Counted pointers. Whoever keeps something holds a Ref; arguments and locals are plain pointers and
// references.
#pragma once

#include <cstddef>
#include <utility>

class Counted {
public:
    Counted(const Counted&) = delete;
    Counted& operator=(const Counted&) = delete;

    void hold() const { ++holders_; }
    void release() const {
        if (--holders_ == 0) delete this;
    }

protected:
    Counted() = default;
    virtual ~Counted() = default;

private:
    mutable int holders_ = 1;  // the maker's: a constructor may lend `this` to a Ref and survive it
};

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object) {
        if (object_) object_->hold();
    }
    Ref(const Ref& other) : Ref(other.object_) {}
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(other.get()) {}
    ~Ref() {
        if (object_) object_->release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    operator T*() const& { return object_; }
    operator T*() const&& = delete;  // a temporary Ref may be the last to keep the object
    explicit operator bool() const { return object_; }
    friend bool operator==(const Ref& ref, std::nullptr_t) { return !ref.object_; }

private:
    T* object_ = nullptr;
};

/// Takes over the maker's hold on a new object.
template <class T>
Ref<T> adopt(T* fresh) {
    Ref<T> made(fresh);
    fresh->release();
    return made;
}

template <class T, class... Args>
Ref<T> make(Args&&... args) {
    return adopt(new T(std::forward<Args>(args)...));
}

/// The object as a T or one of its subclasses, or nothing.
template <class T, class U>
T* as(U* object) {
    return dynamic_cast<T*>(object);
}
template <class T, class U>
T* as(const Ref<U>& object) {
    return dynamic_cast<T*>(object.get());
}
template <class T, class U>
bool is(const U& object) {
    return as<T>(object) != nullptr;
}
