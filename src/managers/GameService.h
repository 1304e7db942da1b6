#pragma once

/// Whoever keeps achievements and leaderboards for all players. This one, which the game comes with, keeps nothing.
class GameService {
public:
    static constexpr const char* EXPLORATION = "worlds_exploration_points";  ///< our leaderboard

    static GameService& current() { return *current_; }

    GameService() : before_(std::exchange(current_, this)) {}  ///< the newest one serves, as long as it lives
    GameService(const GameService&) = delete;
    virtual ~GameService() { current_ = before_; }

    virtual bool isAvailable() const { return false; }
    virtual void reportAchievement(std::string_view /*id*/, double /*shareDone*/) {}

    struct Standing {
        double score;
        int rank;
    };
    virtual void submitLeaderboardsScore(std::string_view /*leaderboard*/, double /*score*/) {}
    virtual void askForStanding(std::string_view /*leaderboard*/, std::function<void(Standing)>) {
    }  ///< may never answer
    virtual void showLeaderboard(std::string_view /*leaderboard*/) {}

private:
    static GameService* current_;
    GameService* const before_;
};
