#include "screens/NewGameScreen.h"

#include "Main.h"
#include "globals/controllers/PlayerRankController.h"
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/TouchController.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/PlayersAccount.h"
#include "managers/SoundPlayer.h"
#include "platform/Image.h"

Ref<NewGameScreen> NewGameScreen::screen;

NewGameScreen::NewGameScreen()
    : visWorld(make<VisibleWorld>(Point(ConstLibrary::gameWidth(), ConstLibrary::gameHeight()))),
      factory(make<MainFactory>()),
      playerRankController(std::make_unique<PlayerRankController>()),
      bgd_(make<Image>()),
      touchController_(std::make_unique<TouchController>(*visWorld)),
      glueTimer_(2'000, Timer::FOREVER, [this] {
          if (currentWorld) currentWorld->glueMultipleObjects();
      }) {
    screen = this;
    bgd_->setTint(0);
    bgd_->setSize(ConstLibrary::gameWidth(), ConstLibrary::gameHeight());
    add(bgd_);
    add(visWorld->sprite4UnmovedBackObjects);
    add(visWorld);
    onTouch = [this](const TouchEvent& event) { react2Touch(event); };
}

NewGameScreen::~NewGameScreen() = default;

void NewGameScreen::removeListeners() {
    stopTimers();
    onTouch = nullptr;
}

// ---- the way into a world ------------------------------------------------------------------------------------------

void NewGameScreen::checkGDPRAndStartSession() { startSession(); }

void NewGameScreen::startSession() {
    const int lastWorld = PlayersAccount::account->miscSaveData->getLastSavedWorldIDInCurrentGame();
    SoundPlayer::player->setAllMusicWeights(lastWorld > 0);
    startWorld(lastWorld > 0 ? lastWorld : LocalParams::newDefaultWold);
}

void NewGameScreen::startWorld(int worldId) {
    PlayersAccount::account->miscSaveData->setWorldUnlockedInCurrentGame(worldId);
    const ConstLibrary::WorldClass makeWorld = ConstLibrary::findWorldClassById(worldId);
    if (!makeWorld) return;
    currentWorld = makeWorld();
    currentWorld->registerVisualization(visWorld);
    currentWorld->registerFactory(factory);
    loadOrCreateWorld();
}

void NewGameScreen::loadOrCreateWorld() {
    NewSavedGame& slots = *PlayersAccount::account->newSavedGame;
    const int slot = currentWorld->worldTypeId - 1;
    const std::string version = slots.getSaveVersion(slot);
    const bool isSaved = slots.getBigSaveArOfId(slot).size() > 50;
    if (isSaved && currentWorld->isSaveVersionSupported(version)) {
        currentWorld->load(slots.getBigSaveArOfId(slot), version);
        currentWorld->isHilbernated = false;
    } else {
        currentWorld->createInitialObjects();
        slots.clearSave(slot);
        currentWorld->isHilbernated = false;
        saveGame();
    }
    runTimers();
}

// ---- saving --------------------------------------------------------------------------------------------------------

void NewGameScreen::loadGlobalGameData() {
    SaveReader from(PlayersAccount::account->getAdditionalAr(), std::string(ConstLibrary::NGsaveNum));
    from.skip(2 * size_t(from.count(2)));
    playerRankController->loadFromAr(from);
}

void NewGameScreen::saveGame() {
    PlayersAccount& account = *PlayersAccount::account;
    // Before the account goes to the disk: a kill right afterwards must not lose it.
    SaveWriter to(account.getAdditionalAr());
    to.write(0);
    playerRankController->save2Ar(to);
    for (int reserved = 0; reserved < 9; ++reserved) to.write(0);

    if (!currentWorld || !currentWorld->hasSomething2Save() || currentWorld->isLoadingNow() || currentWorld->isSpeedingTime())
        return;
    const int slot = currentWorld->worldTypeId - 1;
    account.newSavedGame->defaultLoadedWorldId = slot;
    account.newSavedGame->setSaveVersion(slot, ConstLibrary::NGsaveNum);
    currentWorld->save2Ar(account.newSavedGame->getBigSaveArOfId(slot));
    account.newSavedGame->fixSavedInitialization(slot);
    account.miscSaveData->setLastSavedWorldIDInCurrentGame(currentWorld->worldTypeId);
    account.save2DiscNew();
}

void NewGameScreen::runTimers() {
    saveTimer_.restart();
    glueTimer_.restart();
}

void NewGameScreen::stopTimers() {
    saveTimer_.stop();
    glueTimer_.stop();
}

// ---- what happens on the screen ------------------------------------------------------------------------------------

void NewGameScreen::onFrame() {
    if (currentWorld) currentWorld->makeAMoveOnFrame();
}

void NewGameScreen::react2Touch(const TouchEvent& event) {
    if (currentWorld && !currentWorld->isLoadingNow()) touchController_->react2Touch(event, false);
}

bool NewGameScreen::handleBack() { return false; }

void NewGameScreen::handleKeyDownExceptBack(const Key&) {}

void NewGameScreen::handleMouseWheel(double lines, Point position) {
    if (currentWorld) currentWorld->handleMouseWheel(lines, position);
}

void NewGameScreen::react2Resize() {
    const Point size(ConstLibrary::gameWidth(), ConstLibrary::gameHeight());
    bgd_->setSize(size.x, size.y);
    if (currentWorld)
        currentWorld->react2Resize(size);
    else
        visWorld->setScreenSize(size);
}
