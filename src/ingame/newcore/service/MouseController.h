#pragma once

#include "platform/Stage.h"

class DisplayObject;

/// Turns what fingers do on one object into six reactions, and remembers where each finger was at its previous event.
class MouseController : public Counted {
public:
    enum Reaction { DOWN, UP, ENTER, EXIT, MOVE_TOUCHED, MOVE_UNTOUCHED };
    using Reactions = std::function<bool(Reaction)>;

    explicit MouseController(Reactions react) : react_(std::move(react)) {}

    /// One event of the first or second finger (0 or 1); `touch` is null when it has left. True: the object took it.
    bool react2Touch(int slot, const Touch* touch, const DisplayObject* host, double seconds);

    // Of the finger that moved last, in the host's own space and on the stage
    int slot() const { return int(last_); }
    Point currentMousePoint() const { return fingers_[last_].current; }
    Point prevMousePoint() const { return fingers_[last_].previous; }
    Point currentGlobalMousePoint() const { return fingers_[last_].currentGlobal; }
    Point prevGlobalMousePoint() const { return fingers_[last_].previousGlobal; }
    double currentMouseInteractionTimeStamp = 0, prevMouseInteractionTimeStamp = 0;

private:
    struct Finger {
        int id = -1;  // of nobody
        Point previousGlobal = {}, currentGlobal = {}, previous = {}, current = {};
        bool isDown = false, isOver = false;
    };
    Reactions react_;
    std::array<Finger, 2> fingers_;
    size_t last_ = 0;
};
