/*
 * Shakes a picture ever more weakly round its resting place while the debris moves.
 */
#include "gui/elements/OldFilmEffect.h"

#include "platform/Clock.h"

void OldFilmEffect::start(double restingY, int amplitude) {
    restingY_ = restingY;
    amplitude_ = amplitude;
    picture_->setY(restingY);
    timer_.restart();
}

void OldFilmEffect::step() {
    // Cutting to a whole number makes the shaking end: 10 goes to 9, 8, 7 and so on down to 0.
    amplitude_ = int(amplitude_ * .9);
    picture_->setY(restingY_ + (2 * Chance::next() - 1) * amplitude_);
    debris->doStep();
    if (onStep) onStep();
}
