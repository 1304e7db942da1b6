// The shop under water.
#include "kits.h"

KIT(3, cog2to1) { ratioCog(c, STEEL, "2"); }
KIT(10, engine) {
    cog(c, STEEL, 0, 16, 16, 12, 0);
    c.from(-22, 9).to(22, 9).tube(STEEL, 4, 2, ROUND);
    c.box(-31, -26, 62, 32, 15).barrel(COPPER);
    knob(c, BRASS, -15, -10, 11, 2);
    c.box(0, -18, 25, 16, 7).fill(GLASS.deep);
    c.box(0, -18, 25, 16, 7).tube(BRASS, 3, SEAM);
}
KIT(13, hammer) {
    // Handle and head are drawn upright about (0, 0), then turned together by .5 radians about the
    // hinge at (-6, 14). The foot, painted later, hides the handle's lower end. The pin painted
    // last has the same centre and must move with the hinge.
    c.at(-6, 14, .5, 1, [&] {
        rod(c, STEEL, 0, 0, 0, -30, 6);
        c.box(-19, -44, 38, 21, 10).barrel(COPPER);
        for (double x : {-9., 9.}) flange(c, BRASS, x, -33.5, 5, 24);
    });
    c.from(-25, 26).curve(-26, -6, 14, -6, 13, 26).close().ball(BRASS);
    c.box(-29, 23, 46, 8, 4).barrel(COPPER, 2);
    c.disc(-6, 14, 6).fill(ENAMEL.light, SEAM);
}
KIT(69, portalOfSea) {
    c.poly({{-12, 16}, {12, 16}, {28, 31, 2}, {-28, 31, 2}}).column(COPPER, 2);
    for (double x : {-26., 26.}) knob(c, PEARL, x, -23, 8, 2);
    c.at(0, -3, 0, .88, [&] { portal(c, BRASS, VERDIGRIS.light); });
}
KIT(70, narrativiumOfSea) {
    c.poly({{-28, 31, 2}, {-22, 14, 6}, {22, 14, 6}, {28, 31, 2}}).solid(CORAL);
    knob(c, PEARL, 0, -6, 25);
    knob(c, BRASS, 0, -6, 7, 2);
    // The discs stand one radian apart, from -2.4 to 2.6. Six of them span 5 of the circle's 6.28
    // radians, so one gap is wider, about 1.28, and it lies at the bottom.
    for (int i = 0; i < 6; i++) c.at(0, -6, i - 2.4, 1, [&] { c.disc(0, -16, 3.5).fill(FLAME, 1); });
}

// ---- creatures and boats
KIT(15, submarines) {
    c.from(2, -12).to(2, -26).to(12, -26).tube(COPPER, 5, 2);
    c.poly({{-22, 6}, {-35, -8, 2}, {-35, 20, 2}}).solid(COPPER, STOUT);
    c.box(-8, -17, 20, 12, 4).column(BRASS, 2);
    c.oval(3, 6, 30, 16).barrel(BRASS);
    for (double x : {-11., 3., 17.}) c.disc(x, 5, 4.5).fill(FLAME, SEAM);
}
KIT(19, crab) {
    for (double side : {-1., 1.}) {
        for (double out : {22., 32.})
            c.from(side * 10, 12).to(side * out, 16).to(side * out, 28).tube(COPPER, 4, 2, ROUND);
        c.from(side * 14, 4).to(side * 26, -8).tube(STEEL, 4, 2);
        // A claw is a disc with a wedge cut out, as the path starts at the centre. The arc covers
        // 5.45 radians and leaves .83 open round 4.72, which is straight up, so the same angles
        // serve both sides.
        c.from(side * 26, -16).arc(side * 26, -16, 9, -1.15, 4.3).close().ball(COPPER, 2);
        knob(c, PEARL, side * 7, -11, 5, 2);
        c.disc(side * 7, -11, 2).fill(INK);
    }
    c.oval(0, 8, 21, 13).ball(COPPER);
    for (double x : {-6., 6.}) c.disc(x, 9, 4.5).fill(BRASS.light, 1);
}
KIT(26, whale) {
    c.poly({{16, 4}, {22, -18, 3}, {28, -8}, {36, -14, 2}, {30, 10, 4}}).solid(PEARL, STOUT);
    // The outline is needed twice, once to paint the body and once to clip the belly and the band,
    // which run out past it. Returning the canvas lets each use be chained to the path.
    const auto body = [&]() -> Canvas& {
        return c.from(-33, 6)
            .curve(-34, -20, -2, -18, 24, 4)
            .curve(26, 16, 4, 26, -12, 25)
            .curve(-26, 24, -32, 16, -33, 6)
            .close();
    };
    body().solid(PEARL);
    body().inside([&] {
        c.from(-36, 8).curve(-22, 16, 0, 18, 28, 10).to(28, 30).to(-36, 30).close().fill(CORAL.light, SEAM);
        c.from(-1, -16).curve(4, -2, 4, 14, 0, 28).tube(BRASS, 4, 1);
    });
    c.disc(-17, 3, 3).fill(INK);
    bubble(c, -18, -24, 6);
}
