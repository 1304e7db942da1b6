// A side lamp: the picture of the cover is laid exactly over that of the light.
#include "paintbox.h"

static Canvas& lampGlass(Canvas& c) { return c.poly({{9, 16}, {27, 16, 8}, {27, 32, 8}, {9, 32}}); }

PICTURE("w999_submarineLight4deepwick0000", 48, 48) {
    c.glow(24, 24, 24, FLAME, .8);
    litPane(lampGlass(c), 18, 24, 13);
}

PICTURE("w999_narrMachineSideBulbCover4new0000", 48, 48) {
    lampGlass(c).fill(BRASS.shade, 0, .3);
    lampGlass(c).stroke(2, INK);
    c.from(19, 16).to(19, 32).stroke(SEAM, BRASS.shade);
    c.box(2, 13, 9, 22, 2).barrel(BRASS, 2);
}
