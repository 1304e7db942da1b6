/*
 * Flickers for 14 steps once started, with a new slight tilt at each.
 */
#include "ingame/newcore/visuals/assembly/LighningAnim.h"

#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

LighningAnim::LighningAnim() {
    Routines::buildImageFromTexture(Assets::NEW_EL_LIGHTNING, this, 0, 0, TOP_LEFT);
    setVisible(false);
}

void LighningAnim::makeStep() {
    if (!isRunning()) return;
    // The count falls first, so the last step always hides the arc.
    setVisible(--stepsLeft_ > 0 && Chance::next() < .3);
    setRotation(Routines::randomNumberFromToIncl(-.1, .1));
}
