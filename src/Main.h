#pragma once

#include "platform/Stage.h"
#include "platform/Store.h"
#include "platform/Timer.h"

class StarApp;

/// The application: it opens the screen, starts the game on it and passes on what the device tells.
class Main : public Counted {
public:
    static Ref<Main> self;

    static constexpr bool isReleasingWithSDKs = true;  ///< adverts may be offered
    static constexpr bool doesGameHaveSound = true;

    explicit Main(const Stage::Settings& screen = {});
    ~Main() override;

    const Ref<Stage> stage;

    /// The last run did not last 15 seconds. It stays as it was at the start.
    bool hasCrashedLastTime() const { return hasCrashedLastTime_; }

    bool playFrame();  ///< false once the game has ended
    void exitNativeApplication() { stage->exit(); }
    void showConsole();
    void leave();  ///< saves the game and lets go of all of it; comes by itself when it ends

private:
    void setCrashFlag(bool isSet);
    void startDisplay();
    void measureScreen();
    void react2Resize();
    void deactivate();
    void activate();

    Ref<StarApp> app_;
    const Ref<Store> crashFlag_ = make<Store>("kwSaves1");
    bool hasCrashedLastTime_;
    Timer crashTimer_, startTimer_;
};
