#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"
#include "platform/Image.h"

/// A claw on an arm with an elbow. Its animations 0 and 1 close one finger each, stepped with seconds.
class MechanicalHand : public BasicMachineVisual {
public:
    MechanicalHand();

    void initHandMovingTrajectory(Point start, Point end) { ptStart_ = start, ptEnd_ = end; }
    /// The claw turns over on its way. If a point is given, the claw is there instead of on its path.
    void showHandMovingPercentage(double share, std::optional<Point> point = {});

private:
    Point ptStart_, ptEnd_;
    Ref<Image> upperArm_, forearm_, elbow_;
    Ref<Sprite> claw_;
};
