#include "paintbox.h"

// A lattice girder from axle to axle, stretched to any length.
PICTURE("w004_gogScaffold4new0000", 32, 200) {
    c.from(7, 0);
    for (int i = 1; i <= 10; ++i) c.to(i % 2 ? 25 : 7, 20 * i);
    c.tube(IRON, 4, SEAM);
    for (double x : {2.0, 23.0}) c.box(x, -9, 7, 218).fill(mix(IRON.body, IRON.light, .35), 2);
}
