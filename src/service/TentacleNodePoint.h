#pragma once

#include "platform/geometry.h"

/// A node of a rope made of springs. The owner steps the rope in three rounds, each over all nodes in order:
/// `doStep`, `changeCoords`, `adjustCoordsWithThresholds`.
class TentacleNodePoint {
public:
    bool isFixed = false;  ///< moved by the owner only
    TentacleNodePoint *nextNode = nullptr, *prevNode = nullptr;
    Point coords, speed;

    // The spring to the next node.
    double nextNodeD0 = 20;        ///< its length at rest
    double maxDist2NextNode = 40;  ///< it never gets longer
    double k0 = 10;                ///< its stiffness

    void doStep();  ///< finds out where the springs pull
    void changeCoords(double dt = .03);
    void adjustCoordsWithThresholds();

private:
    Point acceleration_;
};
