#pragma once

#include "platform/Sprite.h"

class AssetManager;
class StartHall;

/// What the player sees while pictures and sounds are being loaded. Its own few pictures come before all others.
class AppPreloader : public Sprite {
public:
    explicit AppPreloader(const AssetManager& pictures);
    ~AppPreloader() override;

    void showPercentage(double share);  ///< from 0 to 1
    void showLoading(bool isLoading);   ///< the gauge and badges, or else the hall's rail and landmark
    void react2Resize();

    /// Four taps in the right places open the console. Off while other screens use the preloader as their background.
    void listenToTaps(bool isOn);

    // The consent gate takes the preloader over as its background and moves these.
    Ref<StartHall> background;
    Ref<DisplayObject> gameLogo, corvaneLogo, ukrImg, gauge;

private:
    void react2Tap(Point place);

    size_t tapsMade_ = 0;
};
