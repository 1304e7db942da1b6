#include "paintbox.h"

// The cylinder over an engine's wheel. The piston leaves it on the right, steam at the lower left.
PICTURE("w004_engineCover4new0000", 156, 60) {
    rod(c, COPPER, 36, 48, 22, 54, 7);
    c.box(128, 23, 11, 20, 3).barrel(IRON);
    c.box(34, 14, 88, 38, 2).barrel(VERDIGRIS);
    for (double x : {32.0, 124.0}) flange(c, BRASS, x, 33, 12, 44);
}

PICTURE("w004_gasTank4new0000", 26, 34) {
    c.box(4, 3, 18, 40, 9).column(COPPER);
    c.box(3, 25, 20, 9).column(BRASS, SEAM);
}

// Stands on its lower edge.
PICTURE("w004_decorativePistonClassic4new0000", 34, 96) {
    c.box(12, 16, 10, 78, 1).column(STEEL);
    collar(c, BRASS, 17, 88, 20, 10);
    c.box(4, 3, 26, 16, 4).column(BRASS);
    collar(c, COPPER, 17, 26, 18, 7);
}
