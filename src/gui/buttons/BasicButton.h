#pragma once

#include "gui/buttons/SoundingSprite.h"
#include "platform/Timer.h"

/// A button that tells its owner what a finger does to it.
class BasicButton : public SoundingSprite {
public:
    using Callback = std::function<void(BasicButton*)>;

    Callback downFunction, upFunction;                      ///< when a finger comes down; when it clicks the button
    std::function<void(BasicButton*, Point)> moveFunction;  ///< gets the finger's new place on the screen

    void performOnDownFunction() { perform(downFunction); }
    virtual void performOnUpFunction() { perform(upFunction); }
    void performOnMoveFunction(Point screen);

    void animDownAndUp();  ///< looks as if somebody had tapped it

private:
    void perform(Callback function) {  // a copy, as the callback may replace itself
        if (function) function(this);
    }
    Timer upTimer_{200, 1, [this] { setUpState(); }};
};
