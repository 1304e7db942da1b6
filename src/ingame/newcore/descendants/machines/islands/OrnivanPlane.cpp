/*
 * Flies planes round an endless circuit of legs: along the runway, out to the target, across it,
 * home and down. Each leg runs from segmentStart_ to segmentEnd_; calcStateInMoment places the
 * plane by the share of the leg done, and completeLeg picks the next one through flyTo. The target
 * is looked up again at the end of each leg, and its cell is compared with the remembered one to
 * notice a move. In a crowd, planes in the same phase may merge.
 */
#include "ingame/newcore/descendants/machines/islands/OrnivanPlane.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<OrnivanPlane> ornivanPlane("OrnivanPlane");

OrnivanPlane::OrnivanPlane() {
    layersIds = {5};
    ownOmega = 100;
    neededPhi2ChangeState = 10;
    intersectionFlags = 0;
    canHostGremlin = false;
}

void OrnivanPlane::initProperties(Arguments& from) {
    Machine::initProperties(from);
    // The factory's number gives the side that the runway points to; if it is not found, the
    // runway runs to the right. With the base at (400, 200) and a factory scale of 1 the runway
    // ends at (530, 200), and the plane is mirrored because its picture faces left.
    const Machine* factory = world().objects.find(from.whole(-1));
    const double outward = factory ? factory->objScaleX : 1;
    objScaleX = -outward;
    base_ = segmentStart_ = segmentEnd_ = Routines::toWholeUnits(position());
    runwayEnd_ = base_ + Point{130 * outward, 0};
}

void OrnivanPlane::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(numMerged);
    to.write(currentPhase);
    for (Point point : {segmentStart_, segmentEnd_, base_, runwayEnd_}) to.write(point);
    to.write(targetCell_.x);
    to.write(targetCell_.y);
    to.write(numFlightsMade);
}

void OrnivanPlane::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    numMerged = from.amount();
    // The clamp keeps the phase within the enum, since completeLeg has a case for those values and
    // no other.
    currentPhase = Phase(std::clamp<int>(from.whole(), JUST_BUILT, LANDING));
    for (Point* point : {&segmentStart_, &segmentEnd_, &base_, &runwayEnd_}) *point = from.point();
    // Values in braces are read from left to right, so x comes before y, as they were saved.
    targetCell_ = {from.whole(), from.whole()};
    numFlightsMade = from.number();
}

void OrnivanPlane::registerOutgoingConnection(Connection* link, bool isFirstTime) {
    Machine::registerOutgoingConnection(link, isFirstTime);
    // After a reload the saved cell is kept, so a plane that was under way can still tell that its
    // target has moved.
    if (const DiscoveryTarget* target = findScoutTarget(); target && isFirstTime) targetCell_ = target->cell;
}

DiscoveryTarget* OrnivanPlane::findScoutTarget() const {
    return outgoingConnections().empty() ? nullptr : as<DiscoveryTarget>(outgoingConnections()[0]->obTo);
}

// ---- the flight ----------------------------------------------------------------------------------------------------

void OrnivanPlane::flyTo(Point to, Phase phase) {
    // The old end becomes the new start, so the path has no jumps, even when the plane changes its
    // aim.
    segmentStart_ = std::exchange(segmentEnd_, Routines::toWholeUnits(to));
    currentPhase = phase;
    // The minimum of 1 keeps a leg between equal points from having no length, as when a plane
    // without a target waits at its base.
    beginLeg(std::max(1., Routines::getDistBetweenPoints(segmentStart_, segmentEnd_)));
}

// Each plane aims up to 150 units beside the target on either axis, drawn separately for x and y,
// so planes do not follow one line. The cell is remembered here for the later comparisons.
void OrnivanPlane::aimAt(const DiscoveryTarget& target) {
    const auto stray = [] { return Routines::randomNumberFromToIncl(-150, 150); };
    targetCell_ = target.cell;
    flyTo(target.position() + Point{stray(), stray()}, OUTBOUND);
}

void OrnivanPlane::completeLeg() {
    DiscoveryTarget* target = findScoutTarget();
    // Without a target the plane goes back to its base and starts afresh from there once it has
    // one.
    if (!target) return flyTo(base_, JUST_BUILT);
    switch (currentPhase) {
        case JUST_BUILT:
        case LANDING: return flyTo(runwayEnd_, TAKING_OFF);
        case TAKING_OFF: return aimAt(*target);
        case OUTBOUND:
            if (target->cell != targetCell_) return aimAt(*target);
            // The leg goes to the opposite side, twice as far out as the plane is now. With the
            // target at x = 1000 and the plane at 1100 it ends at 800, so the plane passes right
            // over the target after a third of the leg.
            return flyTo(target->position() - (segmentEnd_ - target->position()) * 2, SCOUTING);
        case SCOUTING:
            // The points are given after the crossing. If the target has moved meanwhile, this
            // pass earns none and the plane takes aim again.
            if (target->cell != targetCell_) return aimAt(*target);
            target->receiveSentryPoints(getYieldOfFlight());
            return flyTo(runwayEnd_, HOMEWARD);
        case HOMEWARD: ++numFlightsMade; return flyTo(base_, LANDING);
    }
}

void OrnivanPlane::handleCurrentStateCompletion() {
    Flock::handleCurrentStateCompletion();
    for (const Ref<ImageModifier>& flap : flaps_) flap->startAnimation(3);
}

void OrnivanPlane::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    const double share = getShareOfLeg();
    // Take-off gathers speed and landing loses it: at a quarter of the leg the plane has covered
    // .0625 of the runway when starting, but .5 when landing.
    const double way = currentPhase == TAKING_OFF ? share * share : currentPhase == LANDING ? std::sqrt(share) : share;
    putAt(Routines::pointBetween(segmentStart_, segmentEnd_, way));
}

// ---- merging -------------------------------------------------------------------------------------------------------

// Planes never retire, so a sky that is watched for long would fill without end: in a crowd, they merge on the runways.
bool OrnivanPlane::canBGluedOnScreen() const {
    constexpr int CROWD = 30;
    const bool isOnRunway = currentPhase == TAKING_OFF || currentPhase == LANDING;
    // While time is sped up planes may merge in any phase; otherwise there must be more than 30 of
    // them.
    return world().isSpeedingTime() || (isOnRunway && world().calcObjectsOfType<OrnivanPlane>() > CROWD);
}

bool OrnivanPlane::canGlueMachine(const Machine* other) const {
    // The base check runs first and must accept the other machine before the cast. Equal phases
    // matter because one plane goes on for both, with a single leg.
    return Machine::canGlueMachine(other) && static_cast<const OrnivanPlane*>(other)->currentPhase == currentPhase;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OrnivanPlane::insideInitVisuals() {
    body_ = add(make<Sprite>());
    // The second half of the swing goes half as far the other way. The wings get slightly
    // different cycles, .5 and .45, so they drift out of step.
    const auto buildWing = [this](Texture* picture, double x, double cycle, double swing) {
        const Ref<Image> wing = Routines::buildImageFromTexture(picture, body_, x, -16, {.35, .95});
        return addGesture(wing, cycle, {{.4, {.rotation = swing}}, {.8, {.rotation = -swing / 2}}});
    };
    flaps_[0] = buildWing(Assets::ART_PLANE_BACKWING, -8, .5, .8);
    Routines::buildImageFromTexture(Assets::ART_PLANE_BODY, body_, 0, -10);
    flaps_[1] = buildWing(Assets::ART_PLANE_FRONTWING, -2, .45, .6);
}

// It is painted flying to the left. It swings round into a new course, and leans into a climb.
void OrnivanPlane::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const Point way = segmentEnd_ - segmentStart_;
    // A leg without a direction keeps the last pose.
    if (way == Point{}) return;
    // Multiplying by objScaleX cancels the mirroring of the whole plane, so the body faces its
    // course either way. The ease closes a share of the gap, .4 after .05 seconds, and its cap at
    // 1 prevents overshooting after a long pause.
    const double facing = (way.x < 0 ? 1 : -1) * objScaleX, ease = std::min(1., 8 * timePassedSinceLastCheck);
    body_->setScaleX(std::lerp(body_->scaleX(), facing, ease));
    // The lean follows the slope of the leg: 60 units up over a phase of 100, with a facing of 1,
    // gives .3 radians.
    body_->setRotation(std::lerp(body_->rotation(), -.5 * facing * way.y / neededPhi2ChangeState, ease));
}
