#pragma once

#include "platform/Stage.h"
#include "platform/Timer.h"

class Image;
class MainFactory;
class PlayerRankController;
class TouchController;
class VisibleWorld;
class World;

/// The one screen of the game: a world, all that lies over it, and the clockwork that saves it.
class NewGameScreen : public Sprite {
public:
    static Ref<NewGameScreen> screen;

    NewGameScreen();
    ~NewGameScreen() override;

    Ref<World> currentWorld;  ///< none until the player has chosen one
    Ref<VisibleWorld> visWorld;
    Ref<MainFactory> factory;
    const std::unique_ptr<PlayerRankController> playerRankController;

    void loadGlobalGameData();
    void checkGDPRAndStartSession();  ///< play begins once the player has agreed to what happens with his data
    void startWorld(int worldId);     ///< from its save, or afresh

    /// Writes the world into its slot, unless it is in the middle of something, and the account to the disk.
    void saveGame();

    void onFrame();
    void react2Resize();
    bool handleBack();
    void handleKeyDownExceptBack(const Key& key);
    void handleMouseWheel(double lines, Point position);
    void runTimers();
    void stopTimers();
    void removeListeners();  ///< another screen takes over

private:
    void startSession();
    void loadOrCreateWorld();
    void react2Touch(const TouchEvent& event);

    Ref<Image> bgd_;
    std::unique_ptr<TouchController> touchController_;
    Timer saveTimer_{30'000, Timer::FOREVER, [this] { saveGame(); }};
    Timer glueTimer_;
};
