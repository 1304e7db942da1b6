#pragma once

#include "localparams/ConstLibrary.h"
#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

class WorldButton4Slider;

/// An endless row of worlds: the one that is tapped slides to the middle, and the others gather round it.
class WorldsBtnsSlider : public Sprite {
public:
    /// Before the start it offers the worlds of this game; later it shows all worlds, and marks where the player is.
    explicit WorldsBtnsSlider(bool isPreStart = false);
    ~WorldsBtnsSlider() override;

    std::function<void()> onNewSelectedButton;  ///< called even if the tapped one was selected already

    void showCurrentWorldButton(int worldId);  ///< selects it without sliding there, if it is in the row

    // Of the selected world; there is none at first
    const WorldProps* selectedWorld() const { return selectedWorld_; }
    WorldOpenCode selectedButtonCode() const { return selectedButtonCode_; }

private:
    void select(WorldButton4Slider& chosen);
    void layOut();

    const bool isPreStart_;
    const Ref<Sprite> strip_ = make<Sprite>();
    std::vector<Ref<WorldButton4Slider>> buttons_;
    Ref<DisplayObject> selectedMarker_, youAreHere_;
    UltimateTweener slide_;
    const WorldProps* selectedWorld_ = nullptr;
    WorldOpenCode selectedButtonCode_ = WorldOpenCode::AnotherApp;
};
