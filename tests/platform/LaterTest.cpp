/*
 * Checks that work given to Later::ask runs on another thread, while results and posted calls wait
 * until the game's thread collects them with finish() or runDue().
 */
#include "platform/Later.h"

#include <gtest/gtest.h>

#include <thread>

TEST(Later, HandsResultsToTheGamesOwnThread) {
    const auto game = std::this_thread::get_id();
    int sum = 0;
    for (int i = 1; i <= 100; ++i)
        Later::ask([i] { return std::pair(i, std::this_thread::get_id()); },
                   [&](std::pair<int, std::thread::id> result) {
                       EXPECT_NE(result.second, game);
                       EXPECT_EQ(std::this_thread::get_id(), game);
                       sum += result.first;
                   });
    // No result may arrive before finish(), however early the work is done.
    EXPECT_EQ(sum, 0);
    Later::finish();
    EXPECT_EQ(sum, 5050);
}

TEST(Later, CallsInOrderAndLeavesWhatACallPostsForTheNextFrame) {
    std::string calls;
    Later::post([&] {
        calls += 'a';
        // Posted while runDue() is at work, so it waits for the next one.
        Later::post([&] { calls += 'c'; });
    });
    Later::post([&] { calls += 'b'; });
    Later::runDue();
    EXPECT_EQ(calls, "ab");
    Later::runDue();
    EXPECT_EQ(calls, "abc");
}
