#pragma once

#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

class MultilangTextFieldOld;
class RectSliderInformer;

/// Shows how far a world has come with loading, or with playing the time that it missed. What is done in a moment needs
/// no telling, so it comes late.
class SpeedingUpTimeInformer : public Sprite {
public:
    SpeedingUpTimeInformer();
    ~SpeedingUpTimeInformer() override;

    void showLoading(double share);
    /// The first call says how much there is to do.
    void showCatchingUp(double modelledMoment, double realMoment, double given);
    void leave();  ///< when all is done: full for a moment
    void react2Resize();

private:
    Ref<MultilangTextFieldOld> caption_, value_;
    Ref<RectSliderInformer> bar_;
    double timeAwayStart_ = 0, timeAwayTotal_ = 0;
    UltimateTweener fade_;
    Timer appearing_, leaving_;
};
