/*
 * Gives a machine a zone that takes bubbles, and a way to send one up again.
 */
#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"

#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"

BubbleCatcher::BubbleCatcher(const Rect& zone) {
    enterZoneRect = zone;
    canReceiveItemsFromDrop = omitStateChangeFunction = true;
    numRequiredBasements = 0;
    moveButtonPoint = Point{};
}

bool BubbleCatcher::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    // Any gas will do, unlike in AirCollector, which also checks the type.
    return item->myClass == classOf<OxygenBubble>();
}

void BubbleCatcher::letRise(ItemTransported* bubble, Point from, double speed) {
    bubble->completeActionsAtCurrentMoverObject();  // or it would start from the machine's `outPoint`
    // `from` is relative to the machine and is mirrored along with it.
    bubble->changePos(position() + mirrored(from));
    bubble->startFreeFall(speed);
}
