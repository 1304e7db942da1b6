// What is counted in all worlds, and what can be achieved by it. Statistics and achievements are saved by their places in
// these tables, so new ones go to the end.
#pragma once

#include <span>

namespace WorldsController {
extern const std::span<const std::string_view> statsData;

/// Whatever is reported under one code also goes, multiplied, to a statistic.
struct Aggregator {
    std::string_view from, to;
    double factor = 1;
};
extern const std::span<const Aggregator> eventAggregators;

/// Its medal is the frame with the number of its row; "ach_cogs10" is worded by TXID_ACH_COGS10_NAME and _DESC.
struct AchievementProps {
    std::string_view id, statsCode;
    double fullUnlockSteps;
    std::vector<int> gamesIds;
};
extern const std::vector<AchievementProps> achData;

/// The codes under which a world reports itself, every second.
struct WorldStatistics {
    int idOfWorld;
    std::string_view money, explored;
    bool isMoneySummed;  ///< all that it ever grew by counts, not what there is at one time
};
extern const std::span<const WorldStatistics> worldsStatistics;
}  // namespace WorldsController
