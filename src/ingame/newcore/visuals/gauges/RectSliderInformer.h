#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

/// A bar that fills upwards from its origin, smoothly.
class RectSliderInformer : public Sprite {
public:
    RectSliderInformer(double width, int maxHeight, uint32_t backgroundColor, uint32_t fillColor);

    void showValue(double value, double max);  ///< 0 of 0 is empty
    void showCompletion();                     ///< a wave floods the bar and drains off at the top
    int getMaxHeight() const { return maxHeight_; }

private:
    enum class Wave { None, Flooding, Draining };
    void endWavePhase();

    const int maxHeight_;
    Ref<Image> fill_, wave_;
    int targetHeight_ = 0;
    Wave wavePhase_ = Wave::None;
    UltimateTweener filling_, waving_;
};
