// The shop of the assembly line, and what was once tried out there.
#include "kits.h"

// The fourth argument is given only where a shop wants another value; `cog2to1` in the sea's shop
// leaves it out and takes the default.
KIT(51, bigCog2to1) { ratioCog(c, IRON, "2", 22); }

KIT(151, digger) {
    lumps(c, STONE, -20, 30);
    rod(c, OAK, 24, -26, 2, 4, 6);
    // The blade turns by .63 radians to lie in line with its handle: the rod runs from (24, -26)
    // to (2, 4), 22 left and 30 down, and atan(22 / 30) is about .63. Move either end of the rod
    // and this angle must change too.
    c.at(-2, 10, .63, 1, [&] {
        c.poly({{-12, -10, 2}, {12, -10, 2}, {11, 9, 6}, {0, 19, 3}, {-11, 9, 6}}).solid(STEEL);
    });
    cog(c, BRASS, 22, -20, 9, 8, 0);
}
KIT(152, vegetableStand) {
    for (double x : {-24.0, 24.0}) c.box(x - 2, -20, 4, 34).column(OAK, 2);
    for (double x : {-14.0, 0.0, 14.0}) c.disc(x, 7, 7).ball(x == 0 ? VERDIGRIS : COPPER, 2);
    // Painted after the posts and the wares, whose lowest 3 units it covers.
    c.box(-29, 11, 58, 19, 2).solid(OAK);
    c.poly({{-25, -29, 2}, {25, -29, 2}, {33, -14, 2}, {-33, -14, 2}}).solid(PARCHMENT);
}
KIT(153, seller) {
    c.poly({{-13, 4, 8}, {13, 4, 8}, {22, 30, 2}, {-22, 30, 2}}).solid(COPPER);
    c.box(-9, 12, 18, 18).fill(PARCHMENT.light, SEAM);
    c.disc(0, -8, 13).ball(BRASS);
    c.from(-19, -17).to(-10, -18).curve(-10, -34, 10, -34, 10, -18).to(19, -17).close().solid(OAK, STOUT);
    for (double x : {-5.0, 5.0}) c.disc(x, -7, 2).fill(INK);
}
