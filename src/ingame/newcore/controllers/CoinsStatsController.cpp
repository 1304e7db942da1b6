#include "ingame/newcore/controllers/CoinsStatsController.h"

#include "globals/Translator.h"
#include "service/SavedNumbers.h"
#include "service/formatting.h"

// The names are also what the player reads, translated.
static constexpr std::string_view NAMES[] = {"Coins from machine",
                                             "Coins from taps",
                                             "Coins from drills",
                                             "Coins from water filters",
                                             "Coins from tap accumulators",
                                             "Coins from rewards",
                                             "Coins from sales",
                                             "Air from volcano",
                                             "Air from duplicator",
                                             "Air from whales",
                                             "Air from whale attractors",
                                             "Air from taps on bubbles",
                                             "Air to machine",
                                             "Air to squirrell engines",
                                             "Money from cheats",
                                             "Red gas collected",
                                             "Green gas collected",
                                             "Money from treasures",
                                             "Coins from the first machine",
                                             "Increase from storage",
                                             "Added from Stompers",
                                             "Added from Magnifying glasses",
                                             "Coal mined",
                                             "Balloons brought",
                                             "Taps on balloons",
                                             "Coal from the depth",
                                             "Balloons produced",
                                             "Narrativium generated",
                                             "Scout submarines produced",
                                             "Mixed in the whirlpool",
                                             "Coins from the machine in Workshop",
                                             "From instant coin tap boosts",
                                             "Interest from the storage",
                                             "Ore from the mines",
                                             "Money from houses",
                                             "From instant flying coins tap boosts",
                                             "Bonus when extracting coins from the money chests",
                                             "Scout planes produced",
                                             "Ore delivered",
                                             "Copper",
                                             "Copper plates",
                                             "Copper disks",
                                             "Copper coins",
                                             "Items lost",
                                             "Items sold",
                                             "Money from market",
                                             "Added from trampoline",
                                             "From tax collectors"};

void CoinsStatsController::registerEarning(double value, int source, bool isMoney) {
    static_assert(std::size(NAMES) == NUM_SOURCES);
    if (source < 0 || size_t(source) >= NUM_SOURCES) return;
    thisRun_[size_t(source)] += value;
    session_[source] += value;
    if (!isMoney) return;
    totalEarningsAllRuns += value;
    totalEarningsThisRound += value;
}

double CoinsStatsController::getEarningValOfType(int source) const {
    return source >= 0 && size_t(source) < NUM_SOURCES ? thisRun_[size_t(source)] : 0;
}

void CoinsStatsController::reset() {
    totalEarningsThisRound = 0;
    thisRun_.fill(0);
    isLoggingFromBeginning_ = true;
}

std::string CoinsStatsController::generateEarningReport(bool is4InnerUse) const {
    const auto say = [](std::string_view phrase) { return Translator::translator->getLocalizedVersionOfText(phrase); };
    const auto show = [](double value) { return Routines::showNumberInAAFormat(value) + "; "; };
    using Entry = std::pair<int, double>;
    const auto largestFirst = [](const Entry& a, const Entry& b) { return a.second > b.second; };

    std::vector<Entry> entries;
    for (size_t i = 0; i < NUM_SOURCES; ++i)
        if (thisRun_[i] > 0) entries.emplace_back(int(i), thisRun_[i]);
    std::string report;
    if (is4InnerUse) {
        report = "TotalAll:" + show(totalEarningsAllRuns) + "TotalThis:" + show(totalEarningsThisRound);
        for (const auto& [source, value] : entries) report += std::string(NAMES[source]) + ":" + show(value);
        report += std::string("isLoggingFromBeginning:") + (isLoggingFromBeginning_ ? "true" : "false");
    } else {
        report = say("Total earnings: ") + show(totalEarningsAllRuns) + say("Current earnings: ") +
                 show(totalEarningsThisRound);
        std::stable_sort(entries.begin(), entries.end(), largestFirst);
        for (const auto& [source, value] : entries) report += say(NAMES[source]) + ": " + show(value);
    }

    std::vector<Entry> session(session_.begin(), session_.end());
    std::stable_sort(session.begin(), session.end(), largestFirst);
    report += "\n\n------" + say("Current session") + "-------\n";
    for (const auto& [source, value] : session) report += say(NAMES[source]) + ": " + show(value);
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
    totalEarningsAllRuns = from.number();
    totalEarningsThisRound = from.number();
    thisRun_.fill(0);
    for (int i = from.count(2); i > 0; --i) {
        const int source = from.whole();
        const double value = from.number();
        if (source >= 0 && size_t(source) < NUM_SOURCES) thisRun_[size_t(source)] = value;
    }
    if (from.isAtLeast("0.2.7")) isLoggingFromBeginning_ = from.flag();
}
