/*
 * Draws a ring of teeth that point inwards and turns it by the angle gathered in the current
 * state. The radius comes from the arguments or the record and must be known before the visuals
 * are built, since it sets the number of teeth.
 */
#include "ingame/newcore/descendants/machines/islands/InsideTeethCogRim.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<InsideTeethCogRim> insideTeethCogRim("InsideTeethCogRim");

InsideTeethCogRim::InsideTeethCogRim() {
    omitStateChangeFunction = true;
    canHostGremlin = false;
}

void InsideTeethCogRim::initProperties(Arguments& from) {
    Machine::initProperties(from);
    rad_ = from.number(rad_);
}

void InsideTeethCogRim::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(rad_);
}

void InsideTeethCogRim::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // The bounds keep a damaged record from asking for a negative radius or a huge number of
    // teeth.
    rad_ = std::clamp(from.number(), 1., 1000.);
}

void InsideTeethCogRim::insideInitVisuals() {
    rotor_ = add(make<Sprite>());
    // Teeth stand about 26 units apart, rounded to a whole number so that the ring closes evenly:
    // radius 70 gives 16.9, so 17. A tiny ring still gets one.
    const double teeth = std::max(1., std::round(2 * PI * rad_ / 26));
    for (double i = 0; i < teeth; ++i) {
        const double phi = 2 * PI * i / teeth;
        const Point foot = Routines::rotatePointByAngle({0, 4 - rad_}, phi);
        Routines::buildImageFromTexture(Assets::ART_INNERTOOTH, rotor_, foot.x, foot.y, BOTTOM_CENTER)
            ->setRotation(phi + PI);
    }
}

void InsideTeethCogRim::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // The factor reverses the turn when the ring is mirrored.
    rotor_->setRotation(-gatheredPhiInCurrentState * objScaleX);
}
