// What carries bubbles: tubes, duplicators and switches.
#include "../../shared/sea/sea.h"

// Glass, so that the bubbles are seen; half a hoop at either end.
PICTURE("w002_airPipeSegment4deepwick0000", 52, 106) {
    c.box(6, -9, 40, 124)
        .fade(6, 0, 46, 0, {{0, FOAM, .5}, {.22, WHITE, .55}, {.34, FOAM, .12}, {.8, FOAM, .14}, {1, FOAM, .45}});
    for (double x : {6., 46.}) c.box(x - 1.5, -9, 3, 124).column(BRASS, 1.2);
    for (double y : {0., 106.}) c.box(2, y - 5, 48, 10, 4).column(COPPER, SEAM);
}

// A bell whose throat is a ball, so that a pipe may leave it at any angle.
PICTURE("w002_airPipeCollector4deepwick0000", 90, 58) {
    c.at(45, 58, [&] {
        c.disc(0, -30, 25).ball(BRASS);
        c.from(-24, -26).curve(-25, -16, -33, -14, -37, -8).to(37, -8).curve(33, -14, 25, -16, 24, -26).close();
        c.column(COPPER, 2);
        c.box(-42, -11, 84, 9, 4.5).barrel(BRASS, 2);
    });
}

PICTURE("w002_bubbleMachineBody4deepwick0000", 200, 90) {
    c.at(100, 45, [&] {
        haze(c, 0, 0, 98, 44, VENT, .4);
        hull(c, -80, -25, 160, 50);
        bothSides(c, [&] {
            hullHoop(c, 46, 0, 54);
            porthole(c, COPPER, 19, 0, 16);
        });
    });
}
PICTURE("w002_bubbleMachineBottomReceiver4deepwick0000", 96, 40) {
    c.from(26, 3).curve(24, 18, 14, 20, 8, 31).to(88, 31).curve(82, 20, 72, 18, 70, 3).close().column(COPPER);
    c.box(3, 28, 90, 9, 4.5).barrel(BRASS, 2);
}
PICTURE("w002_bubbleMachineTopEmitter4deepwick0000", 38, 26) {
    c.from(11, 26).curve(11, 16, 9, 13, 6, 8).to(32, 8).curve(29, 13, 27, 16, 27, 26).close().column(COPPER, 2);
    c.box(2.5, 2.5, 33, 7, 3.5).barrel(BRASS, SEAM);
}
PICTURE("w999_bubbleMachinePropeller4deepwick0000", 44, 44) {
    c.at(22, 22, [&] { around(c, 3, 0, [&](int) { c.oval(10, 0, 10, 5.5).even(PEARL, {0, 0, 26}, SEAM); }); });
}
PICTURE("w002_bubbleMachineTurbineCover4deepwick0000", 60, 60) {
    c.disc(30, 30, 24).tube(COPPER, 5, SEAM);
    axleCap(c, BRASS, 30, 30, 5);
}

// The tubes of its kit stand on its shoulders.
PICTURE("w002_bubbleSplitter4deepwick0000", 200, 116) {
    c.at(100, 58, [&] {
        for (double side : {-1., 1.}) pipe(c, COPPER, {{0, 6}, {side * 59, 6, 24}, {side * 59, -30}}, 26);
        bothSides(c, [&] { collar(c, BRASS, 59, -26, 40, 10); });
        c.from(-20, 20).curve(-22, 34, -36, 36, -42, 46).to(42, 46).curve(36, 36, 22, 34, 20, 20).close();
        c.column(COPPER);
        c.box(-47, 43, 94, 10, 5).barrel(BRASS);
        porthole(c, BRASS, 0, 0, 34);
    });
}
PICTURE("w002_bubbleSplitterFlag4deepwick0000", 60, 34) {  // a fish that points the way of the next bubble
    c.poly({{18, 17}, {4, 6, 2}, {8, 17}, {4, 28, 2}}).solid(CORAL, FINE);
    leaf(c, 52, 17, pi, 42, 19).solid(CORAL, FINE);
    c.disc(42, 15, 2.2).fill(INK);
    rivet(c, BRASS, 24, 17, 3.5);
}
