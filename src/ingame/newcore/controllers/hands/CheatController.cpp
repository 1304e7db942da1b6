/*
 * Matches finger-downs at the left and right edges of the screen against fixed sequences, and runs
 * the action of one that is completed. Each sequence has its own count of edges matched so far,
 * kept between calls at the same index as its entry in the table. A separate count of language
 * button clicks opens the console.
 */
#include "ingame/newcore/controllers/hands/CheatController.h"

#include "Main.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "managers/EnhanceWrapper.h"

namespace {
constexpr int LANGUAGE_TAPS = 25;

// With 500 in hand this grants 1,000,000; with 2,000 it grants 1,998,000.
void grantMoney(World& world) { world.earn(std::max(1e6, 999 * world.money), Earning::CHEATS); }
void skipTenHours(World& world) { world.timeController->cheatForwardTime(10 * 3600); }

constexpr struct {
    std::string_view edges;
    void (*perform)(World&);
} SEQUENCES[] = {{"LRRLLLRLR", grantMoney}, {"RLLRRL", skipTenHours}};
}  // namespace

void CheatController::checkCheat(const TouchInfo& finger, World& world) {
    if (!finger.isOnThisCheck()) progress_ = {};
    if (!finger.is(TouchPhase::Began)) return;
    const double share = finger.nowPoint().x / world.visualization->screenSize().x;
    const char edge = share < .1 ? 'L' : share >= .9 ? 'R' : ' ';
    for (size_t id = 0; id < progress_.size(); ++id) {
        size_t& done = progress_[id];
        // One tap advances or resets each sequence by itself. At a share of .05 it counts as L, at
        // .95 as R; at .5 it is a blank, which matches no edge and so sets both back to 0.
        done = SEQUENCES[id].edges[done] == edge ? done + 1 : 0;
        if (done < SEQUENCES[id].edges.size()) continue;
        done = 0;
        EnhanceWrapper::logEventObject("cheat_sequence_" + std::to_string(id));
        SEQUENCES[id].perform(world);
    }
}

void CheatController::react2LangButtonClick() {
    // The equality lets this fire once, at the 25th click; further ones do nothing until
    // prepare2LangButtonsClicks() resets the count.
    if (++numLangClicks_ == LANGUAGE_TAPS) Main::self->showConsole();
}
