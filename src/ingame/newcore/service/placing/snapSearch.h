// How something that is let go finds its place: the points of a grid around it are judged, and the best one is taken. A
// verdict can be of any type that has a `place`.
#pragma once

#include "service/plane.h"

namespace SnapSearch {
constexpr double STEP = 10, REACH = 50;  // to each side

auto judgePlacesAround(Point from, auto judge, double reach = REACH) {
    std::vector<decltype(judge(from))> verdicts;
    verdicts.reserve(size_t(std::pow(2 * reach / STEP + 1, 2)));
    for (double x = -reach; x <= reach; x += STEP)
        for (double y = -reach; y <= reach; y += STEP) verdicts.push_back(judge(from + Point{x, y}));
    return verdicts;
}

/// The one with the highest score above 0, and of those the nearest.
template <class Verdict>
const Verdict* findBest(const std::vector<Verdict>& all, Point from, auto score) {
    const Verdict* best = nullptr;
    int highest = 0;
    double distanceOfBest = 0;
    for (const Verdict& one : all) {
        const int points = std::invoke(score, one);
        const double distance = Routines::getDistBetweenPoints(from, one.place);
        if (points < std::max(1, highest) || (points == highest && distance >= distanceOfBest)) continue;
        best = &one;
        highest = points;
        distanceOfBest = std::trunc(distance);  // so that a hair's breadth does not decide
    }
    return best;
}
}  // namespace SnapSearch
