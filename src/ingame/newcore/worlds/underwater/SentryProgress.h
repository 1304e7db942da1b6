#pragma once

#include "service/SavedNumbers.h"

/// How far the scouts have got with one side of the world. Each time it is full, it needs more.
struct SentryProgress {
    enum Side { LEFT, TOP, RIGHT, BOTTOM };

    Side side;
    double neededPoints, coef;
    double storedPoints = 0;

    std::string_view direction() const { return std::array{"left", "top", "right", "bottom"}[side]; }
    bool isFull() const { return storedPoints >= neededPoints; }
    void complete() { storedPoints -= neededPoints, neededPoints *= coef; }
    void reset() { storedPoints = 0, neededPoints = 3; }

    void save(SaveWriter& to) const {
        for (double cell : {double(side), storedPoints, neededPoints, coef}) to.write(cell);
    }
    /// Ignores saved numbers with which it would stay full for ever.
    void load(SaveReader& from) {
        from.skip(1);
        storedPoints = from.number();
        neededPoints = from.positiveOr(neededPoints);
        if (const double factor = from.number(); factor > 1) coef = factor;
    }
};
