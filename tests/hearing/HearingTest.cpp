// What the ear hears of rich worlds that nobody touches, and of a newcomer's first ten minutes.
#include <iomanip>
#include <iostream>

#include "../screens/PlayedGame.h"
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutCrab.h"
#include "stage/Ear.h"

namespace {
// One row of the table below. The opening is played before the listening that counts, the steps
// during it.
struct Scene {
    std::string name;
    int edition;
    std::vector<std::string> opening, steps;
    double musicInTheClear = .9;  // at least
};

Scene rich(const std::string& world, int edition) {
    // Loads the save, leaves and starts again, then lets a minute pass without a touch. The share
    // of clear music stays at the default of .9.
    return {world, edition, {"load saves/" + world, "wait 1", "quit", "start", "wait 1"}, {"wait 60"}};
}

const Scene SCENES[] = {
    rich("workshop", 4),
    rich("earliest", 4),
    rich("city", 4),
    rich("islands", 4),
    rich("assembly", 1),
    rich("underwater", 2),
    {"newcomer", 4, {"wait 1"}, {"follow 600"}, .87},  // what answers his fingers may be heard
};

// GoogleTest finds this by argument-dependent lookup, and PrintToStringParamName makes the test's
// name of it. Scene names must therefore be distinct and hold only letters, digits and
// underscores.
void PrintTo(const Scene& scene, std::ostream* to) { *to << scene.name; }

class Hearing : public PlayedGame, public testing::WithParamInterface<Scene> {};
}  // namespace

TEST_P(Hearing, machinesLeaveTheMusicItsRoom) {
    const auto& [name, edition, opening, steps, musicInTheClear] = GetParam();
    play({"edition " + std::to_string(edition), "listen", "start"});
    for (const std::string& step : opening) play({step});
    // Listening is asked for again here, once the dialogs are tapped away and ten seconds have
    // passed, so that the opening does not count.
    play({"tapon Accept & Start!", "wait 1", "tapon Start", "wait 10", "listen"});
    for (const std::string& step : steps) play({step});

    const Ear& ear = *puppet.ear;
    std::cout << std::fixed << std::setprecision(1) << std::setw(12) << name << std::setw(8) << ear.effects.loudness()
              << " LUFS of effects," << std::setw(7) << ear.startsAMinute() << " a minute; loudest minute "
              << ear.all.loudestMinute() << ", music in the clear " << 100 * ear.musicInTheClear() << " %\n";
    // The share runs from 0 to 1; only the printed line turns it into per cent.
    EXPECT_GT(ear.musicInTheClear(), musicInTheClear);
    EXPECT_LT(ear.all.loudestMinute(), -24);
}

TEST_F(PlayedGame, whatAnswersAFingerIsAlwaysAsLoud) {
    play({"screen 960 1600", "listen", "start", "world proving-ground", "money 1e9", "wait 1"});
    const Point wheel{630, 285};
    play({"look" + words(wheel) + " 1"});
    const Point middle = NewGameScreen::screen->visWorld->toStage(wheel);
    // The angle lives in the lambda, so the next call goes on where the last one stopped and the
    // finger never leaps. A call makes 60 moves of .2, that is 12 radians or nearly two turns.
    // Compare keeps one copy for its eight calls.
    const auto turn = [&, angle = 0.]() mutable {
        for (int frame = 0; frame < 60; ++frame, angle += .2)
            play({"finger move" + words(middle + Point{50 * std::cos(angle), 50 * std::sin(angle)})});
    };
    // Sells what it has bought, so the spot is free for the next round.
    const auto buy = [&] {
        play({"buy PURC_CLAS_COG21", "carry 850 300", "press groupApprove 2", "wait .5", "pick 850 300",
              "press sell 2"});
    };
    // Hears the first and the eighth act, with six unmeasured ones between them. A sound that
    // fades or swells by more than 3 through repetition fails.
    const auto compare = [&](const char* sound, const std::function<void()>& act) {
        const auto hear = [&] {
            play({"listen"});
            act();
            return puppet.ear->loudness(sound);
        };
        const double first = hear();
        for (int again = 0; again < 6; ++again) act();
        EXPECT_NEAR(first, hear(), 3) << sound;
    };
    // The finger lands where the first move of turn, at angle 0, will put it.
    play({"finger down" + words(middle + Point{50, 0})});
    compare("newBycicleSound", turn);
    play({"finger up" + words(middle)});
    compare("purchaseComplete", buy);
}

TEST_F(PlayedGame, aWalkingCrabIsHeardWhenATapWindsItUp) {
    play({"edition 2", "listen", "start", "load saves/underwater", "wait 5"});
    const auto* crab = world().factory->find<ScoutCrab>();
    play({"look" + words(crab->position()) + " 1", "wait 1"});
    // Aims at the crab's own origin, worked out only now because the view has moved and the crab
    // walks.
    tap(puppet.toPixels(crab->toStage({})));
    play({"wait .5"});
    std::ostringstream heard;
    puppet.ear->report(heard);
    for (const char* sound : {"crabMove", "windUp"}) EXPECT_NE(heard.str().find(sound), std::string::npos) << sound;
}

INSTANTIATE_TEST_SUITE_P(, Hearing, testing::ValuesIn(SCENES), testing::PrintToStringParamName());
