/*
 * Flies ore from a mine to the beacon in an endless round of phases: back to the mine, a wait if
 * there is no ore, lifting, the flight out, and discharging. Each phase is a leg that needs a
 * certain angle; when it is gathered, completeLeg looks up the route and completePhase does the
 * work due and enters the next phase. Between those moments followLeg places the ship along its
 * path. The end of the last flight stays the ship's resting place through the phases that do not
 * move it. Taps speed up the whole round, and each delivery uses one of them up.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicBeaconFueler.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonBeacon.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/visuals/electric/LightningTrack.h"
#include "ingame/newcore/visuals/workshop/RayLiftingVisual.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

static const Registered<ClassicBeaconFueler> classicBeaconFueler("ClassicBeaconFueler");

static const UpgradeRule ORE_CAPACITY{
    .paramName = "Ore capacity",
    .paramExpl = "Ore transported in single round",
    .startValue = 100,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = addDoubling(100),
};

// Where the ray starts, relative to the ship; the visible load hangs at the same x.
static constexpr Point HATCH{10, 51};
static constexpr double PHI_OF_UNIT = .02;  // angle for each unit of distance

ClassicBeaconFueler::ClassicBeaconFueler() : paramStandardUpgrade(*this, ORE_CAPACITY) {
    ownOmega = 1 + .01 * Chance::next();  // so that a fleet does not fly in step
    neededPhi2ChangeState = .5;
    isNewUpgradeSystem = true;
    layersIds = {6};
    unModifiedPoint4MomentaryButtons = {-120, -60};
}

ClassicBeaconFueler::~ClassicBeaconFueler() = default;

void ClassicBeaconFueler::initProperties(Arguments& from) {
    Machine::initProperties(from);
    // The position must be set first. Both ends of the leg then lie there, so the end of the first
    // leg does not carry the ship off to (0, 0).
    onSnapped2NewPosition();
}

void ClassicBeaconFueler::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(ptFrom_);
    to.write(ptTo_);
    to.write(currentMovePhaseId);
    to.write(oreInside);
    to.write(expeditingTaps_);
}

void ClassicBeaconFueler::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    ptFrom_ = from.point();
    ptTo_ = from.point();
    // Clamping keeps a damaged record within the phases that completePhase handles.
    currentMovePhaseId = Phase(std::clamp<int>(from.whole(), FLYING_BACK, DISCHARGING));
    oreInside = from.amount();
    expeditingTaps_ = from.amount();
}

void ClassicBeaconFueler::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_COALFUELBASE);
}

// ---- its trips -----------------------------------------------------------------------------------------------------

struct ClassicBeaconFueler::Route {
    // The references hold for the current step; a route is looked up anew each time and not
    // stored.
    ClassicMine& mine;
    Point mooring;
    ClassicBalloonBeacon& beacon;
};

auto ClassicBeaconFueler::findRoute() -> std::optional<Route> {
    const Connection* base = findIncomingConnectionOfType<MachineFuelBase>();
    ClassicMine* mine = base ? as<ClassicMine>(base->obFrom) : nullptr;
    // The beacon is searched for until one is found, and then kept. The mine is taken from the
    // connection each time, so a change of base takes effect at once.
    if (mine && !tower2Fuel_) tower2Fuel_ = myFactory->find<ClassicBalloonBeacon>();
    if (!mine || !tower2Fuel_) return {};
    return Route{*mine, mine->findPinOfType(CONN_COALFUELBASE)->outer() - Point{0, 500}, *tower2Fuel_};
}

void ClassicBeaconFueler::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    const std::optional<Route> route = findRoute();
    if (!route) return;
    // Ore that turns up ends the wait early. The angle gathered while waiting is dropped first.
    if (currentMovePhaseId == WAITING && route->mine.oreOutside > 0) {
        gatheredPhiInCurrentState = 0;
        completePhase(*route);
    }
    followLeg();
}

void ClassicBeaconFueler::completeLeg() {
    const std::optional<Route> route = findRoute();
    if (route && (currentMovePhaseId != WAITING || route->mine.oreOutside > 0))
        completePhase(*route);
    else
        gatheredPhiInCurrentState = 0;
}

void ClassicBeaconFueler::completePhase(const Route& route) {
    // Puts the ship exactly on the end of its flight. In the phases without movement this is where
    // it already is.
    changePos(ptTo_);
    switch (currentMovePhaseId) {
        case FLYING_BACK:
        case WAITING:
            // An empty mine leads to short waits of angle 1, after each of which the ore is looked
            // at again.
            if (route.mine.oreOutside <= 0) return enterPhase(WAITING, 1);
            oreInside += route.mine.takeOre(paramStandardUpgrade.value());
            // The ray's length is the drop from the hatch to the mine: a ship at y -500 above a
            // mine at y 0 gets 21 - (-449) = 470.
            ray_->startAnimation(route.mine.y() + 21 - (y() + HATCH.y));
            return enterPhase(LIFTING, 4);
        case LIFTING: return flyTo(route.beacon.position() + Point{-250, -600}, FLYING_OUT);
        case FLYING_OUT: initiateSound("electricity", 1, 0, .25); return enterPhase(DISCHARGING, .5);
        case DISCHARGING:
            // The hold is emptied in the same step that hands over the ore, so no load is
            // delivered twice.
            route.beacon.receiveCharge(std::exchange(oreInside, 0));
            expeditingTaps_ = std::max(0., expeditingTaps_ - 1);
            return flyTo(route.mooring, FLYING_BACK);
    }
}

void ClassicBeaconFueler::enterPhase(Phase next, double neededPhi) {
    currentMovePhaseId = next;
    beginLeg(neededPhi);
}

void ClassicBeaconFueler::flyTo(Point end, Phase flight) {
    // The old end becomes the new start, so flights join without a gap.
    ptFrom_ = std::exchange(ptTo_, end);
    // Turns only when the direction differs from the way the ship faces; a purely vertical flight
    // counts as one to the right.
    if ((ptTo_.x < ptFrom_.x) != (objScaleX < 0)) {
        reflectVertically();
        turning_->startAnimation(1);
    }
    wobble_->startAnimation(1);
    // A flight of 400 units needs an angle of 8. The minimum of one unit keeps the angle above 0
    // when both ends coincide.
    enterPhase(flight, PHI_OF_UNIT * std::max(1., Routines::getDistBetweenPoints(ptFrom_, ptTo_)));
}

// On its way out it first climbs too high, and then settles beside the beacon.
void ClassicBeaconFueler::followLeg() {
    if (currentMovePhaseId != FLYING_BACK && currentMovePhaseId != FLYING_OUT) return;
    const double t = getShareOfLeg();
    // The outward curve passes the final height at t = .45, peaks at about 1.17 of the climb at t
    // = .725, and is back at exactly 1 when t = 1.
    const double climb = currentMovePhaseId == FLYING_OUT ? t * (1.45 - t) / .45 : Routines::easeInAndOut(t);
    putAt({std::lerp(ptFrom_.x, ptTo_.x, t), std::lerp(ptFrom_.y, ptTo_.y, climb)});
}

bool ClassicBeaconFueler::reaction2MouseDown() {
    ++expeditingTaps_;
    wobble_->startAnimation(1);
    return false;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicBeaconFueler::insideInitVisuals() {
    initMouseController();
    Sprite* ship = add(make<Sprite>());
    // The flip itself is immediate; this gesture starts from the opposite scale, so the ship seems
    // to swing round.
    turning_ = addGesture(ship, .6, {{0, {.scaleX = -1}}});

    ray_ = ship->add(make<RayLiftingVisual>(), HATCH);
    // The wobble acts on the hull alone, so the ray beside it keeps its shape.
    Sprite* hull = ship->add(make<Sprite>());
    wobble_ = addGesture(hull, .4, {{.2, {.scaleX = .9, .scaleY = 1.2}}, {.6, {.scaleX = 1.1, .scaleY = .9}}});

    load_ = Routines::buildMCFromTextures(Assets::ARX_WAGON_ORE, hull, HATCH.x, 96, BOTTOM_CENTER);
    load_->setScale(.7);
    load_->setVisible(false);
    Routines::buildImageFromTexture(Assets::ART_ZEPPELIN_BODY, hull);
    Routines::buildImageFromTexture(Assets::ART_ZEPPELIN_TIP, hull, 115, 0);

    const Ref<Image> screw = Routines::buildImageFromTexture(Assets::TEX_FLYINGBONUS_SCREW, hull, -60, 52);
    screw->setRotation(PI / 2);
    screw->setScale(.5, .8);
    ImageModifier* spin = createModifier4Dob(screw, .3, true);
    spin->addAnimNode(.5, {.x = -60, .y = 52, .rotation = PI / 2, .scaleX = -.5, .scaleY = .8});
    spin->startAnimation(ImageModifier::FOREVER);

    lightning_ = add(make<LightningTrack>());
    lightning_->offsetDist = 5;
}

void ClassicBeaconFueler::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const bool isLifting = currentMovePhaseId == LIFTING;
    // During lifting the ray advances with the phase's own angle, so it keeps pace when taps speed
    // the ship up.
    ray_->doAnimStep(isLifting ? phiGeneratedByThisFrame : timePassedSinceLastCheck);
    // The ore is already counted in oreInside when lifting begins, but it shows only once the ray
    // is done.
    load_->setVisible(oreInside > 0 && !isLifting);

    // A bolt that is still visible is not started again, although this runs repeatedly during the
    // discharge.
    if (currentMovePhaseId != DISCHARGING || !tower2Fuel_ || lightning_->visible()) return;
    // From its station at (-250, -600) off the beacon, the way is (250, 50). It is mirrored
    // because the ship's own coordinates flip with it.
    const Point way = tower2Fuel_->position() - Point{0, 550} - position();
    lightning_->setProperties({152, -14}, mirrored(way), this);
}
