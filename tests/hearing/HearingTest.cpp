// What the ear hears of rich worlds that nobody touches, and of a newcomer's first ten minutes.
#include <iomanip>
#include <iostream>

#include "../screens/PlayedGame.h"
#include "stage/Ear.h"

namespace {
struct Scene {
    std::string name;
    int edition;
    std::vector<std::string> opening, steps;
};

Scene rich(const std::string& world, int edition) {
    return {world, edition, {"load saves/" + world, "wait 1", "quit", "start", "wait 1"}, {"wait 60"}};
}

const Scene SCENES[] = {
    rich("workshop", 4),
    rich("earliest", 4),
    rich("city", 4),
    rich("islands", 4),
    rich("assembly", 1),
    rich("underwater", 2),
    {"newcomer", 4, {"wait 1"}, {"follow 600"}},
};

void PrintTo(const Scene& scene, std::ostream* to) { *to << scene.name; }

class Hearing : public PlayedGame, public testing::WithParamInterface<Scene> {};
}  // namespace

TEST_P(Hearing, machinesLeaveTheMusicItsRoom) {
    const auto& [name, edition, opening, steps] = GetParam();
    play({"edition " + std::to_string(edition), "listen", "start"});
    for (const std::string& step : opening) play({step});
    play({"tapon Accept & Start!", "wait 1", "tapon Start", "wait 10", "listen"});
    for (const std::string& step : steps) play({step});

    const Ear& ear = *puppet.ear;
    std::cout << std::fixed << std::setprecision(1) << std::setw(12) << name << std::setw(8) << ear.effects.loudness()
              << " LUFS of effects," << std::setw(7) << ear.startsAMinute() << " a minute; loudest minute "
              << ear.all.loudestMinute() << ", music in the clear " << 100 * ear.musicInTheClear() << " %\n";
    EXPECT_GT(ear.musicInTheClear(), .9);
    EXPECT_LT(ear.all.loudestMinute(), -24);
}

INSTANTIATE_TEST_SUITE_P(, Hearing, testing::ValuesIn(SCENES), testing::PrintToStringParamName());
