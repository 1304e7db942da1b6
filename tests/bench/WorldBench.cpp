// What a very large world costs: a frame of 5,000 driving machines with their links, a frame of 5,000 coins on their way,
// each stepped and drawn, and a week that was missed. Time stands still for the world while it is stepped, so that no
// budget cuts a frame short. Drawing ends where the triangles are ready: the driver's part is not ours.
#include <benchmark/benchmark.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"
#include "managers/Assets.h"
#include "platform/Later.h"
#include "platform/Painter.h"

namespace {
constexpr int CROWD = 5000;

class Driven : public Machine {};
const Registered<Driven> driven(Unlisted{"Driven"});

struct Art {
    Art() {
        Clock::takeOver(1'700'000'000);
        Assets::loadCommon(false);
        Assets::init(4, {[] { return "none"; }, [](const std::string&) {}});
        Later::finish();
        Assets::setVariables();
    }
};

struct Crowd : Art, ProvingWorld {
    Painter painter;

    /// Puts all of the world on the screen, or none of it.
    void look(bool isOnScreen) {
        world->setMaxShownRect({-20'000, -20'000, 20'000, 20'000});
        view->setNewCoordsAndScale(isOnScreen ? Point{10, 10} : Point{1500, 1800}, .125);
    }

    void draw() {
        painter.begin({0, 0, 1920, 3200});
        view->draw(painter, {2, 0, 0, 2, 0, 0}, 1);
        painter.flush();
    }

    void frame() {
        Clock::advance(1000. / 60);
        world->makeAMoveOnFrame();
    }

    /// Trains of ten cogs; each cog turns a machine of its own.
    void addMachines() {
        for (int i = 0; i < CROWD / 2; ++i) {
            Cogwheel* cog = put<ClassicCog>({i % 50 * 130, i / 50 * 130, 1, 1, 60, ClassicCog::PLAYERS});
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
            factory->joint<EmptyJoint>(there, back);
            factory->joint<EmptyJoint>(back, there);
            for (int coin = 0; coin < 10; ++coin) put<Coin>({x + 20. * coin, y - 50, 1., 1., double(coin)});
        }
        begin();
        for (ItemTransported* item : world->items) item->startFreeFall();
        for (int i = 0; i < 60; ++i) frame();
    }
};

using Filling = void (Crowd::*)();

void frames(benchmark::State& state, Filling fill) {
    Crowd crowd;
    (crowd.*fill)();
    crowd.look(state.range(0));
    for (auto _ : state) {
        crowd.frame();
        if (state.range(1)) crowd.draw();
    }
}

void weekAway(benchmark::State& state, Filling fill) {
    Crowd crowd;
    (crowd.*fill)();
    for (auto _ : state) {
        crowd.world->timeController->cheatForwardTime(7 * 24 * 3600);
        do crowd.frame();
        while (crowd.world->isSpeedingTime());
    }
}

void everyView(benchmark::internal::Benchmark* run) {
    run->ArgNames({"onScreen", "drawn"})->ArgsProduct({{0, 1}, {0, 1}})->Unit(benchmark::kMillisecond);
}
}  // namespace

BENCHMARK_CAPTURE(frames, machines, &Crowd::addMachines)->Apply(everyView);
BENCHMARK_CAPTURE(frames, coins, &Crowd::addCoins)->Apply(everyView);
BENCHMARK_CAPTURE(weekAway, machines, &Crowd::addMachines)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(weekAway, coins, &Crowd::addCoins)->Unit(benchmark::kMillisecond);
