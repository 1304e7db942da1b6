#pragma once

#include <gtest/gtest.h>

#include "ingame/newcore/basics/World.h"
#include "localparams/ConstLibrary.h"
#include "platform/Folder.h"
#include "screens/NewGameScreen.h"
#include "stage/Puppet.h"

/// The whole game, played in the steps of the stage. A test may put worlds of its own in the place of the real ones.
class PlayedGame : public testing::Test {
protected:
    void play(std::initializer_list<std::string> steps) {
        for (const std::string& step : steps) ASSERT_EQ("", puppet.perform(step)) << step;
    }
    static std::string words(Point at) { return ' ' + std::to_string(at.x) + ' ' + std::to_string(at.y); }
    void tap(Point at) { play({"tap" + words(at)}); }
    /// The portal shows the game's first two worlds on either side of the chosen one, and the others below.
    void chooseInPortal(int idOfWorld) {
        const std::vector<int> ids = ConstLibrary::getIdsOfExistingWorldsInCurrentGame();
        const double place = double(std::ranges::find(ids, idOfWorld) - ids.begin());
        const Point way = place < 2 ? Point{768 * place - 384, 0} : Point{160 * (place - 2) - 400, 200};
        tap(puppet.toPixels(ConstLibrary::gameSize() * .5 + way));
        play({"wait .5"});
    }
    bool isShown(const std::string& text) { return puppet.perform("see " + text).empty(); }
    static World& world() { return *NewGameScreen::screen->currentWorld; }

    Puppet puppet{Folder::own().path()};
};
