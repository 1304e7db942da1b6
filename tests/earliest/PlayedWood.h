#pragma once

#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/machines/earliest/OldMoneyMachine.h"
#include "ingame/newcore/worlds/earliest/OldWhorloWorld.h"
#include "stage/PlayedWorld.h"

struct PlayedWood : PlayedWorld {
    PlayedWood() : PlayedWorld(make<OldWhorloWorld>()) {}
    void grow(const std::function<void()>& afterEach = [] {}) {
        PlayedWorld::grow({.fortunes = {1e2, 1e5, 1e8, 1e10}, .afterEach = afterEach});
    }

    OldMoneyMachine& mint() const { return *factory->find<OldMoneyMachine>(); }
    double earned(Earning source) const { return Triggers::earned(*world, source); }

    /// As the player does it, but for nothing; the place is measured from the money machine.
    template <class T = Machine>
    T* build(std::string_view kit, Point way) {
        const double money = world->money;
        world->fixMoneyEarnings(1e12);
        play(1.1);  // the shop hears of what stands
        Machine* built = player.place(kit, Player::Places{mint().position() + way});
        world->fixMoneyEarnings(money - world->money);
        return as<T>(built);
    }
};
