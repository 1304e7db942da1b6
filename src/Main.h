#pragma once

#include "platform/Stage.h"
#include "platform/Store.h"
#include "platform/Timer.h"

class StarApp;

/// The application: it opens the screen, starts the game on it and passes on what the device reports.
class Main : public Counted {
public:
    static Ref<Main> self;

    static constexpr bool isReleasingWithSDKs = true;  ///< adverts may be offered
    static constexpr bool doesGameHaveSound = true;

    explicit Main(const Stage::Settings& screen = {});
    ~Main() override;

    const Ref<Stage> stage;

    /// The last run broke off within 15 seconds, and the player has not been asked about it yet.
    bool hasCrashedLastTime() const { return hasCrashedLastTime_; }
    bool takeNewsOfCrash() { return std::exchange(hasCrashedLastTime_, false); }

    bool playFrame();  ///< false once the game has ended
    void exitNativeApplication() { stage->exit(); }
    void showConsole();
    void leave();  ///< saves the game and frees all of it; `playFrame` calls it at the end

private:
    void setCrashFlag(bool isSet);
    void startDisplay();
    void react2Resize();
    void deactivate();
    void activate();

    Ref<StarApp> app_;
    const Ref<Store> crashFlag_ = make<Store>("kwSaves1");
    bool hasCrashedLastTime_;
    int numAwaited_ = 2;  // what the display still waits for: one second, and the preloader's pictures
    Timer crashTimer_, startTimer_;
};
