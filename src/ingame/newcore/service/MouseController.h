#pragma once

#include "platform/Stage.h"

class DisplayObject;

/// Turns what fingers do on one object into six reactions, and remembers where each finger was at its previous event.
class MouseController : public Counted {
public:
    enum Reaction { DOWN, UP, ENTER, EXIT, MOVE_TOUCHED, MOVE_UNTOUCHED };
    using Reactions = std::function<bool(Reaction)>;

    explicit MouseController(Reactions react) : react_(std::move(react)) {}

    /// One event of a finger (0 or 1); `touch` is null when the finger has left. True: the object took the event.
    bool react2Touch(int finger, const Touch* touch, const DisplayObject* host, double seconds);

    // Of the finger that moved last, in the host's own space and on the stage
    Point currentMousePoint() const { return fingers_[last_].current; }
    Point prevMousePoint() const { return fingers_[last_].previous; }
    Point currentGlobalMousePoint() const { return fingers_[last_].currentGlobal; }
    Point prevGlobalMousePoint() const { return fingers_[last_].previousGlobal; }
    double currentMouseInteractionTimeStamp = 0, prevMouseInteractionTimeStamp = 0;

private:
    struct Finger {
        Point current, previous, currentGlobal, previousGlobal;
    };
    Reactions react_;
    std::array<Finger, 2> fingers_;
    size_t last_ = 0;
    bool isDown_ = false, isOver_ = false;
};
