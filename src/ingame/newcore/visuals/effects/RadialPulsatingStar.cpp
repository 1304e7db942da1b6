/*
 * Moves a star back and forth along a fixed vector, which `initAnimParams` must set first.
 */
#include "ingame/newcore/visuals/effects/RadialPulsatingStar.h"

#include "managers/Assets.h"
#include "service/numbers.h"
#include "service/plane.h"

RadialPulsatingStar::RadialPulsatingStar() : Clip(Assets::NEX_BONPARTICLES) {
    setFrame(1);
    setPivot(CENTER);
}

void RadialPulsatingStar::initAnimParams(Point center, double reach, double direction) {
    center_ = center;
    way_ = Routines::rotatePointByAngle({0, -reach}, direction);
    pulses_ = 0;
    moveTo(center);
}

void RadialPulsatingStar::doAnimStep(double seconds) {
    // A step of .05 adds a quarter of a pulse. Only the fraction is kept, so .9 goes on to .15.
    pulses_ = std::fmod(pulses_ + 5 * seconds, 1);
    moveTo(center_ + way_ * Routines::thereAndBack(pulses_));
}
