#pragma once

#include "ingame/newcore/controllers/Earning.h"

class SaveReader;
class SaveWriter;

/// What the world has earned and produced, by source: of all runs, of this run, and of this session.
class CoinsStatsController {
public:
    double totalEarningsAllRuns = 0;
    double totalEarningsThisRound = 0;

    void registerEarning(double value, Earning source);
    double getEarningValOfType(Earning source) const { return thisRun_[size_t(source)]; }
    void reset();  ///< a new run begins
    void clearCurrentSessionEarningStats() { session_.clear(); }
    std::string generateEarningReport(bool is4InnerUse = true) const;

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    static constexpr size_t NUM_SOURCES = size_t(Earning::COUNT);

    std::array<double, NUM_SOURCES> thisRun_{};
    std::map<int, double> session_;
    bool isLoggingFromBeginning_ = false;
};
