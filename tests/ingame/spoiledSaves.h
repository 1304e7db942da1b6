#pragma once

#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "ingame/newcore/controllers/LoadingController.h"

/// A save as a stranger might mail it: with odd numbers in some of its cells.
inline std::vector<double> spoilCells(std::vector<double> cells, size_t numWrong) {
    constexpr double ODD[] = {0, 1, -1, .5, 3, 70, 120, 132, 1e3, -1e5, 1e9, 4e18, -1e300, 1e-300, INFINITY, NAN};
    const auto anyOf = [](size_t size) { return size_t(Chance::next() * double(size)); };
    for (; numWrong > 0; --numWrong) cells[anyOf(cells.size())] = ODD[anyOf(std::size(ODD))];
    return cells;
}

/// Spoils the world's save anew in each round. The game refuses it, or plays on, and then its money is still a number.
inline void expectToSurviveAnyNumbers(
    ProvingWorld& place, int rounds, size_t numWrong, const std::function<void()>& playMore = [] {}) {
    const std::vector<double> whole = place.save();
    int numPlayed = 0;
    for (int round = 0; round < rounds; ++round) {
        place.load(spoilCells(whole, numWrong));
        if (place.world->loadController->hasFailed()) continue;
        place.play(.1);
        place.play(2.5, .5);
        playMore();
        EXPECT_TRUE(std::isfinite(place.world->money)) << "in round " << round;
        ++numPlayed;
    }
    EXPECT_GT(numPlayed, rounds / 10) << "what is refused proves nothing";
}
