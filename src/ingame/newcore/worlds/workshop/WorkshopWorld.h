#pragma once

#include "ingame/newcore/worlds/ShelvedWorld.h"

class ClassicOldStyleEngine;

/// The first chapter: a machine that strikes coins, in a hall at night, and all that the player builds around it.
class WorkshopWorld : public ShelvedWorld {
public:
    WorkshopWorld();

    void createInitialObjects() override;
    void createUnmovedParBGDs() override;
    void createTriggers4World() override;
    void afterLoadFunctions(std::string_view loadedVersion) override;

    std::optional<RewardDesc> getReward4Restart() const override;
    void greetNewPlayer() override;
    std::string buildRestartMessage() const override;
    bool processGiftObject(const Gift& gift) override;
    void submitZozaStats() override;

protected:
    void resetTrigContProps() override {}  ///< what the player was told once, he knows in every later run
    Point getHomeCorner() const override;

private:
    void createVaporConnection(const ClassicOldStyleEngine* engine, const Machine* collector);

    // What older saves lack, or hold too much of
    void addMissingSlots(std::string_view loadedVersion);
    void redeemSurplusGifts();
    void numberWagons();
};
