/*
 * Keeps the place, shape and availability of a spot on a host where links are made. The place on
 * the host is held in whole units; the place in the world is worked out from it on demand and
 * cached, so a change to the host's position, angle or mirroring shows only after
 * `makeCacheDirty`. Links report their making and breaking, and the pin passes its availability on
 * to its group.
 */
#include "ingame/newcore/service/ConnectorPin.h"

#include "ingame/newcore/basics/Machine.h"
#include "service/plane.h"

using Routines::toWholeUnits;

// A `coef` of 4 gives an `inCoef` of .25, and -1 gives -1, so that marker holds for both
// directions. Zero gives 1 instead of a division by zero. `rel_` must be set before the shape,
// because the zone is built around it.
ConnectorPin::ConnectorPin(double x, double y, ConnectionType type, PinType side, ProcessorOfItems* owner, double coef)
    : host(owner),
      connectionType(type),
      pinType(side),
      outCoef(coef),
      inCoef(coef == 0 ? 1 : 1 / coef),
      rel_(toWholeUnits({x, y})) {
    setShapeParams(SHAPE_POINT);
}

Machine* ConnectorPin::hostMachine() const { return as<Machine>(host); }

bool ConnectorPin::isAlive() const { return host && !host->isQueued4Removal; }

void ConnectorPin::loseHost() {
    outer();  // caches its place in the world, which cannot be found without the host
    host = nullptr;
    group_.clear();
    available4Connections = false;
}

void ConnectorPin::setShapeParams(PinShape shape, double p1, double p2) {
    shape_ = shape;
    shapeSize_ = shape == SHAPE_POINT ? Point{} : Point{p1, p2};
    // Begins as a box of one unit at the pin, which is all that the shapes not named below get.
    zone_ = Rect::at(rel_.x, rel_.y, 1, 1);
    switch (shape) {
        case SHAPE_CIRCUMFERENCE:
        case SHAPE_SECTOR:
        case SHAPE_CIRCLEINNER: zone_ = Routines::addFrameAroundRect(zone_, p1); break;
        case SHAPE_RECT: zone_ = {zone_.left - p1, zone_.top - p2, zone_.right + p1, zone_.bottom + p2}; break;
        // For a line, `p1` and `p2` are its far end on the host, not an offset: from a pin at x 10
        // to a `p1` of 50, `lineVector` gives 40.
        case SHAPE_LINE: zone_ = zone_.joined({p1, p2, p1, p2}); break;
        default: break;
    }
}

void ConnectorPin::moveOnHost(Point rel) {
    constexpr double SLACK = 1 + 1e-9;  // a whole number converted to the world and back may fall just short
    rel_ = toWholeUnits(rel * SLACK);
    setShapeParams(shape_, shapeSize_.x, shapeSize_.y);
    isDirty_ = true;
}

Point ConnectorPin::outer() const {
    // Without a host the last cached place stands, which is what `loseHost` relies on.
    if (isDirty_ && host) {
        const Point mirrored{rel_.x * host->objScaleX, rel_.y * host->objScaleY};
        outer_ = host->position() +
                 (host->rotAngle == 0 ? mirrored : Routines::rotatePointByAngle(mirrored, host->rotAngle));
        // The turn is added before mirroring: a direction of 90 on a host turned by 10 and
        // mirrored (-1) gives -100.
        outerDirection_ = (direction + host->rotAngle) * host->objScaleX;
        isDirty_ = false;
    }
    return outer_;
}

double ConnectorPin::outerDirection() const {
    outer();
    return outerDirection_;
}

Rect ConnectorPin::outerZone() const { return zone_ + (outer() - rel_); }

void ConnectorPin::expandRect2GetInside(Rect& area) const {
    area = area.joined(Routines::toWholeRect(zone_ + (toWholeUnits(outer()) - rel_)));
}

bool ConnectorPin::doesIntersectRect(const Rect& area) const { return Routines::doRectsTouch(outerZone(), area); }

bool ConnectorPin::isCompatibleWithAny(const std::vector<ConnectorPin*>& others) const {
    return std::ranges::any_of(others, [this](const ConnectorPin* other) { return isCompatibleWith(*other); });
}

// A line or a circle has room for many links, a point for one.
void ConnectorPin::react2UsingInConnection() {
    ++numLinks_;
    if ((shape_ == SHAPE_POINT || canHaveOnly1Connection) && !isDistantConnection && !staysAvailable)
        setAvailable(false);
}

void ConnectorPin::react2BeingFree2Connection() {
    numLinks_ = std::max(0, numLinks_ - 1);  // the host may have made its pins anew under the link
    // Only the loss of the last link frees the pin and its group.
    if (numLinks_ == 0) setAvailable(true);
}

void ConnectorPin::setAvailable(bool isAvailable) {
    available4Connections = isAvailable;
    for (ConnectorPin* pin : group_) pin->available4Connections = isAvailable;
}

// Each pin lists the others but not itself: of A, B and C, A keeps B and C. An earlier group is
// replaced.
void ConnectorPin::initPinsOfSameGroup(const std::vector<ConnectorPin*>& pins) {
    for (ConnectorPin* pin : pins) {
        pin->group_ = pins;
        std::erase(pin->group_, pin);
    }
}

// A member made only for a drag has -1 and so decides the result.
int ConnectorPin::findSmallestArIdInGroup() const {
    int smallest = arId;
    for (const ConnectorPin* pin : group_) smallest = std::min(smallest, pin->arId);
    return smallest;
}
