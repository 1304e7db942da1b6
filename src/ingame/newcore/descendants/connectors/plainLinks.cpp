#include "ingame/newcore/descendants/connectors/plainLinks.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/registration.h"

static const Registered<EmptyConnector> emptyConnector("EmptyConnector");
static const Registered<EmptySignedConnector> emptySignedConnector("EmptySignedConnector");
static const Registered<EmptyCrossVecsConnector> emptyCrossVecsConnector("EmptyCrossVecsConnector");
static const Registered<EmptyConnector2MechSystem> emptyConnector2MechSystem("EmptyConnector2MechSystem");
static const Registered<SmallConnection2Cog> smallConnection2Cog("SmallConnection2Cog");
static const Registered<ToothConnector> toothConnector("ToothConnector");
static const Registered<ClassicEngine2CogConnection> classicEngine2CogConnection("ClassicEngine2CogConnection");

void EmptyCrossVecsConnector::initProperties(Arguments& from) {
    const auto end = [&] {
        const int number = from.whole(-1);
        return as<ProcessorOfItems>(myFactory->getObjectOfId(number, from.whole(-1)));
    };
    ProcessorOfItems* source = end();
    ProcessorOfItems* target = end();
    coef = from.number(1);
    obFromPinId_ = from.whole(-1);
    obToPinId_ = from.whole(-1);
    connect(source, target, true);
}

void EmptyCrossVecsConnector::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    for (const ProcessorOfItems* end : {obFrom.get(), obTo.get()}) to.write(end->objCodeId());
}

void EmptyCrossVecsConnector::connectSaved(int source, int target, SaveReader& from) {
    const int sourceClass = from.whole(), targetClass = from.whole();
    connect(as<ProcessorOfItems>(myFactory->getObjectOfId(source, sourceClass)),
            as<ProcessorOfItems>(myFactory->getObjectOfId(target, targetClass)), false);
}

void EmptyConnector2MechSystem::calcStateInMoment(double ingameMoment) {
    if (obTo) coef = obTo->phiGeneratedByThisFrame >= 0 ? std::abs(coef) : -std::abs(coef);
    Connection::calcStateInMoment(ingameMoment);
}
