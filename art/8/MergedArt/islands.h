// What the pictures of the floating islands share.
#pragma once

#include "paintbox.h"

constexpr Material WHEAT{BRASS.glint, rgb(0xFFE080), rgb(0xF0BC48), rgb(0xB8802C), BRASS.shade};

// A row of scalloped cloth that hangs from `top`.
inline void awning(Canvas& c, double halfWidth, double top, double height, int stripes) {
    const double width = 2 * halfWidth / stripes;
    for (int i = 0; i < stripes; i++) {
        const double x = -halfWidth + width * i, bottom = top + height;
        c.poly({{x, top}, {x + width, top}, {x + width, bottom, width * .45}, {x, bottom, width * .45}})
            .solid(i % 2 ? VERDIGRIS : ENAMEL, FINE);
    }
}
