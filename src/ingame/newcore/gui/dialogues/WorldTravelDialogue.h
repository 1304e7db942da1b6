#pragma once

#include "gui/Dialogue.h"
#include "platform/Timer.h"

class InterfaceButton;
class MultilangTextField;
class PortalSky;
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

private:
    void select(WorldTravelButton* button);  // or none
    void startSelectedWorld();
    void showOffers();
    void turnWhirl();

    const Ref<Sprite> page_ = make<Sprite>();  // its origin is the middle of the screen's upper edge
    Ref<PortalSky> sky_;
    std::vector<Ref<WorldTravelButton>> buttons_;
    WorldTravelButton* selected_ = nullptr;
    std::array<Ref<Image>, 2> rails_;
    Ref<Image> emptyPlace_, highlight_;
    Ref<Whirlpool> whirl_;
    Ref<MultilangTextField> title_, startText_, explanation_;
    Ref<InterfaceButton> cancelButton_;
    Timer whirlTimer_{33, Timer::FOREVER, [this] { turnWhirl(); }};
    Timer offersTimer_{1000, Timer::FOREVER, [this] { showOffers(); }};  // the world behind goes on making narrativium
};
