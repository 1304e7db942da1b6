#include "ingame/newcore/descendants/connectors/city/unfoldingLinks.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<UnfoldingConnection> unfoldingConnection("UnfoldingConnection");
static const Registered<UnfoldingChildConn> unfoldingChildConn("UnfoldingChildConn");

void UnfoldingConnection::calcStateInMoment(double ingameMoment) {
    const IUnfolding* storey = as<IUnfolding>(obTo);
    if (storey && storey->isUnfoldingNow()) Connection::calcStateInMoment(ingameMoment);
}
