/*
 * Simulates a rope node by node: `doStep` sums the pull of both springs and the friction,
 * `changeCoords` turns the sum into movement, and `adjustCoordsWithThresholds` draws the node back
 * towards neighbours that are too far away. The data of a spring lies in the earlier of its two
 * nodes, so a node reads `prevNode` for the spring behind it and itself for the one ahead.
 */
#include "service/TentacleNodePoint.h"

#include "service/plane.h"

/// The force of a spring on the node at its end `from`.
static Point pull(Point from, Point to, double restLength, double stiffness) {
    const double length = Routines::getDistBetweenPoints(from, to);
    // Ends that almost coincide give no direction and would divide by nearly zero, so they get no
    // force. A spring of rest length 20 and stiffness 10, stretched to 30, pulls with 100; a
    // compressed one pushes.
    return length < .0001 ? Point{} : (to - from) * ((length - restLength) * stiffness / length);
}

static Point within(double maxDist, Point center, Point point) {
    const double dist = Routines::getDistBetweenPoints(center, point);
    return dist > maxDist ? center + (point - center) * (maxDist / dist) : point;
}

void TentacleNodePoint::doStep() {
    if (isFixed) return;
    constexpr double FRICTION = .1;
    acceleration_ = speed * -FRICTION;  // the mass is 1
    if (prevNode) acceleration_ = acceleration_ + pull(coords, prevNode->coords, prevNode->nextNodeD0, prevNode->k0);
    if (nextNode) acceleration_ = acceleration_ + pull(coords, nextNode->coords, nextNodeD0, k0);
}

void TentacleNodePoint::changeCoords(double dt) {
    if (isFixed) return;
    // The place moves with the speed from before this step's acceleration; swapping the two lines
    // would change how the rope swings.
    coords = coords + speed * dt;
    speed = speed + acceleration_ * dt;
    speed = {std::clamp(speed.x, -50., 50.), std::clamp(speed.y, -500., 500.)};
}

void TentacleNodePoint::adjustCoordsWithThresholds() {
    if (isFixed || !prevNode || !nextNode) return;
    // Both limits start from the same place and the node goes midway between the results; if it
    // keeps both, it doesn't move.
    coords = (within(prevNode->maxDist2NextNode, prevNode->coords, coords) +
              within(maxDist2NextNode, nextNode->coords, coords)) *
             .5;
}
