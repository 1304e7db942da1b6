/*
 * Builds closures for triggers: counting, unlocking and enlarging happen when a closure is called,
 * not when it is made. The world is captured by reference, the rest by value.
 */
#include "ingame/newcore/controllers/triggerLibrary.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/Purchaser.h"
#include "localparams/StageSizeManager.h"

namespace Triggers {
Condition trigCond_NumOfObjOfClassExists(const World& world, const ObjectClass* type, int count, Comparison compare,
                                         std::vector<double> params) {
    return [=, &world] { return compare(world.calcObjectsOfType(type, params.empty() ? nullptr : &params), count); };
}

Action trigAct_UnlockPurchaseByName(World& world, std::string_view kit, int numFree) {
    // The code is resolved to an id right away, so the characters behind `kit` need not outlive
    // this call.
    return [&world, id = Purchaser::findIdOfStringCode(kit), numFree] {
        world.shop->trigUnlockPurchase(id, numFree);
        world.shop->updateItemsAvailabilityWithMoney(world.money);
    };
}

Action trigAct_SetWorkingZoneSize(World& world) {
    return [&world] {
        // Measured by the smallest screen: a world that is open does not grow again because it is loaded on a wider one.
        const Rect& now = world.maxShownRect;
        // Ten screens on either side of the first make 21. Joining with the present rectangle
        // means that the world can grow but not shrink.
        if (std::min(now.width(), now.height()) >= 21 * StageSizeManager::W0) return;
        const Point screen = world.visualization->screenSize();
        world.setMaxShownRect(now.joined(Rect::at(-10 * screen.x, -10 * screen.y, 21 * screen.x, 21 * screen.y)));
    };
}
}  // namespace Triggers
