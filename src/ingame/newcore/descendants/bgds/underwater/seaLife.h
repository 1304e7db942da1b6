// What lives in the water and has no part in the game.
#pragma once

#include "platform/Sprite.h"

/// A few fish that keep together.
class FishPack : public Sprite {
public:
    explicit FishPack(double moment);

    void swimUntil(double moment, const Rect& within);  ///< it turns at the edges
    void bob();                                         ///< each fish on its own

private:
    struct Fish {
        Ref<DisplayObject> picture;
        double restY, period;
    };
    std::vector<Fish> fish_;
    Point velocity_;
    double moment_;
};

/// Three stalks of kelp or coral that fan out from the origin.
class WaterPlant : public Sprite {
public:
    WaterPlant();
    void sway(double seconds);

private:
    const double period_;
    double age_;
};
