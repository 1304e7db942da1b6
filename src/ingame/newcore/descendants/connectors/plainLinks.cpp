#include "ingame/newcore/descendants/connectors/plainLinks.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<EmptyConnector> emptyConnector("EmptyConnector");
static const Registered<EmptySignedConnector> emptySignedConnector("EmptySignedConnector");
static const Registered<EmptyConnector2MechSystem> emptyConnector2MechSystem("EmptyConnector2MechSystem");
static const Registered<SmallConnection2Cog> smallConnection2Cog("SmallConnection2Cog");
static const Registered<ToothConnector> toothConnector("ToothConnector");
static const Registered<ClassicEngine2CogConnection> classicEngine2CogConnection("ClassicEngine2CogConnection");

void EmptyConnector2MechSystem::calcStateInMoment(double ingameMoment) {
    if (obTo) coef = obTo->phiGeneratedByThisFrame >= 0 ? std::abs(coef) : -std::abs(coef);
    Connection::calcStateInMoment(ingameMoment);
}
