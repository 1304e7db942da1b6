#pragma once

#include "ingame/newcore/descendants/items/Money.h"

/// The coin of the earliest edition: it has a picture for each power of two, and a tap pays it tenfold.
class OldCoin : public Money {
public:
    OldCoin() { canBRotated = true; }
    static void showValue(Clip& picture, double value);

    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void react2Tap() override;

private:
    Ref<Clip> picture_;
};
