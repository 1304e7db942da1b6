#pragma once

#include "gui/elements/ScreenMsgPayload.h"
#include "platform/Timer.h"

class Image;

/// The night between the worlds, seen through the rings of the great gate. It fills the screen behind the portal and
/// its questions, and moves by the clock alone, so that one sky can cover another unnoticed.
class PortalSky : public ScreenMsgPayload {
public:
    PortalSky();
    ~PortalSky() override;

    void react2Resize() override;

private:
    void move();

    const Ref<Sprite> middle_ = make<Sprite>(), heaven_ = make<Sprite>(), gate_ = make<Sprite>(),
                      orbit_ = make<Sprite>();
    Ref<Image> whirl_;
    std::vector<Ref<Image>> stars_, globes_;
    Timer frameTimer_{0, Timer::FOREVER, [this] { move(); }};
};
