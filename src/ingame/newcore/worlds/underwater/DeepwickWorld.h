#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/worlds/underwater/SentryProgress.h"

class Drill;
class ScoutCrab;
class ScoutProgressInformer;
class ScoutSub;
class Whale;
class WhaleAttractor;

/// The ocean: volcanoes on its bed breathe bubbles into a base that climbs towards the surface, and scouts widen it.
class DeepwickWorld : public World {
public:
    DeepwickWorld();
    ~DeepwickWorld() override;

    std::array<SentryProgress, 4> sentryProgresses;  ///< indexed by `SentryProgress::Side`
    int bedLvl = 0, waterLvl = 0;

    double getWaterTop() const;
    double getMaxStationHeightBelowWaterSurface2GoUpNext() const { return getWaterTop() + 300; }
    double getWidthInScreens() const;  ///< in widths of the screen on which the run began
    void reportToSentry(int heading, double points);

    void createInitialObjects() override;
    void createTriggers4World() override;
    void clearEverything() override;
    void saveGeneralWorldParams2ar(SaveWriter& to) override;
    void loadGeneralWorldParams2ar(SaveReader& from) override;
    void afterLoadFunctions(std::string_view loadedVersion) override;
    double getFallDist2ReachWorldEnd(double fromY, bool isGoingDown) const override;
    void onMachineRemoved(Machine* machine) override;

    void doRestart() override;
    std::optional<RewardDesc> getReward4Restart() const override;
    std::string buildRestartMessage() const override;
    void submitZozaStats() override;

protected:
    void resetTrigContProps() override;
    void react2GrownWorld() override;
    Point getHomeCorner() const override;

private:
    // Drills, filters and gas tanks
    void hookGold();
    void drillDown(Drill* drill);
    void countDepositsWithTheirDrills() const;

    void setLevels4Screen();
    void scoutUp(Machine* base);
    Mover* sendCaravan(const Machine* from, Point to);

    // Scouts; a heading is -1 to the left and 1 to the right
    void hookScouts();
    double getScoutingGoal(int heading) const;
    void sendExploring(ScoutSub& sub, int heading);
    void storeScoutResult(ScoutSub& sub);
    void storeScoutResult(ScoutCrab& crab);
    void handleParamSentryCompletion(SentryProgress& sentry);
    void createSideScoutInformers();
    void showSentries();

    // Whales
    void hookWhales();
    void createWhale4Attractor(const WhaleAttractor& attractor);
    void findNextTarget2BringAir(Whale& whale);
    void dismissSpareWhale();

    std::vector<Ref<ScoutProgressInformer>> sentryInformers_;  // left and right, from the first scout on
    bool hasShownLongTapTut_ = false;                          // unused, but kept in the saves
};
