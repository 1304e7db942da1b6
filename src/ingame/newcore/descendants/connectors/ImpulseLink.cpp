/*
 * Turns the cycles its source has just completed into a single push.
 */
#include "ingame/newcore/descendants/connectors/ImpulseLink.h"

#include "ingame/newcore/basics/Machine.h"

void ImpulseLink::calcStateInMoment(double ingameMoment) {
    Machine* source = as<Machine>(obFrom);
    if (source && source->lastCalculatedMomentInSeconds == ingameMoment && source->numCyclesBetweenChecks > 0)
        deliver(*source, source->numCyclesBetweenChecks);
}

void ImpulseLink::deliver(Machine& source, double cycles) {
    // The absolute value keeps the root real: a product of -4 is sent as 4 and 2.
    const double phi = std::abs(cycles * coef * source.getOutputCoefFromParams() * source.outputVal);
    obTo->receiveImpulse2Transmit(phi, std::sqrt(phi));
}
