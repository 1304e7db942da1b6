#pragma once

#include "platform/Sprite.h"

/// A round dial, 80 across, whose needle trembles.
class ArrowInformer : public Sprite {
public:
    /// With an optimal sector, the needle stands upright at the optimal value and never reaches the end of its scale.
    explicit ArrowInformer(bool hasOptimalSector = false, double optimalValue = 0);

    /// Called at each refresh of its owner's picture, and moves the needle a fifth of the way to the value.
    void showValue(double value, double max = 0);

private:
    const bool hasOptimalSector_;
    const double optimalValue_, reach_;
    Ref<DisplayObject> needle_;
    double trembling_ = 0;
};
