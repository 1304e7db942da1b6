// A frame of the whole game in a workshop that is fuller than years of play make it, stepped and drawn. Drawing ends where
// the triangles are ready.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "Main.h"
#include "platform/Clock.h"
#include "platform/Later.h"
#include "platform/Painter.h"
#include "stage/Puppet.h"

static void fullestWorkshop(benchmark::State& state, const char* view) {
    const std::filesystem::path own = std::filesystem::temp_directory_path() / "gyrelore-bench-workshop";
    std::filesystem::remove_all(own);
    {
        Puppet puppet(own.string());
        std::vector<std::string> script{"start", "world 4", "veteran"};
        for (const char* fortune : {"1e2", "1e4", "1e7", "1e10", "1e14", "1e18", "1e21"})
            script.insert(script.end(), {std::string("money ") + fortune, "spend", "wait 30 .5"});
        script.insert(script.end(), {"wait 600 .9", view, "wait 2"});
        for (const std::string& line : script)
            if (const std::string problem = puppet.perform(line); !problem.empty())
                return state.SkipWithError(problem.c_str());

        Stage& stage = *Main::self->stage;
        const double scale = stage.pixelWidth() / stage.size().x;
        Renderer::close();
        Painter painter;
        for (auto _ : state) {
            Clock::advance(1000. / 60);
            stage.playFrame();
            painter.begin({0, 0, double(stage.pixelWidth()), double(stage.pixelHeight())});
            stage.root()->draw(painter, {scale, 0, 0, scale, 0, 0}, 1);
            painter.flush();
        }
    }
    Later::finish();  // the last save is still on its way to the disk
    std::filesystem::remove_all(own);
}
BENCHMARK_CAPTURE(fullestWorkshop, atHome, "look 480 800 1")->Unit(benchmark::kMillisecond)->Iterations(1200);
BENCHMARK_CAPTURE(fullestWorkshop, fromAfar, "look -800 600 0.01")->Unit(benchmark::kMillisecond)->Iterations(1200);
