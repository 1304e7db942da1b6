/*
 * Works out the speed of a cog engine and, for the kind that faces a direction, keeps its angle,
 * its pin and its steam in step. getRotatedBy is the place where the angle changes, since the
 * picture, the button point and the pins must all follow it.
 */
#include "ingame/newcore/descendants/machines/CogEngine.h"

#include "platform/Clock.h"
#include "service/plane.h"

double CogEngine::getOmegaCoefFromParams() const {
    // The last turn gives the direction; if there was none, the sign of coef2System does. A speed
    // of 2 with a boost of .5 gives 3 or -3.
    const double way = phiGeneratedByThisFrame != 0 ? phiGeneratedByThisFrame : coef2System;
    return std::copysign(speed() * (1 + percentageOfCurrentTimeIntervalBoosted), way);
}

void FacingEngine::saveProperties(SaveWriter& to) const {
    CogEngine::saveProperties(to);
    // loadProperties skips these two cells, so their number must stay the same on both sides.
    to.write(0);
    to.write(0);
    to.write(lastRelease_);
    to.write(rotAngle);
}

void FacingEngine::loadProperties(SaveReader& from) {
    CogEngine::loadProperties(from);
    from.skip(2);
    lastRelease_ = from.number();
    rotAngle = from.number();
}

void FacingEngine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    ConnectorPin* cog = makeOneConnectionPin(0, radiuses[0], CONN_OLDENGINE2COG, TYPE_DONOR, radiuses[0]);
    cog->direction = PI;
    cog->checkDirection = cog->adjustRotationFromDirection = true;
    cog->isBasementWhenConnected = true;
}

void FacingEngine::getRotatedBy(double angle) {
    rotAngle = angle;
    setRotation(angle);
    point4MomentaryButtons = Routines::rotatePointByAngle({-77, -60}, angle);
    makePinsCacheDirty();
}

void FacingEngine::applyObjScaleX2Visuals() {
    CogEngine::applyObjScaleX2Visuals();
    // Applies the angle again after scaling, so that all that depends on it is renewed.
    getRotatedBy(rotAngle);
}

void FacingEngine::actualizeVisualsFromCurrentPhaseAndState() {
    CogEngine::actualizeVisualsFromCurrentPhaseAndState();
    steam_->makeStep();
    // One puff at a time, and then at about one refresh in a hundred, if the engine may release
    // steam at all.
    if (steam_->isActive() || Chance::next() >= .01 || !canReleaseSteam()) return;
    steam_->start();
    lastRelease_ = lastCalculatedMomentInSeconds;
}
