// What fetches the city's money, and what helps its mills.
#include "../../shared/town/town.h"

// ---- the money box -------------------------------------------------------------------------------------------------

PICTURE("w007_chestBody4new0000", 196, 76) {
    // The origin lies 4 above the lower edge, at y = 72, which leaves room for the brass feet that
    // reach 1 below it; the rim's top at -66 comes to 6.
    standing(
        c,
        [&] {
            c.poly({{-88, -60}, {88, -60}, {82, -3, 5}, {-82, -3, 5}}).solid(TILE);
            bothSides(c, [&] { c.box(52, -8, 28, 9, 3).solid(BRASS, SMALL); });
            c.box(-75, -53, 150, 44, 5).cast(2).solid(BRASS, FINE);
            c.box(-94, -66, 188, 11, 4).cast(3).barrel(BRASS);
        },
        4);
}

// The lid, which stands open behind the coins.
PICTURE("w007_chestCover4new0000", 184, 38) {
    standing(
        c,
        [&] {
            // With the origin on the lower edge, the corners at y = 2 fall outside the picture, so
            // the lid is cut off flat and shows no outline below.
            c.poly({{-88, 2}, {-82, -34, 22}, {82, -34, 22}, {88, 2}}).solid(TILE);
            c.poly({{-79, 2}, {-75, -26, 16}, {75, -26, 16}, {79, 2}}).fill(TILE.deep, SEAM);
            c.box(-9, -35, 18, 12, 3).solid(BRASS, FINE);
        },
        0);
}

PICTURE("w007_chestHoard4new0000", 170, 42) {
    standing(
        c, [&] { hoard(c, 0, 0, 72); }, 8);
}

// ---- the knocker, which looks to the left --------------------------------------------------------------------------

// A boiler and a cabin, under a hood that folds. Its lower edge is 20 above the ground.
PICTURE("w007_carBody4new0000", 176, 72) {
    // y = 0 is the ground, 20 below the picture (92 - 72). What is painted lower than -20 is lost;
    // the lower board ends at -25.
    c.at(88, 92, [&] {
        c.box(-74, -66, 70, 38, 15).barrel(COPPER);
        for (double x : {-62., -24.}) flange(c, BRASS, x, -47, 6, 40);
        c.box(-8, -78, 84, 50, 3).cast(3).solid(PLASTER);
        // Posts 6 wide stand 26 apart and leave bays of 20. Each window sits in the middle of a
        // bay: between -2 and 18 that is 8.
        for (double x : {-8., 18., 44., 70.}) c.box(x, -78, 6, 50, 1).solid(OAK, {.edge = 0, .line = SEAM});
        for (double x : {8., 34., 60.}) window(c, x, -62, 14, 20);
        board(c, -13, -84, 94, 9);
        board(c, -84, -36, 168, 11);
    });
}

PICTURE("w007_carWheel4new0000", 56, 56) { wheel(c, BRASS, 28, 28, 25, 5); }

PICTURE("w007_carHammer4new0000", 64, 80) {
    c.at(32, 80, [&] {
        // The shaft ends at -56, 10 inside the head, which is painted over it.
        rod(c, STEEL, 0, -4, 0, -56, 7);
        c.box(-24, -73, 48, 27, 6).barrel(BRASS);
        for (double x : {-22., 22.}) flange(c, COPPER, x, -59.5, 9, 33);
    });
}

// One fold of the hood.
PICTURE("w007_carCover4new0000", 40, 72) {
    c.poly({{20, 69}, {3, 7, 3}, {20, 3, 30}, {37, 7, 3}}).solid(TILE, SMALL);
    c.from(20, 60).to(20, 6).stroke(SEAM, TILE.deep, .4);
}

// ---- its generator -------------------------------------------------------------------------------------------------

// A hut with a board of lamps; the game sets them and the button. Its origin is 27 above the lower edge.
PICTURE("w007_clickerBoostBody4new0000", 320, 190) {
    c.at(160, 163, [&] {
        c.box(-140, -124, 280, 120).solid(PLASTER);
        // The posts only extend the path; the stroke after the rail paints them all at once. Their
        // ends at -8 go under the stone, which begins at -9.
        for (double x : {-136, 68, 136}) c.from(x, -124).to(x, -8);
        c.from(-140, -38).to(140, -38).stroke(8, OAK.shade);
        c.box(-131, -114, 197, 68, 5).cast(3).solid(NIGHT, SMALL);
        masonry(c, 146, -9, 32);
        // roof puts its eaves at y = 0, so the origin moves to the wall's top. Half widths of 154
        // and 140 give an overhang of 14.
        c.at(0, -124, [&] { roof(c, 154, 124, 22); });
        knob(c, COPPER, 0, -139, 15);
    });
}

PICTURE("w007_clickerBoostAntenna4new0000", 44, 104) {
    c.at(22, 104, [&] {
        rod(c, STEEL, 0, -4, 0, -84, 6);
        for (auto [y, width] : {Two{-30, 36}, {-46, 29}, {-62, 22}}) collar(c, COPPER, 0, y, width, 7);
        c.glow(0, -87, 17, VERDIGRIS.light, .7);
        knob(c, VERDIGRIS, 0, -87, 8);
    });
}

// ---- the tax collector, who flies to the right ---------------------------------------------------------------------

PICTURE("w007_zeppelin4new0000", 220, 124) {
    c.at(110, 50, [&] {
        rod(c, STEEL, -106, 0, -80, 0, 5);
        // side multiplies only y, so the fins mirror about the hull's axis. The hull, painted
        // later, hides their roots.
        for (double side : {-1, 1})
            c.poly({{-54, side * 20}, {-78, side * 44, 5}, {-98, side * 42, 4}, {-88, side * 8}}).solid(TILE, SMALL);
        // Both ends of the ropes are hidden: the upper by the hull, whose belly reaches about 42,
        // the lower by the gondola, which begins at 46.
        for (double x : {-26, 2, 30}) c.from(x * 1.3, 30).to(x, 52).stroke(2.4, INK);
        const auto hull = [&]() -> Canvas& {
            return c.from(-96, 0).curve(-60, -52, 98, -60, 100, 0).curve(98, 60, -60, 52, -96, 0).close();
        };
        hull().barrel(PLASTER);
        hull().inside([&] {
            // The bands run to 46 above and below, beyond the hull at these places, and the clip
            // cuts them to its edge.
            for (double x : {-52, 62}) c.from(x, -46).curve(x + 10, -16, x + 10, 16, x, 46).tube(TILE, 10, SEAM);
            for (double y : {-22, 22})
                c.from(-96, 0).curve(-50, y * 1.3, 70, y * 1.5, 100, 0).stroke(1.2, PLASTER.deep, .4);
        });
        coin(c, BRASS, 12, 0, 20);
        cogPath(c, 12, 0, 11, 8).fill(BRASS.deep);  // no number: the ship is mirrored when it turns
        knob(c, BRASS, 12, 0, 4);
        knob(c, BRASS, 100, 0, 6);
        c.poly({{-36, 46, 2}, {40, 46, 2}, {30, 70, 9}, {-28, 70, 9}}).solid(OAK);
        for (double x : {-16, 2, 20}) porthole(c, BRASS, x, 57, 6.5);
    });
}

PICTURE("w007_zeppelinFan4new0000", 22, 64) {
    centred(c, [&] {
        // Starting at a quarter turn, the two blades stand upright; 29 long, they end 3 short of
        // the edges, which are 32 from the middle.
        around(c, 2, pi / 2, [&](int) { leaf(c, 0, 0, 0, 29, 8).solid(BRASS, FINE); });
        knob(c, COPPER, 0, 0, 4, SEAM);
    });
}

// Open to the right.
PICTURE("w007_zeppelinMagnet4new0000", 72, 44) {
    centred(c, [&] {
        rod(c, STEEL, -32, 0, 0, 0, 6);
        c.from(22, -13).to(10, -13).curve(-7, -13, -7, 13, 10, 13).to(22, 13).tube(COPPER, 10, 2);
        // The tube is 10 wide about y = -13 and 13, so it covers -18 to -8 and 8 to 18. The steel
        // tips take up exactly these spans.
        for (double y : {-18, 8}) c.box(22, y, 9, 10).barrel(STEEL, 2);
    });
}

// ---- the bellows, which blow to the right --------------------------------------------------------------------------

PICTURE("w007_bellowsPart4new0000", 20, 84) {
    c.poly({{8, 82}, {3, 12, 2}, {10, 3, 2}, {17, 12, 2}, {12, 82}}).column(TILE, SEAM);
}

PICTURE("w007_bellowsHandle4new0000", 20, 104) {
    rod(c, STEEL, 10, 5, 10, 94, 5);
    knob(c, BRASS, 10, 96, 5, 2);
}

PICTURE("w007_bellowsMover4new0000", 38, 14) { c.box(3, 3, 32, 8, 4).barrel(OAK, 2); }
PICTURE("w007_bellowsTank4new0000", 30, 36) { c.oval(15, 18, 12, 15).ball(COPPER, 2); }
// The wide end begins at x = 0, without the margin of 3 that the tank and the mover keep.
PICTURE("w007_bellowsNose4new0000", 34, 22) { c.poly({{0, 4}, {31, 8, 1}, {31, 14, 1}, {0, 18}}).barrel(BRASS, 2); }
