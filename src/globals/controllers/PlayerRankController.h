#pragma once

class SaveReader;
class SaveWriter;

/// Counts what the player does over all worlds, and what he has achieved by it.
class PlayerRankController {
public:
    /// Rows are saved in this order.
    struct Statistic {
        std::string_view code;
        double totalval = 0, lastval = 0;
    };
    struct Achievement {
        std::string_view id;
        int currentUnlockSteps = 0;
        bool isAwarded = false;
    };
    std::vector<Statistic> statsData{{"manual_cog_rots"}};
    std::vector<Achievement> achData;

    void addToStatistic(std::string_view code, double value);

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);
};
