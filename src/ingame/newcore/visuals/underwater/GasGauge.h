#pragma once

#include "ingame/newcore/visuals/underwater/seaLooks.h"

/// A bar in the colour of a gas.
class GasGauge : public RectSliderInformer {
public:
    GasGauge(int gas, double width, int height) : RectSliderInformer(width, height, SeaLooks::SLIT, COLORS[gas]) {}

private:
    static constexpr uint32_t COLORS[] = {0x0066FF, 0xFF6600, 0x7FD4E1};
};
