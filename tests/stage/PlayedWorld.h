// A world in the hands of the player of the stage, and what is asked of every world that he has built up.
#pragma once

#include <gtest/gtest.h>

#include "Player.h"
#include "globals/Translator.h"
#include "ingame/ProvingWorld.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "managers/PlayersAccount.h"

struct PlayedWorld : ProvingWorld {
    explicit PlayedWorld(Ref<World> played) : ProvingWorld(std::move(played)) {
        Translator::translator = make<Translator>();
        PlayersAccount::account = make<PlayersAccount>();
        glueTimer.start();
    }

    struct Growth {
        std::vector<double> fortunes;
        double seconds = 4;  ///< that he plays after each
        std::function<void()> afterEach = [] {};
    };
    /// The world begins, and he comes into one fortune after another. In the end there is a sale of what he could not
    /// afford yet, so that everything stands in a world that is still small.
    void grow(const Growth& how) {
        const auto spend = [&](double fortune) {
            world->fixMoneyEarnings(fortune);
            player.spendAll();
            player.play(how.seconds);
            how.afterEach();
        };
        begin();
        for (double fortune : how.fortunes) spend(fortune);
        const double bargain = how.fortunes.back() / 300;
        for (const Ref<PurchaseParam>& row : world->shop->purchaseParams)
            if (row->getMachineCurrentPrice() > bargain && !player.bought.contains(row->textCodeInPurchaser))
                row->modPrice(bargain / row->getMachineCurrentPrice());
        spend(1000 * bargain);
    }

    void expectAllWasBought() const {
        for (const Ref<PurchaseParam>& row : world->shop->purchaseParams)
            EXPECT_TRUE(player.bought.contains(row->textCodeInPurchaser) || row->nextIdOfPurchase() > 0)
                << row->textCodeInPurchaser;
        EXPECT_EQ(player.failures, std::set<std::string>());
    }

    /// Saved, loaded and saved again, it gives the same numbers, but for those that a load draws anew.
    void expectReadBackAsItWas(bool (*isDrawnAnew)(double cell) = [](double) { return false; }) {
        for (ItemTransported* item : world->items)
            if (item->isPooled()) item->prepare4Removal();  // or the others would be numbered anew
        const std::vector<double> first = save();
        load(first);
        ASSERT_FALSE(world->loadController->hasFailed());
        const std::vector<double> second = save();
        ASSERT_EQ(first.size(), second.size());
        const auto isNow = [](double cell) { return std::abs(cell - Clock::seconds()) < .002; };  // the clock has ticks
        for (size_t i = 0; i < first.size(); ++i)
            ASSERT_TRUE(first[i] == second[i] || (isNow(first[i]) && isNow(second[i])) ||
                        (isDrawnAnew(first[i]) && isDrawnAnew(second[i])))
                << i << " of " << first.size() << ": " << first[i] << ", " << second[i] << " after "
                << testing::PrintToString(std::vector(&first[i - std::min<size_t>(i, 30)], &first[i]));
    }

    /// What he gains meanwhile, with the coins on their way.
    double measureGain(const std::function<void()>& pass) {
        const double before = world->money + world->getOnScreenCoinsValues();
        pass();
        return world->money + world->getOnScreenCoinsValues() - before;
    }

    /// Left alone for a while, it earns the same whether it was saved and loaded before or not.
    void expectToGoOnAfterLoad(double seconds, double tolerance = .05) {
        const std::vector<double> cells = save();
        const double savedAt = Clock::seconds();
        const auto goOn = [&] {
            Chance::seed(1);
            return measureGain([&] { play(seconds, .25); });
        };
        const double unbroken = goOn();
        ASSERT_GT(unbroken, 0);
        Clock::takeOver(savedAt);
        load(cells);
        ASSERT_FALSE(world->loadController->hasFailed());
        EXPECT_NEAR(goOn() / unbroken, 1, tolerance);
    }

    Timer glueTimer{2000, Timer::FOREVER, [this] { world->glueMultipleObjects(); }};  // as on the game screen
    Player player{*world, [this](double seconds) {
                      Clock::advance(seconds * 1000);
                      Timer::runDue();
                      world->makeAMoveOnFrame();
                  }};
};
