#pragma once

#include "service/chance.h"

/// A save as a stranger might mail it: with odd numbers in so many of its cells.
inline std::vector<double> spoilCells(std::vector<double> cells, size_t numWrong) {
    constexpr double ODD[] = {0, 1, -1, .5, 3, 70, 120, 132, 1e3, -1e5, 1e9, 4e18, -1e300, 1e-300, INFINITY, NAN};
    const auto anyOf = [](size_t size) { return size_t(Chance::next() * double(size)); };
    for (; numWrong > 0; --numWrong) cells[anyOf(cells.size())] = ODD[anyOf(std::size(ODD))];
    return cells;
}
