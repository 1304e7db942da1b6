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

    /// The last run broke off within 15 seconds, and the player has not been asked about it yet.
    bool hasCrashedLastTime() const { return hasCrashedLastTime_; }
    bool takeNewsOfCrash() { return std::exchange(hasCrashedLastTime_, false); }

    bool playFrame();  ///< false once the game has ended
    void exitNativeApplication() { stage->exit(); }
    void showConsole();
    void leave();  ///< saves the game and lets go of all of it; comes by itself when it ends

private:
    void setCrashFlag(bool isSet);
    void startDisplay();
    void react2Resize();
    void deactivate();
    void activate();

    Ref<StarApp> app_;
    const Ref<Store> crashFlag_ = make<Store>("kwSaves1");
    bool hasCrashedLastTime_;
    int numAwaited_ = 2;  // before the display starts: the set second, and the preloader's pictures
    Timer crashTimer_, startTimer_;
};
