// The shop of the workshop. Each icon keeps the shape and the colours of its machine, and leaves out the rest.
#include "interface.h"
#include "kits.h"

// ---- wheels and engines
KIT(147, cog1to1) { ratioCog(c, PARCHMENT, "1", 10); }
KIT(71, cog2to1, PLANNED) { ratioCog(c, BRASS, "2"); }
KIT(72, cog3to1) { ratioCog(c, COPPER, "3", 20); }
KIT(73, engine) {
    cog(c, BRASS, -4, 10, 20, 10, 5);
    c.from(16, -5).to(30, -5).tube(STEEL, 6, 2);
    c.box(27, -11, 8, 12, 2).barrel(BRASS, 2);
    for (double x : {-18.0, -4.0, 10.0}) c.box(x - 5, -28, 10, 14, 4).column(COPPER, 2);
    // Covers the lowest 3 units of the chimneys and the upper part of the cog, so that both seem
    // to stand behind it. The two bands come after it, to grip its ends.
    c.box(-30, -17, 52, 24, 4).barrel(VERDIGRIS);
    for (double x : {-33.0, 18.0}) c.box(x, -19, 7, 28, 2).barrel(BRASS, 2);
}

// ---- coins
KIT(75, moneyMachine) { mint(c, VERDIGRIS); }
KIT(74, moneyBox) {
    c.poly({{-20, -28, 2}, {20, -28, 2}, {12, -16}, {-12, -16}}).solid(COPPER);
    safe(c, IRON);
}
KIT(76, roller) {
    // Each post is cut to meet the sloping rail, which falls 14 over a length of 68, about a
    // fifth. At x = -20 the top is 14 - 4 = 10, at x = 20 it is 18, and both posts end at 30,
    // since x / 5 cancels out.
    for (double x : {-20.0, 20.0}) c.box(x - 3, 14 + x / 5, 6, 16 - x / 5).column(IRON, 2);
    c.from(-34, 7).to(34, 21).tube(STEEL, 7);
    money(c, 2, -8, 17);
}
KIT(81, interest, PLANNED) {
    c.box(-29, -28, 58, 58, 7).solid(IRON);
    c.ticket(-24, -23, 48, 48, 4).solid(VERDIGRIS, STOUT);
    c.disc(0, 1, 19).solid(BRASS, STOUT);
    c.from(-7, 12).to(7, -10).stroke(4, INK, 1, ROUND);
    // The rings of a percent sign: side -1 puts one at (-8, -4), upper left of the stroke, and
    // side 1 the other at (8, 6), lower right. Both are measured from (0, 1), the middle of the
    // dial.
    for (double side : {-1.0, 1.0}) c.disc(side * 8, 1 + side * 5, 3.4).stroke(3, INK);
}
KIT(82, booster, PLANNED) {
    base(c, 62);
    c.box(-28, -29, 34, 20, 3).solid(VERDIGRIS);
    c.box(-29, -11, 38, 35, 5).solid(COPPER);
    c.box(8, -30, 20, 54, 4).solid(BRASS);
    c.box(12, -25, 12, 44, 3).fill(GLASS.deep);
    for (double y : {-14.0, -1.0, 12.0}) c.from(13, y).to(18, y - 6).to(23, y).stroke(3.4, VERDIGRIS.glint);
    glowing(c, -10, 7, 10, EMBER);
    c.disc(-10, 7, 11).tube(BRASS, 3, SEAM);
}
KIT(189, trampoline) {
    spring(c, STEEL, 0, 9, 26, 24, 3);
    base(c, 36);
    c.poly({{-30, 4}, {30, 4}, {20, 13, 3}, {-20, 13, 3}}).column(COPPER);
    c.box(-33, -1, 66, 7, 3).barrel(BRASS, 2);
    money(c, 6, -20, 12);
}
KIT(190, stomper, PLANNED) {
    for (double x : {-21.0, 21.0}) c.box(x - 3, 8, 6, 23).column(STEEL, 2);
    money(c, 0, 22, 10);
    c.poly({{-13, -14}, {-9, -31, 2}, {9, -31, 2}, {13, -14}}).solid(COPPER);
    c.poly({{-25, 6}, {-25, -16, 9}, {25, -16, 9}, {25, 6}}).solid(VERDIGRIS);
    cog(c, BRASS, 0, -6, 7, 8, 0);
    c.box(-29, 4, 58, 7, 2).barrel(BRASS, 2);
}

// ---- ore and blows
KIT(83, oreMine, PLANNED) {
    mine(c, IRON, BRASS);
    // Only the first entry names its type; the list takes `Circle` from it, and the bare braces
    // that follow are converted to the same.
    for (const Circle& vein : {Circle{-4, -15, 4}, {14, -9, 2.6}, {-25, 17, 2.6}})
        c.disc(vein.x, vein.y, vein.radius).fill(FLAME, SEAM);
}
KIT(96, wagonsAccelerator) {
    for (double y : {-16.0, -7.0, 2.0}) c.from(-35, y).to(-22, y).stroke(4, FLAME, 1, ROUND);
    c.box(-18, 20, 40, 12, 2).solid(COPPER);
    c.box(-33, 13, 68, 9, 3).solid(IRON);
    wagon(c, 8, -7, VERDIGRIS);
}
KIT(85, hammer) { mallet(c, IRON); }
KIT(95, fieldGenerator) {
    for (double side : {-1.0, 1.0}) c.from(side * 32, 31).to(side * 27, -24).tube(IRON, 7, 2, ROUND);
    // With y pointing down, pi to 2 * pi is the upper half of the circle. Its flat lower edge at y
    // = -14 disappears under the brass collar, which starts at -15 and is painted later.
    c.arc(0, -14, 15, pi, 2 * pi).close().ball(COPPER);
    c.box(-27, -13, 54, 9).barrel(COPPER, 2);
    c.box(-18, -15, 36, 13, 3).solid(BRASS);
    bolt(c, 0, 16, .95);
}

// ---- steam and balloons
KIT(86, vaporCollector, PLANNED) {
    puff(c, 8, -23, .75);
    base(c, 48);
    c.box(-33, -11, 66, 36, 11).barrel(COPPER);
    for (double x : {-24.0, 19.0}) c.box(x, -13, 5, 40, 1).barrel(BRASS, SEAM);
    c.box(-13, 0, 26, 14, 7).solid(GLASS, STOUT);
}
static void stripedBalloon(Canvas& c, double x, double y, double size) {
    balloon(c, x, y, size, PARCHMENT);
    // The stripe is given about the balloon's own centre and moved and scaled along with it. So it
    // fits the balloon of the pump at .88 and that of the booster at 1 without numbers of its own.
    c.at(x, y, 0, size, [&] { c.box(-19.5, -9, 39, 8, 1).fill(VERDIGRIS.body, SEAM); });
}
KIT(84, pump, PLANNED) {
    stripedBalloon(c, 0, -10, .88);
    base(c, 48);
    c.poly({{-19, 24}, {-17, 10, 8}, {17, 10, 8}, {19, 24}}).ball(COPPER);
}
KIT(94, pumpBooster) {
    stripedBalloon(c, -10, -2, 1);
    bolt(c, 20, 8, 1.2);
}
KIT(148, beacon, PLANNED) {
    // Four bars in one path: two legs and two rungs. The rungs end on the legs, which go 8 inwards
    // over a height of 36: at y = 21 the left leg is at -14 + 8 * 9 / 36 = -12. If the legs move,
    // the rungs' ends must be worked out again.
    c.from(-14, 30).to(-6, -6).from(14, 30).to(6, -6).from(-9, 8).to(9, 8).from(-12, 21).to(12, 21).tube(BRASS, 4, 2);
    for (double side : {-1.0, 1.0})
        c.poly({{side * 6, -15}, {side * 38, -29}, {side * 38, -1}})
            .fade(side * 6, 0, side * 38, 0, {{0, FLAME}, {1, FLAME, .1}});
    c.box(-9, -23, 18, 17, 2).fill(BRIGHT, 2);
    roof(c, -22, 26, 10, COPPER);
}
KIT(149, fueler) {
    c.poly({{-18, -8}, {-35, -24, 2}, {-35, 8, 2}}).solid(COPPER, STOUT);
    c.box(-8, 5, 26, 11, 4).solid(OAK, STOUT);
    c.oval(3, -8, 31, 16).ball(PARCHMENT);
    c.oval(3, -8, 29, 4.5).fill(VERDIGRIS.body, SEAM);
    c.at(5, 32, 0, .75, [&] { lumps(c, BRASS, 0, 0); });
}

// ---- narrativium
KIT(88, workshopPortal, PLANNED) { portal(c, BRASS, VERDIGRIS.glint); }
KIT(89, portalAmplifier) {
    c.poly({{-14, 10, 3}, {14, 10, 3}, {22, 30, 2}, {-22, 30, 2}}).solid(COPPER);
    // Two arcs of .9 radians, centred on the right (0) and on the left (pi), about the same point
    // as the ring below.
    for (double side : {0.0, pi}) c.arc(0, -8, 32, side - .45, side + .45).stroke(4, FLAME, 1, ROUND);
    c.disc(0, -8, 19).fill(GLASS.body);
    glowing(c, 0, -8, 10, VERDIGRIS.light);
    // Comes last, so that its width covers the rim of the glass, which has the same radius.
    c.disc(0, -8, 19).tube(BRASS, 6);
}
KIT(91, workshopNarrativium) { narrativiumMachine(c, BRASS); }
