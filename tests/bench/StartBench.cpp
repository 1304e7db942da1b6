#include <benchmark/benchmark.h>

#include <chrono>
#include <thread>

#include "Main.h"
#include "ScratchFolder.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "screens/NewGameScreen.h"

using Now = std::chrono::steady_clock;

/// From the launch to the first screen that asks something of a new player. One second of this is a fixed delay.
static void firstStart(benchmark::State& state) {
    const ScratchFolder own;
    Folder::place(Folder::installation().path(), own.path);
    for (auto _ : state) {
        Clock::takeOver(1'700'000'000);  // as other benchmarks have done, and there is no way back
        const Ref<Main> game = make<Main>(Stage::Settings{.width = 1080, .height = 1920, .isHidden = true});
        for (auto last = Now::now(); !NewGameScreen::screen && game->playFrame();) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            const auto now = Now::now();
            Clock::advance(std::chrono::duration<double, std::milli>(now - std::exchange(last, now)).count());
        }
        benchmark::DoNotOptimize(game->stage->picture());
        game->leave();
    }
}
BENCHMARK(firstStart)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);
