/*
 * Keeps a machine standing on the sun's middle while its picture circles around it. The upgrade
 * level sets the kind, the orbit and the speed; showKind displays the kind, and showPlace moves
 * the picture, its bounds and its buttons along with the total phase. Since the machine itself
 * doesn't follow the orbit, hit tests have to allow for the picture's offset.
 */
#include "ingame/newcore/descendants/machines/city/MechanicalPlanet.h"

#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/city/cityMarkers.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<MechanicalPlanet> mechanicalPlanet("MechanicalPlanet");

static const UpgradeRule ROTATION_FORCE{
    .paramName = "Rotation force",
    .unitsName = "RPM",
    .paramExpl = "Force at which the planet rotates the sun",
    .startValue = 1,
    .nodes = {NodeFunctionParams::NATURAL, MechanicalPlanet::KINDS},
    .simpleStep = addDoubling(1),
};

static constexpr Rect GLOBE{-40, -40, 40, 40};

MechanicalPlanet::MechanicalPlanet() : paramRotationForce(*this, ROTATION_FORCE, UpgradedParam::AS_RPM) {
    ownOmega = 1;
    intersectionFlags = 0;
    canHostGremlin = false;
    isMovingInAnimation = isNewUpgradeSystem = true;
    initLongTapController(GLOBE);
}

MechanicalPlanet::~MechanicalPlanet() = default;

void MechanicalPlanet::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(getOrbit());
}

void MechanicalPlanet::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // Steps over the one number that saveProperties adds, to keep later reads aligned.
    from.skip(1);  // the orbit follows from the level
}

void MechanicalPlanet::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    onSnapped2NewPosition();
}

void MechanicalPlanet::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_SUN2PLANET);
}

// The sun may have flown on while the player made up his mind.
void MechanicalPlanet::onSnapped2NewPosition() {
    // Without a link to a sun it stays where it is.
    if (const Connection* link = findIncomingConnectionOfType<ConnFromSun2Planet>())
        changePos(link->obFrom->position());
}

bool MechanicalPlanet::isPointInLongTapReactingRect(Point world) const {
    // The tap rectangle is fixed around the middle, so the point is shifted back instead: with the
    // picture at (120, 0), a tap at (130, 0) is tested as (10, 0).
    return Machine::isPointInLongTapReactingRect(world - body_->position());
}

void MechanicalPlanet::upgrade(int levels) {
    Machine::upgrade(levels);
    showKind();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void MechanicalPlanet::insideInitVisuals() {
    body_ = add(make<Sprite>());
    globe_ = Routines::buildMCFromTextures(Assets::ARX_SUN_PLANETS, body_);
    cycle_ = body_->add(make<ShadowedTextFieldOld>(40, "", 24, Colors::CHALK, Colors::INK));
    showKind();
    showPlace();
}

void MechanicalPlanet::showKind() {
    globe_->setFrame(getKind());
    // Level 13 shows frame 1 and the number 2; levels 0 to 5 show no number.
    cycle_->showText(upgradeLevel < KINDS ? "" : std::to_string(upgradeLevel / KINDS));
}

void MechanicalPlanet::showPlace() {
    // When phi wraps, the globe's angle, twice phi, jumps by two full turns, which can't be seen.
    const double phi = std::fmod(totalPhiGeneratedByLifetime, 2 * PI);
    const Point outwards = Routines::rotatePointByAngle({0, -1}, phi);
    body_->moveTo(outwards * getOrbit());
    globe_->setRotation(2 * phi);
    eftRect = GLOBE + body_->position();
    // 60 beyond the orbit is 20 clear of the globe, which reaches 40 from its centre.
    point4MomentaryButtons = outwards * (getOrbit() + 60);
}

void MechanicalPlanet::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    showPlace();
}
