/*
 * Simulates an arm as ten linked nodes and draws it as nine overlapping segments. The ends are
 * fixed, and the owner moves the tip with `setEndCoords`. `updateState` advances the nodes and the
 * wave and then calls `draw`, which smooths the nodes' offsets from the straight line before it
 * places the segments. Node coordinates are relative to the root.
 */
#include "ingame/newcore/visuals/underwater/TentacleVis.h"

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
        // The nodes point at one another inside this object's own array, so a plain copy of the
        // object would still refer to the nodes of the first.
        if (i > 0) node.prevNode = &nodes_[i - 1], node.prevNode->nextNode = &node;
    }
    Routines::fillRowWithImages(*this, NUM_NODES - 1, Assets::DPW_OCTOPUSTENTACLE, BOTTOM_CENTER);
    // Widths go from 50 at the root down to 10 at the tip.
    for (int i = 0; i < count(); ++i) segment(i).setWidth(5 * (10 - i));
    draw();
}

void TentacleVis::setEndCoords(Point tip) {
    const Point move = tip - getEndCoords();
    nodes_.back().coords = tip - position();
    endMoveTotalDelta_ += std::abs(move.x) + std::abs(move.y);
    if (++numEndMovesMade_ < 10) return;
    // Stiffness is renewed at every tenth call from the mean move. Ten moves by 6 across and 4
    // down give 10 + 10, so the first node gets 20 and the last 200.
    const double stiffness = 10 + std::exchange(endMoveTotalDelta_, 0) / std::exchange(numEndMovesMade_, 0);
    for (size_t i = 0; i < NUM_NODES; ++i) nodes_[i].k0 = stiffness * double(i + 1);
}

void TentacleVis::updateState() {
    for (TentacleNodePoint& node : nodes_) node.doStep();
    for (TentacleNodePoint& node : nodes_) node.changeCoords();
    for (TentacleNodePoint& node : nodes_) node.adjustCoordsWithThresholds();
    // One wave takes about 209 calls, whatever time lies between them.
    wave_ = std::fmod(wave_ + .03, 2 * PI);
    draw();
}

DisplayObject& TentacleVis::segment(int i) const { return *child(count() - 1 - i); }

void TentacleVis::draw() {
    const Point tip = nodes_.back().coords;
    // The wave's reach grows with the arm's length but stays under 26: it is 13 at a length of
    // 260.
    const Point across = Point{-tip.y, tip.x} * (26 / (260 + Routines::getDistBetweenPoints({}, tip)));
    Point from;
    for (size_t i = 1; i < NUM_NODES; ++i) {
        const double share = double(i) / (NUM_NODES - 1);
        // Each drawing takes up 8 percent of the difference, so jolts of the nodes reach the
        // picture softened.
        bends_[i] = bends_[i] * .92 + (nodes_[i].coords - tip * share) * .08;
        const Point bend = i + 1 < NUM_NODES ? (bends_[i - 1] + bends_[i] * 2 + bends_[i + 1]) * .25 : bends_[i];
        // Bend and wave both vanish at the last node, so the arm ends at the tip however it sways.
        const Point to = tip * share + bend + across * (std::sin(PI * share) * std::sin(4 * share - wave_));

        DisplayObject& part = segment(int(i) - 1);
        const double angle = Routines::getAngleFromTo(from, to);
        const Point foot{0, part.width() / 2};  // the segment's end is round, with its middle at the node
        part.moveTo(from + Routines::rotatePointByAngle(foot, angle));
        part.setHeight(Routines::getDistBetweenPoints(from, to) + part.width());
        part.setRotation(angle);
        from = to;
    }
}
