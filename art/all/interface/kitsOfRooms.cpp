// The shop of the assembly line, and what was once tried out there.
#include "kits.h"

KIT(2, steamEngine) {
    base(c);
    c.box(-22, -30, 10, 22, 2).column(IRON);
    c.box(-28, -10, 36, 32, 8).barrel(COPPER);
    rod(c, STEEL, 8, 6, 24, -2, 6);
    cog(c, BRASS, 19, 3, 13, 10, 4);
}
KIT(51, bigCog2to1) { ratioCog(c, IRON, "2", 22); }
KIT(42, windupEngine) {
    base(c);
    cog(c, COPPER, -6, -14, 13, 10, 4);
    c.from(14, 8).to(24, 8).tube(STEEL, 6, 2);
    c.box(-26, -6, 40, 30, 6).solid(BRASS);
    for (double y : {-1.0, 16.0}) c.disc(27, y, 6).tube(COPPER, 5, 2);
}
KIT(57, electricGenerator) {
    base(c);
    for (double x : {-20.0, 20.0}) {
        c.box(x - 5, -8, 10, 32, 2).column(COPPER);
        knob(c, BRASS, x, -16, 10);
    }
    bolt(c, 0, -12, .9);
}

// ---- below the ground
KIT(52, coalMine) { mine(c, STONE, NIGHT); }
KIT(53, drone) {
    for (double side : {-1.0, 1.0}) {
        c.oval(side * 21, -16, 12, 4).solid(STEEL, FINE);
        rod(c, IRON, side * 21, -14, side * 8, 0, 5);
        c.from(side * 10, 12).to(side * 15, 27).tube(IRON, 5, 2, ROUND);
    }
    c.oval(0, 4, 19, 14).ball(BRASS);
    c.disc(0, 4, 7).fill(rgb(0xFFEDB0), 2);
}
KIT(54, sonar) {
    for (double r : {17.0, 27.0, 37.0}) c.arc(0, -8, r, .22 * pi, .78 * pi).stroke(4, FLAME, 1.3 - r / 50, ROUND);
    c.poly({{-8, -30, 4}, {8, -30, 4}, {16, -4, 2}, {-16, -4, 2}}).solid(BRASS);
    knob(c, COPPER, 0, 0, 5);
}
KIT(55, drillExpansion) {
    c.box(-5, -31, 10, 36).column(STEEL);
    for (double y : {-26.0, -12.0}) c.box(-11, y, 22, 7, 2).column(COPPER, 2);
    drillBit(c, 0, 2, .8, STEEL);
    arrow(c, 26, 8, pi / 2, .9);
}
KIT(151, digger) {
    lumps(c, STONE, -20, 30);
    rod(c, OAK, 24, -26, 2, 4, 6);
    c.at(-2, 10, .63, 1, [&] {
        c.poly({{-12, -10, 2}, {12, -10, 2}, {11, 9, 6}, {0, 19, 3}, {-11, 9, 6}}).solid(STEEL);
    });
    cog(c, BRASS, 22, -20, 9, 8, 0);
}
KIT(152, vegetableStand) {
    for (double x : {-24.0, 24.0}) c.box(x - 2, -20, 4, 34).column(OAK, 2);
    for (double x : {-14.0, 0.0, 14.0}) c.disc(x, 7, 7).ball(x == 0 ? VERDIGRIS : COPPER, 2);
    c.box(-29, 11, 58, 19, 2).solid(OAK);
    c.poly({{-25, -29, 2}, {25, -29, 2}, {33, -14, 2}, {-33, -14, 2}}).solid(PARCHMENT);
}
KIT(153, seller) {
    c.poly({{-13, 4, 8}, {13, 4, 8}, {22, 30, 2}, {-22, 30, 2}}).solid(COPPER);
    c.box(-9, 12, 18, 18).fill(PARCHMENT.light, SEAM);
    c.disc(0, -8, 13).ball(BRASS);
    c.from(-19, -17).to(-10, -18).curve(-10, -34, 10, -34, 10, -18).to(19, -17).close().solid(OAK, FINE);
    for (double x : {-5.0, 5.0}) c.disc(x, -7, 2).fill(INK);
}
