#pragma once

#include "platform/geometry.h"

class Bitmap;

/// What a picture shows, roughly: what lies outside its outline, or behind its solid parts, need not be painted.
struct Opacity {
    /// How much is clear above and below, in shares of the height, at a place from left to right; in between it changes
    /// evenly.
    struct Knot {
        double x, above, below;
    };
    std::vector<Knot> outline;
    std::vector<Rect> solid;       ///< in shares of its size
    double width = 0, height = 0;  ///< in pixels; it is not true of a picture that is shown much smaller

    static Opacity of(const Bitmap& bitmap, const Rect& area);
};
