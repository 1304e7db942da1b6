/*
 * Keeps a straight track's length, pins, pictures and entry in the grid of drop receivers in step
 * with its two ends. Dragging or mirroring goes through `applyNewPointValue`, which recalculates
 * before it informs the grid and redraws. Moving the whole track shifts both ends alike, so the
 * length stays valid. Items are placed by interpolating between the ends.
 */
#include "ingame/newcore/basics/Mover.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "service/plane.h"

void Mover::initProperties(Arguments& from) {
    ProcessorOfItems::initProperties(from);
    ptStart = position();
    // Read in a statement of its own, so that x is taken from the arguments before y.
    const double endX = from.number();
    ptEnd = {endX, from.number()};
    recalcParams();
}

void Mover::saveProperties(SaveWriter& to) const {
    ProcessorOfItems::saveProperties(to);
    to.write(ptStart);
    to.write(ptEnd);
}

void Mover::loadProperties(SaveReader& from) {
    ProcessorOfItems::loadProperties(from);
    ptStart = from.point();
    ptEnd = from.point();
    recalcParams();
}

void Mover::initVisuals() {
    ProcessorOfItems::initVisuals();
    insideInitVisuals();
    createConnectionPointsAndPins();
}

void Mover::reBuildVisualsFinal() {
    clearVisuals();
    insideInitVisuals();
}

void Mover::recalcParams() {
    pathLength = Routines::getDistBetweenPoints(ptStart, ptEnd);
    // Keeps the divisions by the length defined when both ends coincide.
    if (pathLength == 0) pathLength = 1;
    // Turns a distance of 20 into a share of the path, as items are compared by progress: on a
    // path of 200 it is 0.1.
    mergingPercent = 20 / pathLength;
    updatePinsDataAfterGeomChanges();
}

void Mover::layAlongPath(DisplayObject& picture) const {
    const Point way = ptEnd - ptStart;
    // Flipping both signs for a path to the left keeps the angle within a quarter turn: a way of
    // (-10, 10) gives scale -1 and -45 degrees.
    const int side = way.x < 0 ? -1 : 1;
    picture.setScaleX(side);
    picture.setRotation(std::atan2(side * way.y, side * way.x));
}

void Mover::applyNewPointValue(Point to, int end) {
    if (end == 0) {
        ptStart = to;
        // Not `changePos`, which would shift the other end too and carry linked objects along.
        Sprite::moveTo(to);
    } else {
        ptEnd = to;
    }
    recalcParams();
    world().gridOfDropReceivers->react2NewEnds(this);
    reBuildVisualsTemp();
}

void Mover::reflectVertically() {
    // Mirrors the end about the start, which stays: with x at 100 and 160, the end goes to 40.
    applyNewPointValue({2 * ptStart.x - ptEnd.x, ptEnd.y}, 1);
    reBuildVisualsFinal();
    updatePinsDataAfterGeomChanges();
}

void Mover::changePos(Point to) {
    const Point shift = to - position();
    ptStart = ptStart + shift;
    ptEnd = ptEnd + shift;
    ProcessorOfItems::changePos(to);
}

Point Mover::getMovedItemCoords(double progress) const { return Routines::pointBetween(ptStart, ptEnd, progress); }

double Mover::calcEnterPercentageOfVerticalDrop(double x) const {
    // A vertical path has no single answer, so it is entered at its start. From 100 to 300, an x
    // of 150 gives 0.25.
    return ptEnd.x == ptStart.x ? 0 : (x - ptStart.x) / (ptEnd.x - ptStart.x);
}

std::optional<double> Mover::getIntersectionFromHorzLine(double y) const {
    // Also returns for a horizontal path, so the division below cannot be by zero.
    if ((ptStart.y > y) == (ptEnd.y > y)) return {};
    return (ptEnd.x - ptStart.x) / (ptEnd.y - ptStart.y) * (y - ptStart.y) + ptStart.x;
}

std::optional<double> Mover::getIntersectionFromVertLine(double x) const {
    if ((ptStart.x > x) == (ptEnd.x > x)) return {};
    return (ptEnd.y - ptStart.y) / (ptEnd.x - ptStart.x) * (x - ptStart.x) + ptStart.y;
}

ItemTransported* Mover::findFirstProcessedItem() const {
    for (const Ref<ItemTransported>& item : slots4MovedObjects)
        if (item) return item;
    return nullptr;
}
