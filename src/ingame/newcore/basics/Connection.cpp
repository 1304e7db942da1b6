#include "ingame/newcore/basics/Connection.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "service/plane.h"

void Connection::initProperties(Arguments& from) {
    ProcessorOfItems* source = world().objects.find(from.whole(-1));
    ProcessorOfItems* target = world().objects.find(from.whole(-1));
    coef = from.number(1);
    obFromPinId_ = from.whole(-1);
    obToPinId_ = from.whole(-1);
    connect(source, target, true);
    adjustDirection2System();
    if (obFrom && obTo) createdExtensionDist = Routines::getDistBetweenPoints(obFrom->position(), obTo->position());
}

void Connection::saveProperties(SaveWriter& to) const {
    BasicGameObject::saveProperties(to);
    to.write(obFrom->arId);
    to.write(obTo->arId);
    to.write(coef);
    to.write(createdExtensionDist);
    to.write(obFromPinId_);
    to.write(obToPinId_);
}

void Connection::loadProperties(SaveReader& from) {
    BasicGameObject::loadProperties(from);
    const int source = from.whole(), target = from.whole();
    coef = from.number();
    createdExtensionDist = from.numberSince("0.2.11");
    obFromPinId_ = toWhole(from.numberSince("0.2.12", -1));
    obToPinId_ = toWhole(from.numberSince("0.2.12", -1));
    connectSaved(source, target, from);
}

void Connection::connectSaved(int source, int target, SaveReader&) {
    connect(world().objects.find(source), world().objects.find(target), false);
}

void Connection::enterListsOfEnds(bool isFirstTime) {
    obFrom->registerOutgoingConnection(this, isFirstTime);
    obTo->registerIncomingConnection(this, isFirstTime);
}

void Connection::leaveListsOfEnds() {
    obTo->removeIncomingConnection(this);
    obFrom->removeOutgoingConnection(this);
}

void Connection::adjustDirection2System() {
    if (isFlexibleDirectionIfTowardsMechSystem && obTo && obTo->mustBElementOfSystem)
        coef = obTo->coef2System >= 0 ? std::abs(coef) : -std::abs(coef);
}

void Connection::calcStateInMoment(double ingameMoment) {
    BasicGameObject::calcStateInMoment(ingameMoment);
    if (isMechanical || obTo->hasSomething2DefineBeforeItCanWork ||
        obFrom->lastCalculatedMomentInSeconds != ingameMoment)
        return;
    double omega = obFrom->newOmegaDamper.omega2TransmitThisStep * coef;
    double phi = obFrom->newOmegaDamper.phi2TransmitThisStep * coef;
    if (isAbsValueOnly) {
        omega = std::abs(omega);
        phi = std::abs(phi);
    }
    obTo->receiveOmega(omega, obFrom->timePassedSinceLastCheck, lastCalculatedMomentInSeconds, arId);
    obTo->receivePhase(phi, arId);
}

bool Connection::isAnyEndOnScreen() const {
    const Rect& screen = world().visualization->screenRectInWorld;
    return obFrom->getBoundsOfBiggestPart().meets(screen) || obTo->getBoundsOfBiggestPart().meets(screen);
}
