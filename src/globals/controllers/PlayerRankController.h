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
        const void* sender = nullptr;  ///< only the latest, as a new world may get the address of an earlier one
        double lastOfSender = 0;
    };
    std::vector<Statistic> statsData;
    std::vector<Achievement> achData;  ///< of this game
    std::function<void(const Achievement&)> onAwarded;

    void receiveStatisticsIncrement(std::string_view code, double value);  ///< adds the value to the total
    void receiveStatisticsEvent(std::string_view code, double value);      ///< the value as it is now
    /// Adds what the value has grown by since the sender's last report; its first one only says where it starts.
    void receiveStatisticsAggregation(std::string_view code, double value, const void* sender);
    void receiveWorldReport(int idOfWorld, double money, int exploredPercents, const void* sender);

    void syncWithGameService() const;  ///< repeats all progress, in case the service missed some

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    enum class Change { Increment, Event };
    void receive(std::string_view code, double value, Change change);
    Statistic* find(std::string_view code);
    void checkAchievements(std::string_view code, double reached);
};
