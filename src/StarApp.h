#pragma once

#include "platform/Single.h"
#include "platform/Stage.h"
#include "platform/Timer.h"

class AppPreloader;
class AssetManager;
class NewGameScreen;

/// The root of all that is shown. It loads what the game needs behind the preloader, then puts up a game screen: a new
/// one each time another world's art is loaded.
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
    const AssetManager& startPictures();  ///< loaded now if need be; whoever shows them has to keep them
    AppPreloader& preloader();

    void react2Resize();
    bool handleBack();                             ///< true: it closed something
    bool handleKeyDownExceptBack(const Key& key);  ///< true: the key did something
    void handleMouseWheel(double lines, Point position);

private:
    void beginSession();
    void showPreloader();
    void hidePreloader();
    void showGameScreen();

    Ref<AssetManager> startPictures_;
    Ref<AppPreloader> preloader_;
    Ref<NewGameScreen> gameScreen_;
    Timer tidyTimer_;  // frees the start's pictures while a world is played
};
