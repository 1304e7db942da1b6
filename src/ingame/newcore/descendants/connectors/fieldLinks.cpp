#include "ingame/newcore/descendants/connectors/fieldLinks.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<DistantFieldConnection2Cog> distantFieldConnection2Cog("DistantFieldConnection2Cog");
static const Registered<LightningConnection> lightningConnection("LightningConnection");
static const Registered<SunLightConnection> sunLightConnection("SunLightConnection");

static constexpr double FLIGHT = 2;  // seconds

void FieldLink::onConnected(bool) { moveTo(obFrom->position()); }
Point FieldLink::way() const { return obTo->position() - obFrom->position(); }

/// An image that waits unseen at the link's origin.
static Ref<Image> buildTraveller(Texture* texture, Sprite* link) {
    const Ref<Image> image = Routines::buildImageFromTexture(texture, link);
    image->setScale(0);
    image->setAlpha(0);
    return image;
}

// ---- the whirl -----------------------------------------------------------------------------------------------------

DistantFieldConnection2Cog::DistantFieldConnection2Cog() {
    isFlexibleDirectionIfTowardsMechSystem = true;
    layersIds = {5};
}

Ref<ImageModifier> FieldLink::buildWhirl(double wait) {
    const Point end = way();
    const double turns = 4 * PI * (Chance::next() < .5 ? -1 : 1);
    const Ref<Image> whirl = buildTraveller(Assets::DPW_SPIRALWAKE_CIRCLE, this);
    const Ref<ImageModifier> flight = make<ImageModifier>();
    flight->registerDob(whirl, FLIGHT);
    flight->addAnimNode(wait, {.scaleX = 0, .scaleY = 0, .alpha = 0});
    flight->addAnimNode(.8, {.x = end.x / 2, .y = end.y / 2, .rotation = turns / 2, .scaleX = .8, .scaleY = .8});
    flight->addAnimNode(1, {.x = end.x, .y = end.y, .rotation = turns, .scaleX = 0, .scaleY = 0, .alpha = 0});
    flight->startAnimation(ImageModifier::FOREVER);
    return flight;
}

void DistantFieldConnection2Cog::initVisuals() { flight_ = buildWhirl(.6); }

void DistantFieldConnection2Cog::actualizeVisualsFromCurrentPhaseAndState() {
    Connection::actualizeVisualsFromCurrentPhaseAndState();
    if (obFrom->phiGeneratedByThisFrame != 0) flight_->doAnimStep(timePassedSinceLastCheck);
}

// ---- the spark -----------------------------------------------------------------------------------------------------

void LightningConnection::initVisuals() {
    lightning_ = make<LightningTrack>();
    lightning_->offsetDist = 5;
}

void LightningConnection::calcStateInMoment(double ingameMoment) {
    coef = obFrom->getOutputCoefFromParams() * obTo->getOutputCoefFromParams();
    Connection::calcStateInMoment(ingameMoment);
}

void LightningConnection::actualizeVisualsFromCurrentPhaseAndState() {
    Connection::actualizeVisualsFromCurrentPhaseAndState();
    if (Chance::next() >= .01) return;
    const double x = 50 * (Chance::next() - .5), y = 50 * (Chance::next() - .5);
    const Point face = Routines::rotatePointByAngle({0, -100}, obTo->rotAngle);
    lightning_->setProperties({x, y}, way() + face, this);
    obFrom->initiateSound("electricity", 1, 0, .25);
}

// ---- the ray -------------------------------------------------------------------------------------------------------

SunLightConnection::SunLightConnection() {
    isAbsValueOnly = isFlexibleDirectionIfTowardsMechSystem = true;
    layersIds = {6};
}

void SunLightConnection::initVisuals() {
    ray_ = buildTraveller(Assets::ART_SUN_RAY_PART, this);
    flight_ = make<ImageModifier>();
    flight_->registerDob(ray_, FLIGHT);
    flight_->addAnimNode(.4, {.scaleX = 0, .scaleY = 0, .alpha = 0});
    flight_->addAnimNode(.8, {.scaleX = .8, .scaleY = .8});
    aim();
}

void SunLightConnection::aim() {
    const Point end = way();
    for (const auto& [node, share] : {std::pair{2, .8}, std::pair{3, 1.}}) {
        flight_->modNodeProperty(node, Property::X, end.x * share);
        flight_->modNodeProperty(node, Property::Y, end.y * share);
    }
}

void SunLightConnection::calcStateInMoment(double ingameMoment) {
    Connection::calcStateInMoment(ingameMoment);
    if (!obFrom || lastCalculatedMomentInSeconds <= aimedAt_ + 10) return;
    aimedAt_ = lastCalculatedMomentInSeconds;
    coef = obFrom->getOutputCoefFromParams();
    moveTo(obFrom->position());
    aim();
}

void SunLightConnection::actualizeVisualsFromCurrentPhaseAndState() {
    Connection::actualizeVisualsFromCurrentPhaseAndState();
    if (obFrom->phiGeneratedByThisFrame != 0 && !flight_->isAnimationRunning()) {
        const Point end = way();
        ray_->setRotation(std::atan2(-end.x, end.y));
        flight_->startAnimation(1);
    }
    flight_->doAnimStep(timePassedSinceLastCheck);
}
