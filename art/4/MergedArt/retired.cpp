// Machines that only old saves hold.
#include "paintbox.h"

PICTURE("w009_simpleDiggerBase4new0000", 110, 98) {
    c.box(14, 4, 16, 40, 3).column(COPPER);
    c.box(8, 26, 80, 56, 10).solid(VERDIGRIS);
    // Painted last, the base overlaps the housing's lower 4, so no gap shows.
    c.box(3, 78, 104, 17, 4).cast(4).solid(IRON);
    rivets(c, BRASS, 14, 86, 96, 86, 4);
}

PICTURE("w009_simpleDiggerDisk4new0000", 52, 52) {
    c.disc(26, 26, 23).even(BRASS, {26, 26, 23});
    // Sits 13 off the middle, which makes the disk's turning visible.
    c.disc(26, 13, 4).even(STEEL, {26, 13, 4});
}

PICTURE("w009_shovel4new0000", 200, 44) {
    c.box(3, 16, 160, 12, 4).barrel(OAK);
    // The blade starts at 152 and covers the handle's end at 163.
    c.box(152, 3, 45, 38, 12).solid(STEEL);
}

PICTURE("w009_earthPiece4new0000", 34, 30) { c.box(3, 3, 28, 24, 11).solid(OAK); }
