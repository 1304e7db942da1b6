#include "paintbox.h"

PICTURE("w478_bgdShelf4new0000", 100, 44) {
    c.from(50, 40).curve(48, 26, 34, 18, 20, 15).tube(IRON, 5, 2);
    c.mirrored(50, [&] { c.from(50, 40).curve(48, 26, 34, 18, 20, 15).tube(IRON, 5, 2); });
    c.box(46, 12, 8, 29, 3).column(IRON, 2);
    board(c, 2.5, 2.5, 95, 13);
}

// Laid end to end, so it is the same along its whole length but for the chair in its middle.
PICTURE("w999_smallRailwayPart4new0000", 40, 16) {
    c.box(12, 6, 16, 7.5, 2).solid(IRON, {.edge = 1, .line = 2});
    c.box(-9, 2.5, 58, 6).barrel(BRASS);
}
