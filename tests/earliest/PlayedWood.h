#pragma once

#include "ingame/newcore/descendants/machines/earliest/OldMoneyMachine.h"
#include "ingame/newcore/worlds/earliest/OldWhorloWorld.h"
#include "stage/PlayedWorld.h"

struct PlayedWood : testing::Test, PlayedWorld {
    PlayedWood() : PlayedWorld(make<OldWhorloWorld>()) { begin(); }

    OldMoneyMachine& mint() const { return *factory->find<OldMoneyMachine>(); }

    /// Builds as the player does, but for nothing; `way` is measured from the money machine.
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
