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
KIT(69, portalOfSea) { portal(c, STEEL, VERDIGRIS.light); }
KIT(70, narrativiumOfSea) { narrativiumMachine(c, STEEL); }

// ---- creatures and boats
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

// ---- air and gases
