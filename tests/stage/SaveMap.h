#pragma once

#include "ingame/newcore/basics/ObjectClass.h"

/// Where everything lies in a whole save.
struct SaveMap {
    static constexpr size_t CLASS = 2, SOURCE = 14, TARGET = 15;  ///< cells of a record; only connections have ends

    struct Record {
        const ObjectClass* type;  ///< none for the head, which is all that comes before the objects
        size_t start, length;
        std::string_view name() const { return type ? type->name : "head"; }
        bool isOf(ObjectKind kind) const { return type && type->kind == kind; }
    };
    std::vector<Record> records;  ///< the head first
    std::vector<size_t> lists;    ///< where the six lists of objects begin

    explicit SaveMap(const std::vector<double>& cells);
    std::string describe(size_t cell) const;
};

/// Says which is the first cell that holds no number; empty when there is none.
std::string findNoNumber(const std::vector<double>& cells);
