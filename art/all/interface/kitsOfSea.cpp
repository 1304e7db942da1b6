// The shop under water.
#include "kits.h"

KIT(3, cog2to1) { ratioCog(c, STEEL, "2"); }
KIT(10, engine) {
    springEngine(c, STEEL, COPPER);
    bubble(c, 26, -22, 7);
}
KIT(13, hammer) {
    mallet(c, STEEL);
    bubble(c, 18, -20, 8);
}
KIT(23, tapAccumulator) {
    c.box(-7, -28, 14, 9, 2).column(STEEL);
    c.box(-18, -20, 36, 50, 6).column(COPPER);
    bolt(c, 0, 6, 1);
}
KIT(24, drill) {
    c.box(-16, -30, 32, 24, 4).solid(IRON);
    drillBit(c, 0, -5, 1);
}
KIT(69, portalOfSea) { portal(c, STEEL, VERDIGRIS.light); }
KIT(70, narrativiumOfSea) { narrativiumMachine(c, STEEL); }

// ---- creatures and boats
KIT(14, octopus) {
    for (double side : {-1.0, 1.0}) {
        c.from(side * 10, 0).curve(side * 20, 22, side * 36, 20, side * 31, 4).tube(COPPER, 7, 2, ROUND);
        c.from(side * 4, 0).curve(side * 2, 24, side * 10, 32, side * 18, 26).tube(COPPER, 7, 2, ROUND);
    }
    c.oval(0, -12, 18, 19).ball(COPPER);
    for (double x : {-7.0, 7.0}) {
        c.disc(x, -6, 4.5).fill(ENAMEL.light, SEAM);
        c.disc(x, -5, 2).fill(INK);
    }
}
KIT(15, submarines) {
    c.from(2, -12).to(2, -26).to(12, -26).tube(STEEL, 5, 2);
    c.poly({{-22, 6}, {-35, -6, 2}, {-35, 18, 2}}).solid(COPPER, FINE);
    c.box(-8, -17, 20, 12, 3).solid(COPPER, FINE);
    c.oval(3, 6, 30, 16).ball(BRASS);
    for (double x : {-10.0, 3.0, 16.0}) c.disc(x, 6, 4).fill(GLASS.light, SEAM);
}
KIT(19, crab) {
    for (double side : {-1.0, 1.0}) {
        for (double out : {22.0, 32.0})
            c.from(side * 10, 12).to(side * out, 16).to(side * out, 28).tube(IRON, 4, 2, ROUND);
        c.from(side * 14, 4).to(side * 26, -8).tube(COPPER, 5, 2);
        c.arc(side * 25, -17, 7, -.25 * pi, 1.25 * pi).tube(COPPER, 6, 2, ROUND);
        knob(c, ENAMEL, side * 7, -9, 4, 2);
    }
    c.oval(0, 8, 21, 13).ball(COPPER);
}
KIT(26, whaleHorn) {
    base(c, 40);
    c.from(-14, 24).curve(-26, 0, -14, -14, 2, -12).tube(COPPER, 9);
    c.poly({{0, -18, 1}, {26, -32, 3}, {26, 10, 3}, {0, -6, 1}}).solid(BRASS);
}
KIT(28, squirrelWheel) {  // what keeps it running
    base(c);
    wheel(c, BRASS, 0, -2, 27, 0);
    c.disc(0, -2, 18).solid(NIGHT, {.edge = 0, .line = 2});
    c.from(-8, -4).curve(-9, 6, -4, 11, 0, 13).curve(4, 11, 9, 6, 8, -4).close().solid(BRASS, FINE);
    c.box(-10.5, -10, 21, 8, 4).solid(OAK, FINE);
    c.box(-1.5, -15, 3, 6, 1).fill(OAK.body, SEAM);
}

// ---- air and gases
KIT(20, bubbleTube) {
    pipe(c, COPPER, {{-33, 20}, {12, 20, 14}, {12, -8}}, 15);
    collar(c, BRASS, 12, -6, 22, 8);
    bubble(c, 12, -22, 9);
}
KIT(21, duplicator) {
    bubble(c, 0, 23, 8);
    c.box(-26, -3, 52, 13, 6).solid(BRASS);
    for (double x : {-13.0, 13.0}) bubble(c, x, -19, 11);
}
KIT(38, bubbleSwitch) {
    for (double side : {-1.0, 1.0}) c.from(0, 30).to(0, 6).to(side * 23, -16).tube(COPPER, 13);
    knob(c, BRASS, 0, 6, 10);
    bubble(c, 25, -22, 8);
}
KIT(30, waterFilter) {
    c.poly({{-28, -28, 2}, {28, -28, 2}, {6, 2}, {6, 10}, {-6, 10}, {-6, 2}}).solid(STEEL);
    c.from(-19, -20).to(19, -20).from(-12, -11).to(12, -11).stroke(2.5, STEEL.deep);
    money(c, 0, 22, 9);
}
KIT(32, gasMixer) {
    c.poly({{-7, -26}, {7, -26}, {7, -10}, {28, 30, 7}, {-28, 30, 7}, {-7, -10}}).solid(GLASS);
    c.poly({{-13, 5}, {13, 5}, {24, 28, 5}, {-24, 28, 5}}).fill(EMBER);
    c.box(-11, -31, 22, 7, 2).solid(BRASS, FINE);
    bubble(c, -5, 16, 5);
    bubble(c, 4, -2, 4);
}
static void gasTank(Canvas& c, const Material& m, double width, Color gas) {
    base(c, 44);
    c.box(-5, -31, 10, 10).column(BRASS, 2);
    c.box(-width / 2, -23, width, 47, width / 2.2).column(m);
    c.disc(0, 0, 10).fill(gas, 2);
    gloss(c, 0, 0, 10);
}
KIT(33, neonTank) { gasTank(c, COPPER, 32, EMBER); }
KIT(34, heliumTank) { gasTank(c, STEEL, 50, FLAME); }
