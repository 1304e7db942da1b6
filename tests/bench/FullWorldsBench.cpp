// The whole game in worlds that are fuller than years of play make them: a frame, stepped and drawn, at home and from
// afar, and a week away. Drawing ends where the triangles are ready; what they cost the GPU is counted, not timed.
#include <benchmark/benchmark.h>

#include <chrono>
#include <iostream>

#include "Main.h"
#include "ScratchFolder.h"
#include "ingame/newcore/basics/World.h"
#include "platform/Clock.h"
#include "platform/Painter.h"
#include "screens/NewGameScreen.h"
#include "stage/Puppet.h"

namespace {
using Script = std::vector<std::string>;

struct FullWorld {
    std::string name;
    Script opening;
    int richest = 22;  ///< the player comes into fortunes up to this power of ten
    std::string home = "look 480 800 1", afar = "look 480 800 0.01";
};

const FullWorld FULL_WORLDS[] = {
    {.name = "workshop", .opening = {"start", "world 4"}, .afar = "look -800 600 0.01"},
    {.name = "earliest", .opening = {"start", "world 31"}},
    {.name = "city", .opening = {"start", "world 7"}},
    {.name = "islands", .opening = {"start", "world 8", "money 1e40", "play 2400"}, .richest = 40},
    {.name = "assembly", .opening = {"edition 1", "start", "world 1"}},
    {.name = "underwater", .opening = {"edition 2", "start", "world 2"}},
};

using Measure = void (*)(benchmark::State&, const std::function<void()>& playFrame);

void measureFrames(benchmark::State& state, const std::function<void()>& playFrame) {
    for (auto _ : state) playFrame();
}

// One jump of the clock by a week, then frames until the world has caught up. The question comes
// after a frame because the world has to be stepped before it can notice the jump.
void measureWeekAway(benchmark::State& state, const std::function<void()>& playFrame) {
    using Watch = std::chrono::steady_clock;
    std::chrono::duration<double, std::milli> longest{};
    for (auto _ : state) {
        Clock::advance(7 * 24 * 3600 * 1000.);
        do {
            const Watch::time_point start = Watch::now();
            playFrame();
            longest = std::max<decltype(longest)>(longest, Watch::now() - start);
        } while (NewGameScreen::screen->currentWorld->isSpeedingTime());
    }
    state.counters["longest frame, ms"] = longest.count();
}

void measureFullWorld(benchmark::State& state, const FullWorld& world, const std::string& view, Measure measure) {
    const ScratchFolder own;
    // Declared after the folder and so destroyed before it: the puppet is gone by the time its
    // files are deleted.
    Puppet puppet(own.path);
    Script script = world.opening;
    script.push_back("veteran");
    // Fortunes grow by a factor of 1000 and end on the richest exactly: 22 gives the powers 4, 7,
    // 10 and so on to 22, and 40 starts at 4 as well.
    for (int power = (world.richest - 2) % 3 + 2; power <= world.richest; power += 3)
        script.insert(script.end(), {"money 1e" + std::to_string(power), "spend", "play 30"});
    script.insert(script.end(), {"wait 600 .9", view, "wait 2"});
    // With the fail bit set the stream drops what is written to it, until clear() below.
    std::cout.setstate(std::ios::failbit);  // nobody reads his diary here
    std::string problem;
    for (const std::string& line : script)
        if (problem.empty()) problem = puppet.perform(line);
    std::cout.clear();
    if (!problem.empty()) return state.SkipWithError(problem.c_str());

    Stage& stage = *Main::self->stage;
    const double scale = stage.pixelWidth() / stage.size().x;
    // The counts belong to single frames, so the week away goes without them. They are taken
    // before the renderer is closed below.
    if (measure == measureFrames) {
        for (const auto& [when, frames] : {std::pair{", moving", 1}, {"", 70}}) {
            const FrameCost cost = puppet.costOfFrame(frames);
            state.counters[std::string("draw calls") + when] = cost.calls;
            state.counters[std::string("screen fillings") + when] = cost.fillings;
        }
    }
    stage.picture();  // creates the textures; with none, all pictures would share one draw call
    Renderer::close();
    Painter painter;
    measure(state, [&] {
        // The clock goes forward by 16.67 ms whatever the last frame took, so a slow machine is
        // given the same steps as a fast one.
        Clock::advance(1000. / 60);
        stage.playFrame();
        painter.begin({0, 0, double(stage.pixelWidth()), double(stage.pixelHeight())});
        // The painter's area is in pixels while the tree is laid out in stage units, hence the
        // scale.
        stage.root()->draw(painter, {scale, 0, 0, scale, 0, 0}, 1);
        painter.flush();
    });
}

// The value only serves to run this before main(), where the benchmarks are looked up. It has to
// stay below FULL_WORLDS, because such variables are initialised in the order of the file.
const bool areFullWorldsRegistered = [] {
    for (const FullWorld& world : FULL_WORLDS) {
        const auto add = [&](const char* what, const std::string& view, Measure measure, int iterations) {
            benchmark::RegisterBenchmark((world.name + what).c_str(), measureFullWorld, world, view, measure)
                ->Unit(benchmark::kMillisecond)
                ->Iterations(iterations);
        };
        add("/atHome", world.home, measureFrames, 1200);
        add("/fromAfar", world.afar, measureFrames, 1200);
        // A single round, since a second week would start from the world that the first one left.
        add("/weekAway", world.home, measureWeekAway, 1);
    }
    return true;
}();
}  // namespace
