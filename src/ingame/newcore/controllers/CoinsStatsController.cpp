/*
 * Counts what the player earns, by source, for the current run and for the session, with money
 * totals for this run and for all runs. registerEarning feeds these sums, reset starts a new run,
 * and generateEarningReport turns them into text. The session's sums are neither saved nor reset,
 * while the others go through save2Ar and loadFromAr.
 */
#include "ingame/newcore/controllers/CoinsStatsController.h"

#include "globals/Translator.h"
#include "service/SavedNumbers.h"
#include "service/formatting.h"

// Indexed by the value of Earning, so the lines of earnings.inc must stand in its order.
static constexpr struct {
    std::string_view name;
    bool isMoney;
} SOURCES[] = {
#define EARNING(source, name, isMoney) {name, isMoney},
#include "ingame/newcore/controllers/earnings.inc"
#undef EARNING
};

void CoinsStatsController::registerEarning(double value, Earning source) {
    // A single NaN or infinity would stay in the sums and get into the save.
    if (!std::isfinite(value)) return;
    // Sums stop at the largest double and do not overflow to infinity.
    const auto add2 = [value](double& sum) { sum = std::min(sum + value, std::numeric_limits<double>::max()); };
    add2(thisRun_[size_t(source)]);
    add2(session_[int(source)]);
    // Sources that are not money are counted one by one but stay out of the totals.
    if (!SOURCES[size_t(source)].isMoney) return;
    add2(totalEarningsAllRuns);
    add2(totalEarningsThisRound);
}

void CoinsStatsController::reset() {
    totalEarningsThisRound = 0;
    thisRun_.fill(0);
    isLoggingFromBeginning_ = true;
}

std::string CoinsStatsController::generateEarningReport(bool is4InnerUse) const {
    using Entry = std::pair<int, double>;
    const auto show = [](double value) { return Routines::showNumberInAAFormat(value) + "; "; };
    const auto listLargestFirst = [&](std::vector<Entry> entries) {
        std::ranges::stable_sort(entries, std::greater(), &Entry::second);
        std::string list;
        for (const auto& [source, value] : entries)
            list += say("_0_: _1_", {say(SOURCES[size_t(source)].name), show(value)});
        return list;
    };

    std::vector<Entry> thisRun;
    for (size_t i = 0; i < NUM_SOURCES; ++i)
        if (thisRun_[i] > 0) thisRun.emplace_back(int(i), thisRun_[i]);
    std::string report;
    // For inner use, the part about this run stays untranslated and in the order of SOURCES;
    // otherwise it is translated and starts with the largest.
    if (is4InnerUse) {
        report = "TotalAll:" + show(totalEarningsAllRuns) + "TotalThis:" + show(totalEarningsThisRound);
        for (const auto& [source, value] : thisRun)
            report += std::string(SOURCES[size_t(source)].name) + ":" + show(value);
        report += std::string("isLoggingFromBeginning:") + (isLoggingFromBeginning_ ? "true" : "false");
    } else {
        report = say("Total earnings: ") + show(totalEarningsAllRuns) + say("Current earnings: ") +
                 show(totalEarningsThisRound) + listLargestFirst(thisRun);
    }
    return report + "\n\n------" + say("Current session") + "-------\n" +
           listLargestFirst({session_.begin(), session_.end()});
}

void CoinsStatsController::save2Ar(SaveWriter& to) const {
    to.write(totalEarningsAllRuns);
    to.write(totalEarningsThisRound);
    to.write(NUM_SOURCES);
    for (size_t i = 0; i < NUM_SOURCES; ++i) {
        to.write(double(i));
        to.write(thisRun_[i]);
    }
    to.write(isLoggingFromBeginning_);
}

void CoinsStatsController::loadFromAr(SaveReader& from) {
    totalEarningsAllRuns = from.fortune();
    totalEarningsThisRound = from.fortune();
    thisRun_.fill(0);
    for (int i = from.count(2); i > 0; --i) {
        const int source = from.whole();
        const double value = from.fortune();
        // Both cells are read before the test, so an unknown source is dropped without putting the
        // rest out of step.
        if (source >= 0 && size_t(source) < NUM_SOURCES) thisRun_[size_t(source)] = value;
    }
    if (from.isAtLeast("0.2.7")) isLoggingFromBeginning_ = from.flag();
}
