// A world in the hands of the stage's `Player`.
#pragma once

#include <gtest/gtest.h>

#include "Player.h"
#include "globals/Translator.h"
#include "ingame/ProvingWorld.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "managers/PlayersAccount.h"

struct PlayedWorld : ProvingWorld {
    explicit PlayedWorld(Ref<World> played) : ProvingWorld(std::move(played)) {
        Translator::translator = make<Translator>();
        PlayersAccount::account = make<PlayersAccount>();
        glueTimer.start();
    }

    /// The world begins, and its player comes into one fortune after another. In the end, what he could not afford yet
    /// is sold cheaply, so that everything stands in a world that is still small.
    void grow(
        const std::vector<double>& fortunes, double secondsAfterEach = 4,
        const std::function<void()>& afterEach = [] {}) {
        const auto spend = [&](double fortune) {
            world->fixMoneyEarnings(fortune);
            player.spendAll();
            player.play(secondsAfterEach);
            afterEach();
        };
        begin();
        for (double fortune : fortunes) spend(fortune);
        const double bargain = fortunes.back() / 300;
        for (const Ref<PurchaseParam>& entry : world->shop->purchaseParams)
            if (entry->getMachineCurrentPrice() > bargain && !player.bought.contains(entry->textCodeInPurchaser))
                entry->modPrice(bargain / entry->getMachineCurrentPrice());
        spend(1000 * bargain);
    }

    /// Saved, loaded and saved again, the world gives the same numbers, but for those that loading draws at random.
    void expectReadBackAsItWas(bool (*isDrawnAnew)(double cell) = [](double) { return false; }) {
        for (ItemTransported* item : world->items)
            if (item->isPooled()) item->prepare4Removal();  // or the others would be numbered anew
        const std::vector<double> first = save();
        load(first);
        ASSERT_FALSE(world->loadController->hasFailed());
        const std::vector<double> second = save();
        ASSERT_EQ(first.size(), second.size());
        const auto isNow = [](double cell) { return std::abs(cell - Clock::seconds()) < .002; };  // at most a tick ago
        for (size_t i = 0; i < first.size(); ++i)
            ASSERT_TRUE(first[i] == second[i] || (isNow(first[i]) && isNow(second[i])) ||
                        (isDrawnAnew(first[i]) && isDrawnAnew(second[i])))
                << i << " of " << first.size() << ": " << first[i] << ", " << second[i] << " after "
                << testing::PrintToString(std::vector(&first[i - std::min<size_t>(i, 30)], &first[i]));
    }

    /// What the player gains meanwhile, counting the coins that are still on their way.
    double measureGain(const std::function<void()>& pass) {
        const double before = wealth();
        pass();
        return wealth() - before;
    }

    Timer glueTimer{2000, Timer::FOREVER, [this] { world->glueMultipleObjects(); }};  // as on the game screen
    Player player{*world, [this](double seconds) {
                      Clock::advance(seconds * 1000);
                      Timer::runDue();
                      world->makeAMoveOnFrame();
                  }};
};
