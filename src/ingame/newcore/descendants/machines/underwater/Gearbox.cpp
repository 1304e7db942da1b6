/*
 * Passes rotation on through a body that can be turned, and shows it with two screws and two
 * pinions. The acceptors at the top take the drive in and the donor at the bottom hands it on.
 * Each frame, the generated phi moves the screws and pinions; rotAngle is all that is saved beyond
 * the base machine's state.
 */
#include "ingame/newcore/descendants/machines/underwater/Gearbox.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

static const Registered<Gearbox> gearbox("Gearbox");

Gearbox::Gearbox() {
    layersIds = {4};
    intersectionRect = {-40, -40, 40, 40};
    initLongTapController(intersectionRect);
    intersectionFlags = 511;
    strengthInPurchaseGroup = 2;
    omitStateChangeFunction = mustBElementOfSystem = canBTurned = true;
    moveButtonPoint = Point{};
}

void Gearbox::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(rotAngle);
}

void Gearbox::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    rotAngle = from.number();
}

void Gearbox::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeTurningPin({0, 60}, CONN_COGSTOOTHCONNECTIONFROMGEARBOX, TYPE_DONOR, PI, 30);
    // Both acceptors sit at one point, one for each kind of connection, so either kind of drive
    // comes in at the small pinion's end.
    makeTurningPin({0, -60}, CONN_SMALLEENGINE2COG, TYPE_ACCEPTOR, PI, 3);
    makeTurningPin({0, -60}, CONN_COGSTOOTHCONNECTIONTOGEARBOX, TYPE_ACCEPTOR, 0, 3);
}

void Gearbox::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    InterfaceButton* turn = createVisButton({55, "rotateBy180", {0, -70}});
    turn->setHint("Rotate the machine", "by 180 degrees");
    turn->requiresDoubleClick = true;
}

void Gearbox::insideInitVisuals() {
    const auto addScrew = [this](Point foot) {
        auto* screw = add(make<LongScrewOfSegments>(Assets::DPW_ARCHYMEDESPIRALSMALL, 5, 19));
        screw->addTrough();
        screw->moveTo(foot);
        screw->setRotation(PI - .55);
        return screw;
    };
    screws_ = {addScrew({-44, -42}), addScrew({-17, -53})};
    Routines::buildImageFromTexture(Assets::DPW_GEARBOXBODY, this);
    const auto addPinion = [this](double size, double side) {  // the small one takes the rotation in
        // The offset puts the outer edge of either pinion 68 from the middle: size 30 is centred
        // at -53 and size 46 at 45.
        const Ref<Image> pinion =
            Routines::buildImageFromTexture(Assets::DPW_COG_TINY, this, 0, side * (68 - size / 2));
        pinion->setSize(size, size);
        return pinion.get();
    };
    pinions_ = {addPinion(30, -1), addPinion(46, 1)};
}

void Gearbox::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // The absolute value makes the screws step the same way whichever way the gearbox turns; the
    // pinions below do follow the sign.
    const double step =
        Routines::buildLinearAndAsymptoticGrowth(std::abs(phiGeneratedByThisFrame), 1. / 30, 0, .3, 1. / 3000);
    for (BasicMachineVisual* screw : screws_) screw->doAnimStep(step);
    // A phi of .6 turns a pinion by .1, while 3 would give .5 and is held at .3. The remainder
    // keeps the angle within one full turn, however long the machine runs.
    for (DisplayObject* pinion : pinions_)
        pinion->setRotation(std::fmod(pinion->rotation() + std::clamp(phiGeneratedByThisFrame / 6, -.3, .3), 2 * PI));
}
