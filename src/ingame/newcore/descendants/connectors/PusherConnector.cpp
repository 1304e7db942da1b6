/*
 * Computes where a rod's two ends are from the drawn angles of its machines, then stretches and
 * turns one image between them. Each end has a stroke, read as a circle or as a line depending on
 * the mode. The rod has no motion of its own: placeRod derives everything anew, so it can run
 * after any change once the images exist.
 */
#include "ingame/newcore/descendants/connectors/PusherConnector.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<PusherConnector> pusherConnector("PusherConnector");

PusherConnector::PusherConnector() {
    isFlexibleDirectionIfTowardsMechSystem = true;
    layersIds = {4};
}

// The two flags follow from the mode, so it is set only through here. Clamping turns a number
// outside the enum into its nearest mode.
void PusherConnector::setMode(int mode) {
    moveMode_ = Mode(std::clamp<int>(mode, SLIDER_TO_CRANK, SLIDER_TO_SLIDER));
    isMechanical = moveMode_ == CRANK_TO_CRANK;
    isAbsValueOnly = !endsOnCrank();
}

void PusherConnector::initProperties(Arguments& from) {
    Connection::initProperties(from);
    setMode(from.whole());
    for (Stroke* end : {&in_, &out_}) *end = {{from.number(), from.number()}, from.number(), from.number()};
    fixedDeltaPhi_ = from.number();
}

// The middle of the first stroke is saved as the link's own position.
void PusherConnector::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    to.write(moveMode_);
    to.write(in_.radius);
    to.write(in_.direction);
    to.write(out_.middle);
    to.write(out_.radius);
    to.write(out_.direction);
    to.write(fixedDeltaPhi_);
}

void PusherConnector::loadProperties(SaveReader& from) {
    Connection::loadProperties(from);
    setMode(from.whole());
    // The middle is unknown until onConnected subtracts the machine's position from the link's: a
    // link at x 130 on a machine at 100 gives 30.
    in_ = {{}, from.number(), from.number()};
    out_ = {from.point(), from.number(), from.number()};
    fixedDeltaPhi_ = from.number();
}

// angleOf casts both ends to Machine without a test and relies on this.
bool PusherConnector::suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const {
    return as<const Machine>(&source) && as<const Machine>(&target);
}

void PusherConnector::onConnected(bool isFirstTime) {
    if (!isFirstTime) in_.middle = position() - obFrom->position();
}

// Mirrors left and right. Negating the direction gives the mirrored line: (.8, -.6) becomes (.8,
// .6), which lies on one line with (-.8, -.6).
void PusherConnector::reflectVertically() {
    for (Stroke* end : {&in_, &out_}) {
        end->middle.x = -end->middle.x;
        end->direction = -end->direction;
    }
    placeRod();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

Point PusherConnector::Stroke::at(double phase, bool isCrank) const {
    // As y grows downwards, a crank at phase 0 points up and at a quarter turn to the right. A
    // slider is at its middle at phase 0 and at full radius after a quarter turn.
    if (isCrank) return middle + Point{std::sin(phase), -std::cos(phase)} * radius;
    return middle + Point{std::cos(direction), -std::sin(direction)} * (radius * std::sin(phase));
}

static double angleOf(const ProcessorOfItems* end) { return static_cast<const Machine*>(end)->getDrawnAngle(); }

Point PusherConnector::startOfRod() const { return obFrom->position() + in_.at(angleOf(obFrom), startsOnCrank()); }

Point PusherConnector::endOfRod() const {
    // Only when a slider drives a crank does the target's own angle count. In the other modes both
    // ends follow the source, so they stay in step apart from the fixed difference.
    const double phase = angleOf(moveMode_ == SLIDER_TO_CRANK ? obTo : obFrom) + fixedDeltaPhi_;
    return obTo->position() + out_.at(phase, endsOnCrank());
}

void PusherConnector::initVisuals() {
    rod_ = Routines::buildImageFromTexture(Assets::NEW_ENG_BSHAKER, this, 0, 0, BOTTOM_CENTER);
    inAxis_ = Routines::buildImageFromTexture(Assets::NEW_HEXCWAXIS, this);
    outAxis_ = Routines::buildImageFromTexture(Assets::NEW_HEXCWAXIS, this);
    inAxis_->setScale(.6);
    outAxis_->setScale(.5);
    placeRod();
}

void PusherConnector::actualizeVisualsFromCurrentPhaseAndState() {
    Connection::actualizeVisualsFromCurrentPhaseAndState();
    placeRod();
}

// The link moves first, since the places of the axes are taken relative to it. Axes at (0, 0) and
// (30, -40) make the rod 50 long.
void PusherConnector::placeRod() {
    changePos(obFrom->position() + in_.middle);
    inAxis_->moveTo(startOfRod() - position());
    outAxis_->moveTo(endOfRod() - position());
    rod_->moveTo(inAxis_->position());
    rod_->setHeight(Routines::getDistBetweenPoints(inAxis_->position(), outAxis_->position()));
    const double turn = Routines::getAngleFromTo(inAxis_->position(), outAxis_->position());
    for (Image* part : {rod_.get(), inAxis_.get(), outAxis_.get()}) part->setRotation(turn);
}
