// The mixer, the tanks at the side of the base, and the pump of old saves.
#include "../../shared/sea/sea.h"

// A copper bottle with a round window for the sign of its gas, 62 over the origin, and a slot for its gauge.
static void bottle(Canvas& c, double width, double top, double bottom, double gaugeFoot, double gaugeHeight) {
    knob(c, BRASS, 0, top - 4, 8, 2);
    c.box(-width / 2, top, width, bottom - top, width / 2.2).column(COPPER);
    for (double y : {gaugeFoot - gaugeHeight - 6, gaugeFoot + 12}) collar(c, BRASS, 0, y, width + 5, 9);
    // The slot reaches 5 beyond the gauge at both ends: a gauge 84 high with its foot at 52 gets a
    // slot from -37 to 57.
    c.box(-15, gaugeFoot - gaugeHeight - 5, 30, gaugeHeight + 10, 8).cast(2).solid(BRASS, FINE);
    c.disc(0, -62, 22).cast(2);
    bezel(c, BRASS, 0, -62, 22, 6);
    c.disc(0, -62, 15.5).fill(ABYSS);
}

PICTURE("w002_airMixerTank4deepwick0000", 90, 230) {
    c.at(45, 115, [&] { bottle(c, 76, -98, 98, 52, 84); });
}

PICTURE("w002_airMixerBody4deepwick0000", 280, 240) {
    c.at(140, 120, [&] {
        haze(c, 0, 10, 138, 110, VENT, .5);
        // The ball painted later hides the middle of both pipes. At these heights it is about 75
        // wide to either side, so some 35 of each pipe's end stay in view.
        for (double y : {-18., 40.}) {
            c.box(-110, y - 9, 220, 18).barrel(BRASS);
            bothSides(c, [&] { flange(c, COPPER, 92, y, 9, 28); });
        }
        // The neck must come before the ball, whose top at -70 covers the neck's lower end at -56.
        c.from(-20, -56).curve(-14, -76, -18, -86, -30, -96).to(30, -96).curve(18, -86, 14, -76, 20, -56).close();
        c.column(COPPER);
        c.box(-36, -102, 72, 10, 5).barrel(BRASS);
        c.at(0, 56, [&] { scallop(c, PEARL, 58, 56); });
        c.disc(0, 10, 80).cast(5).ball(PEARL);
        c.disc(0, 10, 64).cast(3);
        bezel(c, BRASS, 0, 10, 64, 12);
        c.disc(0, 10, 51.5).fade({0, 10, 0}, {0, 10, 52}, {{0, rgb(0x2878A0)}, {1, ABYSS}});
        // The rivets sit at 58, midway on the ring between the pane's 51.5 and the rim's 64.
        c.at(0, 10, [&] { around(c, 10, 0, [&](int) { rivet(c, COPPER, 0, -58, 2.6); }); });
    });
}

PICTURE("w002_airMixerWhirl4deepwick0000", 104, 104) {
    c.at(52, 52, [&] {
        // Each arm starts in GASES[2] at the hub. Arms 0 and 2 run out into GASES[0], arms 1 and 3
        // into GASES[1]. The tips lie 49 from the centre, so the whirl can turn without leaving
        // its square, which is 52 to each side.
        around(c, 4, 0, [&](int arm) {
            c.from(0, 0).curve(4, -26, 36, -30, 49, 2).curve(34, -18, 14, -14, 0, 0).close();
            c.fade({0, 0, 0}, {0, 0, 50}, {{0, GASES[2]}, {.4, GASES[arm % 2]}, {1, GASES[arm % 2], .6}});
        });
        c.glow(0, 0, 16, GASES[2], .9);
    });
}

PICTURE("w002_airCollectorExtension4deepwick0000", 120, 244) {
    c.at(60, 122, [&] {
        c.from(-18, 78).curve(-20, 96, -32, 98, -38, 110).to(38, 110).curve(32, 98, 20, 96, 18, 78).close();
        c.column(COPPER);
        c.box(-43, 107, 86, 10, 5).barrel(BRASS);
        c.box(-54, 41, 108, 18).barrel(STEEL);
        bothSides(c, [&] { flange(c, BRASS, 52, 50, 9, 32); });
        // The bottle comes last, for it hides the middle of the steel pipe and the upper end of
        // the foot, which begins at 78 while the bottle ends at 90.
        bottle(c, 86, -104, 90, 40, 70);
    });
}

PICTURE("w002_pumpStand4deepwick0000", 130, 126) {
    c.poly({{14, 118}, {54, 4, 10}, {76, 4, 10}, {116, 118}}).poly({{44, 104, 5}, {65, 44, 5}, {86, 104, 5}});
    c.solid(COPPER);
    c.box(3, 111, 124, 12, 6).barrel(BRASS);
}
PICTURE("w002_pumpShaker4deepwick0000", 240, 80) {
    // Both ends of the rod, at 20 and 220, are covered by what is painted after it.
    c.box(20, 30, 200, 20, 10).barrel(BRASS);
    c.box(3, 3, 34, 74, 17).column(COPPER);
    knob(c, PEARL, 216, 40, 20);
}
