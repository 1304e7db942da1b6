#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/worlds/underwater/SentryProgress.h"

/// The ocean: volcanoes on its bed breathe bubbles into a base that climbs towards the surface, and scouts widen it.
class DeepwickWorld : public World {
public:
    DeepwickWorld();
    ~DeepwickWorld() override;

    std::array<SentryProgress, 4> sentryProgresses;  ///< by their sides
    int bedLvl = 0, waterLvl = 0;

    double getWaterTop() const;
    double getMaxStationHeightBelowWaterSurface2GoUpNext() const { return getWaterTop() + 300; }

    void createInitialObjects() override;
    void saveGeneralWorldParams2ar(SaveWriter& to) override;
    void loadGeneralWorldParams2ar(SaveReader& from) override;
    double getFallDist2ReachWorldEnd(double fromY, bool isGoingDown) const override;

protected:
    Point getHomeCorner() const override;

private:
    void setLevels4Screen();
    void scoutUp(Machine* base);
    Mover* sendCaravan(const Machine* from, Point to);

    bool hasShownLongTapTut_ = false;  // only kept
};
