// The shop of the assembly line: its engines, and all that has to do with coal.
#include "kits.h"

KIT(42, windupEngine) {
    c.disc(0, 0, 30).solid(COBALT);
    c.disc(0, 0, 20).fill(COBALT.deep, SEAM);
    // The key is drawn level and turned as a whole. Its bar ends at 10 and its rings begin at 16 -
    // 8 = 8, so they overlap by 2 and stay joined.
    c.at(0, 0, -.6, 1, [&] {
        c.box(-10, -3, 20, 6).solid(BRASS, STOUT);
        for (double x : {-16., 16.}) c.disc(x, 0, 8).tube(BRASS, 6, 2);
    });
    knob(c, STEEL, 0, 0, 5, 2);
}
KIT(2, steamEngine) {
    // The boiler is painted after the funnel and the firebox, because it covers the funnel's foot
    // at -12 and the bricks' upper edge at 6.
    c.poly({{-19, -12}, {-18, -24}, {-23, -32}, {-5, -32}, {-10, -24}, {-9, -12}}).column(IRON, 2);
    c.box(-27, 6, 38, 25, 2).solid(BRICK);
    c.poly({{-17, 15, 8}, {1, 15, 8}, {1, 30}, {-17, 30}}).fill(FLAME, SEAM);
    c.box(-32, -16, 58, 27, 11).barrel(COBALT);
    for (double x : {-17., 9.}) c.box(x - 2, -17, 5, 29, 1).barrel(BRASS, SEAM);
    cog(c, BRASS, 21, 18, 11, 9, 0);
}
KIT(57, electricGenerator) {
    c.box(-5, -6, 10, 28).column(COPPER, 2);
    c.from(-24, -20).curve(-24, 2, 24, 2, 24, -20).tube(COPPER, 4, 2);
    // The knobs sit 3 above the ends of the forked tube and cap them.
    for (double x : {-24., 24.}) knob(c, STEEL, x, -23, 7, 2);
    c.poly({{-20, 31, 2}, {-20, 22}, {-13, 15}, {13, 15}, {20, 22}, {20, 31, 2}}).solid(COBALT);
    bolt(c, 0, -19, .7);
}
KIT(52, coalMine) {
    // The rod's ends must stay hidden: the upper one under the box, the lower one inside the hill,
    // both painted after it.
    rod(c, COPPER, -8, 6, 20, -20, 7);
    c.box(12, -30, 22, 13, 3).solid(COBALT, STOUT);
    c.poly({{-33, 30, 2}, {-33, -2}, {-25, -10}, {-5, -10}, {3, -2}, {3, 30, 2}}).solid(COBALT);
    c.poly({{-25, 14, 6}, {-5, 14, 6}, {-5, 29}, {-25, 29}}).fill(INK);
    knob(c, BRASS, -15, 2, 5, 2);
    for (const auto& [x, y] : {std::pair{23., -6.}, {22., 15.}, {14., 25.}, {28., 25.}}) c.disc(x, y, 6).ball(IRON, 2);
}
KIT(53, drone) {
    // Rotors and legs are mirrored by the sign of side. The legs start at 16, within the body's
    // half width of 20, which covers their upper ends.
    for (double side : {-1., 1.}) {
        c.oval(side * 20, -18, 14, 6).solid(PARCHMENT, STOUT);
        c.from(side * 16, 8).to(side * 26, 18).to(side * 20, 30).tube(BRASS, 4, 2, ROUND);
    }
    c.box(4, -30, 8, 16).column(IRON, 2);
    c.box(-20, -16, 40, 34, 11).solid(COBALT);
    for (double x : {-8., 8.}) c.disc(x, -4, 5).fill(FLAME, 2);
    c.box(-9, 7, 18, 6, 3).fill(EMBER, SEAM);
}
KIT(54, sonar) {
    // The angles lie evenly about .5 pi, which points down here, so the echoes spread below the
    // housing.
    for (double r : {22., 33.}) c.arc(0, -2, r, .28 * pi, .72 * pi).stroke(4, COBALT.light, 1, ROUND);
    c.from(-21, 6).to(-21, -14).curve(-21, -36, 21, -36, 21, -14).to(21, 6).tube(COBALT, 5, 2);
    c.from(-14, -2).curve(-8, -8, -12, -24, 0, -24).curve(12, -24, 8, -8, 14, -2).close().column(BRASS, 2);
    c.box(-29, 2, 58, 10, 3).solid(COBALT, STOUT);
}
KIT(55, drillExpansion) {
    c.at(0, 0, -.5, 1, [&] {
        c.box(-4, -14, 8, 24).column(STEEL, 2);
        drillBit(c, 0, 6, .75, STEEL);
        c.box(-17, -31, 34, 22, 6).solid(COBALT);
        knob(c, BRASS, 0, -20, 6, 2);
    });
}
