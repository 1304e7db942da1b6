// The coin stomper and the trampoline that feeds it. All stand on their lower edges.
#include "paintbox.h"

// A screw rises behind its window; the stamp hangs between its feet.
PICTURE("w004_stomperBase4new0000", 128, 214) {
    // The origin moves to the middle of the lower edge: heights are negative y, and x mirrors
    // about 0.
    c.at(64, 214, [&] {
        for (double side : {-1.0, 1.0}) {
            c.box(side * 45 - 7, -44, 14, 38).column(STEEL);
            c.box(side * 45 - 15, -11, 30, 8.5, 3).solid(IRON);
        }
        const auto window = [&]() -> Canvas& { return c.box(-12, -185, 24, 55, 7); };
        // This outline isn't painted yet: the window's box joins it and both are painted as one
        // shape, which leaves the opening for the screw.
        c.poly({{-36, -122}, {-25, -204, 4}, {25, -204, 4}, {36, -122}});
        window().solid(COPPER);
        window().pane(.05, .14);
        c.box(-16, -189, 32, 63, 10);
        window().solid(BRASS, FINE);
        c.box(-31, -211, 62, 12, 4).cast(3).barrel(BRASS);

        c.poly({{-55, -36}, {-55, -122, 18}, {55, -122, 18}, {55, -36}}).solid(VERDIGRIS, {.edge = 2.2});
        c.disc(0, -66, 25).cast(3).fill(VERDIGRIS.deep);
        for (double x : {-41.0, 41.0}) rivets(c, BRASS, x, -82, x, -52, 2, 2.8);
        c.box(-61, -40, 122, 11, 3).cast(3).barrel(BRASS);
        c.box(-42, -126, 84, 30, 6).cast(3).solid(BRASS, FINE);
        c.box(-38, -122, 76, 22, 3).fill(NIGHT.deep, 1);
    });
}

// The plate is 54 wide and the base's feet leave 60 between them, from -30 to 30, so it has 3 to
// spare on each side.
PICTURE("w004_stomperStamp4new0000", 60, 92) {
    c.box(21, 2.5, 18, 66).column(STEEL);
    c.poly({{12, 66, 3}, {48, 66, 3}, {55, 82}, {5, 82}}).solid(IRON);
    c.box(3, 81, 54, 8.5, 3).barrel(BRASS);
}

PICTURE("w004_jumper4new0000", 104, 66) {
    // Painted first, so that the bowl covers the spring's top, 22 against 26, and the foot its
    // lower end, 56 against 55.
    spring(c, STEEL, 52, 22, 56, 34, 4);
    c.box(30, 55, 44, 8.5, 3).solid(IRON);
    c.poly({{8, 14}, {96, 14}, {82, 26, 4}, {22, 26, 4}}).column(COPPER);
    c.from(7, 11).curve(24, 0, 80, 0, 97, 11).close().solid(PARCHMENT, {.edge = 1.2});
    c.box(3, 9, 98, 9, 4).barrel(BRASS);
}
