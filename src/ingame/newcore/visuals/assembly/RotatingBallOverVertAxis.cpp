/*
 * Imitates a turn about an upright axis by scaling horizontal distances with the cosine of the
 * phase.
 */
#include "ingame/newcore/visuals/assembly/RotatingBallOverVertAxis.h"

#include "managers/Assets.h"
#include "service/display.h"

static constexpr Point SHOULDER{9, -12}, SWUNG_BALL{87, 82};

RotatingBallOverVertAxis::RotatingBallOverVertAxis()
    : arm_(Routines::buildImageFromTexture(Assets::NEW_EL_ARM, this, SHOULDER.x, SHOULDER.y, TOP_LEFT)),
      ball_(Routines::buildImageFromTexture(Assets::NEW_EL_BALL, this, SWUNG_BALL.x, SWUNG_BALL.y)),
      highlight_(Routines::buildImageFromTexture(Assets::NEW_EL_BALLBLINK, this, SWUNG_BALL.x, SWUNG_BALL.y, LEFT)) {}

void RotatingBallOverVertAxis::doAnimStep(double phi) {
    phase_ = std::fmod(phase_ + phi, 2 * PI);
    // Runs from 1 to -1 in each half turn, then jumps back to 1. A mirrored twin jumps the other
    // way at that moment, so the two trade places.
    const double reach = std::cos(std::fmod(phase_, PI));
    arm_->setX(SHOULDER.x * reach);
    arm_->setScaleX(reach);
    ball_->setX(SWUNG_BALL.x * reach);
    ball_->setScaleX(phase_ > PI ? -1 : 1);
    highlight_->setX(ball_->x());
    highlight_->setScaleX(reach);
}
