#pragma once

#include "gui/Dialogue.h"
#include "platform/Timer.h"
#include "service/UltimateTweener.h"

class InterfaceButton;
class MultilangTextField;
class PortalSky;
class SilentFilmFrame;
class Whirlpool;
class WorldTravelButton;

/// The portal: the player picks one of the worlds, reads what it takes to get there, and taps the whirl.
class WorldTravelDialogue : public Dialogue {
public:
    WorldTravelDialogue();
    ~WorldTravelDialogue() override;

    void react2Resize() override;
    void react2TouchEvent(const TouchEvent& event) override;
    bool handleBack() override;
    void passThrough();  ///< the player is on his way; the portal closes behind him

private:
    void select(WorldTravelButton* button);  // or none
    std::string sayWhatWorldsCost() const;
    void startSelectedWorld();
    void turnWhirl();

    const Ref<Sprite> page_ = make<Sprite>();  // its origin is the middle of the screen's upper edge
    Ref<PortalSky> sky_;
    Ref<SilentFilmFrame> frame_;
    std::vector<Ref<WorldTravelButton>> buttons_;
    WorldTravelButton* selected_ = nullptr;
    Ref<Image> emptyPlace_, highlight_;
    Ref<Whirlpool> whirl_;
    Ref<MultilangTextField> title_, startText_, explanation_, note_;
    Ref<InterfaceButton> cancelButton_;
    UltimateTweener appearing_, framing_;
    Timer timer_{33, Timer::FOREVER, [this] { turnWhirl(); }};
};
