// The ways between islands and the traffic on them. All this is only for show: the machines move the goods themselves.
#pragma once

#include "platform/Sprite.h"

/// Rails along the x axis. They are laid anew with every move of a finger, so their parts are reused.
class RailRoadVis : public Sprite {
public:
    void buildRailWayOfDist(double distance);
};

/// A rope, upwards from the origin.
class CableWayVis : public Sprite {
public:
    CableWayVis();
    void buildCableWayOfDist(double distance) { child(0)->setHeight(distance); }
};

class LoadedWagon4IslandsVis;

/// Loaded carts or hooks that run along a path, ten at most. Its clock counts in runs of the whole path.
class RailWithGoodsVis : public Sprite {
public:
    enum PathType { CARTS, HOOKS };

    RailWithGoodsVis(PathType type, double slowestSpeed) : pathType_(type), slowestSpeed_(slowestSpeed) {}

    void initSegmentPath(std::vector<Point> points);

    // For wagons that are made from now on
    void setGoodsType(int goods) { goodsId_ = goods; }
    void setInitialRotOfWagons(double angle) { wagonsRotation_ = angle; }

    /// How many loads set out during one run along the path. Where there is no room for so many, they go faster.
    void setLoadsPerRun(double loads);
    void doStep(double seconds);
    double getDistanceRun() const { return currentTime_ * length_; }

private:
    Point findPlace(double progress) const;
    LoadedWagon4IslandsVis* findIdleWagon();

    const PathType pathType_;
    const double slowestSpeed_;
    int goodsId_ = 0;
    double wagonsRotation_ = 0;
    std::vector<Point> pathOfPoints_;
    double length_ = 1;
    double currentTime_ = 0, lastReleaseTime_ = -INFINITY;
    double time2DistCoef_ = 1, timeBetweenReleases_ = INFINITY;
};
