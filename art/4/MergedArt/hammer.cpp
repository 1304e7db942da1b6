// The hammer, and the generator that charges it.
#include "paintbox.h"

constexpr double THICK = LINE / .6;  // the game draws the hammer smaller

// Stands on its lower edge; the hammer turns about the bolt, 40 above it.
PICTURE("w004_hammerBase4new0000", 124, 62) {
    for (double side : {-1, 1}) {
        c.from(62 + side * 20, 40).curve(62 + side * 40, 40, 62 + side * 42, 30, 62 + side * 47, 16);
        c.tube(COPPER, 11, THICK, ROUND);
    }
    c.poly({{30, 48}, {46, 8, 14}, {78, 8, 14}, {94, 48}}).solid(VERDIGRIS, {.edge = 3, .line = THICK});
    c.box(12, 45, 100, 13, 4).barrel(BRASS, THICK);
    c.disc(62, 22, 9).cast(3).ball(BRASS, 2.5);
}

// Turns about the middle of its lower edge.
PICTURE("w478_hammerBody4new0000", 84, 128) {
    c.box(35, 5, 14, 120, 5).column(OAK, THICK);
    c.box(32, 50, 20, 12, 3).column(BRASS, THICK);
    c.box(12, 15, 60, 34, 3).barrel(STEEL, THICK);
    for (double x : {5, 66}) c.box(x, 11, 13, 42, 4).barrel(STEEL, THICK);
    c.box(32, 12, 20, 40, 3).barrel(BRASS, 2.5);
}

// An electrode that stands on its lower edge.
PICTURE("w004_hammerElectricSphere4new0000", 40, 94) {
    c.box(16, 28, 8, 62, 2).column(STEEL, 3.5);
    for (double y : {48, 61, 74}) c.box(8, y, 24, 8, 4).column(ENAMEL, 3.5);
    knob(c, COPPER, 20, 20, 15, 3.5);
}

// A gantry that stands on its lower edge, with a cog on each leg.
PICTURE("w004_fieldGeneratorBody4new0000", 430, 200) {
    const auto leg = [&] {
        c.from(-184, -32).curve(-178, -66, -150, -82, -112, -86).tube(IRON, 8);
        c.poly({{-198, -12}, {-187, -190, 10}, {-163, -190, 10}, {-174, -12}}).solid(IRON);
        c.box(-211, -14, 50, 11.5, 3).barrel(BRASS);
        rivets(c, BRASS, -185, -30, -183, -62, 2);
    };
    const auto coil = [&] {
        for (double x = -164; x < -126; x += 8) c.box(x, -113, 7, 36, 3).barrel(COPPER, SEAM);
    };
    c.at(215, 200, [&] {
        bothSides(c, leg);
        c.box(-180, -104, 360, 18, 2).barrel(STEEL);
        bothSides(c, coil);
        c.box(-72, -160, 144, 56, 8).solid(VERDIGRIS);
        c.box(-78, -168, 156, 11, 4).cast(3).barrel(BRASS);
        c.ticket(-56, -151, 112, 33, 4).solid(BRASS, FINE);
        c.ticket(-52, -148, 104, 27, 3).fill(GLASS.deep, 1);
        c.box(-121, -112, 242, 34, 7).cast(4).solid(BRASS);
        knob(c, COPPER, 0, -95, 7, SEAM);
    });
}

// A reflector that hangs from its upper edge, round the electrode.
PICTURE("w004_fieldGeneratorAntenna4new0000", 120, 80) {
    for (double x : {14, 106}) c.from(x, 38).to(60 + (x - 60) * .26, 68).tube(STEEL, 2.5, SEAM);
    c.box(53, 3, 14, 18, 3).column(STEEL);
    c.from(7, 36).curve(20, 20, 42, 16, 60, 16).curve(78, 16, 100, 20, 113, 36).close().column(STEEL);
    c.box(3, 34, 114, 6, 3).barrel(BRASS);
    collar(c, BRASS, 60, 15, 26, 8);
}
