// Planes and their runway, trestles, bridges and cableways, and the goods that travel on them.
#include "islands.h"

// ---- planes, which fly to the left

static void asPlane(Canvas& c, double x, double y, const Paint& paint) {
    // Planes are drawn with the nose to the right; this flips them about x = 0 and shrinks them to
    // .8 round the given point.
    c.at(x, y, 0, .8, [&] { c.mirrored(0, paint); });
}

static void wing(Canvas& c, double turn, const Material& m) {
    asPlane(c, 80 * .35, 70 * .95, [&] {
        // The wing's root is the origin, at (28, 66.5) in the picture, so both wings turn about
        // the same spot. The turn lies inside the mirroring and so appears reversed.
        c.at(0, 0, turn, 1, [&] {
            c.from(12, 0).curve(18, -30, 4, -54, -22, -68).curve(-20, -54, -26, -48, -38, -44);
            c.curve(-30, -34, -32, -26, -42, -18).curve(-30, -14, -26, -8, -24, 0).close().solid(m);
            // One line runs from the first tip to the root and out to the second; a new start at
            // the root adds the third.
            c.from(-22, -68).to(6, -2).to(-38, -44).from(6, -2).to(-42, -18).stroke(2, OAK.body);
        });
    });
}
PICTURE("w008_planeBackWing4new0000", 80, 70) { wing(c, .15, PARCHMENT); }
PICTURE("w008_planeFrontWing4new0000", 80, 70) { wing(c, 0, ENAMEL); }

PICTURE("w008_planeBody4new0000", 124, 48) {
    asPlane(c, 62, 24, [&] {
        // This ball and the knob below come before the hull, which covers part of them.
        c.disc(24, -11, 10).ball(ICE, 2);
        c.poly({{-44, 0}, {-64, -24, 4}, {-72, -22, 3}, {-64, 4, 3}}).solid(VERDIGRIS);
        knob(c, OAK, 16, 17, 6, 2);
        c.from(-66, 0).curve(-30, -6, 10, -16, 36, -10).curve(50, -6, 50, 10, 34, 13);
        c.curve(0, 18, -30, 8, -66, 4).close().barrel(COPPER, 3);
        c.oval(52, 1, 5, 26).fill(WHITE, 0, .6);
        knob(c, BRASS, 47, 1, 6, 2);
    });
}

PICTURE("w008_runway4new0000", 142, 16) { board(c, 3, 3, 136, 10); }
PICTURE("w008_bridgeTruss4new0000", 130, 62) {
    // The short braces meet at (54, 35) on the long beam, which is at 34.7 there.
    c.from(6, 55).to(122, 6).from(20, 6).to(54, 35).to(72, 6).tube(OAK, 5, 2, ROUND);
}
PICTURE("w008_flagpost4new0000", 14, 76) {
    rod(c, STEEL, 7, 8, 7, 76, 3);
    knob(c, BRASS, 7, 6, 3.5, SEAM);
}
PICTURE("w008_windsock4new0000", 46, 24) {
    // The counter is a double because its products stand in braces, where an int variable would be
    // a forbidden narrowing. Neighbouring segments share an edge, and the sock shrinks from 18 to
    // 6 high.
    for (double i = 0; i < 3; i++)
        c.poly({{3 + 13 * i, 3 + 2 * i}, {16 + 13 * i, 5 + 2 * i}, {16 + 13 * i, 19 - 2 * i}, {3 + 13 * i, 21 - 2 * i}})
            .solid(i == 1 ? ENAMEL : COPPER, FINE);
}

// ---- ways

// Its legs reach 30 into the ground, for the rim is not drawn exactly where the game assumes it.
PICTURE("w008_smallIslandTower4new0000", 54, 118) {
    c.at(27, 88, [&] {
        c.from(-16, 6).to(13, -14).to(-9, -34).to(6, -50).tube(OAK, 4, 2, ROUND);
        c.from(-21, 25).to(0, -79).to(21, 25).tube(OAK, 5, 2, ROUND);
    });
}

PICTURE("w008_islandCableRoller4new0000", 36, 36) { wheel(c, BRASS, 18, 18, 15, 4); }
// Starts above and ends below the picture, so no outline crosses its ends and copies set end to
// end join without a seam.
PICTURE("w008_islandRope4new0000", 7, 20) { c.box(2, -5, 3, 30).fill(HEMP.body, SEAM); }
PICTURE("w008_singleFrameLine4new0000", 8, 20) { c.box(2, -5, 4, 30).column(OAK, SEAM); }

PICTURE("w999_smallRailwayPart4new0000", 40, 18) {
    c.box(-9, 7, 58, 8).barrel(OAK, 2);
    c.box(-9, 2, 58, 4).barrel(BRASS, SEAM);
    rivet(c, BRASS, 20, 11, 2);
}

// The shed at each end of a bridge, which hides a cart. The rails lie 14 above its lower edge.
PICTURE("w008_islandMineExit4new0000", 76, 112) {
    c.at(38, 98, [&] {
        c.box(-27, -62, 54, 62).column(PARCHMENT);
        c.poly({{-33, -64}, {0, -93, 3}, {33, -64}}).solid(COPPER);
        // The five stripes are 14 wide; an odd number gives both ends the same cloth.
        awning(c, 35, -68, 14, 5);
        board(c, -33, -4, 66, 14);
    });
}

PICTURE("w008_arrowBridgeSign4new0000", 32, 28) {
    c.poly({{3, 9, 1}, {16, 9}, {16, 3, 1}, {29, 14, 1}, {16, 25, 1}, {16, 19}, {3, 19, 1}}).solid(VERDIGRIS, SMALL);
}

PICTURE("w008_railCart4new0000", 52, 34) {
    c.poly({{5, 6}, {47, 6}, {42, 25, 3}, {10, 25, 3}}).solid(OAK, SMALL);
    c.box(3, 3, 46, 6, 2).barrel(BRASS, 2);
    for (double x : {15., 37.}) knob(c, BRASS, x, 26, 5.5, 2);
}

// It hangs from a point 9 below its upper edge.
PICTURE("w008_islandHook4new0000", 58, 84) {
    c.at(29, 9, [&] {
        // The origin is the point it hangs from. These lines end at 46, under the bar that is
        // painted later.
        c.from(-21, 46).to(0, 4).to(21, 46).stroke(2.5, INK);
        c.poly({{-24, 46}, {24, 46}, {18, 72, 8}, {-18, 72, 8}}).solid(OAK);
        c.box(-26, 43, 52, 7, 3).barrel(BRASS, 2);
        knob(c, BRASS, 0, 0, 6.5, 2);
    });
}

// ---- goods

PICTURE("w008_waterResource4new0000", 44, 36) {
    // The block is centred on (x, y), so it turns in place.
    for (auto [x, y, turn] : {Three{22, 14, .5}, {12, 25, -.15}, {31, 25, .2}})
        c.at(x, y, turn, 1, [&] { c.box(-8.5, -8.5, 17, 17, 3).solid(ICE, FINE); });
}
PICTURE("w008_breadResource4new0000", 44, 36) {
    // The upright loaf comes last and lies over the two that lean.
    for (auto [x, turn] : {Two{13, -.25}, {31, .25}, {22, 0}})
        c.at(x, 20, turn, 1, [&] {
            c.oval(0, 0, 7, 17).ball(WHEAT, SEAM);
            for (double y : {-9., -3., 3.}) c.from(-3, y + 1).to(3, y - 2).stroke(SEAM, WHEAT.deep, .8, ROUND);
        });
}
PICTURE("w008_oilResource4new0000", 44, 36) {
    // The second barrel stands lower and runs 6 past the lower edge.
    for (auto [x, top] : {Two{4, 4}, {23, 10}}) {
        c.box(x, top, 17, 32, 3).column(IRON, SEAM);
        for (double y : {5., 16.}) c.box(x, top + y, 17, 2.5).fill(COPPER.light);
    }
}
