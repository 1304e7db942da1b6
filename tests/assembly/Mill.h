// The assembly line as a run begins. Places are measured from the foot of its first room.
#pragma once

#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/assembly/buildings.h"
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "stage/PlayedWorld.h"

struct Mill : testing::Test, PlayedWorld {
    Mill() : PlayedWorld(make<FactoryWorld>()) {
        begin();
        foot = the<BuildingRoom>()->position();
    }

    FactoryWorld& mill() const { return static_cast<FactoryWorld&>(*world); }

    template <class T = Machine>
    T* build(std::string_view code, Point at) {
        return PlayedWorld::build<T>(code, foot + at);
    }
    Coin* dropCoin(Point at, double value, double number = 1) {
        Coin* const coin = put<Coin>({foot.x + at.x, foot.y + at.y, value, number});
        coin->startFreeFall();
        return coin;
    }

    Point foot;
};
