// The ocean as a run begins, on a screen of 960 x 1600.
#pragma once

#include <gtest/gtest.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"
#include "managers/PlayersAccount.h"

struct Ocean : ProvingWorld, testing::Test {
    Ocean() : ProvingWorld(make<DeepwickWorld>()) {
        // The account is a static shared by the whole process, so each ocean brings a fresh one
        // and sets it before the world begins.
        PlayersAccount::account = make<PlayersAccount>();
        begin();
    }

    // The cast is unchecked; it holds because the constructor hands a DeepwickWorld to the base,
    // which is built before this member.
    DeepwickWorld& sea = static_cast<DeepwickWorld&>(*world);
    AirCollector& base() const { return *factory->find<AirCollector>(); }
    OxygenVolcano& volcano() const { return *factory->find<OxygenVolcano>(); }

    template <class T>
    std::vector<T*> findOnTheirWay() const {
        std::vector all = factory->findAll<T>();
        // Items resting in a pool are dropped, leaving those still in use.
        std::erase_if(all, [](const T* item) { return item->isPooled(); });
        return all;
    }
};
