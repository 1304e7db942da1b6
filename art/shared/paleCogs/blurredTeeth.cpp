#include "paintbox.h"

// An eighth of the rim of a fast wheel; the game sets eight round the axle and tints them.
static void blurredTeeth(Canvas& c, double radius) {
    const double middle = radius + 20, inner = radius - 8, outer = radius + 13;
    spun(c, middle, middle, middle, .5, [&](Canvas& still) {
        still.arc(0, 0, outer, -pi * .62, -pi * .38).arc(0, 0, inner, -pi * .38, -pi * .62).close();
        still.fade({0, 0, inner}, {0, 0, outer},
                   {{0, PALE.light, .9}, {.5, PALE.body, .7}, {.85, PALE.light, .5}, {1, PALE.light, 0}});
    });
}

PICTURE("w999_cwToothBlurredCircle4new0000", 125, 125) { blurredTeeth(c, 42.5); }
PICTURE("w999_cwToothBlurredCircle4new0001", 206, 206) { blurredTeeth(c, 83); }
PICTURE("w999_cwToothBlurredCircle4new0002", 291, 291) { blurredTeeth(c, 125.5); }
