// Renders all sound effects into the folder given on the command line.
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <thread>

#include "effect.h"
#include "master.h"

namespace {
constexpr double LEVEL = -23, STRETCH = .1;  // seconds
constexpr double QUALITY = .1;

// Without the rumble that moves loudspeakers unheard, and without the silence at the end.
Wave trimmed(const Wave& wave) {
    Wave clean = wave.highpass(60);
    float loudest = 0;
    for (const float sample : clean.samples) loudest = std::max(loudest, std::abs(sample));
    while (std::abs(clean.samples.back()) < loudest * .003f) clean.samples.pop_back();
    return clean.faded(.001, .02);
}

void render(const Effect& effect, int variant, const std::string& folder) {
    const std::string name = "snd_" + effect.code + "_" + std::to_string(variant);
    Dice dice(name);
    const Wave wave = trimmed(effect.make(dice, variant));
    writeOgg(folder + "/" + name + ".ogg", levelled({wave}, STRETCH, LEVEL + effect.louder), QUALITY);
}
}  // namespace

int main(int, char** arguments) {
    std::atomic<size_t> next = 0;
    const auto work = [&] {
        for (size_t n; (n = next++) < effects().size();) {
            const Effect& effect = effects()[n];
            try {
                for (int variant = 0; variant < effect.variants; ++variant)
                    render(effect, variant, arguments[1]);
            } catch (const std::exception& error) {
                std::fprintf(stderr, "%s: %s\n", effect.code.c_str(), error.what());
                std::quick_exit(1);
            }
        }
    };
    std::vector<std::jthread> hands;
    for (unsigned n = 0; n < std::max(1u, std::thread::hardware_concurrency()); ++n) hands.emplace_back(work);
}
