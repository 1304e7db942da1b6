/*
 * Derives the ray's length and the ore's height from the elapsed time alone. Time starts at its
 * end, so nothing moves until `startAnimation` sets it back to 0, which also restarts a lift under
 * way.
 */
#include "ingame/newcore/visuals/workshop/RayLiftingVisual.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

static constexpr double HOLD_Y = -50;

RayLiftingVisual::RayLiftingVisual()
    : ore_(Routines::buildMCFromTextures(Assets::ARX_WAGON_ORE, this, 0, 0, BOTTOM_CENTER)),
      ray_(Routines::buildImageFromTexture(Assets::ART_ZEPPELIN_UPRAY, this, 0, 0, TOP_CENTER)) {
    show();
}

void RayLiftingVisual::startAnimation(double depth) {
    depth_ = depth;
    elapsed_ = 0;
    show();
}

void RayLiftingVisual::doAnimStep(double step) {
    if (!isAnimating()) return;
    elapsed_ += std::max(step, 0.);
    show();
}

void RayLiftingVisual::show() {
    using Routines::getValFromPartiallyLinearFunction;
    ray_->setHeight(getValFromPartiallyLinearFunction(elapsed_, {{0, 0}, {1, depth_}, {3, depth_}, {DURATION, 0}}));
    // The ore rises only while the ray is fully out. With a depth of 200, at time 2 the ray is 200
    // long and the ore is at -50 + 100 = 50.
    ore_->setY(HOLD_Y + getValFromPartiallyLinearFunction(elapsed_, {{1, depth_}, {3, 0}}));
}
