/*
 * Judges whether a moved pin meets a still one and by how much it misses. A caller gets the pin's
 * place from `placeIfHostWereAt`, passes it to `doPinsFit`, which allows some slack, and then to
 * `correctionToFit`, which gives the exact remaining shift. Both sort the pair by shape in the
 * same order: round with round, box with box, then line with box. A point counts as round and as a
 * box, so two points follow the round rules. Nothing is moved or stored here.
 */
#include "ingame/newcore/service/placing/pinFit.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "service/plane.h"

namespace {
// The first is a distance: boxes are widened by it, and round pins may miss each other by it. The
// second is in radians, about 11 degrees to either side.
constexpr double TOLERANCE = 10, DIRECTION_TOLERANCE = .2;
constexpr double SAME_PLACE = .1;  // between closer middles, there is no direction to go by

bool isRound(const ConnectorPin& pin) {
    return pin.shape() == SHAPE_POINT || pin.shape() == SHAPE_CIRCUMFERENCE || pin.shape() == SHAPE_CIRCLEINNER;
}

bool isBox(const ConnectorPin& pin) { return pin.shape() == SHAPE_POINT || pin.shape() == SHAPE_RECT; }

// Direction 0 leads to negative y, and a quarter turn to positive x: a distance of 10 gives (0,
// -10) and (10, 0).
Point towards(double direction, double distance) {
    return {std::sin(direction) * distance, -std::cos(direction) * distance};
}

Rect boxAround(const ConnectorPin& pin, Point at) {
    const Point half = pin.halfSize();
    return {at.x - half.x, at.y - half.y, at.x + half.x, at.y + half.y};
}

std::array<Point, 4> cornersOf(const Rect& box) {
    return {Point{box.left, box.top}, {box.right, box.top}, {box.left, box.bottom}, {box.right, box.bottom}};
}

/// The line from `start` to `start + way`. Places on it are shares from 0 to 1.
struct Segment {
    Point start, way;

    Point at(double share) const { return start + way * share; }

    // Projects the point onto the line and clamps the share to its ends. On a line from (0, 0) to
    // (10, 0), the point (4, 3) gives .4 and (15, 0) gives 1. A line without length gives 0, which
    // avoids a division by zero.
    double nearest(Point to) const {
        const double square = way.x * way.x + way.y * way.y;
        const Point from = to - start;
        return square > 0 ? std::clamp((from.x * way.x + from.y * way.y) / square, 0., 1.) : 0;
    }

    /// Where the line enters a box. The edges belong to the box.
    std::optional<double> entry(const Rect& box) const {
        // The stretch of the line inside the box, narrowed by one axis after the other. A line
        // from (0, 0) to (100, 0) meets a box from x 30 to 50 around it at .3; one that starts
        // inside gives 0.
        double in = 0, out = 1;
        const auto clip = [&](double from, double step, double low, double high) {
            // A line that runs along this axis's edges never crosses them, so it must already lie
            // between them; dividing by its step would fail.
            if (step == 0) return from >= low && from <= high;
            // When the line runs towards smaller values, the high edge is met first, so the two
            // are sorted.
            const auto [first, last] = std::minmax({(low - from) / step, (high - from) / step});
            in = std::max(in, first);
            out = std::min(out, last);
            return in <= out;
        };
        const bool meets = clip(start.x, way.x, box.left, box.right) && clip(start.y, way.y, box.top, box.bottom);
        return meets ? std::optional(in) : std::nullopt;
    }
};

/// Where the moved pin's middle must be for two round pins to touch: both radii away from the other middle. A pin that
/// checks its direction is touched only from that direction: a machine stands beside a wheel, never on its axle.
std::optional<Point> contactPoint(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place) {
    const Point middle = still.outer();
    const double reach = still.radius() + moved.radius();
    // Two pins without extent can only meet middle on middle, whatever direction they check.
    if (reach == 0) return middle;
    if (still.shape() == SHAPE_POINT && still.checkDirection) return middle + towards(still.outerDirection(), reach);
    // The moved pin looks towards the still one, so it stands on the opposite side of it, hence
    // the minus. If both check, the still pin has already decided above.
    if (moved.shape() == SHAPE_POINT && moved.checkDirection) return middle - towards(place.direction, reach);
    const double distance = Routines::getDistBetweenPoints(middle, place.at);
    if (distance <= SAME_PLACE) return {};
    // Keeps the side from which the pin comes and changes only the distance. With radii 30 and 20,
    // a pin 60 above the middle is brought to 50 above it.
    return middle + (place.at - middle) * (reach / distance);
}

// Matters only if both pins check their direction. A moved pin that adjusts its rotation passes,
// as its host will be turned to suit. With `mustBOppositeDirection`, a pin that looks along 0
// needs a still one that looks along PI.
bool doPointsFaceEachOther(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place) {
    if (!still.checkDirection || !moved.checkDirection || moved.adjustRotationFromDirection) return true;
    const double expected = place.direction + (moved.mustBOppositeDirection ? PI : 0);
    return std::abs(Routines::subtractAngles(still.outerDirection(), expected)) <= DIRECTION_TOLERANCE;
}

bool doRoundPinsFit(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place) {
    // Negative where the circles overlap. With radii 30 and 20, middles 56 apart leave a gap of 6,
    // which fits; 61 apart leave 11, which does not.
    const double gap = Routines::getDistBetweenPoints(still.outer(), place.at) - still.radius() - moved.radius();
    // An inner circle takes a point anywhere within it, so the gap has no lower limit, only the
    // slack outside the rim. It does not take another circle.
    if (still.shape() == SHAPE_CIRCLEINNER || moved.shape() == SHAPE_CIRCLEINNER)
        return (still.shape() == SHAPE_POINT || moved.shape() == SHAPE_POINT) && gap <= TOLERANCE;
    if (std::abs(gap) >= TOLERANCE) return false;
    if (still.shape() == SHAPE_POINT && moved.shape() == SHAPE_POINT) return doPointsFaceEachOther(still, moved, place);
    // The right distance is not enough for a point that checks its direction: it must also be near
    // the one spot where it touches. With no contact point, the middles coincide and the gap alone
    // has decided.
    const std::optional<Point> contact = contactPoint(still, moved, place);
    return !contact || Routines::isDistBetweenPointsSmallerThan(*contact, place.at, TOLERANCE);
}

PinCorrection correctRoundPin(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place) {
    // Within an inner circle each place is as good as another, so nothing is corrected; from
    // outside, the pin is drawn to the rim.
    const bool isInside =
        (still.shape() == SHAPE_CIRCLEINNER || moved.shape() == SHAPE_CIRCLEINNER) &&
        Routines::isDistBetweenPointsSmallerThan(still.outer(), place.at, still.radius() + moved.radius());
    const std::optional<Point> contact = isInside ? std::nullopt : contactPoint(still, moved, place);
    if (!contact) return {};
    return {contact->x - place.at.x, contact->y - place.at.y};
}

PinCorrection correctBox(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place) {
    // Moves one axis just far enough for the edges to touch: at a distance of 27 and a reach of 20
    // the shift is -7, at -27 it is 7. An axis that already overlaps gets none.
    const auto bringBack = [](double distance, double reach) -> std::optional<double> {
        if (std::abs(distance) <= reach) return {};
        return std::copysign(reach, distance) - distance;
    };
    const Point distance = place.at - still.outer(), reach = still.halfSize() + moved.halfSize();
    return {bringBack(distance.x, reach.x), bringBack(distance.y, reach.y)};
}

/// From the nearest corner of a box to the line that misses it.
std::optional<Point> wayToLine(const Segment& line, const Rect& box) {
    // A point on the line is let through and yields a way of zero rather than none, so both axes
    // of its correction stay set.
    const bool isPoint = box.left == box.right && box.top == box.bottom;
    if (!isPoint && line.entry(box)) return {};
    std::optional<Point> shortest;
    for (const Point corner : cornersOf(box)) {
        const Point way = line.at(line.nearest(corner)) - corner;
        if (!shortest || way.x * way.x + way.y * way.y < shortest->x * shortest->x + shortest->y * shortest->y)
            shortest = way;
    }
    return shortest;
}
}  // namespace

PinPlace placeIfHostWereAt(const ConnectorPin& moved, const ConnectorPin& still, Point host, double turn) {
    // The pin keeps its present offset from the host, so `turn` comes on top of the rotation that
    // the host already has.
    if (!moved.adjustRotationFromDirection)
        return {host + Routines::rotatePointByAngle(moved.outer() - moved.host->position(), turn),
                moved.outerDirection() + turn};
    // The host will be turned until its pin looks this way: as the still pin does, if that one
    // checks, or else from the host towards it. `turn` is therefore left out.
    const double direction =
        still.checkDirection ? still.outerDirection() : Routines::getAngleFromTo(host, still.outer());
    return {host + Routines::rotatePointByAngle(moved.rel(), direction - moved.direction), direction};
}

bool doPinsFit(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place) {
    if (!still.isCompatibleWith(moved)) return false;
    if (isRound(still) && isRound(moved)) return doRoundPinsFit(still, moved, place);
    // Only one box of a pair is widened; widening both would double the slack. Half widths of 20
    // and 15 with middles 43 apart leave 8, which still touches.
    const auto widened = [](const Rect& box) { return Routines::addFrameAroundRect(box, TOLERANCE); };
    if (isBox(still) && isBox(moved))
        return Routines::doRectsTouch(widened(boxAround(still, still.outer())), boxAround(moved, place.at));
    if (still.shape() == SHAPE_LINE && isBox(moved))
        return Segment{still.outer(), still.lineVector()}.entry(widened(boxAround(moved, place.at))).has_value();
    if (moved.shape() == SHAPE_LINE && isBox(still))
        return Segment{place.at, moved.lineVector()}.entry(widened(boxAround(still, still.outer()))).has_value();
    return false;
}

// Checks neither compatibility nor distance, so it has a meaning only for a pair that `doPinsFit`
// accepted. The boxes are not widened here, as the slack is what has to be removed.
PinCorrection correctionToFit(const ConnectorPin& still, const ConnectorPin& moved, const PinPlace& place) {
    if (isRound(still) && isRound(moved)) return correctRoundPin(still, moved, place);
    if (isBox(still) && isBox(moved)) return correctBox(still, moved, place);
    if (still.shape() == SHAPE_LINE && isBox(moved)) {
        const auto way = wayToLine({still.outer(), still.lineVector()}, boxAround(moved, place.at));
        return way ? PinCorrection{way->x, way->y} : PinCorrection{};
    }
    if (moved.shape() == SHAPE_LINE && isBox(still)) {
        const auto way = wayToLine({place.at, moved.lineVector()}, boxAround(still, still.outer()));
        // The way leads from the still box to the moved line, and it is the line that must shift:
        // if it passes 4 to the right of the box, it gets -4.
        return way ? PinCorrection{-way->x, -way->y} : PinCorrection{};
    }
    return {};
}

double fractionTowards(const ConnectorPin& pin, const ConnectorPin& other) {
    if (pin.shape() != SHAPE_LINE || !isBox(other)) return 1;
    const Segment path{pin.outer(), pin.lineVector()};
    const Rect box = boxAround(other, other.outer());
    if (const std::optional<double> entry = path.entry(box)) return *entry;
    // The line misses the box, so the earliest share that is nearest to a corner counts: corners
    // at .4 and .6 give .4.
    double first = 1;
    for (const Point corner : cornersOf(box)) first = std::min(first, path.nearest(corner));
    return first;
}
