// The hose between the vapour collector and the balloon pumps. Its pieces stand upright and swell one by one.
#include "paintbox.h"

PICTURE("w004_steamLineSegment4new0000", 28, 38) {
    c.box(4.5, 2.5, 19, 33, 7).column(COPPER);
    for (double y : {13.0, 25.0}) c.from(5, y).to(23, y).stroke(SEAM, COPPER.deep, .7);
}

PICTURE("w004_steamLineNode4new0000", 36, 36) {
    c.disc(18, 18, 15).even(BRASS, {18, 18, 15});
    nut(c, 18, 18, 7);
}

// Its wide end, below, sits on the machine.
PICTURE("w004_steamLineEntry4new0000", 38, 26) {
    c.box(7, 2.5, 24, 16, 3).column(BRASS);
    collar(c, BRASS, 19, 19, 32, 9);
}
