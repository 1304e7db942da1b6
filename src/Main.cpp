/*
 * Ties the game to the stage: it builds the app, waits until it may be shown, then passes on
 * frames, keys, resizing and changes of activity. A stored flag, set at the start and cleared
 * after 15 seconds, on a pause or on leaving, tells the next run whether this one broke off early.
 * `app_` stays empty until the display starts, so most handlers test it first.
 */
#include "Main.h"

#include "StarApp.h"
#include "gui/DebugConsole.h"
#include "localparams/LocalParams.h"
#include "localparams/StageSizeManager.h"
#include "managers/EnhanceWrapper.h"
#include "managers/SoundPlayer.h"
#include "managers/WebPortal.h"
#include "platform/Device.h"
#include "platform/Later.h"
#include "screens/NewGameScreen.h"

Ref<Main> Main::self;

// The flag of the last run is read here, before the body sets it for this one. `self` is set first
// in the body because `loadAhead` already uses it.
Main::Main(const Stage::Settings& screen)
    : stage(make<Stage>(screen)),
      hasCrashedLastTime_(crashFlag_->get("hasCrashedLastTime").flag()),
      crashTimer_(15'000, 1, [this] { setCrashFlag(false); }),
      startTimer_(1'000, 1, [this] { startDisplay(); }) {
    self = this;
    EnhanceWrapper::init();
    WebPortal::connect();
    EnhanceWrapper::logEventObject("START", {{"device", Device::description()}, {"GPU", Renderer::description()}});
    setCrashFlag(true);
    crashTimer_.start();
    startTimer_.start();
    StarApp::app = make<StarApp>();
    StarApp::app->loadAhead([this] { startDisplay(); });

    stage->onDeactivate = [this] { deactivate(); };
    stage->onActivate = [this] { activate(); };
    stage->onResize = [this] { react2Resize(); };
    // Returns false, meaning not handled, while there is no app to take the key.
    stage->onKey = [this](const Key& key) {
        if (!app_) return false;
        return key.code == Key::BACK ? app_->handleBack() : app_->handleKeyDownExceptBack(key);
    };
    stage->onWheel = [this](double lines, Point position) {
        if (app_) app_->handleMouseWheel(lines, position);
    };
    stage->onGraphicsError = [](const std::string& error) {
        EnhanceWrapper::logEventObject("ERROR_GRAPHICS", {{"str", Device::description() + "\n" + error}});
    };
    Device::onUncaughtError([](const std::string& error) {
        EnhanceWrapper::logEventObject("ERROR_UNCAUGHT", {{"str", error}});
    });
}

Main::~Main() = default;

bool Main::playFrame() {
    if (stage->playFrame()) return true;
    leave();
    return false;
}

// `kept` holds this object until the function ends, since `self` may be the last reference to it.
// The stage is made inactive while the game screen still stands: once it is dropped, `deactivate`
// finds nothing to save.
void Main::leave() {
    const Ref<Main> kept = std::exchange(self, nullptr);
    stage->setActive(false);
    setCrashFlag(false);
    stage->root()->removeAll();
    if (const Ref<StarApp> app = std::exchange(app_, nullptr)) app->dropGameScreen();
    Singles::endAll();
    Later::forgetAnswers();
    EnhanceWrapper::submit2Portal = nullptr;
}

// A run that ends before the flag is cleared makes the next one ask what happened.
void Main::setCrashFlag(bool isSet) {
    (*crashFlag_)["hasCrashedLastTime"] = isSet;
    crashFlag_->flush();
}

// Called by the one-second timer and by the loader, in either order. The first call takes the
// count from 2 to 1 and returns, the second reaches 0 and goes on.
void Main::startDisplay() {
    if (--numAwaited_ > 0) return;
    StageSizeManager::self.setupScales(*stage);
    if (Device::description().find("Pixel 6") != std::string::npos) stage->setMaxVertices(400);  // its driver chokes
    app_ = StarApp::app;
    stage->root()->add(app_);
    // Set only now, since the handler uses `app_` without a test.
    stage->onFrame = [this] { app_->onFrame(); };
    app_->start();
}

void Main::showConsole() { stage->root()->add(make<DebugConsole>()); }

// A change of size before the display starts can be ignored, as `startDisplay` measures the stage
// itself.
void Main::react2Resize() {
    if (!app_) return;
    StageSizeManager::self.setupScales(*stage);
    app_->react2Resize();
}

// In a browser the game goes on behind other pages; elsewhere it rests.
void Main::deactivate() {
    if (!LocalParams::isWebVersion) stage->stop();
    if (SoundPlayer::player) SoundPlayer::player->handleDeactivate();
    setCrashFlag(false);  // a phone may kill a game that rests: that is no crash
    // Between two worlds, or before the first, there is no game screen and nothing to save.
    if (!NewGameScreen::screen) return;
    NewGameScreen::screen->leaveAndSave();
    if (!LocalParams::isWebVersion) NewGameScreen::screen->stopTimers();
}

void Main::activate() {
    stage->start();
    if (SoundPlayer::player) SoundPlayer::player->handleActivate();
    // Within the first 15 seconds the run is on probation again after a pause; later the flag
    // stays cleared.
    if (crashTimer_.isRunning()) setCrashFlag(true);
    if (!NewGameScreen::screen) return;
    NewGameScreen::screen->saveGame();
    if (!LocalParams::isWebVersion) NewGameScreen::screen->runTimers();
}
