/*
 * Turns what a wheel or system has received into its motion for one step. Impulses are kept and
 * spent over many steps, while the accepting buffers count for a single step and are then emptied.
 * `processNewTime` combines both, and `getOutParamsFromDamper` passes the result on at another
 * ratio.
 */
#include "ingame/newcore/service/rotation/NewOmegaDampfer.h"

#include "service/SavedNumbers.h"

// Without a limit, a ring of links that gears itself up would overflow. An honest train of cogs can exceed 1e30.
static constexpr double FASTEST = 1e60;

void NewOmegaDampfer::receiveImpulse2Transmit(double phi, double omega) {
    phiTotAtImpulse += phi;
    omega0AtImpulse += omega;
    // Speed and remaining angle must share a sign, or the impulse would run away from its goal.
    // After 5 at speed 2, a push of -8 at -1 leaves -3, and the speed 1 becomes -1.
    if ((phiTotAtImpulse > 0) != (omega0AtImpulse > 0)) omega0AtImpulse = -omega0AtImpulse;
}

void NewOmegaDampfer::processNewTime(double moment) {
    // A moment that lies in the past counts as no time.
    const double dt = std::max(0., moment - lastCalculatedTime);

    // The impulse keeps the ratio of its speed to the angle that is left, so it fades smoothly.
    double phiOfImpulse = omega0AtImpulse * dt;
    // The last step takes just what is left and does not overshoot.
    if (std::abs(phiOfImpulse) >= std::abs(phiTotAtImpulse)) phiOfImpulse = phiTotAtImpulse;
    const double rest = phiTotAtImpulse - phiOfImpulse;
    // With 10 left at speed 5, half a second uses 2.5, and the speed falls to 3.75. Next to
    // nothing left ends the impulse and avoids a division by zero.
    omega0AtImpulse *= std::abs(phiTotAtImpulse) > .00001 ? std::abs(rest / phiTotAtImpulse) : 0;
    phiTotAtImpulse = rest;

    phi2TransmitThisStep = std::clamp(phiOfImpulse + phiReceived_, -FASTEST, FASTEST);
    omega2TransmitThisStep = std::clamp(omegaReceived_, -FASTEST, FASTEST);
    phi2Self = omega2TransmitThisStep * dt + phi2TransmitThisStep;
    // Expresses the angle as a speed too, unless the step is too short to divide by.
    omega2Self4Informer = omega2TransmitThisStep + (dt > .0001 ? phi2TransmitThisStep / dt : 0);

    smoothingPhi_ += omega2Self4Informer * dt;
    smoothingTime_ += dt;
    // The smoothed speed changes only when more than half a second has been gathered.
    if (smoothingTime_ > .5) {
        smoothedOmega4Inf = smoothingPhi_ / smoothingTime_;
        smoothingPhi_ = smoothingTime_ = 0;
    }
    clearAcceptingBuffers(moment);
}

void NewOmegaDampfer::getOutParamsFromDamper(const NewOmegaDampfer& other, double coef) {
    phi2Self = other.phi2Self * coef;
    phi2TransmitThisStep = other.phi2TransmitThisStep * coef;
    omega2TransmitThisStep = other.omega2TransmitThisStep * coef;
    omega0AtImpulse = other.omega0AtImpulse * coef;
    phiTotAtImpulse = other.phiTotAtImpulse * coef;
    omega2Self4Informer = other.omega2Self4Informer * coef;
    smoothedOmega4Inf = other.smoothedOmega4Inf * coef;
}

void NewOmegaDampfer::clearAcceptingBuffers(double moment) {
    phiReceived_ = omegaReceived_ = 0;
    lastCalculatedTime = moment;
}

void NewOmegaDampfer::clearAll() {
    // The time is kept so that the next step does not span everything since 0.
    const double moment = lastCalculatedTime, openWindow = smoothingTime_;
    *this = {};
    lastCalculatedTime = moment;
    smoothingTime_ = openWindow;
}

// `loadProperties` must read in this same order. The smoothing is not saved.
void NewOmegaDampfer::saveProperties(SaveWriter& to) const {
    to.write(phiReceived_);
    to.write(phi2TransmitThisStep);
    to.write(omegaReceived_);
    to.write(omega2TransmitThisStep);
    to.write(omega0AtImpulse);
    to.write(phiTotAtImpulse);
    to.write(lastCalculatedTime);
}

void NewOmegaDampfer::loadProperties(SaveReader& from) {
    phiReceived_ = from.number();
    phi2TransmitThisStep = from.number();
    omegaReceived_ = from.number();
    omega2TransmitThisStep = from.number();
    omega0AtImpulse = from.number();
    phiTotAtImpulse = from.number();
    lastCalculatedTime = from.number();
}
