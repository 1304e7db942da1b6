/*
 * Lets a storey be turned only while it is unfolding.
 */
#include "ingame/newcore/descendants/connectors/city/unfoldingLinks.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingBuilding.h"

static const Registered<UnfoldingConnection> unfoldingConnection("UnfoldingConnection");
static const Registered<UnfoldingChildConn> unfoldingChildConn("UnfoldingChildConn");

void UnfoldingConnection::calcStateInMoment(double ingameMoment) {
    // A target of another class gives null here, and the link then stays as idle as after the
    // unfolding.
    const UnfoldingBuilding* storey = as<UnfoldingBuilding>(obTo);
    if (storey && storey->isInUnfoldingPhase) Connection::calcStateInMoment(ingameMoment);
}
