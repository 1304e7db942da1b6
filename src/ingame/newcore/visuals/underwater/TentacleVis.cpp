#include "ingame/newcore/visuals/underwater/TentacleVis.h"

#include <span>

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

TentacleVis::TentacleVis(Point root, Point tip) : wave_(2 * PI * Chance::next()) {
    moveTo(root);
    const double spacing = Routines::getDistBetweenPoints(root, tip) / (NUM_NODES - 1);
    for (size_t i = 0; i < NUM_NODES; ++i) {
        TentacleNodePoint& node = nodes_[i];
        node.isFixed = i == 0 || i == NUM_NODES - 1;
        node.coords = (tip - root) * (double(i) / (NUM_NODES - 1));
        if (!node.isFixed) node.coords = node.coords + Point{10 * Chance::next() - 5, 10 * Chance::next() - 5};
        node.nextNodeD0 = spacing / 2;
        node.maxDist2NextNode = spacing;
        node.k0 = 100 * double(i + 1);
        if (i > 0) node.prevNode = &nodes_[i - 1], node.prevNode->nextNode = &node;
    }
    draw();
}

void TentacleVis::cutInto(int numSegments) {
    constexpr double AT_ROOT = 50, AT_TIP = 10;
    Routines::fillRowWithImages(*this, numSegments, Assets::DPW_OCTOPUSTENTACLE, BOTTOM_CENTER);
    for (int i = 0; i < numSegments; ++i) child(i)->setWidth(std::lerp(AT_ROOT, AT_TIP, i / (numSegments - 1.)));
}

void TentacleVis::setEndCoords(Point tip) {
    const Point move = tip - getEndCoords();
    nodes_.back().coords = tip - position();
    endMoveTotalDelta_ += std::abs(move.x) + std::abs(move.y);
    if (++numEndMovesMade_ < 10) return;
    const double stiffness = 10 + std::exchange(endMoveTotalDelta_, 0) / std::exchange(numEndMovesMade_, 0);
    for (size_t i = 0; i < NUM_NODES; ++i) nodes_[i].k0 = stiffness * double(i + 1);
}

void TentacleVis::updateState() {
    for (TentacleNodePoint& node : nodes_) node.doStep();
    for (TentacleNodePoint& node : nodes_) node.changeCoords();
    for (TentacleNodePoint& node : nodes_) node.adjustCoordsWithThresholds();
    wave_ = std::fmod(wave_ + .03, 2 * PI);
    draw();
}

/// The curve through evenly spaced points, at a place counted in points.
static Point interpolate(std::span<const Point> points, double place) {
    const size_t i = std::min(size_t(place), points.size() - 2);
    const Point from = points[i], to = points[i + 1], way = to - from;
    const Point before = i > 0 ? from - points[i - 1] : way, after = i + 2 < points.size() ? points[i + 2] - to : way;
    const double t = place - double(i);
    return from + way * t + ((before - way) * (1 - t) + (way - after) * t) * (t * (1 - t) / 2);
}

void TentacleVis::draw() {
    constexpr double SEGMENT = 55, FEWEST = NUM_NODES - 1, MOST = 28;
    const Point tip = nodes_.back().coords;
    const double reach = Routines::getDistBetweenPoints({}, tip), wanted = std::clamp(reach / SEGMENT, FEWEST, MOST);
    if (std::abs(wanted - count()) > 3) cutInto(int(wanted));  // not while it only circles a cog

    const Point across = Point{-tip.y, tip.x} * (26 / (60 + reach));
    std::array<Point, NUM_NODES> spine;
    for (size_t i = 1; i < NUM_NODES; ++i) {
        const double share = double(i) / (NUM_NODES - 1);
        bends_[i] = bends_[i] * .92 + (nodes_[i].coords - tip * share) * .08;
        spine[i] = tip * share + bends_[i] + across * (std::sin(PI * share) * std::sin(7 * share - wave_));
    }
    Point from;
    for (int i = 0; i < count(); ++i) {
        const Point to = interpolate(spine, (i + 1.) * (NUM_NODES - 1) / count());
        DisplayObject& segment = *child(i);
        const double angle = Routines::getAngleFromTo(from, to);
        segment.moveTo(from + Routines::rotatePointByAngle({0, segment.width() / 2}, angle));
        segment.setHeight(Routines::getDistBetweenPoints(from, to) + segment.width());
        segment.setRotation(angle);
        from = to;
    }
}
