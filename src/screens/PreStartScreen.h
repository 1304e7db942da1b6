#pragma once

#include "platform/Sprite.h"

class BitBtn;
class ModsSelector;
class MultilangTextField;
class SilentFilmFrame;
class StartHall;
class WorldsBtnsSlider;

/// The first screen of every run: the player chooses a world, and a mod if there are any.
class PreStartScreen : public Sprite {
public:
    /// Gets the chosen world, and whether its art is in memory already, as it is for the world and mod offered first.
    using StartFunction = std::function<void(int worldId, bool isArtLoaded)>;

    PreStartScreen(int offeredWorldId, StartFunction onStart);
    ~PreStartScreen() override;

    static double logoY();  ///< on the screen as it is now

    void react2Resize();

private:
    void react2NewWorld();
    void start();
    void showMods(bool isShown);

    const int initiallyCalledWorldId_;
    const std::string initiallyCalledModFolder_;
    const StartFunction onStart_;

    Ref<StartHall> backdrop_;
    Ref<DisplayObject> logo_;
    Ref<SilentFilmFrame> frame_;
    Ref<WorldsBtnsSlider> worlds_;
    Ref<MultilangTextField> title_, info_, state_, mod_;
    Ref<BitBtn> startButton_, modButton_;
    Ref<ModsSelector> modsSelector_;
};
