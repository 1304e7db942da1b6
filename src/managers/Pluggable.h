#pragma once

/// A service that the build for a store or a phone may replace. The newest object of the class is the one in use, as
/// long as it lives; the first is the one that the game comes with, made in the class's own .cpp.
template <class Service>
class Pluggable {
public:
    static Service& current() { return static_cast<Service&>(*current_); }
    static bool isAnyPluggedIn() { return current_->before_; }

    Pluggable() : before_(std::exchange(current_, this)) {}
    Pluggable(const Pluggable&) = delete;
    virtual ~Pluggable() { current_ = before_; }

private:
    static inline Pluggable* current_ = nullptr;
    Pluggable* const before_;
};
