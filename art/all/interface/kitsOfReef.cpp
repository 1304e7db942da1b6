// The shop under water: what turns cogs, carries gases and finds gold.
#include "kits.h"

// A mouth for bubbles, open downwards at (x, y); upwards when its size is negative.
static void bell(Canvas& c, double x, double y, double size) {
    c.poly({{x - 7, y - size}, {x + 7, y - size}, {x + size, y}, {x - size, y}}).column(COPPER, 2);
    // The size may be negative, and the collar needs a positive width: -20 gives 45 rather than
    // -35.
    collar(c, BRASS, x, y, 2 * std::abs(size) + 5, 5);
}

// ---- what turns
KIT(14, octopus) {
    for (double side : {-1.0, 1.0}) {
        // The arms start at y = 0, inside the head, which is painted later and hides their roots.
        c.from(side * 10, 0).curve(side * 20, 22, side * 36, 20, side * 31, 4).tube(CORAL, 7, 2, ROUND);
        c.from(side * 4, 0).curve(side * 2, 24, side * 10, 32, side * 18, 26).tube(CORAL, 7, 2, ROUND);
    }
    c.oval(0, -11, 21, 21).ball(CORAL);
    for (double x : {-9.0, 9.0}) {
        bezel(c, BRASS, x, -4, 8, 2.5);
        c.disc(x, -4, 5.5).fill(ENAMEL.light);
        c.box(x - 3.5, -5.5, 7, 3.5, 1.7).fill(INK);
    }
}
KIT(28, squirrelWheel) {
    cog(c, BRASS, 0, 0, 30, 18, 0);
    c.disc(0, 0, 23).fill(ABYSS, SEAM);
    c.from(-4, 12).curve(-22, 12, -20, -4, -14, -12).curve(-2, -16, -4, 0, -4, 12).close().solid(FUR, STOUT);
    c.oval(2, 11, 10, 7).ball(FUR, SEAM);
    // The ear goes before the head, which covers its root.
    c.poly({{6, -2}, {7, -11, 1}, {12, -3}}).fill(FUR.body, 1);
    c.oval(11, 2, 7, 5.5).ball(FUR, SEAM);
    c.disc(13, 1, 1.4).fill(INK);
}
KIT(90, gearbox) {
    // Only the casing with its window is turned; the cogs are placed in the icon's own frame and
    // have to be moved by hand if the angle changes.
    c.at(0, 0, -.55, 1, [&] {
        c.box(-16, -30, 32, 60, 12).solid(COPPER);
        c.box(-9, -15, 18, 30, 6).fill(ABYSS, SEAM);
        for (double y : {-8., 0., 8.}) c.from(-6, y + 2.5).to(6, y - 2.5).stroke(3.5, BRASS.light, 1, ROUND);
    });
    cog(c, BRASS, 6, -24, 7, 7, 0);
    cog(c, BRASS, -6, 22, 10, 8, 0);
}
KIT(23, tapAccumulator) {
    bell(c, 0, -24, -20);
    c.box(-32, -10, 64, 36, 18).barrel(BRASS);
    c.box(-21, -4, 42, 24, 11).fill(ABYSS, SEAM);
    c.glow(0, 8, 18, VENT, .9);
    // The bolt, the glow and the window share the tank's middle: -10 + 36 / 2 = 8.
    bolt(c, 0, 8, .8);
}

// ---- gases
KIT(20, bubbleTube) {
    // The same line is painted twice, 21 wide in ink and 17 wide in colour, which leaves an
    // outline of 2 on either side.
    c.from(-14, 18).to(14, -16).stroke(21, INK);
    c.from(-14, 18).to(14, -16).stroke(17, mix(VENT, ABYSS, .45));
    bubble(c, 0, 1, 7);
    bell(c, -15, 28, 14);
    bell(c, 15, -26, -14);
}
KIT(21, duplicator) {
    bubble(c, 0, 25, 8);
    c.box(-31, -6, 62, 20, 10).barrel(BRASS);
    for (double x : {-13.0, 13.0}) {
        lamp(c, x, 4, 5, true);
        bubble(c, x, -21, 10);
    }
}
KIT(38, bubbleSwitch) {
    // Both pipes start at (0, 8), and the knob hides the place where they meet. Only the right one
    // gets a bubble, in the direction of the arrow.
    for (double side : {-1.0, 1.0}) pipe(c, COPPER, {{0, 8}, {side * 24, 8, 10}, {side * 24, -10}}, 11);
    bell(c, 0, 29, 15);
    knob(c, BRASS, 0, 6, 13);
    arrow(c, 1, 6, 0, .6);
    bubble(c, 24, -22, 9);
}
KIT(32, gasMixer) {
    for (double x : {-26., 26.}) {
        c.box(x - 8, -24, 16, 50, 8).column(COPPER, 2);
        c.disc(x, -14, 4).fill(x < 0 ? VENT : NEON, 1);
    }
    knob(c, PEARL, 0, 6, 20);
    c.disc(0, 6, 13).fill(ABYSS, SEAM);
    // Three vanes, a third of a turn apart about the dial's centre, have a colour that neither
    // inlet shows.
    for (int i = 0; i < 3; i++)
        c.at(0, 6, i * 2 * pi / 3, 1, [&] { c.from(0, 0).curve(1, -7, 8, -7, 10, 0).stroke(3, HELIUM, 1, ROUND); });
}
static void gasTank(Canvas& c) {
    c.box(-27, 6, 54, 24, 11).barrel(COPPER);
    for (double x : {-13., 13.}) flange(c, BRASS, x, 18, 6, 28);
}
KIT(33, neonTank) {  // a glowing tube
    // The zigzag is traced anew for every layer, each narrower than the last: dark outline,
    // colour, bright core. The glow must lie below them all.
    const auto tube = [&](double width, Color color) {
        c.from(-23, -4).to(-12, -26).to(0, -6).to(12, -26).to(23, -4).stroke(width, color, 1, ROUND);
    };
    c.glow(0, -14, 36, NEON, .9);
    tube(11, INK);
    tube(7, NEON);
    tube(2.6, BLAZE);
    for (double x : {-23., 23.}) collar(c, BRASS, x, 1, 12, 9);
    gasTank(c);
}
KIT(34, heliumTank) {  // a small balloon
    c.from(0, -2).curve(5, 2, -5, 4, 0, 10).stroke(2.5, INK);
    // The tank covers the lower end of the string, and the balloon, painted after the knot, covers
    // the knot's tip.
    gasTank(c);
    c.poly({{0, -8}, {6, 2, 1}, {-6, 2, 1}}).fill(HELIUM, 2);
    c.from(0, -4).curve(-12, -8, -17, -16, -17, -21).curve(-17, -38, 17, -38, 17, -21).curve(17, -16, 12, -8, 0, -4);
    // The five tones are mixed on the spot, from light to dark as in the other materials.
    c.close().ball({WHITE, mix(HELIUM, WHITE, .5), HELIUM, mix(HELIUM, TURF.shade, .5), TURF.shade});
}

// ---- gold
KIT(24, drill) {
    drillBit(c, 0, -2, .95, STEEL);
    c.from(-29, -6).curve(-20, -40, 20, -40, 29, -6).close().ball(PEARL);
    // The collar covers the flat edge of the dome at -6, so it follows both dome and bit.
    c.box(-32, -9, 64, 8, 4).barrel(COPPER, 2);
    lamp(c, 0, -20, 5, true);
}
KIT(30, waterFilter) {
    c.poly({{-28, -28}, {28, -28}, {15, 12}, {-15, 12}}).fill(mix(VENT, ABYSS, .6), 2);
    money(c, 0, -4, 9);
    collar(c, BRASS, 0, -27, 62, 7);
    c.from(-21, 12).curve(-20, 38, 20, 38, 21, 12).close().ball(PEARL);
    // It hides the seam between funnel and bowl, which meet at 12.
    collar(c, BRASS, 0, 11, 46, 7);
}
