/*
 * Turns a needle towards a value's angle and adds a sine whose phase advances by a random amount,
 * so that it never quite rests.
 */
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/numbers.h"

static constexpr double AXIS_Y = 10;

// The needle swings 45 degrees to either side with an optimal sector, 72 without.
ArrowInformer::ArrowInformer(bool hasOptimalSector, double optimalValue)
    : hasOptimalSector_(hasOptimalSector), optimalValue_(optimalValue), reach_(hasOptimalSector ? PI / 4 : .4 * PI) {
    Routines::buildImageFromTexture(hasOptimalSector ? Assets::NEW_INDICBACKV1 : Assets::NEW_INDICBACKV2, this);
    needle_ = Routines::buildImageFromTexture(Assets::NEW_INDICATORAR, this, 0, AXIS_Y, BOTTOM_CENTER);
    needle_->setRotation(-reach_);
    Routines::buildImageFromTexture(Assets::NEW_INDICBTN, this, 0, AXIS_Y);
}

void ArrowInformer::showValue(double value, double max) {
    // Without the sector the scale is linear: half of max gives 0, which is upright.
    const double angle = hasOptimalSector_
                             ? Routines::buildLinearAndAsymptoticGrowth(value, optimalValue_, -reach_, reach_, 0)
                             : std::lerp(-reach_, reach_, Routines::shareOf(value, max));
    trembling_ += .1 + .2 * Chance::next();
    const double target = angle + (hasOptimalSector_ ? .03 : .05) * PI * std::sin(trembling_);
    // One NaN would stay in the rotation for good, as each step starts from the last.
    if (std::isfinite(target)) needle_->setRotation(std::lerp(needle_->rotation(), target, .2));
}
