// The shop of the floating islands.
#include "kits.h"

static void island(Canvas& c, const Material& ground) {
    c.poly({{-30, 4}, {30, 4}, {18, 18, 3}, {5, 33, 3}, {-8, 22, 2}, {-22, 16, 3}}).solid(OAK);
    c.box(-33, -2, 66, 9, 4).solid(ground);
}
KIT(115, snowIsland) {
    c.poly({{-22, 0}, {-8, -30, 2}, {2, -12}, {10, -20, 2}, {22, 0}}).solid(ENAMEL);
    island(c, ENAMEL);
}
KIT(116, grassIsland) {
    c.box(-3, -14, 6, 14).column(OAK, 2);
    puff(c, 0, -20, .85, VERDIGRIS);
    island(c, VERDIGRIS);
}
KIT(117, desertIsland) {
    c.poly({{-20, 0}, {0, -28, 1}, {20, 0}}).solid(BRASS);
    island(c, PARCHMENT);
}

// ---- power
KIT(118, windmill) {
    c.from(-13, 30).to(0, -6).to(13, 30).from(-8, 18).to(8, 18).tube(STEEL, 4, 2);
    sails(c, 0, -6, COPPER);
}
KIT(119, thunderCloud) {
    bolt(c, 0, 16, 1);
    puff(c, 0, -10, 1.45, STEEL);
}
KIT(120, thunderRod) {
    base(c, 40);
    c.poly({{-10, -30, 1}, {-4, 24}, {-16, 24}}).solid(COPPER);
    for (double y : {2.0, 13.0}) c.box(-20, y, 20, 5, 2).column(ENAMEL, 2);
    bolt(c, 13, -15, 1);
}
KIT(123, engine) {
    springEngine(c, COPPER, BRASS);
    puff(c, 18, 22, .65);
}

// ---- traffic and money
KIT(121, planeFactory) {
    c.poly({{-14, 0, 2}, {6, -2, 2}, {-6, -28, 3}, {-16, -28, 3}}).solid(PARCHMENT);
    c.poly({{-31, 4, 4}, {20, -6, 8}, {31, 0, 5}, {20, 10, 8}, {-26, 12, 3}}).solid(COPPER);
    c.poly({{-12, 6, 2}, {8, 4, 2}, {-4, 30, 3}, {-14, 30, 3}}).solid(PARCHMENT);
    c.oval(32, 0, 2.5, 15).solid(STEEL, FINE);
}
KIT(122, bridge) {
    c.from(-30, 10).to(-16, -16).to(0, 10).to(16, -16).to(30, 10).from(-16, -16).to(16, -16).tube(BRASS, 5, 2, ROUND);
    for (double x : {-32.0, 20.0}) c.box(x, 16, 12, 14, 1).solid(STONE);
    c.box(-35, 9, 70, 8, 2).solid(OAK);
}
KIT(132, cableway) {
    c.from(-34, -14).to(34, -29).tube(STEEL, 3, SEAM);
    c.from(0, -21).to(0, 0).tube(IRON, 5, 2);
    knob(c, BRASS, 0, -22, 6, 2);
    c.box(-20, -2, 40, 31, 7).solid(COPPER);
    for (double x : {-9.0, 9.0}) litWindow(c, x, 10);
}
KIT(124, bank) {
    c.arc(0, -6, 22, pi, 2 * pi).close().ball(COPPER);
    c.box(-27, -6, 54, 31, 1).solid(PARCHMENT);
    base(c, 64, STONE);
    money(c, 0, 9, 11);
}
KIT(125, chest) {
    c.poly({{-30, -22, 14}, {30, -22, 14}, {30, 28, 2}, {-30, 28, 2}}).solid(OAK);
    c.from(-30, 0).to(30, 0).stroke(2.5, INK);
    for (double x : {-22.0, 15.0}) c.box(x, -21, 7, 49).column(BRASS, SEAM);
    c.box(-6, -6, 12, 16, 3).solid(BRASS, FINE);
}

// ---- water, oil and bread
static void ice(Canvas& c) {
    c.poly({{-31, 30, 2}, {-26, 12, 2}, {-8, 17}, {6, 11, 1}, {27, 14, 2}, {31, 30, 2}}).solid(ENAMEL);
}
KIT(126, iceDrill) {
    ice(c);
    c.box(-11, -31, 22, 14, 3).solid(COPPER);
    drillBit(c, 0, -17, .95, STEEL);
}
KIT(127, iceHammer) {
    ice(c);
    c.at(0, -9, 0, .72, [&] { mallet(c, IRON); });
}
static void oilDrop(Canvas& c, double x, double y) {
    c.from(x, y - 13)
        .curve(x - 15, y + 10, x - 4, y + 10, x, y + 10)
        .curve(x + 4, y + 10, x + 15, y + 10, x, y - 13)
        .close();
    c.ball(NIGHT, 2);
}
KIT(128, oilRefinery) {
    base(c, 66);
    pipe(c, BRASS, {{-18, -18}, {12, -18, 8}, {12, -2}}, 5);
    c.box(-29, -30, 18, 54, 7).column(COPPER);
    c.box(-4, -5, 33, 29, 5).column(STEEL);
    oilDrop(c, 12, 10);
}
KIT(129, oilWell) {
    base(c);
    c.from(-24, 24).to(-8, -26).to(8, 24).from(-19, 10).to(3, 10).from(-14, -6).to(-2, -6).tube(BRASS, 5, 2, ROUND);
    oilDrop(c, 20, -12);
}
KIT(130, farm) {
    c.poly({{-27, 29}, {-27, -4}, {-17, -21}, {0, -30}, {17, -21}, {27, -4}, {27, 29}}).solid(COPPER);
    c.box(-13, 4, 26, 25).solid(OAK, FINE);
    c.from(-12, 5).to(12, 28).from(12, 5).to(-12, 28).stroke(3, PARCHMENT.light);
    litWindow(c, 0, -12);
}
KIT(131, field) {
    for (double turn : {-.42, .42, 0.0})
        c.at(0, 28, turn, 1, [&] {
            c.from(0, 0).to(0, -30).tube(BRASS, 3, SEAM);
            c.oval(0, -53, 3.5, 6).ball(BRASS, SEAM);
            for (double y : {-45.0, -37.0, -29.0})
                for (double x : {-4.0, 4.0}) c.oval(x, y, 3.5, 5).ball(BRASS, SEAM);
        });
    base(c, 56, OAK);
}
