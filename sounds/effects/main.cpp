// Renders all sound effects into the folder given on the command line.

#include <atomic>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <stdexcept>
#include <thread>

#include "effects/effect.h"
#include "workbench/master.h"

namespace {

constexpr double LEVEL = -24, STRETCH = 0.2;  // about as long as the ear takes to judge a short sound
constexpr double QUALITY = 0.1;

// Without the rumble that moves loudspeakers unheard, and without the silence at the end.
Sound trimmed(const Sound& sound) {
    Sound clean = sound.highpass(60);
    float loudest = 0;
    for (float sample : clean.samples) loudest = std::max(loudest, std::abs(sample));
    while (std::abs(clean.samples.back()) < loudest * 0.003f) clean.samples.pop_back();
    return clean.faded(0.001, 0.02);
}

void render(const Effect& effect, int variant, const std::filesystem::path& folder) {
    std::string name = "snd_" + effect.code + "_" + std::to_string(variant);
    Dice dice(name);
    writeOgg(folder / (name + ".ogg"),
             levelled({trimmed(effect.make(dice, variant))}, STRETCH, LEVEL - effect.softer), QUALITY);
}

}  // namespace

int main(int, char** arguments) {
    std::vector<std::pair<const Effect*, int>> jobs;
    for (const Effects* group : {&buttonEffects, &clockworkEffects, &coinEffects, &metalEffects, &woodEffects,
                                 &airEffects, &electricEffects, &waterEffects})
        for (const Effect& effect : *group)
            for (int variant = 0; variant < effect.variants; ++variant) jobs.emplace_back(&effect, variant);

    std::atomic<size_t> next = 0;
    std::atomic<bool> failed = false;
    auto work = [&] {
        for (size_t job; (job = next++) < jobs.size();) {
            auto [effect, variant] = jobs[job];
            try {
                render(*effect, variant, arguments[1]);
            } catch (const std::exception& error) {
                std::fprintf(stderr, "%s: %s\n", effect->code.c_str(), error.what());
                failed = true;
            }
        }
    };
    std::vector<std::jthread> hands;
    for (unsigned n = 0; n < std::max(1u, std::thread::hardware_concurrency()); ++n) hands.emplace_back(work);
    hands.clear();
    return failed;
}
