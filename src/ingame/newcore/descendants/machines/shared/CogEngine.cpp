/*
 * Gives cogwheels a drive whose size comes from speed and boost, and whose sign comes from the
 * train. Engines that face their cog read the speed from an upgradable parameter and hold one
 * turnable pin in place of a wheel's set.
 */
#include "ingame/newcore/descendants/machines/shared/CogEngine.h"

#include "platform/Clock.h"

double CogEngine::getOmegaCoefFromParams() const {
    // A train at rest shows no direction, so coef2System supplies the sign. Speed 3, boost 2 and a
    // way of -0.1 give -6.
    const double way = phiGeneratedByThisFrame != 0 ? phiGeneratedByThisFrame : coef2System;
    return std::copysign(speed() * getBoostFactor(), way);
}

std::string CogEngine::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(), buildOwnRPMInfo(), Cogwheel::buildInfoTextString()});
}

// ---- engines that face their cog -----------------------------------------------------------------------------------

static const UpgradeRule ROTATION_SPEED{
    .paramName = "Rotation speed",
    .unitsName = "RPM",
    .paramExpl = "Rotation speed",
    .startValue = 1,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 5},
    .simpleStep = [](double speed, int nodes, int) { return speed + nodes + 1; },
    .nodeStep = [](double speed, int nodes) { return speed + 5 * (nodes + 1); },
};

FacingEngine::FacingEngine() : paramRotSpeed(*this, ROTATION_SPEED, UpgradedParam::AS_RPM) {
    isNewUpgradeSystem = canBTurned = true;
    unModifiedPoint4MomentaryButtons = {-77, -60};
}

void FacingEngine::saveProperties(SaveWriter& to) const {
    CogEngine::saveProperties(to);
    // The two zeros fill the places that loadProperties skips; without them the later values would
    // be read from the wrong slots.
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
    makeTurningPin({0, radiuses[0]}, CONN_OLDENGINE2COG, TYPE_DONOR, PI, radiuses[0]);
}

void FacingEngine::actualizeVisualsFromCurrentPhaseAndState() {
    CogEngine::actualizeVisualsFromCurrentPhaseAndState();
    steam_->makeStep();
    // The random draw comes before canReleaseSteam, so that subclasses are asked only on the rare
    // refresh that may start a puff.
    if (steam_->isActive() || Chance::next() >= .01 || !canReleaseSteam()) return;
    steam_->start();
    releaseSteam();
}
