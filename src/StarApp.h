#pragma once

#include "platform/Single.h"
#include "platform/Stage.h"

class AppPreloader;
class NewGameScreen;

/// The root of all that is shown. It loads what the game needs behind the preloader and puts one game screen up; another
/// world's art means another game screen.
class StarApp : public Sprite {
public:
    static Single<StarApp> app;

    StarApp();
    ~StarApp() override;

    void start();  ///< once the screen has been measured
    void onFrame();

    /// Leaves the current game screen, whose world has been saved, for a world with other art.
    void dropGameScreen();
    void switchMergedArt4World(int worldId);

    AppPreloader& preloader() const { return *preloader_; }

    void react2Resize();
    bool handleBack();  ///< true: it closed something
    void handleMouseWheel(double lines, Point position);

private:
    void showPreloader();
    void hidePreloader();
    void showGameScreen();

    Ref<AppPreloader> preloader_;
    Ref<NewGameScreen> gameScreen_;
};
