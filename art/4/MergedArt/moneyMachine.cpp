// The money machine is a housing: its gauges, door, pistons, screw and whistle are pictures of their own. It is painted
// about the middle of its lower edge, which is the machine's origin.
#include "paintbox.h"

static void plinth(Canvas& c) {
    c.box(-194, -54, 388, 51.5, 4).box(-86, -42, 116, 28, 8).solid(IRON);
    c.box(-86, -42, 116, 28, 8).pane(.05, .12);
    c.box(-91, -47, 126, 38, 12).box(-86, -42, 116, 28, 8).solid(BRASS, FINE);
    for (double x : {-182.0, 182.0}) rivets(c, BRASS, x, -40, x, -16, 2);
    c.box(-197, -62, 394, 11, 3).barrel(BRASS);
}

static void cabinet(Canvas& c) {
    for (double x : {-164.0, -124.0, -84.0}) collar(c, COPPER, x, -203, 28, 14);
    c.box(-190, -194, 198, 132, 6).solid(VERDIGRIS, {.edge = 2.2});
    c.disc(-141, -135, 38).cast(4).fill(VERDIGRIS.deep);
    c.box(-97, -181, 96, 94, 7).fill(VERDIGRIS.deep, 0, .55);
    c.from(-180, -76).to(-2, -76).stroke(2, BRASS.light, .75);
    c.box(-196, -200, 210, 14, 4).cast(4).barrel(BRASS);
}

// The coins leave through the door in its middle.
static void boiler(Canvas& c) {
    pipe(c, COPPER, {{-36, -200}, {-36, -222, 12}, {60, -222}}, 13);
    collar(c, BRASS, -36, -203, 23, 8);
    pipe(c, COPPER, {{176, -160}, {176, -62}}, 15);
    collar(c, BRASS, 176, -66, 26, 9);
    pipe(c, COPPER, {{140, -170}, {168, -170}}, 18);

    c.poly({{12, -62}, {12, -232, 56}, {148, -232, 56}, {148, -62}}).cast(6).column(COPPER);
    collar(c, BRASS, 107, -228, 28, 10);
    c.box(7, -92, 146, 13, 3).cast(4).column(BRASS);
    rivets(c, BRASS, 20, -85.5, 140, -85.5, 6, 2.6);
    c.disc(80, -159, 54).cast(5).fill(NIGHT.deep);
    c.disc(80, -159, 46)
        .fade({80, -159, 4}, {80, -159, 46}, {{0, BRASS.glint}, {.4, FLAME}, {.75, EMBER}, {1, COPPER.deep}});

    c.disc(168, -170, 22).cast(4);
    bezel(c, BRASS, 168, -170, 22, 6);
    c.disc(168, -170, 16).fill(NIGHT.deep);
}

PICTURE("w004_moneyMachineBase4new0000", 400, 236) {
    c.at(200, 236, [&] {
        cabinet(c);
        boiler(c);
        plinth(c);
    });
}

// Stands on its lower edge.
PICTURE("w004_machineWhistle4new0000", 44, 62) {
    c.from(24, 46).to(37, 36).tube(STEEL, 3.5, 2, ROUND);
    knob(c, COPPER, 37, 35, 4, 2);
    c.box(17, 36, 10, 26).column(COPPER);
    collar(c, BRASS, 22, 46, 17, 7);
    c.box(12, 8, 20, 30, 3).column(BRASS);
    c.poly({{12, 24}, {23, 31}, {12, 31}}).fill(INK);
    collar(c, BRASS, 22, 7, 25, 7);
}

// Turns behind a porthole for as long as the machine runs.
PICTURE("w004_smallSpiral4new0000", 32, 32) {
    c.from(16, 16);
    for (double angle = 0; angle < 4.5 * pi; angle += .15)
        c.to(16 + .92 * angle * std::cos(angle), 16 - .92 * angle * std::sin(angle));
    c.stroke(2.8, BRASS.light, 1, ROUND);
}
