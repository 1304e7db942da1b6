/*
 * Turns a hammer's blow into an impulse without direction.
 */
#include "ingame/newcore/descendants/connectors/underwater/HammerHit.h"

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/registration.h"

static const Registered<HammerHit> hammerHit("HammerHit");

void HammerHit::deliver(Machine& source, double cycles) {
    // .5 cycles, a `coef` of 2 and an output of 9 give 9 and, below, its root 3.
    const double strength = std::abs(cycles * coef * source.getOutputCoefFromParams());
    obTo->receiveImpulse2Transmit(strength, std::sqrt(strength));
}
