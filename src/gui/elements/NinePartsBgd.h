#pragma once

#include "platform/Image.h"

/// The ground of a panel, stretched to any size. Its origin is the middle of the border's upper inner edge.
class NinePartsBgd : public Image {
public:
    static constexpr double BORDER = 45;

    NinePartsBgd();

    void setInnerDims(double width, double height);  ///< what lies within the border
    /// The whole width, and the height from the origin down to the outer edge.
    void setDims(double width, double height) { setInnerDims(width - 2 * BORDER, height - BORDER); }
};
