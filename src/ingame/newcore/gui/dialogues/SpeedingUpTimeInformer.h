#pragma once

#include "platform/Sprite.h"

class MultilangTextFieldOld;
class RectSliderInformer;

/// Shows how far a world has come with loading, or with playing the time that it missed.
class SpeedingUpTimeInformer : public Sprite {
public:
    SpeedingUpTimeInformer();
    ~SpeedingUpTimeInformer() override;

    void showLoading(double share);
    void showCatchingUp(double modelledMoment, double realMoment);  ///< the first call says how much there is to do
    void react2Resize();

private:
    Ref<MultilangTextFieldOld> caption_, value_;
    Ref<RectSliderInformer> bar_;
    double timeAwayStart_ = 0, timeAwayTotal_ = 0;
};
