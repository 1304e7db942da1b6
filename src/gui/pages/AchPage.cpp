/*
 * Shows the medals in a grid, and under it the name, purpose and progress of the selected one. The
 * constructor builds an informer for each entry of achData; alignOnScreen lays them out and
 * shrinks the whole to fit; show picks a medal and starts the timer that refreshes the view. These
 * share selected_: select sets it and updateView reads it on each tick, so a medal must be
 * selected before the timer runs.
 */
#include "gui/pages/AchPage.h"

#include "globals/Translator.h"
#include "globals/controllers/PlayerRankController.h"
#include "gui/buttons/icons.h"
#include "gui/colors.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "localparams/ConstLibrary.h"
#include "managers/GameService.h"
#include "managers/PlayersAccount.h"
#include "platform/Stage.h"
#include "screens/NewGameScreen.h"
#include "service/formatting.h"

namespace {
constexpr Point CELL{132, 134};
constexpr double SIDE = 44, TITLE_Y = 56, GRID_Y = 92, TEXT_WIDTH = 760;
constexpr double NAME_Y = 44, DESCRIPTION_Y = 92, PROGRESS_Y = 136, SCORE_Y = 190, BUTTONS_Y = 260;
constexpr double FOOT_HEIGHT = 240, BUTTONS_HEIGHT = 90;
constexpr int NARROW_COLUMNS = 6, WIDE_COLUMNS = 10;

PlayerRankController& ranks() { return *NewGameScreen::screen->playerRankController; }

MultilangTextField* addLine(Sprite& to, double y, double size, uint32_t color) {
    const TextStyle style{.maxWidth = TEXT_WIDTH, .boxHeight = 1.3 * size, .fontScale = size / 36, .color = color};
    return addShadowedText(to, "", style, {0, y});
}

std::string showCount(double count) {
    return count < 1e5 ? std::to_string(toWhole(count)) : Routines::showNumberInAAFormat(count);
}

/// The medal that is nearest to being won; the first one when all are won.
const AchInformer* findNearest(const std::vector<Ref<AchInformer>>& informers) {
    return *std::ranges::max_element(informers, {}, [](const AchInformer* informer) {
        const auto& [props, steps, isAwarded] = informer->achievement;
        // The -1 puts a won medal behind one that has no steps yet, and max_element keeps the
        // first of equals. The result is dereferenced, so there must be at least one medal.
        return isAwarded ? -1 : steps / props->fullUnlockSteps;
    });
}
}  // namespace

AchPage::AchPage() : InterfacePage("AchPage") {
    shade_ = add(make<Image>());
    shade_->setTint(Colors::NIGHT);
    shade_->setAlpha(.6);
    add(cabinet_);
    bgd_ = cabinet_->add(make<NinePartsBgd>());
    // The ground's origin lies one border below its outer edge, so this puts that edge at the
    // cabinet's 0.
    bgd_->setY(NinePartsBgd::BORDER);
    title_ = addLine(*cabinet_, TITLE_Y, 38, 0xFFFFFF);
    closeBtn_ = cabinet_->add(make<BitBtn>("", Seal::CLOSE));
    closeBtn_->setBaseWidth(70);
    closeBtn_->upFunction = [this](BasicButton*) { hide(); };

    for (const Achievement& achievement : ranks().achData) {
        AchInformer* const informer = cabinet_->add(make<AchInformer>(achievement));
        informer->downFunction = [this, informer](BasicButton*) { select(informer); };
        informers_.push_back(informer);
    }

    cabinet_->add(foot_);
    name_ = addLine(*foot_, NAME_Y, 38, Colors::BRASS);
    description_ = addLine(*foot_, DESCRIPTION_Y, 31, 0xFFFFFF);
    progress_ = addLine(*foot_, PROGRESS_Y, 31, Colors::VERDIGRIS);
    score_ = addLine(*foot_, SCORE_Y, 26, 0xB3A9A6);
    syncBtn_ = foot_->add(make<BitBtn>("TXID_CAP_SYNC", Seal::SYNC));
    syncBtn_->moveTo(-170, BUTTONS_Y);
    syncBtn_->upFunction = [this](BasicButton*) {
        ranks().syncWithGameService();
        ExplorationPercentageController::sendTotalExploration2Leaderboards();
        // Asks for the standing again, as the calls above may have changed it.
        updateScore();
    };
    leaderboardBtn_ = foot_->add(make<BitBtn>("TXID_CAP_LEADERBOARD", Seal::CUP));
    leaderboardBtn_->moveTo(170, BUTTONS_Y);
    // Reads leaderboard_ at the time of the tap, so the button follows the latest show.
    leaderboardBtn_->upFunction = [this](BasicButton*) { GameService::current().showLeaderboard(leaderboard_); };
}

void AchPage::show(const Value& params) {
    InterfacePage::show(params);
    // Set before updateScore, which asks the service about this leaderboard.
    leaderboard_ = params["leaderboard"].text();
    select(findNearest(informers_));
    updateScore();
    updateTimer_.restart();
}

void AchPage::hide() {
    InterfacePage::hide();
    // Without this the hidden page would go on refreshing its medals twice a second.
    updateTimer_.stop();
}

void AchPage::alignOnScreen() {
    const Point screen = ConstLibrary::gameSize();
    shade_->setSize(screen.x, screen.y);

    // Ten columns need more than 10 * 132 + 2 * 44 = 1408; a narrower screen gets six, which take
    // 880.
    const int columns = screen.x > WIDE_COLUMNS * CELL.x + 2 * SIDE ? WIDE_COLUMNS : NARROW_COLUMNS;
    int place = 0;
    for (AchInformer* informer : informers_) {
        // Centres the columns on the cabinet's origin: six of them stand from -330 to 330. The
        // half row added to y puts the middle of the first row at 159.
        informer->moveTo(CELL.x * (place % columns - (columns - 1) / 2.), GRID_Y + CELL.y * (place / columns + .5));
        ++place;
    }
    // By now place holds the number of medals, and the division rounds up to whole rows: 13 medals
    // in six columns take (13 + 5) / 6 = 3 rows, so the foot stands at 92 + 3 * 134 = 494.
    foot_->setY(GRID_Y + CELL.y * ((place + columns - 1) / columns));
    const bool hasService = GameService::current().isAvailable();
    for (BitBtn* button : {syncBtn_, leaderboardBtn_}) button->setVisible(hasService);

    const Point size(columns * CELL.x + 2 * SIDE, foot_->y() + FOOT_HEIGHT + (hasService ? BUTTONS_HEIGHT : 0));
    // setDims counts the height from the ground's origin, which lies BORDER below the cabinet's
    // upper edge.
    bgd_->setDims(size.x, size.y - NinePartsBgd::BORDER);
    closeBtn_->moveTo(size.x / 2 - 30, 32);
    const double top = ConstLibrary::topMenuDelta() + 10, room = screen.y - top - 10;
    // This only shrinks: a cabinet 900 high in a room of 600 gets 2/3, while one that fits keeps
    // its size and has the spare room split above and below it.
    const double scale = std::min(1., room / size.y);
    cabinet_->setScale(scale);
    cabinet_->moveTo(screen.x / 2, std::floor(top + (room - scale * size.y) / 2));
}

void AchPage::select(const AchInformer* informer) {
    selected_ = informer;
    for (AchInformer* each : informers_) each->setSelected(each == selected_);
    name_->showText(selected_->achievement.name());
    description_->showText(selected_->achievement.description());
    updateView();
}

void AchPage::updateView() {
    for (AchInformer* informer : informers_) informer->updateView();
    // Counted on each tick, since a medal may be won while the page is open.
    const auto numAwarded = std::ranges::count_if(ranks().achData, &Achievement::isAwarded);
    title_->showText("TXID_CAP_ACHIEVEMENTS  " + std::to_string(numAwarded) + " / " +
                     std::to_string(informers_.size()));
    const auto& [props, steps, isAwarded] = selected_->achievement;
    progress_->showText(isAwarded ? "Achieved!" : showCount(steps) + " / " + showCount(props->fullUnlockSteps));
}

// Shows the score that the device knows until the service answers.
void AchPage::updateScore() {
    const auto sayScore = [](double score) { return say("_0_: _1_", {say("TXID_CAP_YOURSCORE"), showCount(score)}); };
    score_->showText(sayScore(PlayersAccount::account->miscSaveData->getTotalExplorationValue()));
    // The answer may come much later, so the callback holds its own Ref to the line and does not
    // use the page itself.
    GameService::current().askForStanding(leaderboard_, [sayScore, line = score_](GameService::Standing standing) {
        if (!NewGameScreen::screen) return;  // the game has ended since
        line->showText(sayScore(standing.score) + "; " +
                       say("_0_: _1_", {say("TXID_CAP_YOURRANK"), std::to_string(standing.rank)}));
    });
}
