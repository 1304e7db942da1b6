#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

/// What an object is made from: numbers, texts and objects in the order in which its classes read them, the base class
/// first. Whatever is missing, or of another kind than expected, gives the default.
class Arguments {
public:
    struct Argument {
        Argument() = default;
        Argument(double number) : value(number) {}
        Argument(const char* text) : value(text) {}
        Argument(std::string text) : value(std::move(text)) {}
        Argument(BasicGameObject* object) : value(object) {}
        template <class T>
        requires std::is_integral_v<T> || std::is_enum_v<T> Argument(T whole) : value(double(whole)) {}

        std::variant<std::monostate, double, std::string, Ref<BasicGameObject>> value;
    };

    Arguments(std::initializer_list<Argument> all) : all_(all) {}
    explicit Arguments(std::vector<Argument> all) : all_(std::move(all)) {}

    double number(double otherwise = 0) {
        const double* given = next<double>();
        return given && std::isfinite(*given) ? *given : otherwise;
    }
    int whole(int otherwise = 0) { return toWhole(number(otherwise)); }
    bool flag(bool otherwise = false) { return number(otherwise) == 1; }
    std::string text(std::string_view otherwise = "") {
        const std::string* given = next<std::string>();
        return given ? *given : std::string(otherwise);
    }
    template <class T>
    T* object() {
        const Ref<BasicGameObject>* given = next<Ref<BasicGameObject>>();
        return given ? as<T>(*given) : nullptr;
    }
    size_t left() const { return all_.size() - read_; }

private:
    template <class T>
    const T* next() {
        return read_ < all_.size() ? std::get_if<T>(&all_[read_++].value) : nullptr;
    }

    std::vector<Argument> all_;
    size_t read_ = 0;
};
