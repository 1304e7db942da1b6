#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"

#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"

BubbleCatcher::BubbleCatcher(const Rect& zone) {
    enterZoneRect = zone;
    canReceiveItemsFromDrop = omitStateChangeFunction = true;
    numRequiredBasements = 0;
    moveButtonPoint = Point{};
}

bool BubbleCatcher::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    return item->myClass == classOf<OxygenBubble>();
}

void BubbleCatcher::letRise(ItemTransported* bubble, Point from, double speed) {
    bubble->completeActionsAtCurrentMoverObject();  // or it would head for what lies over the machine's one exit
    bubble->changePos(position() + mirrored(from));
    bubble->startFreeFall(speed);
}
