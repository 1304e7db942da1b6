#include "paintbox.h"

// Laid end to end: the board runs through, and its grain keeps away from the joints.
PICTURE("w478_bgdShelf4new0000", 100, 44) {
    c.from(50, 40).curve(48, 26, 34, 18, 20, 15).tube(IRON, 5, 2);
    c.mirrored(50, [&] { c.from(50, 40).curve(48, 26, 34, 18, 20, 15).tube(IRON, 5, 2); });
    c.box(46, 12, 8, 29, 3).column(IRON, 2);
    c.box(-9, 2.5, 118, 13).fill(OAK.body, LINE);
    c.box(-9, 2.5, 118, 13).fade(0, 2.5, 0, 15.5, {{0, OAK.glint}, {.16, OAK.light}, {.5, OAK.body}, {1, OAK.shade}});
    c.from(5, 8)
        .curve(20, 6.5, 32, 9.5, 58, 7.5)
        .from(44, 12)
        .curve(60, 13, 76, 10, 95, 11.5)
        .stroke(1.2, OAK.deep, .3, ROUND);
    rivet(c, IRON, 50, 9, 2);
}

// The brass shoe on either end of a row of shelves.
PICTURE("w478_bgdShelfEnd4new0000", 14, 20) { c.box(2.5, 2, 9, 15, 2).solid(BRASS, {.edge = 1, .line = 2}); }

// Laid end to end, so it is the same along its whole length but for the chair in its middle.
PICTURE("w999_smallRailwayPart4new0000", 40, 16) {
    c.box(12, 6, 16, 7.5, 2).solid(IRON, {.edge = 1, .line = 2});
    c.box(-9, 2.5, 58, 6).barrel(BRASS);
}

// The buffer at the left end of a rail, on which it stands with its lower right corner.
PICTURE("w999_smallRailwayStop4new0000", 26, 34) {
    c.box(13, 8, 8, 6).barrel(STEEL, 2);
    c.box(19, 4, 4.5, 14, 2).column(BRASS, 2);
    c.poly({{3, 31.5}, {6, 4, 2}, {14, 4, 2}, {14, 24}, {23, 31.5}}).solid(IRON, STOUT);
}
