/*
 * Moves a machine along a straight line between two points. swimTo fixes both ends and begins a
 * leg as long as the distance between them; calcStateInMoment then derives the position from the
 * share of the leg done, so no error adds up on the way.
 */
#include "ingame/newcore/descendants/machines/underwater/Swimmer.h"

#include "ingame/newcore/basics/Arguments.h"
#include "service/plane.h"

Swimmer::Swimmer(int paintedHeading) : paintedHeading_(paintedHeading) { isMovingInAnimation = false; }

void Swimmer::initProperties(Arguments& from) {
    Traveller::initProperties(from);
    const double targetX = from.number();
    swimTo({targetX, from.number()});
}

void Swimmer::saveProperties(SaveWriter& to) const {
    Traveller::saveProperties(to);
    to.write(start_);
    to.write(target_);
}

void Swimmer::loadProperties(SaveReader& from) {
    Traveller::loadProperties(from);
    start_ = from.point();
    target_ = from.point();
}

void Swimmer::swimTo(Point target) {
    start_ = Routines::toWholeUnits(position());
    target_ = Routines::toWholeUnits(target);
    beginLeg(Routines::getDistBetweenPoints(start_, target_));
    // Uses the new start_ and target_, so it must follow them. With equal x the heading is -1.
    objScaleX = getHeading() * paintedHeading_;
    setScaleX(objScaleX);
}

void Swimmer::completeLeg() {
    // The position must be exact before the world is called, since a next swimTo starts from
    // there.
    putAt(target_);
    performCompletionWorldCallback();
}

void Swimmer::calcStateInMoment(double ingameMoment) {
    Traveller::calcStateInMoment(ingameMoment);
    putAt(Routines::pointBetween(start_, target_, getShareOfWay()));
}
