#pragma once

#include "gui/elements/ScreenMsgPayload.h"
#include "platform/Timer.h"

/// A row of meshed wheels that turn behind a question.
class GearsOrnament : public ScreenMsgPayload {
public:
    GearsOrnament();

private:
    struct Wheel {
        Ref<Sprite> picture;
        std::vector<int> teeth;  // how many each ring has
    };
    void turn();

    std::vector<Wheel> wheels_;
    double phase_ = 0;
    Timer timer_{16, Timer::FOREVER, [this] { turn(); }};
};
