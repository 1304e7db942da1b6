#include "globals/controllers/PlayerRankController.h"

#include "service/SavedNumbers.h"

void PlayerRankController::addToStatistic(std::string_view code, double value) {
    for (Statistic& statistic : statsData)
        if (statistic.code == code) {
            statistic.totalval += value;
            statistic.lastval = value;
        }
}

void PlayerRankController::save2Ar(SaveWriter& to) const {
    for (int reserved = 0; reserved < 4; ++reserved) to.write(0);
    to.write(double(statsData.size()));
    for (const Statistic& statistic : statsData)
        for (double cell : {statistic.totalval, statistic.lastval, 0., 0.}) to.write(cell);
    to.write(double(achData.size()));
    for (const Achievement& achievement : achData)
        for (double cell : {0., double(achievement.currentUnlockSteps), double(achievement.isAwarded), 0., 0.})
            to.write(cell);
}

// Saves of builds with more rows are read as far as this one knows them.
void PlayerRankController::loadFromAr(SaveReader& from) {
    from.skip(4);
    const size_t numStatistics = size_t(from.count(4));
    for (size_t i = 0; i < numStatistics; ++i) {
        const double total = from.number(), last = from.number();
        from.skip(2);
        if (i < statsData.size()) statsData[i].totalval = total, statsData[i].lastval = last;
    }
    const size_t numAchievements = size_t(from.count(5));
    for (size_t i = 0; i < numAchievements; ++i) {
        from.skip(1);
        const int steps = from.whole();
        const bool isAwarded = from.flag();
        from.skip(2);
        if (i < achData.size()) achData[i].currentUnlockSteps = steps, achData[i].isAwarded = isAwarded;
    }
}
