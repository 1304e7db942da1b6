// The assembly line as a run begins. Places are measured from the foot of its first room.
#pragma once

#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/assembly/buildings.h"
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "stage/PlayedWorld.h"

struct Mill : testing::Test, PlayedWorld {
    Mill() : PlayedWorld(make<FactoryWorld>()) {
        begin();
        foot = first<BuildingRoom>().position();
    }

    FactoryWorld& mill() const { return static_cast<FactoryWorld&>(*world); }
    template <class T>
    T& first() const {
        return *factory->find<T>();
    }
    double earned(Earning source) const { return world->coinsStatsController->getEarningValOfType(source); }
    const PurchaseParam& row(std::string_view kit) const {
        return *world->shop->getPurchaseParamOfCode(Purchaser::findIdOfStringCode(kit));
    }

    Machine* build(std::string_view kit, Point at) {
        return WorldTools::buy(kit, foot + at, {.needsPostMoveFunctions = true});
    }
    Coin* dropCoin(Point at, double value, double number = 1) {
        Coin* const coin = put<Coin>({foot.x + at.x, foot.y + at.y, value, number});
        coin->startFreeFall();
        return coin;
    }

    Point foot;
};
