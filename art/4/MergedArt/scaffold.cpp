#include "paintbox.h"

// A lattice girder from axle to axle, stretched to any length.
PICTURE("w004_gogScaffold4new0000", 32, 200) {
    constexpr Material DARK{IRON.light, mix(IRON.body, IRON.light, .3), mix(IRON.shade, IRON.body, .6), IRON.shade,
                            IRON.deep};
    c.from(7, 0);
    for (int i = 1; i <= 10; ++i) c.to(i % 2 ? 25 : 7, 20 * i);
    c.tube(DARK, 3, SEAM);
    for (double x : {2.5, 23.5}) c.box(x, -9, 6, 218).column(DARK, 2);
}
