// The workshop in the hands of the player of the stage.
#pragma once

#include "globals/Translator.h"
#include "ingame/ProvingWorld.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/worlds/workshop/WorkshopWorld.h"
#include "managers/PlayersAccount.h"
#include "stage/Player.h"

struct PlayedWorkshop : ProvingWorld {
    PlayedWorkshop() : ProvingWorld(make<WorkshopWorld>()) {
        Translator::translator = make<Translator>();
        PlayersAccount::account = make<PlayersAccount>();
        glueTimer.start();
    }

    /// He comes into one fortune after another. In the end there is a sale of what he could not afford yet, so that
    /// everything stands in a workshop that is still small.
    void grow(const std::function<void()>& afterEachFortune = [] {}) {
        const auto spend = [&](double fortune) {
            world->fixMoneyEarnings(fortune);
            player.spendAll();
            play(4, .5);
            afterEachFortune();
        };
        begin();
        for (double fortune : {1e2, 1e4, 1e7, 3e9}) spend(fortune);
        for (const Ref<PurchaseParam>& row : world->shop->purchaseParams)
            if (row->getMachineCurrentPrice() > 1e7 && !player.bought.contains(row->textCodeInPurchaser))
                row->modPrice(1e7 / row->getMachineCurrentPrice());
        spend(1e10);
    }

    Timer glueTimer{2000, Timer::FOREVER, [this] { world->glueMultipleObjects(); }};  // as on the game screen
    Player player{*world, [this](double seconds) {
                      Clock::advance(seconds * 1000);
                      Timer::runDue();
                      world->makeAMoveOnFrame();
                  }};
};
