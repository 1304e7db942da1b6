#pragma once

#include "globals/WorldsController.h"

class SaveReader;
class SaveWriter;
class Texture;

/// Something that the player may achieve, and how far he has come with it. He never falls back.
struct Achievement {
    const WorldsController::AchievementProps* props;
    double currentUnlockSteps = 0;
    bool isAwarded = false;

    // As codes for the translator
    std::string name() const;
    std::string description() const;

    Texture* medal() const;
};

/// Counts what the player does over all worlds, and what he has achieved by it. An unknown code changes nothing.
class PlayerRankController {
public:
    explicit PlayerRankController(int gameId);

    struct Statistic {
        std::string_view code;
        double totalval = 0, lastval = 0;
        const void* sender = nullptr;  ///< only the latest: the next world may lie where an earlier one did
        double lastOfSender = 0;
    };
    std::vector<Statistic> statsData;
    std::vector<Achievement> achData;  ///< of this game
    std::function<void(const Achievement&)> onAwarded;

    void receiveStatisticsIncrement(std::string_view code, double value);  ///< so much more
    void receiveStatisticsEvent(std::string_view code, double value);      ///< so much it is now
    /// What has grown since the last report is an increment; a new sender's first one only says where he starts.
    void receiveStatisticsAggregation(std::string_view code, double value, const void* sender);
    void receiveWorldReport(int idOfWorld, double money, int exploredPercents, const void* sender);

    void syncWithGameService() const;  ///< tells it all that was achieved while it was away

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    enum class Change { Increment, Event };
    void receive(std::string_view code, double value, Change change);
    Statistic* find(std::string_view code);
    void checkAchievements(std::string_view code, double reached);
};
