// The shop of the assembly line: its building, and the blue machines along the coins' route.
#include "kits.h"

// Only the upper corners are cut off; the lower ones stay square. At x = -10 with a width of 42
// and a cut of 8, the top edge runs from -2 to 24. The cut must not exceed half the width, or that
// edge would turn back on itself.
static void cobalt(Canvas& c, double x, double y, double width, double height, double cut) {
    const double right = x + width, bottom = y + height;
    c.poly({{x, y + cut}, {x + cut, y}, {right - cut, y}, {right, y + cut}, {right, bottom}, {x, bottom}})
        .solid(COBALT);
}

static void girder(Canvas& c, double left, double y, double width) { c.box(left, y, width, 6, 1).solid(IRON, STOUT); }

// The bottom stays at 28 whatever the top is, so a higher top makes a taller room. The inner wall
// ends at top + 4 + 22 - top = 26 and leaves 2 of brick below it.
static void storey(Canvas& c, double top, Color wall) {
    c.box(-33, top, 66, 28 - top).solid(BRICK);
    c.box(-26, top + 4, 52, 22 - top).fill(wall, SEAM);
    // The same box is laid out again to clip the lamp's light, which would otherwise spill over
    // the bricks.
    c.box(-26, top + 4, 52, 22 - top).inside([&] { glowing(c, 0, top + 14, 6, FLAME); });
    c.poly({{-9, top + 14}, {-3, top + 5}, {3, top + 5}, {9, top + 14}}).solid(IRON, STOUT);
    // The girders cover the upper and lower edges of the bricks, and the foot of whatever stands
    // on the storey, so callers paint that first.
    for (double y : {top - 2, 25.}) girder(c, -35, y, 70);
}

// ---- the building
KIT(35, room) {
    for (double x : {-33., -11., 11.}) c.poly({{x, -16}, {x + 5, -31}, {x + 22, -16}}).solid(BRICK, STOUT);
    storey(c, -15, PLASTER.body);
}
KIT(41, cellar) {
    c.box(-37, -30, 74, 12, 3).solid(OAK, STOUT);
    storey(c, -17, NIGHT.body);
}
KIT(36, balcony) {
    c.box(-33, -31, 14, 62, 1).solid(BRICK);
    c.from(-19, 28).to(14, 12).tube(IRON, 5, 2);
    // The bars are only collected here; the next statement adds the rail and paints them all as
    // one tube. The floor then hides their feet.
    for (double x : {-7., 5., 17., 29.}) c.from(x, -12).to(x, 8);
    c.from(-19, -12).to(32, -12).tube(STEEL, 4, SEAM);
    c.box(-19, 5, 52, 9, 1).solid(OAK);
}
KIT(37, tower) {
    c.poly({{-17, 31}, {-11, -20}, {11, -20}, {17, 31}}).column(BRICK);
    collar(c, IRON, 0, 16, 32, 4);
    glowing(c, 0, -4, 6, FLAME);
    for (double x : {-22., -7., 7., 22.}) c.from(x, -32).to(x, -22);
    c.from(-23, -32).to(23, -32).tube(STEEL, 3, SEAM);
    girder(c, -26, -23, 52);
}
KIT(40, door) {
    c.poly({{-22, -31, 22}, {22, -31, 22}, {22, 30}, {-22, 30}}).solid(BRASS);
    c.poly({{-15, -24, 15}, {15, -24, 15}, {15, 30}, {-15, 30}}).fill(NIGHT.body, SEAM);
    arrow(c, 0, 4, 0);
}
KIT(39, trapdoor) {
    c.poly({{-26, -18}, {26, -18}, {17, 8, 2}, {-17, 8, 2}}).column(COPPER);
    c.poly({{-25, -28, 2}, {25, -28, 2}, {33, -13, 2}, {-33, -13, 2}}).solid(BRASS, STOUT);
    c.poly({{-21, -25}, {21, -25}, {25, -17}, {-25, -17}}).fill(NIGHT.deep);
    money(c, 0, 19, 12);
}

// ---- coins
KIT(0, moneyProducer) {
    // The pipes reach 4 below the cabinet's top edge at -22 and vanish behind it.
    for (double x : {8., 22.}) c.box(x - 3, -32, 6, 14, 1).column(COPPER, 2);
    cobalt(c, -10, -22, 42, 48, 8);
    c.box(5, -9, 21, 33, 4).fill(SIGNAL.deep, SEAM);
    base(c, 66);
    cog(c, BRASS, -16, 4, 17, 12, 5);
    money(c, 16, 13, 9);
}
KIT(1, moneyReceiver) {
    c.poly({{-18, -30}, {18, -30}, {10, -18}, {-10, -18}}).column(COPPER);
    cobalt(c, -30, -19, 60, 49, 8);
    wheel(c, BRASS, 0, 5, 14, 6);
}
KIT(44, stomper) {
    for (double x : {-29., 19.}) c.box(x, -10, 10, 41, 1).solid(COBALT, STOUT);
    c.box(-4, -10, 8, 10).column(STEEL, 2);
    c.poly({{-9, -3, 1}, {9, -3, 1}, {13, 7, 1}, {-13, 7, 1}}).column(BRASS, 2);
    // The head ends at -10, where the posts and the piston begin. The stamp stops at 7 and the
    // coin's top is at 11, so a gap of 4 remains between them.
    cobalt(c, -32, -31, 64, 21, 8);
    for (double x : {-12., -2., 8.}) c.box(x, -26, 4, 11, 2).fill(COBALT.deep);
    money(c, 0, 21, 10);
}
KIT(45, magnifyingGlass) {
    for (double x : {-31., 22.}) c.box(x, -16, 9, 47, 1).solid(COBALT, STOUT);
    cobalt(c, -33, -30, 66, 15, 6);
    c.disc(0, 8, 20).fill(COBALT.glint);
    money(c, 0, 8, 12);
    // The rim repeats the disc of the glass, but after the coin, so that the coin lies behind it.
    c.disc(0, 8, 20).tube(BRASS, 5, 2);
}
KIT(65, teleporter) {
    cobalt(c, -28, 18, 56, 13, 6);
    glowing(c, 0, -4, 20, COBALT.body);
    c.disc(0, -4, 23).tube(COPPER, 7);
    money(c, 0, -4, 10);
}
KIT(56, pump) { balloonPump(c, COBALT, ENAMEL, COBALT); }
KIT(58, portalOfRooms) { portal(c, COBALT, VERDIGRIS.light); }
KIT(66, narrativiumOfRooms) { narrativiumMachine(c, COBALT); }
