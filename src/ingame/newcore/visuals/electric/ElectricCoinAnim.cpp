/*
 * Flickers at random between two frames while `stepsLeft_` counts down, and hides when it reaches
 * 0.
 */
#include "ingame/newcore/visuals/electric/ElectricCoinAnim.h"

#include "managers/Assets.h"
#include "platform/Clock.h"

ElectricCoinAnim::ElectricCoinAnim() : Clip(Assets::NEX_EL_COINSPLASH) {
    setPivot(CENTER);
    setVisible(false);
}

void ElectricCoinAnim::makeStep() {
    if (stepsLeft_ == 0) return;
    setVisible(--stepsLeft_ > 0);
    setFrame(Chance::next() < .5);
}
