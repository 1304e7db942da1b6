#include "ingame/newcore/service/rotation/FingerSpin.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/service/MouseController.h"
#include "service/plane.h"

void FingerSpin::start() {
    if (std::exchange(isRunning_, true)) return;
    phi_ = seconds_ = 0;
    startedAt = wheel_.lastCalculatedMomentInSeconds;
}

void FingerSpin::follow(const MouseController& finger) {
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
    if (seconds_ <= .01) return 0;
    const double omega = phi_ / seconds_;
    wheel_.receiveImpulse2Transmit(phi_ * std::log(3 + std::abs(omega)), omega);
    return phi_;
}
