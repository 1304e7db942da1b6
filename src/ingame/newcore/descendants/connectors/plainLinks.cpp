/*
 * Registers the plain rotation links and holds the code of the two that need more than flags. One
 * also keeps the class ids of its ends, the other sets the sign of its coefficient before each
 * step.
 */
#include "ingame/newcore/descendants/connectors/plainLinks.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/rotation/MechaSystem.h"

static const Registered<EmptyConnector> emptyConnector("EmptyConnector");
static const Registered<EmptySignedConnector> emptySignedConnector("EmptySignedConnector");
static const Registered<EmptyCrossVecsConnector> emptyCrossVecsConnector("EmptyCrossVecsConnector");
static const Registered<EmptyConnector2MechSystem> emptyConnector2MechSystem("EmptyConnector2MechSystem");
static const Registered<SmallConnection2Cog> smallConnection2Cog("SmallConnection2Cog");
static const Registered<ToothConnector> toothConnector("ToothConnector");
static const Registered<ClassicEngine2CogConnection> classicEngine2CogConnection("ClassicEngine2CogConnection");

void EmptyCrossVecsConnector::readEnds(Arguments& from) {
    // Braces evaluate from left to right, so the four numbers are read in a fixed order, the
    // source's two first.
    for (End* end : {&source_, &target_}) *end = {from.whole(-1), from.whole(-1)};
}

void EmptyCrossVecsConnector::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    // Source before target, as `loadProperties` expects them.
    for (const ProcessorOfItems* end : {obFrom.get(), obTo.get()}) to.write(end->objCodeId());
}

void EmptyCrossVecsConnector::loadProperties(SaveReader& from) {
    Connection::loadProperties(from);
    for (End* end : {&source_, &target_}) end->classId = from.whole();
}

void EmptyConnector2MechSystem::calcStateInMoment(double ingameMoment) {
    // The system has already stepped, the target has not: pushed its old way, it could rock to and fro for ever.
    const MechaSystem* system = obTo->parentMechSystem;
    const double phi = system ? system->newOmegaDamper.phi2Self * obTo->coefFromSystem : obTo->phiGeneratedByThisFrame;
    // Only the sign changes: a `coef` of -2 becomes 2 for a target turning forwards. One at rest
    // counts as turning forwards.
    coef = phi >= 0 ? std::abs(coef) : -std::abs(coef);
    Connection::calcStateInMoment(ingameMoment);
}
