#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "service/TentacleNodePoint.h"

/// A soft arm that tapers from its position to a tip. Points are in its parent's space.
class TentacleVis : public Sprite {
public:
    TentacleVis(Point root, Point tip);

    Point getEndCoords() const { return position() + nodes_.back().coords; }
    void setEndCoords(Point tip);  ///< the faster that moves, the stiffer it gets
    double archHeight() const;     ///< by which it rises over what stands on the sea bed
    void updateState();            ///< at each refresh of its owner's picture

    std::vector<Rect> areasBelow;  ///< what stands there is seen through the arm

private:
    static constexpr size_t NUM_NODES = 10;
    void cutInto(int numSlices, double spacing);  // more of them the farther it reaches, so that it stays round
    void draw();
    double opacityAt(Point own) const;

    std::array<TentacleNodePoint, NUM_NODES> nodes_;
    std::array<Point, NUM_NODES> bends_;  // off the straight line, without the trembling of the springs
    double wave_;
    Sprite *const slices_ = add(make<Sprite>()), *const suckers_ = add(make<Sprite>());
    int slicesPerSucker_ = 1, slicesTurn_ = 0;
    int numEndMovesMade_ = 0;
    double endMoveTotalDelta_ = 0;
};
