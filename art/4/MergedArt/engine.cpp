#include "paintbox.h"

// The block over an engine's wheel: a lagged cylinder and, on it, the valve chest with the piston's sleeve.
PICTURE("w004_engineCover4new0000", 156, 60) {
    c.box(32, 20, 92, 34, 2).barrel(OAK);
    for (double y : {25.0, 31.0, 38.0, 45.0, 50.0}) c.from(33, y).to(123, y).stroke(SEAM, OAK.deep, .6);
    for (double x : {52.0, 74.0, 96.0}) c.box(x, 19, 8, 36, 2).column(BRASS);
    for (double x : {25.0, 119.0}) c.box(x, 16, 12, 41, 4).barrel(BRASS);
    c.box(118, 2, 32, 13, 3).barrel(COPPER);
    c.box(145, 1, 8, 15, 3).barrel(BRASS);
    c.box(36, 3, 84, 16, 4).cast(4).solid(IRON);
    rivets(c, BRASS, 44, 11, 112, 11, 5, 2.6);
}

PICTURE("w004_gasTank4new0000", 26, 34) {
    c.box(5, 5, 16, 24, 8).column(COPPER);
    collar(c, BRASS, 13, 28, 21, 6);
    collar(c, BRASS, 13, 16, 19, 4);
}

// Stands on its lower edge.
PICTURE("w004_decorativePistonClassic4new0000", 34, 96) {
    c.box(12, 16, 10, 78, 1).column(STEEL);
    collar(c, BRASS, 17, 88, 20, 10);
    c.box(4, 3, 26, 16, 4).column(BRASS);
    collar(c, COPPER, 17, 26, 18, 7);
}

// Coins stand on the lip, in front of the guard. It is stretched to the track's length.
PICTURE("w004_coinTrackClassic4new0000", 260, 18) {
    c.box(3, 2.5, 254, 10, 2).barrel(IRON);
    c.box(2, 11.5, 256, 5, 2).barrel(BRASS, SEAM);
}
