#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

/// A glass with a liquid in it, 30 by 90 as a rule, that stands on its origin.
class WaterInformer : public Sprite {
public:
    explicit WaterInformer(int liquid = 0);  ///< gold, green, copper, blue, and round again
    WaterInformer(int liquid, const Textures& liquids, Texture* glass);

    void setBaseMCFrame(int liquid);
    void showValue(double value, double max);
    void showCompletion();  ///< it glows once

private:
    Ref<Clip> liquid_;
    Ref<Image> glow_;
    UltimateTweener glowing_;
};
