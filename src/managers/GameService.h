#pragma once

#include "managers/Pluggable.h"

/// A service with achievements and leaderboards for all players. This one, which the game comes with, keeps nothing.
class GameService : public Pluggable<GameService> {
public:
    static constexpr const char* EXPLORATION = "worlds_exploration_points";  ///< our leaderboard

    virtual bool isAvailable() const { return false; }
    virtual void reportAchievement(std::string_view /*id*/, double /*shareDone*/) {}

    struct Standing {
        double score;
        int rank;
    };
    virtual void submitLeaderboardsScore(std::string_view /*leaderboard*/, double /*score*/) {}
    /// The answer may never come.
    virtual void askForStanding(std::string_view /*leaderboard*/, std::function<void(Standing)>) {}
    virtual void showLeaderboard(std::string_view /*leaderboard*/) {}
};
