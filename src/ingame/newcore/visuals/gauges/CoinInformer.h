#pragma once

#include "platform/Sprite.h"
#include "platform/Timer.h"

/// Shows an amount, however often it changes, no faster than one can read: the first of a burst at once, the latest
/// half a second later.
class CoinInformer : public Sprite {
public:
    void showVal(double value) {
        queued_ = value;
        if (pause_.isRunning()) return;
        showValAsText(value);
        pause_.restart();
    }

protected:
    virtual void showValAsText(double value) = 0;

private:
    double queued_ = 0;
    Timer pause_{500, 1, [this] { showValAsText(queued_); }};
};
