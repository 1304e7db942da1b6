/*
 * Turns the whole effect towards the target and stretches the light to the distance, so that each
 * step can move the pulse along a single axis. The effect must be in its place before
 * `startEffect`, since angle and length are measured from `position()`.
 */
#include "ingame/newcore/visuals/effects/BeamOfLightImpulse.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

static constexpr double DURATION = .4;

BeamOfLightImpulse::BeamOfLightImpulse()
    : pulse_(Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_GREENBEAMPULSE"), this)),
      light_(Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_GREENBEAMLIGHT"), this, 0, 0,
                                             BOTTOM_CENTER)) {}

void BeamOfLightImpulse::startEffect(Point target) {
    setRotation(Routines::getAngleFromTo(position(), target));
    light_->setHeight(Routines::getDistBetweenPoints(position(), target));
    age_ = 0;
    doStep(0);
}

void BeamOfLightImpulse::doStep(double ingameSeconds) {
    age_ += ingameSeconds;
    if (age_ > DURATION) return back2Pool();
    // At an age of .1 the share is .25, which puts the pulse a quarter of the way along the light.
    const double share = age_ / DURATION, swelling = Routines::thereAndBack(share);
    pulse_->setY(-light_->height() * share);
    pulse_->setScale(swelling);
    light_->setScaleX(swelling);
}
