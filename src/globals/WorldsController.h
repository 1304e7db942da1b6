// What is counted in all worlds, and what can be achieved by it. Statistics and achievements are saved by their places
// in these tables, so new ones go to the end.
#pragma once

#include <span>

namespace WorldsController {
extern const std::span<const std::string_view> statsData;

/// Whatever is reported under the code `from` also counts for the statistic `to`, multiplied by `factor`.
struct Aggregator {
    std::string_view from, to;
    double factor = 1;
};
extern const std::span<const Aggregator> eventAggregators;

/// Row n has medal n of `TXS_ACHSYMBOLS100`; "ach_cogs10" has its texts under TXID_ACH_COGS10_NAME and _DESC.
struct AchievementProps {
    std::string_view id, statsCode;
    double fullUnlockSteps;
    std::vector<int> gamesIds;
};
extern const std::vector<AchievementProps> achData;

/// The codes under which a world reports its money and how much of it is explored, every second.
struct WorldStatistics {
    int idOfWorld;
    std::string_view money, explored;
    bool isMoneySummed;  ///< counts every gain; otherwise only what the player has at one time
};
extern const std::span<const WorldStatistics> worldsStatistics;
}  // namespace WorldsController
