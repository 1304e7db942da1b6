#pragma once

#include "platform/Single.h"
#include "platform/Stage.h"
#include "platform/Timer.h"

class FancyGuiController;
class GDPRGate;
class Image;
class MainFactory;
class MainHUD;
class MenuCommandsPerformer;
class MenuController;
class PlayerRankController;
class PreStartScreen;
class ScreenMessagesController;
class TouchController;
class VisibleWorld;
class World;

/// The one screen of the game: a world, all that lies over it, and the clockwork that saves it.
class NewGameScreen : public Sprite {
public:
    static Single<NewGameScreen> screen;

    NewGameScreen();
    ~NewGameScreen() override;

    Ref<World> currentWorld;  ///< none until the player has chosen one
    Ref<VisibleWorld> visWorld;
    Ref<MainFactory> factory;
    const std::unique_ptr<PlayerRankController> playerRankController;
    Ref<FancyGuiController> fgc;  ///< presses buttons
    Ref<MainHUD> hud;             ///< pages and notes
    ScreenMessagesController& getMsgController() const { return *messages_; }

    void loadGlobalGameData();

    void checkGDPRAndStartSession();  ///< play begins once the player has agreed to what happens with his data

    /// Leaves whatever is shown now for a world, which must be one that can be played.
    void openWorld(int worldId, bool isArtLoaded = false);
    void startWorld(int worldId);  ///< its art must be loaded; after a crash, the player is first asked what to do
    void beginWorldAgain();        ///< from its slot; what was played since is not saved

    /// Writes the world into its slot, unless it is in the middle of something, and the account to the disk.
    void saveGame();
    void leaveAndSave();  ///< the player goes: whatever he was placing or moving is taken back first

    void onFrame();
    void react2Resize();
    bool handleBack();
    bool handleKeyDownExceptBack(const Key& key);  ///< C puts the menu away, for a clear view; V brings it back
    void handleMouseWheel(double lines, Point position);
    void runTimers();
    void stopTimers();
    void removeListeners();  ///< another screen takes over

private:
    void startSession();
    void receiveWorld(Ref<World> world);
    void loadOrCreateWorld();
    void replaceDamagedWorld();
    bool canSaveWorld() const;
    void saveWorld();
    void react2Touch(const TouchEvent& event);

    const Ref<Sprite> ground_ = make<Sprite>();  // the view, and what lies behind it
    Ref<Image> bgd_;
    std::unique_ptr<MenuCommandsPerformer> commands_;
    std::unique_ptr<TouchController> touchController_;
    Ref<MenuController> menu_;
    Ref<ScreenMessagesController> messages_;
    Ref<GDPRGate> consentGate_;
    Ref<PreStartScreen> startScreen_;
    Timer saveTimer_{30'000, Timer::FOREVER, [this] { saveGame(); }};
    Timer glueTimer_;
};
