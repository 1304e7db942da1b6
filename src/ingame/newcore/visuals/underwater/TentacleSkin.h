#pragma once

#include <span>

#include "platform/DisplayObject.h"

/// What is seen of a soft arm: a strip of short slices along a curve.
class TentacleSkin : public DisplayObject {
public:
    using Spine = std::array<Point, 10>;  ///< evenly spaced, from the root at the origin to the tip

    TentacleSkin();

    void bend(const Spine& spine);

    std::vector<Rect> areasBelow;  ///< what stands there is seen through the arm

private:
    struct Joint {
        Point at, right;  // a unit long
        double halfWidth, opacity;
    };

    void drawSelf(Painter& painter, const Matrix& view, double alpha) override;
    void drawSlices(Painter& painter, const Matrix& view, std::span<const Joint> joints, double rows) const;
    Rect cover(const Matrix& view) const override { return view(box_); }
    void fade(std::span<Joint> joints, double alpha) const;

    const Textures slices_;
    Spine spine_;
    Rect box_;
    size_t numSuckers_ = 0;
};
