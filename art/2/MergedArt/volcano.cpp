// The volcano and the hammers that sit on it.
#include "../../shared/sea/sea.h"

// Its foot lies 30 above the lower edge. The upper hammers sit on its shoulders.
PICTURE("w002_volcanoBottom4deepwick0000", 400, 196) {
    c.at(200, 166, [&] { volcano(c); });
}

// The light in the crater and its cracks, which the game tints by its gas. The crater lies 20 below the upper edge.
PICTURE("w002_volcanoTop4deepwick0000", 140, 130) {
    c.at(70, 166, [&] { volcanoLight(c, WHITE); });
}

SERIES("w002_volcanoTypeMarker4deepwick", 3, 56, 56) {
    c.disc(28, 28, 21).cast(3);
    bezel(c, BRASS, 28, 28, 21, 7);
    c.disc(28, 28, 13.5).fill(mix(ABYSS, GASES[frame], .2));
    bubble(c, 28, 28, 9, GASES[frame]);
}

// It turns about the middle of its lower edge.
PICTURE("w002_hammerBig4deepwick0000", 66, 90) {
    rod(c, STEEL, 33, 84, 33, 24, 9);
    c.box(3, 6, 60, 34, 15).barrel(COPPER);
    for (double x : {18., 48.}) flange(c, BRASS, x, 23, 8, 39);
}

PICTURE("w002_hammerBaseCover4deepwick0000", 86, 70) {
    c.at(43, 35, [&] {
        c.from(-34, 20).curve(-36, -40, 36, -40, 34, 20).close().ball(BRASS);
        c.box(-40, 17, 80, 14, 6).barrel(COPPER);
        c.box(-23, 20.5, 46, 7, 2).fill(ABYSS);
    });
}
