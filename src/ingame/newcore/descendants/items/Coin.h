/*
 * Declares a coin that shows its value in groups of two digits and stays in play when it is
 * tapped.
 */
#pragma once

#include "ingame/newcore/descendants/items/Money.h"

/// The coin of most worlds.
class Coin : public Money {
public:
    Coin() { canBRotated = true; }

    void setFactory(MainFactory* factory) override;
    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override { face_.show(transportedValue(), 2); }

protected:
    void react2Tap() override;

private:
    CoinFace face_;
};
