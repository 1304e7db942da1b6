#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A hose from its origin to a point. What is pumped through it is seen to travel as a swelling.
class SteamLineVisual : public Sprite {
public:
    explicit SteamLineVisual(Point end);

    void showPassingWaveMoveBy(double phi);  ///< at each refresh, with the angle that the pump has turned

private:
    struct Segment {
        Ref<Image> image;
        double swelling;
    };
    std::vector<Segment> allSegments_;  // from the start to the end
    double storedPhi2ShowWave_ = 0;
    double phiInWave_ = 0;  // 0: no wave runs
    double currentWaveTip_ = 0;
};
