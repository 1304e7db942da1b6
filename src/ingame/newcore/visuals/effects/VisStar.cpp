/*
 * Moves a star in one of two ways, fixed at construction. A circling star follows sine waves
 * through the rectangle, while a rising one picks a new random place, height and duration whenever
 * its last rise is over. `initAnimParams` must come before the first step.
 */
#include "ingame/newcore/visuals/effects/VisStar.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/numbers.h"

VisStar::VisStar(Motion motion) : Clip(Assets::NEX_BONPARTICLES), motion_(motion) {
    setFrame(motion);
    setPivot(CENTER);
}

void VisStar::initAnimParams(const Rect& area) {
    area_ = area;
    waves_ = {3 + std::floor(4 * Chance::next()), 3 + std::floor(4 * Chance::next())};
    phase_ = 2 * PI * Chance::next();
    // With both at 0, the first step of a rising star finds its rise over and chooses one.
    time_ = duration_ = 0;
}

void VisStar::chooseRise() {
    setX(area_.left + area_.width() * Chance::next());
    fromY_ = area_.top + area_.height() * Chance::next();
    rise_ = area_.height() * (.1 + .1 * Chance::next());
    duration_ = .2 + .2 * Chance::next();
    time_ = 0;
}

void VisStar::doAnimStep(double seconds) {
    time_ += seconds;
    if (motion_ == CIRCLING)
        return moveTo(area_.center() + Point{area_.width() / 2 * std::sin(waves_.x * time_ + phase_),
                                             area_.height() / 2 * std::cos(waves_.y * time_ + phase_)});
    // This also guards the division below, as a chosen duration is at least .2.
    if (time_ >= duration_) chooseRise();
    const double share = time_ / duration_;
    setY(fromY_ - rise_ * share);
    setAlpha(Routines::thereAndBack(share));
}
