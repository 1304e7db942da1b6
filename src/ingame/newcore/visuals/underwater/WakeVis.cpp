/*
 * Plays one eddy's growth, turn and fading, and when the animation has ended, the next step starts
 * it again with a new random place, size, angle and duration.
 */
#include "ingame/newcore/visuals/underwater/WakeVis.h"

#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

WakeVis::WakeVis() {
    const Ref<Image> eddy = Routines::buildImageFromTexture(Assets::DPW_SPIRALWAKE_CIRCLE, this);
    eddy->setAlpha(0);
    swirl_ = createImageModifier(eddy, 1);
    swirl_->addAnimNode(0, {.x = -20, .y = 20, .rotation = 2 * PI, .scaleX = 0, .scaleY = 0, .alpha = 0});
    swirl_->addAnimNode(.5, {.x = 20, .y = -20, .rotation = PI, .scaleX = 1.5, .scaleY = 1.5});
    swirl_->addAnimNode(1, {.alpha = 0});
    restart();
}

void WakeVis::doAnimStep(double step) { swirl_->isAnimationRunning() ? swirl_->doAnimStep(step) : restart(); }

void WakeVis::restart() {
    // The height limits both the sideways offset and the size, which makes the cone. Half way up,
    // at y = -116.5, the eddy is up to 60 aside and between .1 and .5 in size. A negative side
    // also mirrors it, so it spins the other way.
    const double high = Chance::next(), side = Routines::randomSign(), size = .1 + .8 * high * Chance::next();
    moveTo(side * 120 * high * Chance::next(), -233 * high);
    setScale(side * size, size);
    setRotation(2 * PI * Chance::next());
    swirl_->setCycle(0, 5 + 5 * Chance::next());
    swirl_->startAnimation(1);
}
