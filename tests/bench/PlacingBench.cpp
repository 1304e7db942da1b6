// A cog in the player's hands, among 2,000 others of which 300 are on the screen.
#include <benchmark/benchmark.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "service/MyPool.h"

static void dragAmongCogs(benchmark::State& state) {
    Clock::takeOver(1'700'000'000);
    MyPool::pool = make<MyPool>();
    ProvingWorld place;
    // 45 cogs to a row, 72 apart: cog 100 stands at (720, 144).
    for (int i = 0; i < 2000; ++i) place.put<ClassicCog>({i % 45 * 72, i / 45 * 72, 1, 1, 30, ClassicCog::PLAYERS});
    place.begin();
    place.commands.try2ChangeState(GameState::DragPurchase, kit("PURC_CLAS_COG21"));
    int step = 0;
    for (auto _ : state) {
        // The held cog goes right by one unit a round, from 301 to 699, then starts over from 300.
        place.commands.theOnlyDraggedGroup->setMainMachine2Coords({300. + ++step % 400, 800});
        place.view->blinkVisPinsAndButtons(1. / 60);
    }
    // Ends the drag while the world and the pool are still there.
    place.commands.cancelCurrentGameState();
    Singles::endAll();
}
BENCHMARK(dragAmongCogs)->Unit(benchmark::kMillisecond);
