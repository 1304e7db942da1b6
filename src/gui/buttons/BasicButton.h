#pragma once

#include "gui/buttons/SoundingSprite.h"
#include "platform/Timer.h"

/// A button that calls its owner.
class BasicButton : public SoundingSprite {
public:
    using Callback = std::function<void(BasicButton*)>;

    Callback downFunction, upFunction;                      ///< a finger has come down; it has clicked the button
    std::function<void(BasicButton*, Point)> moveFunction;  ///< where the finger has moved on the screen

    void performOnDownFunction() { perform(downFunction); }
    virtual void performOnUpFunction() { perform(upFunction); }
    void performOnMoveFunction(Point screen);

    void animDownAndUp();  ///< looks as if somebody had tapped it

private:
    void perform(Callback function) {  // a copy: it may set another one
        if (function) function(this);
    }
    Timer upTimer_{200, 1, [this] { setUpState(); }};
};
