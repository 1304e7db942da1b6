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

std::vector<CoinsStatsController::Line> CoinsStatsController::listEarnings() const {
    std::vector<Line> lines;
    for (size_t i = 0; i < NUM_SOURCES; ++i) {
        const auto inSession = session_.find(int(i));
        const double session = inSession == session_.end() ? 0 : inSession->second;
        if (thisRun_[i] > 0 || session > 0)
            lines.push_back({SOURCES[i].name, SOURCES[i].isMoney, thisRun_[i], session});
    }
    std::ranges::stable_sort(lines, std::greater(), [](const Line& line) { return std::pair(line.isMoney, line.run); });
    return lines;
}

std::string CoinsStatsController::generateEarningReport() const {
    const auto show = [](double value) { return Routines::showNumberInAAFormat(value) + "; "; };
    std::string report = "TotalAll:" + show(totalEarningsAllRuns) + "TotalThis:" + show(totalEarningsThisRound);
    for (size_t i = 0; i < NUM_SOURCES; ++i)
        if (thisRun_[i] > 0) report += std::string(SOURCES[i].name) + ":" + show(thisRun_[i]);
    report += std::string("isLoggingFromBeginning:") + (isLoggingFromBeginning_ ? "true" : "false");

    std::vector<std::pair<int, double>> session(session_.begin(), session_.end());
    std::ranges::stable_sort(session, std::greater(), &std::pair<int, double>::second);
    report += "\n\n------" + say("Current session") + "-------\n";
    for (const auto& [source, value] : session)
        report += std::string(SOURCES[size_t(source)].name) + ": " + show(value);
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
