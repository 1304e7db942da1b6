#pragma once

#include "gui/elements/ScreenMsgPayload.h"
#include "platform/Timer.h"

class Clip;
class Image;

/// The gremlin of a world on the rope that has caught him, over the message that says so, and what he pays, beside it.
class CaughtGremlin : public ScreenMsgPayload {
public:
    static constexpr int HEIGHT = 460;  ///< what he needs above the text to hang there in full size

    CaughtGremlin(int worldId, int rewardIcon);
    ~CaughtGremlin() override;

    void standBy(const Rect& text) override;

private:
    void move();

    const Ref<Sprite> rope_ = make<Sprite>();  // its origin is where it holds him
    Ref<Image> lids_;
    Ref<Clip> reward_;
    double restingY_ = 0;
    const int64_t start_;
    Timer frameTimer_{0, Timer::FOREVER, [this] { move(); }};
};
