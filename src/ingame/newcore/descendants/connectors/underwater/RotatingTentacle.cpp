/*
 * Spans a tentacle from its root on an octopus to a grip that circles on a machine. The root is
 * kept relative to the octopus, and the grip is worked out anew from the machine's drawn angle.
 * When the link goes, the octopus gets the tentacle back as a free one.
 */
#include "ingame/newcore/descendants/connectors/underwater/RotatingTentacle.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/underwater/OctopusMechanic.h"
#include "service/plane.h"

static const Registered<RotatingTentacle> rotatingTentacle("RotatingTentacle");

RotatingTentacle::RotatingTentacle() {
    layersIds = {4};
    isModifiedWhenPartsDragged = true;
}

void RotatingTentacle::initProperties(Arguments& from) {
    Connection::initProperties(from);
    for (double* cell : {&root_.x, &root_.y, &outDelta_.x, &outDelta_.y, &outMoveRad_, &outMovePhi_, &fixedDeltaPhi_})
        *cell = from.number();
}

void RotatingTentacle::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    // The root is left out, because `onConnected` finds it again. The order must match
    // `loadProperties`.
    for (double cell : {outDelta_.x, outDelta_.y, outMoveRad_, outMovePhi_, fixedDeltaPhi_}) to.write(cell);
}

void RotatingTentacle::loadProperties(SaveReader& from) {
    Connection::loadProperties(from);
    for (double* cell : {&outDelta_.x, &outDelta_.y, &outMoveRad_, &outMovePhi_, &fixedDeltaPhi_})
        *cell = from.number();
}

bool RotatingTentacle::suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const {
    return as<const OctopusMechanic>(&source) && as<const Machine>(&target);
}

// A new link gets its place from `root_`, a loaded one gets `root_` from its place. This needs
// `mirrored` to be its own inverse.
void RotatingTentacle::onConnected(bool isFirstTime) {
    if (isFirstTime)
        changePos(obFrom->position() + obFrom->mirrored(root_));
    else
        root_ = obFrom->mirrored(position() - obFrom->position());  // a save holds it only as the link's position
}

void RotatingTentacle::prepare4Removal() {
    // Comes before the base class's part, since `getTip` reads both ends.
    if (obFrom) as<OctopusMechanic>(obFrom)->addFreeTentacle(root_, getTip());
    Connection::prepare4Removal();
}

Point RotatingTentacle::getTip() const { return obFrom->mirrored(getGrip() - obFrom->position()); }

Point RotatingTentacle::getGrip() const {
    const double angle = as<Machine>(obTo)->getDrawnAngle() + fixedDeltaPhi_;
    // At an angle of 0 and a radius of 10 the grip lies at y -10 from the point it circles.
    return obTo->position() + outDelta_ + Routines::rotatePointByAngle({0, -outMoveRad_}, angle);
}

void RotatingTentacle::initVisuals() { vis_ = add(make<TentacleVis>(Point{}, getGrip() - position())); }

void RotatingTentacle::rebuildVisuals() {
    // Placed first, because the tip below is given relative to the link's new position.
    changePos(obFrom->position() + obFrom->mirrored(root_));
    vis_->setEndCoords(getGrip() - position());
    vis_->updateState();
}
