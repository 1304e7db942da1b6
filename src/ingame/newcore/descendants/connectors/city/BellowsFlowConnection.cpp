/*
 * Passes impulses on as its base class does, and has the source sound a small pump at each
 * delivery.
 */
#include "ingame/newcore/descendants/connectors/city/BellowsFlowConnection.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<BellowsFlowConnection> bellowsFlowConnection("BellowsFlowConnection");

void BellowsFlowConnection::deliver(Machine& source, double cycles) {
    ImpulseLink::deliver(source, cycles);
    source.initiateSound("pumpSoundSmall", .5, 0, .25);
}
