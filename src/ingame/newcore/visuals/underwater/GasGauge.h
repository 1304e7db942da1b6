#pragma once

#include "ingame/newcore/visuals/underwater/seaLooks.h"

/// A bar in the colour of a gas.
class GasGauge : public RectSliderInformer {
public:
    GasGauge(int gas, double width, int height)
        : RectSliderInformer(width, height, SeaLooks::SLIT, SeaLooks::GASES[gas]) {}
};
