// Renders all sound effects into the folder given on the command line.
#include <cstdio>

#include "effect.h"
#include "master.h"
#include "parallel.h"

namespace {
constexpr double LEVEL = -35, STRETCH = .1;

// Without the rumble that moves loudspeakers unheard, and without the silence at the end.
Wave trimmed(const Wave& wave) {
    Wave clean = wave.highpass(60);
    float loudest = 0;
    for (const float sample : clean.samples) loudest = std::max(loudest, std::abs(sample));
    while (!clean.samples.empty() && std::abs(clean.samples.back()) < loudest * .003f) clean.samples.pop_back();
    return clean.faded(.001, .02);
}

void render(const Effect& effect, int variant, const std::string& folder) {
    const std::string name = "snd_" + effect.code + "_" + std::to_string(variant);
    Dice dice(name);
    const Wave wave = trimmed(effect.make(dice, variant));
    record(folder + "/" + name + ".ogg", {wave}, STRETCH, LEVEL + effect.louder);
}
}  // namespace

int main(int, char** arguments) try {
    parallel(effects().size(), [&](size_t n) {
        const Effect& effect = effects()[n];
        for (int variant = 0; variant < effect.variants; ++variant) render(effect, variant, arguments[1]);
    });
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
