// What a very large world costs: a frame of 5,000 driving machines with their links, a frame of 5,000 coins on their way,
// and a week that was missed. Time stands still for the world while it is stepped, so that no budget cuts a frame short.
#include <benchmark/benchmark.h>

#include "../ingame/ProvingWorld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"

namespace {
constexpr int CROWD = 5000;

class Driven : public Machine {};
const Registered<Driven> driven(Unlisted{"Driven"});

struct Crowd : ProvingWorld {
    void frame() {
        Clock::advance(1000. / 60);
        world->makeAMoveOnFrame();
    }

    /// Trains of ten cogs; each cog turns a machine of its own.
    void addMachines() {
        for (int i = 0; i < CROWD / 2; ++i) {
            Cogwheel* cog = put<Cogwheel>({i % 100 * 70., i / 100 * 70., 1., 1., 30.});
            if (i % 10 == 0)
                cog->ownOmega = 3;
            else
                link<ToothConnector>(world->objects[i - 1], cog, -1);
        }
        for (int i = 0; i < CROWD / 2; ++i) link<EmptyConnector>(world->objects[i], put<Driven>({0., 0.}), 1);
        begin();
    }

    /// Rings of two tracks, ten coins on each ring. Coins of different types never melt together.
    void addCoins() {
        for (int i = 0; i < CROWD / 10; ++i) {
            const double x = i % 20 * 300, y = i / 20 * 60;
            const Mover* there = put<TrackWithRolling>({x, y, x + 250, y + 20});
            const Mover* back = put<TrackWithRolling>({x + 250, y + 20, x, y});
            const double type = there->objCodeId();
            put<EmptyJoint>({double(there->arId), type, double(back->arId), type, 1., 0.});
            put<EmptyJoint>({double(back->arId), type, double(there->arId), type, 1., 0.});
            for (int coin = 0; coin < 10; ++coin) put<Coin>({x + 20. * coin, y - 50, 1., 1., double(coin)});
        }
        begin();
        for (ItemTransported* item : world->items) item->startFreeFall();
        for (int i = 0; i < 60; ++i) frame();
    }
};

void machinesAndLinks(benchmark::State& state) {
    Clock::takeOver(1'700'000'000);
    Crowd crowd;
    crowd.addMachines();
    for (auto _ : state) crowd.frame();
}

void coins(benchmark::State& state) {
    Clock::takeOver(1'700'000'000);
    Crowd crowd;
    crowd.addCoins();
    for (auto _ : state) crowd.frame();
}

void weekAway(benchmark::State& state) {
    Clock::takeOver(1'700'000'000);
    Crowd crowd;
    crowd.addMachines();
    for (auto _ : state) {
        crowd.world->timeController->cheatForwardTime(7 * 24 * 3600);
        do crowd.frame();
        while (crowd.world->isSpeedingTime());
    }
}
}  // namespace

BENCHMARK(machinesAndLinks)->Unit(benchmark::kMillisecond);
BENCHMARK(coins)->Unit(benchmark::kMillisecond);
BENCHMARK(weekAway)->Unit(benchmark::kMillisecond);
