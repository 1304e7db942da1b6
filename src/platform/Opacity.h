#pragma once

#include "platform/geometry.h"

class Bitmap;

/// The large parts of a picture that show nothing, and those through which nothing shows: what lies there need not be
/// painted.
struct Opacity {
    std::vector<Rect> clear, solid;  ///< in shares of its size
    double width = 0, height = 0;    ///< in pixels; it is not true of a picture that is shown much smaller

    static Opacity of(const Bitmap& bitmap, const Rect& area);
};
