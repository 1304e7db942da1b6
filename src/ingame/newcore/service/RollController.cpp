/*
 * Adds omega times the elapsed seconds to an item's rotation, unless the speed is zero.
 */
#include "ingame/newcore/service/RollController.h"

#include "platform/DisplayObject.h"

void RollController::turn(DisplayObject& item, double seconds) const {
    if (isRotating) item.setRotation(item.rotation() + omega * seconds);
}
