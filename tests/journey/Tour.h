#pragma once

#include "globals/GameLanguage.h"
#include "globals/controllers/PlayerRankController.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/visitors/Gremlin.h"
#include "platform/Clock.h"
#include "screens/PlayedGame.h"

/// The whole game on a small phone, and the ways through its menus as a finger takes them.
class Tour : public PlayedGame {
protected:
    static constexpr double HOUR = 3600, DAY = 24 * HOUR;
    static constexpr int MILL = 1, SEA = 2, WORKSHOP = 4, CITY = 7, ISLANDS = 8, WHORLO = 31;

    /// All that follows would only fail as well, so a step that cannot be done ends the test.
    void play(std::initializer_list<std::string> steps) {
        for (const std::string& step : steps) {
            std::string problem = puppet.perform(step);
            if (problem.empty()) continue;
            for (const Puppet::ShownText& shown : puppet.shownTexts()) problem += " | " + shown.text;
            throw std::runtime_error(step + ": " + problem);
        }
    }

    /// As a new player, through the consent gate into the game's first world. He turns the sound off: another thread
    /// plays it in real time, and weeks of sound would still be filling the memory during the next test.
    void begin(int game) {
        play({"edition " + std::to_string(game), "screen " + std::to_string(WIDTH) + " 640", "start", "wait 1",
              "tapon Accept & Start!", "wait 1", "tapon Start", "wait 1"});
        for (const char* toggle : {"soundOff", "musicOff"}) pressInMenu(toggle, 1);
        play({"key back"});
    }

    /// Text fields that follow the language are on a global list, so the leak sanitizer would miss them.
    void TearDown() override {
        puppet.perform("quit");
        for (const DisplayObject* field : GameLanguage::allTextFields) {
            while (field->parent()) field = field->parent();
            ADD_FAILURE() << typeid(*field).name() << " has outlived the game";
        }
    }

    // ---- nights

    void sleep(double seconds) {
        play({"away " + std::to_string(seconds)});
        arrive();
    }

    /// The start screen offers the world that he has left; he may take one further to the right.
    void sleepWithGameEnded(double seconds, int worldsAside = 0) {
        play({"quit"});
        Clock::advance(seconds * 1000);
        play({"start", "wait 1"});
        for (; worldsAside > 0; --worldsAside) play({"tap 258 300", "wait .4"});
        play({"tapon Start"});
        arrive();
    }

    /// Waits until the world has caught up, and closes its report.
    void arrive() {
        do play({"wait .1"});
        while (world().isLoadingNow() || world().isSpeedingTime());
        play({"wait 1"});
        if (isShown("Continue")) play({"tapon Continue"});
    }

    // ---- the portal and the menu

    void pressInMenu(const std::string& button, int taps = 2) {
        const std::string step = "press " + button + ' ' + std::to_string(taps);
        if (!puppet.perform(step).empty()) play({"tap" + words({WIDTH - 15, 14}), step});
        play({"wait .3"});
    }

    void tapAnswerWithReward(const std::string& beginning) {
        for (const Puppet::ShownText& shown : puppet.shownTexts())
            if (shown.text.starts_with(beginning)) return tap(shown.middle);
        play({"see " + beginning});
    }

    void askPortalFor(int idOfWorld) {
        if (!isShown("Select the world to travel")) play({"press portal", "wait .1", "see Select the world to travel"});
        chooseInPortal(idOfWorld);
    }

    void travelTo(int idOfWorld, const std::string& answer = "Go!") {
        askPortalFor(idOfWorld);
        play({"tapon " + answer, "wait .3", "answer " + answer});
        arrive();
        if (world().worldTypeId != idOfWorld) throw std::runtime_error("the portal has not led there");
    }

    void restart() {
        pressInMenu("restart");
        tapAnswerWithReward("Restart!");
        play({"wait 1.5"});
    }

    void makeBackup() {
        pressInMenu("bkp");
        play({"see backup created!", "key back"});
    }

    void restoreNewestBackup() {
        pressInMenu("load");
        play({"wait .3", "tap 180 169"});
        arrive();
    }

    // ---- what is counted

    static const PlayerRankController& ranks() { return *NewGameScreen::screen->playerRankController; }

    /// Waits for a gremlin, however long he takes to come, and taps him. His reward is left to be taken.
    void catchGremlin() {
        const double& caught =
            std::ranges::find(ranks().statsData, "manual_tap_gremlin", &PlayerRankController::Statistic::code)
                ->totalval;
        const VisibleWorld& view = *world().visualization;
        const double before = caught, end = Clock::seconds() + 3 * HOUR;
        while (caught == before) {
            if (Clock::seconds() > end) throw std::runtime_error("no gremlin lets himself be caught");
            Clock::advance(900);  // a longer frame would be an absence
            world().makeAMoveOnFrame();
            if (const Gremlin* gremlin = findGremlinInReach(view)) {
                const std::string at = words(gremlin->toStage({}) * (WIDTH / view.screenSize().x));
                play({"finger down" + at, "finger up" + at});
            }
        }
    }

private:
    static constexpr int WIDTH = 360;

    static const Gremlin* findGremlinInReach(const VisibleWorld& view) {
        const Rect belowMenu{20, 100, view.screenSize().x - 20, view.screenSize().y - 20};
        for (const Sprite* holder : {view.parent(), view.getBottomLayer()})
            for (const Ref<DisplayObject>& child : holder->children())
                if (const Gremlin* one = as<Gremlin>(child);
                    one && one->alpha() == 1 && belowMenu.contains(one->toStage({})))
                    return one;
        return nullptr;
    }
};
