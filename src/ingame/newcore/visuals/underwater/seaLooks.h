// What the pictures of the sea's machines have in common.
#pragma once

#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"

class Machine;

namespace SeaLooks {
constexpr uint32_t SLIT = 0x0A1840, FIGURES = 0xFFEDB0, LAMP_LIGHT = 0x40C8E0;
constexpr uint32_t GASES[] = {0x5EB0C8, 0xE99E74, 0xB6DC62};  ///< by the `objType` of their bubbles

/// The light that a machine spreads in the water, behind all other machines.
void addHalo(Machine& machine, Point at, Point size, uint32_t color = LAMP_LIGHT, double alpha = .45);

/// A horizontal bar that is centred on a point and fills to the right.
Ref<RectSliderInformer> addBar(Sprite* parent, Point at, int length, double thickness, uint32_t color);

}  // namespace SeaLooks
