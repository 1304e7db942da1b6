/*
 * Lets the player choose a world and, where mods are installed, a mod, and hands the choice to the
 * callback. The constructor only creates the parts; `react2Resize()` places them and shows the
 * offered world's button. Each new selection in the slider goes through `react2NewWorld()`, which
 * fills the texts and decides whether the start button is shown. `start()` also reports whether
 * the choice is still the one this screen opened with.
 */
#include "screens/PreStartScreen.h"

#include "StarApp.h"
#include "globals/Translator.h"
#include "gui/Dialogue.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "gui/elements/SilentFilmFrame.h"
#include "gui/text/MultilangTextField.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/gui/dialogues/WorldsBtnsSlider.h"
#include "managers/Assets.h"
#include "managers/PlayersAccount.h"
#include "screens/GameLogo.h"
#include "screens/ModsSelector.h"
#include "screens/StartHall.h"
#include "service/formatting.h"

namespace {
constexpr double LOGO_WIDTH = .9, TEXT_WIDTH = .8;  // as fractions of the fitter's width

// From the middle of the screen; a tall one spreads them.
constexpr double LOGO_Y = -300, TITLE_Y = -185, WORLDS_Y = -38, INFO_Y = 102, STATE_Y = 155, START_Y = 225;
constexpr double MOD_BUTTON_Y = 305, MOD_Y = 360;
constexpr double CHOOSER_FIELD = 40;  // how far the choice of mods goes beyond the texts that it hides
constexpr double BUTTON_WIDTH = 340, FRAME_FIELD = 20;  // the frame's margin beside the fitter

std::string selectedModFolder() {
    const ModsManager& mods = *Assets::modsManager;
    return mods.selectedModId == -1 ? ModsManager::NO_MOD : mods.modsObs[size_t(mods.selectedModId)].folder;
}
}  // namespace

// The offered world and the last played mod are noted now, because `start()` compares the choice
// with them after it has overwritten `lastModPlayed`.
PreStartScreen::PreStartScreen(int offeredWorldId, StartFunction onStart)
    : initiallyCalledWorldId_(offeredWorldId),
      initiallyCalledModFolder_(Assets::modsManager->lastModPlayed.get()),
      onStart_(std::move(onStart)),
      backdrop_(make<StartHall>(StarApp::app->startPictures())),
      frame_(make<SilentFilmFrame>()),
      worlds_(make<WorldsBtnsSlider>(true)) {
    add(backdrop_);
    add(frame_);
    logo_ = add(make<GameLogo>(*Assets::manager));
    add(worlds_);
    title_ = addText(*this, "Select the game world", {.boxHeight = 46});
    info_ = addText(*this, "Info", {.boxHeight = 60, .fontScale = .8});
    state_ = addText(*this, "Open", {.boxHeight = 45, .fontScale = .7});
    startButton_ = make<BitBtn>("Start", Seal::CHECK);
    startButton_->upFunction = [this](BasicButton*) { start(); };
    // Hidden until `react2NewWorld()` finds the selected world open.
    startButton_->setVisible(false);
    startButton_->setBaseWidth(BUTTON_WIDTH);
    add(startButton_);
    // Without mods these three members stay empty, so every later use must allow for that. The
    // selector is created here but joins the screen only in `showMods()`.
    if (!Assets::modsManager->modsObs.empty()) {
        modButton_ = make<BitBtn>("Select Mod", Seal::CHECK);
        modButton_->upFunction = [this](BasicButton*) { showMods(true); };
        modButton_->setBaseWidth(BUTTON_WIDTH);
        add(modButton_);
        mod_ = addText(*this, Assets::modsManager->getSelectedModName(),
                       {.boxHeight = 28, .fontScale = .6, .isTranslatable = false});
        modsSelector_ = make<ModsSelector>([this] { showMods(false); });
    }
    // Set before `react2Resize()`, which ends by showing the offered world's button, so that a
    // selection made there is already heard.
    worlds_->onNewSelectedButton = [this] { react2NewWorld(); };
    react2Resize();
}

PreStartScreen::~PreStartScreen() = default;

// Static, so that `GDPRGate` can put its logo at the same height before this screen exists.
double PreStartScreen::logoY() { return Dialogue::spread(LOGO_Y); }

void PreStartScreen::react2Resize() {
    const double width = ConstLibrary::gameWidth(), height = ConstLibrary::gameHeight();
    const double fitter = ConstLibrary::fitterWidth();
    backdrop_->react2Resize();
    frame_->setNewRect(Rect::at(ConstLibrary::sideField() - FRAME_FIELD, 0, fitter + 2 * FRAME_FIELD, height));
    // The width has to be measured at full size, or the scale of the last call would count twice.
    // With a fitter of 800 the logo may take 720: one 900 wide is scaled to .8, while one 600 wide
    // stays at 1.
    logo_->setScale(1);
    logo_->setScale(std::min(1., LOGO_WIDTH * fitter / logo_->width()));

    const auto place = [=](DisplayObject* object, double y) {
        // The mod button and the mod's name may be absent.
        if (object) object->moveTo(width / 2, Dialogue::spread(y));
    };
    place(logo_, LOGO_Y);
    place(title_, TITLE_Y);
    place(worlds_, WORLDS_Y);
    place(info_, INFO_Y);
    place(state_, STATE_Y);
    place(startButton_, START_Y);
    place(modButton_, MOD_BUTTON_Y);
    place(mod_, MOD_Y);
    // The widths come before the test below, since the height of a wrapped text depends on them.
    for (const Ref<MultilangTextField>& text : {title_, info_, state_, mod_})
        if (text) text->setMaxTextWidth(TEXT_WIDTH * fitter);
    // The rail gives way when the mod's name would reach down to it, and the landmark is dimmed
    // whenever there is such a name in front of it.
    backdrop_->rail->setVisible(!mod_ || mod_->y() + mod_->getTextHeight() < StartHall::railTop());
    backdrop_->landmark->setAlpha(mod_ ? .2 : 1);
    // Must follow the placing, as the chooser takes its upper and lower edge from the title and
    // the info text.
    if (modsSelector_) modsSelector_->coverPart(title_->y() - CHOOSER_FIELD, info_->y() + CHOOSER_FIELD);
    worlds_->showCurrentWorldButton(initiallyCalledWorldId_);
}

void PreStartScreen::react2NewWorld() {
    const WorldProps& world = *worlds_->selectedWorld();
    info_->showText(say("_0_: _1_", {say(world.worldName), say(world.worldDescription)}));

    // Only `JustOpenSaved` allows a start. Both other outcomes leave after telling why the world
    // is closed, so the share below is reckoned for open worlds alone.
    const WorldOpenCode code = worlds_->selectedButtonCode();
    const bool isOpen = code == WorldOpenCode::JustOpenSaved;
    startButton_->setVisible(isOpen);
    if (code == WorldOpenCode::LockedTillUpd) return state_->showText("World will be unlocked in the next game update");
    if (!isOpen) return state_->showText("Locked. Gain more resources in other worlds to unlock it");
    const double explored =
        PlayersAccount::account->miscSaveData->getWorldExplorationValueInCurrentGame(world.idOfWorld);
    // 250 explored out of 1000 gives 25.
    state_->showText(
        say("Explored by _0_%", {Routines::showNumberInSmallFormat(100 * explored / world.worldMaxExplorationValue)}));
}

void PreStartScreen::start() {
    const int worldId = worlds_->selectedWorld()->idOfWorld;
    const std::string mod = selectedModFolder();
    // Stored before the call, as the art may be loaded anew during it.
    Assets::modsManager->lastModPlayed.set(mod);
    const StartFunction call = onStart_;  // a copy, as the call may destroy this screen
    // The loaded art can serve only if both the world and the mod are those of the beginning. The
    // same world with another mod gives false, and `openWorld()` then has the art switched.
    call(worldId, worldId == initiallyCalledWorldId_ && mod == initiallyCalledModFolder_);
}

void PreStartScreen::showMods(bool isShown) {
    if (isShown) {
        // Fills the texts before they come into view, from whatever is selected in `ModsManager`
        // now.
        modsSelector_->showModInfo();
        add(modsSelector_);
    } else {
        modsSelector_->removeFromParent();
        // The selector has already changed the selection itself, so closing it only has to renew
        // the name under the button. `lastModPlayed` isn't touched before `start()`.
        mod_->showText(Assets::modsManager->getSelectedModName());
    }
}
