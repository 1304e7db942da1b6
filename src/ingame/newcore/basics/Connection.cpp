/*
 * Passes rotation from one object to another. Each step takes the speed and the angle that the
 * source's damper gives out, multiplies them by `coef` and hands them to the target together with
 * the connection's id. The ends are read and saved as ids, and `enterListsOfEnds` makes the
 * connection known to both of them.
 */
#include "ingame/newcore/basics/Connection.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/World.h"
#include "service/plane.h"

void Connection::initProperties(Arguments& from) {
    readEnds(from);
    coef = from.number(1);
    obFromPinId_ = from.whole(-1);
    obToPinId_ = from.whole(-1);
}

void Connection::readEnds(Arguments& from) {
    source_ = {from.whole(-1)};
    target_ = {from.whole(-1)};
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
    source_ = {from.whole()};
    target_ = {from.whole()};
    coef = from.number();
    createdExtensionDist = from.numberSince("0.2.11");
    // Saves older than this have no pin ids and get -1, the same default as in `initProperties`.
    obFromPinId_ = toWhole(from.numberSince("0.2.12", -1));
    obToPinId_ = toWhole(from.numberSince("0.2.12", -1));
}

void Connection::enterListsOfEnds(bool isFirstTime) {
    obFrom->registerOutgoingConnection(this, isFirstTime);
    obTo->registerIncomingConnection(this, isFirstTime);
    // A loaded connection has its direction and length from the save; working them out again would
    // overwrite these.
    if (!isFirstTime) return;
    adjustDirection2System();
    createdExtensionDist = Routines::getDistBetweenPoints(obFrom->position(), obTo->position());
}

void Connection::leaveListsOfEnds() {
    obTo->removeIncomingConnection(this);
    obFrom->removeOutgoingConnection(this);
}

void Connection::adjustDirection2System() {
    // Only the sign changes: a `coef` of -1.5 becomes 1.5 for a target whose `coef2System` is 0 or
    // more, and stays -1.5 for a negative one.
    if (isFlexibleDirectionIfTowardsMechSystem && obTo && obTo->mustBElementOfSystem)
        coef = obTo->coef2System >= 0 ? std::abs(coef) : -std::abs(coef);
}

void Connection::calcStateInMoment(double ingameMoment) {
    BasicGameObject::calcStateInMoment(ingameMoment);
    // The source must already have been brought to this very moment, otherwise its damper still
    // holds the values of an earlier step.
    if (isMechanical || obTo->hasSomething2DefineBeforeItCanWork ||
        obFrom->lastCalculatedMomentInSeconds != ingameMoment)
        return;
    double omega = obFrom->newOmegaDamper.omega2TransmitThisStep * coef;
    double phi = obFrom->newOmegaDamper.phi2TransmitThisStep * coef;
    if (isAbsValueOnly) {
        omega = std::abs(omega);
        phi = std::abs(phi);
    }
    obTo->receiveOmega(omega, obFrom->timePassedSinceLastCheck, arId);
    if (obTo) obTo->receivePhase(phi, arId);  // what it received may have made it leave the world
}

bool Connection::mayBeOnScreen() const {
    // The box spans both ends, so a link that crosses the screen counts even if both its ends are
    // outside. It may also count when it only passes nearby.
    const Rect span = obFrom->getBoundsOfBiggestPart().joined(obTo->getBoundsOfBiggestPart());
    return span.meets(world().visualization->screenRectInWorld);
}
