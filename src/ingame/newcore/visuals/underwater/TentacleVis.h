#pragma once

#include "platform/Sprite.h"
#include "service/TentacleNodePoint.h"

/// A soft arm that tapers from its position to a tip. Points are in its parent's space.
class TentacleVis : public Sprite {
public:
    TentacleVis(Point root, Point tip);

    Point getEndCoords() const { return position() + nodes_.back().coords; }
    void setEndCoords(Point tip);  ///< the faster the tip moves, the stiffer the arm gets
    void updateState();            ///< at each refresh of its owner's picture

private:
    static constexpr size_t NUM_NODES = 10;
    DisplayObject& segment(int i) const;  // from the root on; each lies on the next
    void draw();

    std::array<TentacleNodePoint, NUM_NODES> nodes_;
    std::array<Point, NUM_NODES> bends_;  // smoothed offsets from the straight line
    double wave_;
    int numEndMovesMade_ = 0;
    double endMoveTotalDelta_ = 0;
};
