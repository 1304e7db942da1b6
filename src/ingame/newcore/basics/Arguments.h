#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

/// What an object is made from: numbers in the order in which its classes read them, the base class first. One that is
/// missing gives the default.
class Arguments {
public:
    struct Argument {
        Argument() = default;
        Argument(double number) : value(number) {}
        template <class T>
        requires std::is_integral_v<T> || std::is_enum_v<T> Argument(T whole) : value(double(whole)) {}

        std::optional<double> value;
    };

    Arguments(std::initializer_list<Argument> all) : all_(all) {}
    explicit Arguments(std::vector<Argument> all) : all_(std::move(all)) {}

    double number(double otherwise = 0) {
        const double given = left() > 0 ? all_[read_++].value.value_or(otherwise) : otherwise;
        return std::isfinite(given) ? given : otherwise;
    }
    int whole(int otherwise = 0) { return toWhole(number(otherwise)); }
    bool flag(bool otherwise = false) { return number(otherwise) == 1; }
    size_t left() const { return all_.size() - read_; }

private:
    std::vector<Argument> all_;
    size_t read_ = 0;
};
