// What it costs to write a save of 20,000 objects, which happens twice a minute, and to read it back.
#include <benchmark/benchmark.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"

namespace {
constexpr int TRAINS = 200;

/// Trains of twenty-five cogs with the links between them, tracks, joints and coins.
struct Town : ProvingWorld {
    Town() {
        for (int train = 0; train < TRAINS; ++train)
            for (int i = 0; i < 25; ++i) {
                const double x = i * 70., y = train * 70.;
                const Cogwheel* cog = put<Cogwheel>({x, y, 1., 1., 30.});
                if (i > 0) link<ToothConnector>(world->objects[cog->arId - 1], cog, -1);
                const Mover* track = put<TrackWithRolling>({x, y, x + 60, y + 10});
                if (i % 5 > 0)
                    put<EmptyJoint>({track->arId - 1., double(track->objCodeId()), double(track->arId),
                                     double(track->objCodeId())});
                if (i % 4 == 0) put<Coin>({x, y, 1., 1., double(i)});
            }
        begin();
    }
    int numObjects() const {
        int number = 0;
        for (const AnyObjectList* list : world->allVectors) number += list->size();
        return number;
    }
};

void writeSave(benchmark::State& state) {
    Clock::takeOver(1'700'000'000);
    Town town;
    std::vector<double> cells;
    for (auto _ : state) town.world->save2Ar(cells);
    state.counters["objects"] = town.numObjects();
    state.counters["numbers"] = double(cells.size());
}

/// No pictures are loaded: this is the engine's own share.
void readSave(benchmark::State& state) {
    Clock::takeOver(1'700'000'000);
    const std::vector<double> cells = Town().save();
    for (auto _ : state) ProvingWorld().load(cells);
}
}  // namespace

BENCHMARK(writeSave)->Unit(benchmark::kMillisecond);
BENCHMARK(readSave)->Unit(benchmark::kMillisecond);
