/*
 * Carries the sun's rotation to a crystal and shows it as rays, one at a time. A new ray sets out
 * only when the source yields rotation and the last flight is over.
 */
#include "ingame/newcore/descendants/connectors/city/SunLightConnection.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"

static const Registered<SunLightConnection> sunLightConnection("SunLightConnection");

SunLightConnection::SunLightConnection() {
    isAbsValueOnly = isFlexibleDirectionIfTowardsMechSystem = true;
    isModifiedWhenPartsDragged = true;  // if dragging a tower broke it, no pin would make it again
    layersIds = {6};
}

void SunLightConnection::initVisuals() {
    ray_ = buildTraveller(Assets::ART_SUN_RAY_PART);
    flight_ = make<ImageModifier>();
    flight_->registerDob(ray_, FLIGHT);
    flight_->addAnimNode(.4, {.scaleX = 0, .scaleY = 0, .alpha = 0});
    flight_->addAnimNode(.8, {.scaleX = .8, .scaleY = .8});
}

void SunLightConnection::aim() {
    changePos(obFrom->position());
    const Point end = way();
    // A way straight along positive y leaves the picture unturned; one along positive x turns it
    // by -PI / 2.
    ray_->setRotation(std::atan2(-end.x, end.y));
    for (const auto& [node, share] : {std::pair{2, .8}, std::pair{3, 1.}}) {
        flight_->modNodeProperty(node, Property::X, end.x * share);
        flight_->modNodeProperty(node, Property::Y, end.y * share);
    }
}

void SunLightConnection::calcStateInMoment(double ingameMoment) {
    Connection::calcStateInMoment(ingameMoment);
    // Between measurements `coef` keeps its value. The base class has already run, so a new one
    // counts from the next call.
    if (!obFrom || lastCalculatedMomentInSeconds <= measuredAt_ + 10) return;
    measuredAt_ = lastCalculatedMomentInSeconds;
    coef = obFrom->getOutputCoefFromParams();
}

void SunLightConnection::actualizeVisualsFromCurrentPhaseAndState() {
    Connection::actualizeVisualsFromCurrentPhaseAndState();
    if (obFrom->phiGeneratedByThisFrame != 0 && !flight_->isAnimationRunning()) {
        aim();
        flight_->startAnimation(1);
    }
    // Outside the condition, so that a ray under way finishes its flight even if the sun stops.
    flight_->doAnimStep(timePassedSinceLastCheck);
}
