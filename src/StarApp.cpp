/*
 * Leads from an empty stage to a running game. `loadAhead` prepares the account and starts the
 * loading, `start` shows the preloader, and `beginSession` puts up the game screen when the assets
 * are there. Changing to a world with other art repeats the last part with a new screen. The
 * current screen is held both here and in `NewGameScreen::screen`, and the two are set and cleared
 * together.
 */
#include "StarApp.h"

#include "Main.h"
#include "globals/GameLanguage.h"
#include "globals/Translator.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/basics/World.h"
#include "localparams/LocalParams.h"
#include "localparams/StageSizeManager.h"
#include "managers/Assets.h"
#include "managers/PlayersAccount.h"
#include "managers/SoundPlayer.h"
#include "screens/AppPreloader.h"
#include "screens/NewGameScreen.h"
#include "service/MyPool.h"

Single<StarApp> StarApp::app;

static constexpr const char* START_ART = "data/start";

// Once a minute, lets go of the start pictures and the preloader if a world is there and not
// speeding through time. The comma puts both assignments under the `if`; `startPictures` and
// `preloader` make them anew on demand.
StarApp::StarApp()
    : tidyTimer_(60'000, Timer::FOREVER, [this] {
          if (gameScreen_ && gameScreen_->currentWorld && !gameScreen_->currentWorld->isSpeedingTime())
              startPictures_ = nullptr, preloader_ = nullptr;
      }) {}
StarApp::~StarApp() = default;

// The order matters: the account has to exist before the language and the last world are read from
// it, and a mod suspected of a crash is reset before `Assets::init` gets the means to ask for it.
void StarApp::loadAhead(std::function<void()> whenReady2Start) {
    loadStartPictures(std::move(whenReady2Start));
    Assets::loadCommon(Main::doesGameHaveSound);

    PlayersAccount::account = make<PlayersAccount>();
    PlayersAccount& account = *PlayersAccount::account;
    GameLanguage::setupLang(account.getLangId());
    if (Main::self->hasCrashedLastTime())
        account.setParamOfName("lastModPlayed", ModsManager::NO_MOD);  // the mod may be to blame
    // An ID of 0 or less counts as no saved world, and the default one is taken.
    const int lastWorld = account.miscSaveData->getLastSavedWorldIDInCurrentGame();
    Assets::init(
        lastWorld > 0 ? lastWorld : LocalParams::newDefaultWorld,
        {.get = [] { return PlayersAccount::account->getParamOfName("lastModPlayed", ModsManager::NO_MOD); },
         .set = [](const std::string& mod) { PlayersAccount::account->setParamOfName("lastModPlayed", mod); }});
}

// The preloader goes up first because the progress handler uses `preloader_` without a test.
void StarApp::start() {
    tidyTimer_.start();
    showPreloader();
    Assets::whenLoaded({.onComplete = [this] { beginSession(); },
                        .onProgress = [this](double share) { preloader_->showPercentage(share); }});
}

// The sound player and translator are in place before the game screen is made. The preloader goes
// last, so that it stays up while the screen is being set up.
void StarApp::beginSession() {
    StageSizeManager::self.setupScales(*Main::self->stage);  // a notch may be reported late
    Assets::setVariables();
    SoundPlayer::player = make<SoundPlayer>();
    SoundPlayer::player->init(PlayersAccount::account->isMusic(), PlayersAccount::account->isMute());
    Translator::translator = make<Translator>();
    showGameScreen();
    gameScreen_->checkGDPRAndStartSession();
    hidePreloader();
}

// Each screen gets a fresh pool, made before the screen itself.
void StarApp::showGameScreen() {
    MyPool::pool = make<MyPool>();
    gameScreen_ = NewGameScreen::screen = make<NewGameScreen>();
    add(gameScreen_);
    gameScreen_->loadGlobalGameData();
}

// One of the screen's own handlers may have asked for this: the screen is then destroyed when that handler returns.
void StarApp::dropGameScreen() {
    // A second call finds no screen and does nothing.
    if (!gameScreen_) return;
    gameScreen_->removeListeners();
    gameScreen_->removeFromParent();
    gameScreen_ = nullptr;
    NewGameScreen::screen = nullptr;
}

// The preloader covers the change, and the old screen is gone before its art is switched.
// `worldId` is captured by value because the handler may run after this function has returned.
void StarApp::switchMergedArt4World(int worldId) {
    showPreloader();
    preloader_->showPercentage(0);
    dropGameScreen();
    Assets::switchMergedArt4World(worldId, {.onComplete =
                                                [this, worldId] {
                                                    Assets::setVariables();
                                                    showGameScreen();
                                                    gameScreen_->startWorld(worldId);
                                                    hidePreloader();
                                                },
                                            .onProgress = [this](double share) { preloader_->showPercentage(share); }});
}

// If a set of pictures is already held, even one still loading, this returns at once and
// `whenReady` is not called.
void StarApp::loadStartPictures(std::function<void()> whenReady) {
    if (startPictures_) return;
    startPictures_ = make<AssetManager>();
    startPictures_->enqueueFolder(START_ART);
    startPictures_->loadQueue({.onComplete = std::move(whenReady)});
}

// If the background loading has not finished, its manager is replaced by one that loads at once,
// so the caller gets a whole atlas in any case.
const AssetManager& StarApp::startPictures() {
    if (!startPictures_ || !startPictures_->hasWholeAtlasFrom(START_ART)) {
        startPictures_ = make<AssetManager>();
        startPictures_->loadAtlasAtOnce(START_ART);
    }
    return *startPictures_;
}

AppPreloader& StarApp::preloader() {
    if (!preloader_) preloader_ = make<AppPreloader>(startPictures());
    return *preloader_;
}

// `preloader()` makes the preloader if the timer has freed it, so `preloader_` can be used
// directly afterwards.
void StarApp::showPreloader() {
    add(&preloader());
    preloader_->listenToTaps(true);
}

// Needs an existing preloader. It is only taken off the display here; the reference remains until
// the timer drops it.
void StarApp::hidePreloader() {
    preloader_->listenToTaps(false);
    if (preloader_->parent() == this) remove(preloader_);  // the consent gate may have taken it
}

// The local reference keeps the screen alive during the call, even if its own handler leads to
// `dropGameScreen`. The input handlers below do the same.
void StarApp::onFrame() {
    if (const Ref<NewGameScreen> screen = gameScreen_) screen->onFrame();
}

// Either may be missing: the preloader after tidying, the game screen while art is switched.
void StarApp::react2Resize() {
    if (preloader_) preloader_->react2Resize();
    if (gameScreen_) gameScreen_->react2Resize();
}

// Without a game screen the answer is false: nothing was closed.
bool StarApp::handleBack() {
    const Ref<NewGameScreen> screen = gameScreen_;
    return screen && screen->handleBack();
}

bool StarApp::handleKeyDownExceptBack(const Key& key) {
    const Ref<NewGameScreen> screen = gameScreen_;
    return screen && screen->handleKeyDownExceptBack(key);
}

void StarApp::handleMouseWheel(double lines, Point position) {
    if (const Ref<NewGameScreen> screen = gameScreen_) screen->handleMouseWheel(lines, position);
}
