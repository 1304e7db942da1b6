/*
 * Keeps an item's worth within use, storing a negative value as 1 and positive infinity as 100,
 * and shows taps at the mouse.
 */
#include "ingame/newcore/descendants/items/Goods.h"

#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/visuals/effects/EnergeticTouchVisual.h"

void Goods::setTransportedValue(double value) {
    ItemTransported::setTransportedValue(value < 0 ? 1 : std::isinf(value) ? 100 : value);
}

void Goods::showTap() const { EnergeticTouchVisual::showAt(world(), mouseController()->currentGlobalMousePoint()); }
