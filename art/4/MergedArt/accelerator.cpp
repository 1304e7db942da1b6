// The wagons accelerator: a paddle wheel in a tank, which feeds a row of coils under the rail.
#include "paintbox.h"

// Stands on its lower edge. The game puts the water behind its window, and a row of bulbs on its beam.
PICTURE("w004_aquaBody4new0000", 368, 196) {
    const auto strut = [&] { c.from(-84, -104).curve(-110, -108, -138, -130, -146, -160).tube(IRON, 7); };
    c.at(184, 196, [&] {
        bothSides(c, strut);
        c.box(-77, -116, 126, 100)
            .fade(0, -116, 0, -16, {{0, GLASS.body, 0}, {.5, GLASS.body, .3}, {1, GLASS.shade, .65}});
        c.box(-77, -116, 126, 100, 10).pane(.05, .16);
        c.box(-88, -158, 176, 150, 8).box(-75, -114, 122, 96, 10).solid(COPPER);
        c.box(-76, -115, 124, 98, 10).tube(BRASS, 5, SEAM);
        c.box(61, -138, 16, 116, 8).solid(NIGHT, SUNK);
        c.ticket(-50, -151, 72, 27, 4).solid(ENAMEL, FINE);
        rivets(c, BRASS, -70, -138, 42, -138, 2);
        c.box(-94, -13, 188, 10.5, 3).barrel(BRASS);
        c.box(-180, -188, 360, 32, 7).cast(5).solid(IRON);
    });
}

PICTURE("w004_aquaWheel4new0000", 88, 88) {
    for (int i = 0; i < 8; i++)
        c.at(44, 44, i * pi / 4, 1, [&] {
            c.poly({{8, -2}, {24, -2}, {28, -7, 3}, {40, -6, 4}, {40, 4, 3}, {8, 2}}).even(BRASS, {0, 0, 46}, 2);
        });
    hoop(c, BRASS, 44, 44, 18, 23);
    nut(c, 44, 44, 9);
}

PICTURE("w004_aquaBubble4new0000", 16, 16) {
    c.disc(8, 8, 6).fill(VERDIGRIS.glint, 0, .3);
    c.disc(8, 8, 6).stroke(1.4, VERDIGRIS.glint);
    c.disc(6, 5.6, 1.6).fill(ENAMEL.glint);
}

// Laid side by side, 47 apart.
PICTURE("w004_acceleratorSegment4new0000", 47, 34) {
    c.box(18, 8, 11, 24, 2).column(STEEL, 2);
    for (double y : {26.5, 20.5, 14.5}) c.box(9, y, 29, 5, 2.5).column(COPPER, SEAM);
    c.box(4, 4, 39, 7, 3.5).barrel(BRASS);
}
