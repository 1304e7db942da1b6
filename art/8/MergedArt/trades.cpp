// What makes water, oil and bread. A building's foot lies 4 above the lower edge of its picture.
#include "islands.h"

// ---- water

// The screw runs down behind it, from the drum into the ice.
PICTURE("w008_icePyramid4new0000", 124, 162) {
    c.at(62, 158, [&] {
        c.poly({{-50, 2}, {0, -84, 2}, {50, 2}}).solid(ICE);
        c.poly({{0, -83}, {49, 1}, {14, 1}}).fill(ICE.shade, 0, .55);
        // Both grooves end on the slanting edges: at -27 the pyramid reaches 50 * 57 / 86, about
        // 33, to either side.
        c.from(-33, -27).to(33, -27).from(-17, -54).to(17, -54).stroke(SEAM, ICE.deep, .5);
        // The legs end at -132, behind the drum that is painted next and reaches down to -126.
        bothSides(c, [&] { c.from(52, 0).to(21, -132).tube(OAK, 6, 2, ROUND); });
        c.box(-26, -153, 52, 27, 7).barrel(COPPER);
        // -139.5 is the middle of the drum, -153 + 27 / 2, and the flanges stand out 1.5 above and
        // below it.
        for (double x : {-16., 16.}) flange(c, BRASS, x, -139.5, 5, 30);
        sparkle(c, -14, -40, 9, WHITE);
    });
}

PICTURE("w008_iceBreakerBase4new0000", 76, 100) {
    c.at(38, 96, [&] {
        // The rod ends at -16, in the notch of the ice, whose lowest point is -11.
        rod(c, STEEL, 0, -84, 0, -16, 3);
        c.poly({{-22, 2}, {-19, -20, 3}, {-3, -18}, {0, -11}, {4, -18}, {20, -20, 3}, {22, 2}}).solid(ICE, SMALL);
        bothSides(c, [&] { c.from(30, 0).to(24, -84).tube(OAK, 6, 2, ROUND); });
        board(c, -33, -92, 66, 10);
    });
}
PICTURE("w008_iceBreakerMover4new0000", 40, 32) {
    // Reaches 2 under the collar, which is painted over it.
    c.poly({{4, 18}, {36, 18}, {20, 30, 1}}).solid(STEEL, SMALL);
    c.box(3, 3, 34, 17, 4).column(COPPER);
}

// ---- oil

PICTURE("w008_PistonBase4new0000", 96, 74) {
    c.at(48, 70, [&] {
        c.from(-22, 0).to(0, -62).to(22, 0).from(-14, -20).to(14, -20).tube(OAK, 5, 2, ROUND);
        c.box(27, -22, 14, 24, 2).column(COPPER, 2);
        collar(c, BRASS, 34, -21, 20, 6);
    });
}
PICTURE("w008_pistonShaker4new0000", 8, 52) { rod(c, STEEL, 4, 0, 4, 52, 3); }
PICTURE("w008_oilPump4new0000", 96, 40) {
    c.at(48, 20, [&] {
        c.box(-36, -4, 68, 9, 2).solid(BRASS, SMALL);
        c.from(28, -15).curve(44, -11, 44, 11, 28, 17).close().solid(COPPER, SMALL);
        knob(c, IRON, -34, 1, 10, 2);
        rivet(c, STEEL, 0, 0);
    });
}

PICTURE("w008_refineryPump4new0000", 110, 106) {
    c.at(55, 102, [&] {
        pipe(c, BRASS, {{-20, -92}, {26, -92, 12}, {26, -50}}, 7);
        board(c, -50, -8, 100, 9);
    });
}
PICTURE("w008_refineryTank14new0000", 42, 114) {
    c.poly({{6, 3, 14}, {36, 3, 14}, {36, 111}, {6, 111}}).column(COPPER);
    for (double y : {34., 70., 106.}) collar(c, BRASS, 21, y, 36, 7);
}
PICTURE("w008_refineryTank24new0000", 30, 76) {
    c.poly({{4, 3, 11}, {26, 3, 11}, {26, 74}, {4, 74}}).column(VERDIGRIS);
    for (double y : {20., 66.}) collar(c, BRASS, 15, y, 25, 6);
    c.box(11, 30, 8, 28, 4).fill(GLASS.deep, SEAM);  // how full it is
    // Shares its lower edge, 58, with the glass behind it and fills 16 of its 28. The level is
    // painted into the picture.
    c.box(11, 42, 8, 16, 4).fill(FLAME);
}
PICTURE("w008_refineryTank34new0000", 54, 58) {
    c.box(10, 42, 34, 13, 2).solid(IRON, SMALL);
    knob(c, STEEL, 27, 27, 24);
    c.box(3, 25, 48, 5, 2).column(BRASS, SEAM);
}

// ---- bread

PICTURE("w008_farmHouse4new0000", 100, 96) {
    c.at(50, 92, [&] {
        // The chimney comes first, as walls and roof cover its lower end.
        c.box(16, -84, 11, 30).solid(CRAG, SMALL);
        c.poly({{-36, 2}, {-36, -44}, {0, -76}, {36, -44}, {36, 2}}).solid(PLASTER);
        c.poly({{-26, -30, 9}, {-6, -30, 9}, {-6, 1}, {-26, 1}}).solid(OAK, FINE);
        porthole(c, OAK, 0, -50, 9);
        // The outline runs along the upper edge to the right and back along the lower one. At the
        // ridge it reaches down to -74, 2 below the gable's peak, so no wall shows above it.
        c.poly({{-46, -40, 2},
                {-26, -72, 4},
                {0, -87, 3},
                {26, -72, 4},
                {46, -40, 2},
                {37, -36, 2},
                {20, -63},
                {0, -74},
                {-20, -63},
                {-37, -36, 2}})
            .cast(3)
            .solid(COPPER, SMALL);
    });
}

PICTURE("w008_wheatField4new0000", 100, 60) {
    Chance chance{5};
    // The back row is taller and comes first, so its ears show over the front one: seven stalks
    // from 12 to 87, then six from 18 to 80.5. Stalks lean outwards, by .076 at x = 12, give or
    // take .06.
    for (Two row : {Two{12, 42}, {18, 30}})
        for (double x = row[0]; x < 92; x += 12.5)
            c.at(x, 58, (x - 50) * .002 + chance(-.06, .06), 1, [&] {
                const double top = -row[1] - chance(-2, 3);
                c.from(0, 0).to(0, top).tube(WHEAT, 2, 1.2);
                c.oval(0, top, 4.5, 11).ball(WHEAT, SEAM);
                // The chevrons gather on one path until the stroke below.
                for (double y : {-4., 1., 6.}) c.from(-3, top + y - 2).to(0, top + y).to(3, top + y - 2);
                c.stroke(1, WHEAT.deep, .7);
            });
}

// The reaper that swings above the field.
PICTURE("w008_farmSickle4new0000", 64, 70) {
    c.from(32, 70).to(32, 8).tube(OAK, 4, 2, ROUND);
    // Runs out along the back of the blade to its point at (3, 20) and returns along the inner
    // edge.
    c.from(32, 6).curve(20, 1, 8, 6, 3, 20).curve(12, 13, 22, 12, 32, 15).close().solid(STEEL, FINE);
    knob(c, BRASS, 32, 10, 4, SEAM);
}
