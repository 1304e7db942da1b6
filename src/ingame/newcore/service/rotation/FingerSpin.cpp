/*
 * Turns the wheel by the angle the finger sweeps and sums angle and time between `start` and
 * `end`, which hands the wheel an impulse at the mean speed.
 */
#include "ingame/newcore/service/rotation/FingerSpin.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/service/MouseController.h"
#include "service/plane.h"

void FingerSpin::runHummingSound(ProcessorOfItems& wheel, double secondsSinceFinger) {
    // Fades to silence within five seconds; the variant rises by one per 30 of speed, up to 4.
    const double volume = 1 - secondsSinceFinger / 5;
    if (volume <= 0) return;
    const int variant = std::min(4, toWhole(std::abs(wheel.newOmegaDamper.smoothedOmega4Inf) / 30));
    wheel.initiateSound("newBycicleSound", .05, PI / 2, volume, variant);
}

void FingerSpin::start() {
    if (std::exchange(isRunning_, true)) return;
    phi_ = seconds_ = 0;
    startedAt = wheel_.lastCalculatedMomentInSeconds;
}

void FingerSpin::follow(const MouseController& finger) {
    // A mirrored wheel has a negative scale, which reverses the turn.
    const double turn =
        wheel_.scaleX() * Routines::subtractAngles(Routines::getAngleFromTo({}, finger.currentMousePoint()),
                                                   Routines::getAngleFromTo({}, finger.prevMousePoint()));
    wheel_.receivePhase(turn);
    phi_ += turn;
    seconds_ += finger.currentMouseInteractionTimeStamp - finger.prevMouseInteractionTimeStamp;
}

double FingerSpin::end() {
    if (!std::exchange(isRunning_, false)) return 0;
    endedAt = wheel_.lastCalculatedMomentInSeconds;
    // Too short a time would make the speed below enormous.
    if (seconds_ <= .01) return 0;
    const double omega = phi_ / seconds_;
    wheel_.receiveImpulse2Transmit(phi_ * std::log(3 + std::abs(omega)), omega);
    return phi_;
}
