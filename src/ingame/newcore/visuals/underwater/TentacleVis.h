#pragma once

#include "ingame/newcore/visuals/underwater/TentacleSkin.h"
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

    /// What stands in these areas, measured from its root, is seen through the arm.
    void showThrough(std::vector<Rect> areas) { skin_->areasBelow = std::move(areas); }

private:
    static constexpr size_t NUM_NODES = std::tuple_size_v<TentacleSkin::Spine>;
    void draw();

    std::array<TentacleNodePoint, NUM_NODES> nodes_;
    std::array<Point, NUM_NODES> bends_;  // off the straight line, without the trembling of the springs
    double wave_;
    TentacleSkin* const skin_ = add(make<TentacleSkin>());
    int numEndMovesMade_ = 0;
    double endMoveTotalDelta_ = 0;
};
