#pragma once

class SaveReader;
class SaveWriter;

/// What the world has earned and produced, by source: of all runs, of this run, and of this session.
class CoinsStatsController {
public:
    /// Sources; their numbers are saved.
    enum Source {
        COINS_FROM_TAPS = 1,
        FROM_REWARDS = 5,
        FROM_SALES = 6,
        FROM_CHEATS = 14,
        FIRST_MACHINE = 18,
        COINS_CASHED_BY_TAPS = 31,
        FLYING_COINS_CASHED_BY_TAPS = 35,
        ITEMS_LOST = 43
    };

    double totalEarningsAllRuns = 0;
    double totalEarningsThisRound = 0;

    void registerEarning(double value, int source, bool isMoney = true);
    double getEarningValOfType(int source) const;
    void reset();  ///< a new run begins
    void clearCurrentSessionEarningStats() { session_.clear(); }
    std::string generateEarningReport(bool is4InnerUse = true) const;

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    static constexpr size_t NUM_SOURCES = 48;

    std::array<double, NUM_SOURCES> thisRun_{};
    std::map<int, double> session_;
    bool isLoggingFromBeginning_ = false;
};
