/*
 * Leads the player into a world and keeps that world saved. Consent comes first, then the start
 * screen, whose choice goes through `openWorld()`; `startWorld()` follows at once if the art is
 * loaded, and otherwise the app is asked to switch the art. `receiveWorld()` then connects the new
 * world to the view, factory and menu that outlast it, and `loadOrCreateWorld()` fills it and
 * starts the timers. From there `onFrame()` drives the world and replaces it if its loading fails.
 * A world's slot is its ID less one throughout.
 */
#include "screens/NewGameScreen.h"

#include "Main.h"
#include "StarApp.h"
#include "globals/controllers/PlayerRankController.h"
#include "gui/elements/AchToastShower.h"
#include "gui/pages/MainHUD.h"
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/SpareSaves.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/gui/FancyGuiController.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/SliderShop.h"
#include "ingame/newcore/messages/consent.h"
#include "ingame/newcore/messages/troubles.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/Assets.h"
#include "managers/EnhanceWrapper.h"
#include "managers/PlayersAccount.h"
#include "managers/SoundPlayer.h"
#include "platform/Image.h"
#include "screens/GDPRGate.h"
#include "screens/PreStartScreen.h"

Single<NewGameScreen> NewGameScreen::screen;

// Members are built in the order of their declarations in the header, not of this list.
// `commands_` needs `visWorld`, and `touchController_` needs `ground_`, `visWorld` and
// `commands_`, so those must stay declared before them.
NewGameScreen::NewGameScreen()
    : visWorld(make<VisibleWorld>(ConstLibrary::gameSize())),
      factory(make<MainFactory>()),
      playerRankController(std::make_unique<PlayerRankController>(LocalParams::newDefaultWorld)),
      bgd_(make<Image>()),
      commands_(std::make_unique<MenuCommandsPerformer>(*visWorld)),
      touchController_(std::make_unique<TouchController>(*ground_, *visWorld, *commands_)),
      glueTimer_(2'000, Timer::FOREVER, [this] {
          if (currentWorld) currentWorld->glueMultipleObjects();
      }) {
    Purchaser::purchaser = make<Purchaser>();
    Purchaser::purchaser->registerFactory(factory);
    bgd_->setAlpha(0);  // it only catches touches: behind all worlds the screen is black anyway
    bgd_->setSize(ConstLibrary::gameWidth(), ConstLibrary::gameHeight());
    // The order of adding is the order of depth: the touch catcher lies lowest, then the unmoved
    // back objects, then the world, and the menu above all of `ground_`.
    add(ground_);
    ground_->add(bgd_);
    ground_->add(visWorld->sprite4UnmovedBackObjects);
    ground_->add(visWorld);
    menu_ = add(make<MenuController>());
    fgc = make<FancyGuiController>(this);
    messages_ = make<ScreenMessagesController>(this);
    hud = make<MainHUD>(this);
    playerRankController->onAwarded = [this](const Achievement& won) {
        hud->showAchToast({won.name(), won.description(), won.medal()});
    };
    onTouch = [this](const TouchEvent& event) { react2Touch(event); };
}

NewGameScreen::~NewGameScreen() { currentWorld = nullptr; }  // while the view and the factory are still there

// The timers and the touch callback refer to this screen, and would go on saving and reacting
// behind the one that takes over.
void NewGameScreen::removeListeners() {
    stopTimers();
    messages_->clear();
    onTouch = nullptr;
}

// ---- the way into a world ------------------------------------------------------------------------------------------

void NewGameScreen::checkGDPRAndStartSession() {
    if (Messages::hasConsent()) {
        EnhanceWrapper::serviceTermsOptIn();
        return startSession();
    }
    EnhanceWrapper::logEventObject("GDPRnew");
    consentGate_ = add(make<GDPRGate>(&StarApp::app->preloader(), [this] {
        Messages::giveConsent();
        // The member is emptied before the gate leaves the screen, so a later `react2Resize()` no
        // longer turns to it.
        std::exchange(consentGate_, nullptr)->removeFromParent();
        startSession();
    }));
}

void NewGameScreen::startSession() {
    MiscSaveData& progress = *PlayersAccount::account->miscSaveData;
    // Done at every start, so that a world which costs nothing is also open in an account that was
    // made earlier.
    for (const WorldProps& world : ConstLibrary::worldsData)
        if (world.narrUnlockCost == 0) progress.setWorldUnlockedInCurrentGame(world.idOfWorld);
    // A number above 0 means that some world has been saved; otherwise the default world is
    // offered.
    const int lastWorld = progress.getLastSavedWorldIDInCurrentGame();
    SoundPlayer::player->setAllMusicWeights(lastWorld > 0);
    startScreen_ = make<PreStartScreen>(lastWorld > 0 ? lastWorld : LocalParams::newDefaultWorld,
                                        [this](int worldId, bool isArtLoaded) { openWorld(worldId, isArtLoaded); });
    add(startScreen_);
    // Only one of these two is told, and the taken spares come before the store set aside.
    if (PlayersAccount::account->hasTakenSpares())
        Messages::tellOfLostWorlds();
    else if (PlayersAccount::account->wasSetAside())
        Messages::tellOfDamagedStore();
    if (Assets::takeNewsOfDamagedMod()) Messages::tellOfDamagedMod();
}

void NewGameScreen::openWorld(int worldId, bool isArtLoaded) {
    // Saves while the old world is still in place, as either way below leads to its being
    // replaced.
    leaveAndSave();
    if (!SoundPlayer::player->music()) SoundPlayer::player->playGyreloreMusic();
    if (isArtLoaded)
        startWorld(worldId);
    else
        StarApp::app->switchMergedArt4World(worldId);
}

void NewGameScreen::startWorld(int worldId) {
    const ConstLibrary::WorldClass makeWorld = ConstLibrary::findWorldClassById(worldId);
    // An unknown ID changes nothing: this is checked before the start screen is taken away.
    if (!makeWorld) return;
    if (const Ref<PreStartScreen> left = std::exchange(startScreen_, nullptr)) left->removeFromParent();

    PlayersAccount::account->miscSaveData->setWorldUnlockedInCurrentGame(worldId);
    receiveWorld(makeWorld());
    // The new world is already the current one here, but after a crash it is filled only when the
    // question calls back.
    if (Main::self->takeNewsOfCrash())
        Messages::askAfterCrash([this] { loadOrCreateWorld(); });
    else
        loadOrCreateWorld();
    if (Assets::takeNewsOfDamagedMod()) Messages::tellOfDamagedMod();
}

void NewGameScreen::receiveWorld(Ref<World> world) {
    // Whatever the player was placing or dragging belongs to the old world, so it is let go before
    // that world is replaced.
    commands_->cancelCurrentGameState();
    touchController_->letGo();
    currentWorld = std::move(world);
    currentWorld->registerVisualization(visWorld);
    currentWorld->registerFactory(factory);
    menu_->registerWorld(*currentWorld);
    hud->registerBaseDob(this);
}

// Loads the slot if it holds a save that this world can read, and otherwise creates a new world in
// it. It can be called again for the same world, which is how the player's retry works after a
// save couldn't be set aside.
void NewGameScreen::loadOrCreateWorld() {
    NewSavedGame& slots = *PlayersAccount::account->newSavedGame;
    const int slot = currentWorld->worldTypeId - 1;
    const std::string version = slots.getSaveVersion(slot);
    // Anything shorter counts as an empty slot, so the player is greeted as a new one instead of
    // being told of an unsupported save.
    const bool isSaved = slots.getBigSaveArOfId(slot).size() >= World::SHORTEST_SAVE;
    if (isSaved && currentWorld->isSaveVersionSupported(version)) {
        currentWorld->load(slots.getBigSaveArOfId(slot), version);
        currentWorld->isHibernated = false;
    } else {
        // A save of a version that this world no longer reads is kept; it must not be lost to a full disk.
        if (isSaved && !slots.setAside(slot)) return Messages::tellThatWorldMustWait([this] { loadOrCreateWorld(); });
        // Reached only with nothing worth keeping in the slot or with the old save set aside. If
        // that failed, the return above has left the slot untouched and `runTimers()` uncalled.
        PlayersAccount::account->clearSaves(slot);
        currentWorld->timeController->initTime4NewWorld();  // the player may have lingered over a question
        currentWorld->createInitialObjects();
        currentWorld->isHibernated = false;
        // Stores the new world at once, without waiting for the 30 seconds of `saveTimer_`.
        saveGame();
        if (isSaved)
            Messages::tellOfUnsupportedSave();
        else
            currentWorld->greetNewPlayer();
    }
    runTimers();
}

void NewGameScreen::beginWorldAgain() {
    messages_->clear();
    currentWorld->clearEverything();
    // The ID is read from the old world while the argument is evaluated, before `receiveWorld()`
    // replaces it.
    receiveWorld(ConstLibrary::findWorldClassById(currentWorld->worldTypeId)());
    loadOrCreateWorld();
}

void NewGameScreen::replaceDamagedWorld() {
    // Keeps `onFrame()` from coming here again on each frame while the player is asked to wait, as
    // the failed loading is still on record then.
    currentWorld->isHibernated = true;
    PlayersAccount& account = *PlayersAccount::account;
    const int slot = currentWorld->worldTypeId - 1;
    // The damaged save must be out of the slot before a spare is brought back into it. If it can't
    // be set aside, nothing is overwritten and the whole step is tried again later.
    if (!account.newSavedGame->setAside(slot))
        return Messages::tellThatWorldMustWait([this] { replaceDamagedWorld(); });
    account.spares->bringBack(slot);
    beginWorldAgain();
    Messages::tellOfDamagedWorld(currentWorld->isLoadingNow());
}

// ---- saving --------------------------------------------------------------------------------------------------------

void NewGameScreen::loadGlobalGameData() {
    SaveReader from(PlayersAccount::account->getAdditionalAr(), std::string(ConstLibrary::NGsaveNum));
    // The data begins with a number of pairs that are no longer used: a 3 there means that six
    // entries are passed over before the ranks.
    from.skip(2 * size_t(from.count(2)));
    playerRankController->loadFromAr(from);
}

void NewGameScreen::saveGame() {
    PlayersAccount& account = *PlayersAccount::account;
    // The statistics come first, so that they reach the disk together with the account.
    SaveWriter to(account.getAdditionalAr());
    // The count of pairs that `loadGlobalGameData()` reads first; with 0 it skips nothing and
    // comes straight to the ranks. Both methods must keep the same order.
    to.write(0);
    playerRankController->save2Ar(to);
    for (int reserved = 0; reserved < 9; ++reserved) to.write(0);

    // The account goes to the disk even when the world can't be saved at this moment; its slot
    // then keeps the earlier save.
    if (canSaveWorld()) saveWorld();
    if (!account.save2DiscNew()) Messages::tellThatSavingFailed();
}

// A world still loading would overwrite a full save with a part of it, and one whose objects are
// being changed would be stored halfway through. On the start screen there is no world, and the
// first test ends the check before anything is asked of it.
bool NewGameScreen::canSaveWorld() const {
    return currentWorld && currentWorld->hasSomething2Save() && !currentWorld->isLoadingNow() &&
           !currentWorld->timeController->isReplayable() && !commands_->isModifyingObjects() &&
           !touchController_->isDraggingButton();
}

void NewGameScreen::saveWorld() {
    PlayersAccount& account = *PlayersAccount::account;
    NewSavedGame& slots = *account.newSavedGame;
    const int slot = currentWorld->worldTypeId - 1;
    currentWorld->submitZozaStats();
    slots.defaultLoadedWorldId = slot;
    // The slot still holds the earlier save here, so it has to be dealt with before `save2Ar()`
    // writes: kept as the previous one if it is of the same run, or else cleared.
    if (currentWorld->isOfThisRun(slots.getBigSaveArOfId(slot)))
        slots.keepAsPrevious(slot);
    else
        account.clearSaves(slot);
    // Must go with the data, as `loadOrCreateWorld()` asks for the version before it decides
    // whether to read the slot.
    slots.setSaveVersion(slot, ConstLibrary::NGsaveNum);
    currentWorld->save2Ar(slots.getBigSaveArOfId(slot));
    slots.fixSavedInitialization(slot);
    // Comes after the slot is complete, since this spare is what `replaceDamagedWorld()` brings
    // back.
    account.spares->keep(slot);
    // Takes the ID itself, while `defaultLoadedWorldId` above takes the slot: world 3 is stored as
    // 3 here and as 2 there. `startSession()` offers this world the next time.
    account.miscSaveData->setLastSavedWorldIDInCurrentGame(currentWorld->worldTypeId);
}

void NewGameScreen::leaveAndSave() {
    // `canSaveWorld()` refuses while objects are being modified or a button is dragged, so without
    // these two steps the world would be left out of the save.
    if (commands_->isModifyingObjects()) commands_->cancelCurrentGameState();
    touchController_->letGo();
    saveGame();
}

void NewGameScreen::runTimers() {
    hud->runUpdateTimers();
    saveTimer_.restart();
    glueTimer_.restart();
}

void NewGameScreen::stopTimers() {
    hud->stopUpdateTimers();
    saveTimer_.stop();
    glueTimer_.stop();
}

// ---- what happens on the screen ------------------------------------------------------------------------------------

void NewGameScreen::onFrame() {
    if (currentWorld) {
        // The world isn't saved while it catches up, and a player who quits meanwhile must keep the time he was given.
        if (currentWorld->timeController->isAboutToLeap()) saveGame();
        currentWorld->makeAMoveOnFrame();
        commands_->onFrame();
        messages_->showProgressOf(*currentWorld);
        // Checked after the world's move, so a failure met in this very frame is dealt with at
        // once.
        if (!currentWorld->isHibernated && currentWorld->loadController->hasFailed()) replaceDamagedWorld();
    }
    fgc->onFrame();
    if (screen != this) return;  // a click that `fgc` carried out has opened a world with other art
    hud->onFrame(messages_->isShowingSomething() || (currentWorld && currentWorld->timeController->isAbsenceLong()));
}

void NewGameScreen::react2Touch(const TouchEvent& event) {
    fgc->handleTouch(event);
    if (currentWorld) currentWorld->tutController->react2Touch(event);
    // The messages stand first, so they see each touch even without a world. A touch they take, or
    // one during loading, reaches neither the bonuses nor the menu, yet the controller below still
    // gets it, marked as consumed.
    const bool isConsumed = messages_->handleTouch(event) || !currentWorld || currentWorld->isLoadingNow();
    if (!isConsumed) {
        currentWorld->bonusSpritesController->handleTouch(event);
        menu_->handleTouch(event);
    }
    touchController_->react2Touch(event, isConsumed);  // also while another finger is on the menu
}

bool NewGameScreen::handleBack() {
    if (hud->handleBack()) return true;  // a page lies over the world and the menu
    // In the normal state the result tells the caller whether the menu or a message had a use for
    // the key. In any other state the key only ends what the player is doing, and the menu stays
    // as it is.
    if (commands_->stateCode() == GameState::Normal) return menu_->handleBack() || messages_->handleBack();
    commands_->try2ChangeState(GameState::Normal);
    touchController_->letGo();
    return true;
}

bool NewGameScreen::handleKeyDownExceptBack(const Key& key) {
    if (key.code == Key::ESCAPE) return handleBack();
    if (!currentWorld || (key.code != 'C' && key.code != 'V')) return false;
    menu_->setVisible(key.code == 'V');
    return true;
}

void NewGameScreen::handleMouseWheel(double lines, Point position) {
    const DisplayObject* pointedAt = hitTest(position);
    if (!currentWorld || currentWorld->isLoadingNow() || !pointedAt) return;
    // `ground_` and `menu_` lie side by side in the tree, so a turn of the wheel reaches one of
    // them at most.
    if (pointedAt->isWithin(ground_)) currentWorld->handleMouseWheel(lines, position);
    if (pointedAt->isWithin(menu_) && menu_->isPanelWithSliderShopVisible()) menu_->shop->handleMouseWheel(lines);
}

void NewGameScreen::react2Resize() {
    if (consentGate_) consentGate_->react2Resize();
    if (startScreen_) startScreen_->react2Resize();
    messages_->react2Resize();
    // On a turned phone a resting thumb lies at another place, and must not take the view there.
    if (!touchController_->isDraggingButton()) touchController_->letGo();
    const Point size = ConstLibrary::gameSize();
    // The catcher has to cover the new size too, or touches near the edges would fall beside it.
    bgd_->setSize(size.x, size.y);
    if (currentWorld)
        currentWorld->react2Resize(size);
    else
        visWorld->setScreenSize(size);
    menu_->react2Resize();
    hud->react2Resize();
}
