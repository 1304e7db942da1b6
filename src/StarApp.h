#pragma once

#include "platform/Single.h"
#include "platform/Stage.h"
#include "platform/Timer.h"

class AppPreloader;
class AssetManager;
class NewGameScreen;

/// The root of all that is shown. It loads what the game needs behind the preloader and puts one game screen up; another
/// world's art means another game screen.
class StarApp : public Sprite {
public:
    static Single<StarApp> app;

    StarApp();
    ~StarApp() override;

    void loadAhead(std::function<void()> whenReady2Start);  ///< while nothing is shown yet
    void start();                                           ///< once the screen has been measured
    void onFrame();

    void dropGameScreen();
    /// Leaves the current game screen, whose world has been saved, for a world with other art.
    void switchMergedArt4World(int worldId);

    /// In the background, for whoever will soon need them.
    void loadStartPictures(std::function<void()> whenReady = {});
    const AssetManager& startPictures();  ///< there whichever world is loaded; those who show them keep them
    AppPreloader& preloader();

    void react2Resize();
    bool handleBack();                             ///< true: it closed something
    bool handleKeyDownExceptBack(const Key& key);  ///< true: it meant something
    void handleMouseWheel(double lines, Point position);

private:
    void beginSession();
    void showPreloader();
    void hidePreloader();
    void showGameScreen();

    Ref<AssetManager> startPictures_;
    Ref<AppPreloader> preloader_;
    Ref<NewGameScreen> gameScreen_;
    Timer tidyTimer_;  // while a world is played, the start's pictures only take room
};
