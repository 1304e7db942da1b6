/*
 * Stores both ends of a link as offsets from its machines and adds the machines' positions on
 * demand, so start and end are current after a move.
 */
#include "ingame/newcore/descendants/connectors/ConnWithDeltas.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "service/plane.h"

Point ConnWithDeltas::start() const { return obFrom->position() + fromDelta_; }
Point ConnWithDeltas::end() const { return obTo->position() + toDelta_; }

void ConnWithDeltas::updateDeltaFrom(Point delta) {
    fromDelta_ = Routines::toWholeUnits(delta);
    // The link is moved first, so that updateVisuals already finds it at its new start.
    changePos(start());
    updateVisuals();
}

void ConnWithDeltas::initProperties(Arguments& from) {
    Connection::initProperties(from);
    // Braces guarantee reading from left to right, x before y.
    for (Point* delta : {&fromDelta_, &toDelta_}) *delta = {double(from.whole()), double(from.whole())};
}

void ConnWithDeltas::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    to.write(fromDelta_);
    to.write(toDelta_);
}

void ConnWithDeltas::loadProperties(SaveReader& from) {
    Connection::loadProperties(from);
    fromDelta_ = from.point();
    toDelta_ = from.point();
}
