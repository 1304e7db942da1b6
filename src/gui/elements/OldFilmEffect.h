#pragma once

#include "gui/elements/AnimatedFrameDebris.h"
#include "platform/Timer.h"

/// Shows a message as an old film does, 24 times a second: dust flickers over it, and at first the picture shakes.
class OldFilmEffect {
public:
    Ref<AnimatedFrameDebris> debris = make<AnimatedFrameDebris>();  ///< the owner adds it where it should be seen
    std::function<void()> onStep;

    explicit OldFilmEffect(DisplayObject* picture) : picture_(picture) {}

    void start(double restingY, int amplitude);
    void stop() { timer_.stop(); }

private:
    void step();

    DisplayObject* const picture_;  // owns this, or has the same owner
    double restingY_ = 0;
    int amplitude_ = 0;
    Timer timer_{1000. / 24, Timer::FOREVER, [this] { step(); }};
};
