#include "ingame/newcore/controllers/CoinsStatsController.h"

#include "globals/Translator.h"
#include "service/SavedNumbers.h"
#include "service/formatting.h"

static constexpr struct {
    std::string_view name;
    bool isMoney;
} SOURCES[] = {
#define EARNING(source, name, isMoney) {name, isMoney},
#include "ingame/newcore/controllers/earnings.inc"
#undef EARNING
};

void CoinsStatsController::registerEarning(double value, Earning source) {
    if (!std::isfinite(value)) return;
    const auto add2 = [value](double& sum) { sum = std::min(sum + value, std::numeric_limits<double>::max()); };
    add2(thisRun_[size_t(source)]);
    add2(session_[int(source)]);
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
    const auto show = [](double value) { return Routines::showNumberInAAFormat(value) + "; "; };
    using Entry = std::pair<int, double>;
    const auto largestFirst = [](const Entry& a, const Entry& b) { return a.second > b.second; };

    std::vector<Entry> entries;
    for (size_t i = 0; i < NUM_SOURCES; ++i)
        if (thisRun_[i] > 0) entries.emplace_back(int(i), thisRun_[i]);
    std::string report;
    if (is4InnerUse) {
        report = "TotalAll:" + show(totalEarningsAllRuns) + "TotalThis:" + show(totalEarningsThisRound);
        for (const auto& [source, value] : entries) report += std::string(SOURCES[source].name) + ":" + show(value);
        report += std::string("isLoggingFromBeginning:") + (isLoggingFromBeginning_ ? "true" : "false");
    } else {
        report = say("Total earnings: ") + show(totalEarningsAllRuns) + say("Current earnings: ") +
                 show(totalEarningsThisRound);
        std::stable_sort(entries.begin(), entries.end(), largestFirst);
        for (const auto& [source, value] : entries) report += say("_0_: _1_", {say(SOURCES[source].name), show(value)});
    }

    std::vector<Entry> session(session_.begin(), session_.end());
    std::stable_sort(session.begin(), session.end(), largestFirst);
    report += "\n\n------" + say("Current session") + "-------\n";
    for (const auto& [source, value] : session) report += say("_0_: _1_", {say(SOURCES[source].name), show(value)});
    return report;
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
        if (source >= 0 && size_t(source) < NUM_SOURCES) thisRun_[size_t(source)] = value;
    }
    if (from.isAtLeast("0.2.7")) isLoggingFromBeginning_ = from.flag();
}
