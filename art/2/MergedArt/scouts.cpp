// The crab, the submarines and their yard, and what they find.
#include "../../shared/sea/sea.h"

// ---- the crab

static void pincer(Canvas& c) {
    // The claw is drawn about its own origin, so the caller can place and tilt it. The gap between
    // its jaws runs down to (-1, -5).
    c.from(-9, 20)
        .curve(-26, 10, -24, -12, -12, -22)
        .curve(-11, -14, -8, -8, -1, -5)
        .curve(1, -12, 4, -18, 8, -24)
        .curve(22, -14, 24, 10, 9, 20)
        .close()
        .ball(COPPER);
    knob(c, BRASS, 0, 15, 6, SEAM);
}

// The middle of its shell lies 34 above the lower edge. Its clockwork turns in the window.
PICTURE("w002_crabBody4deepwick0000", 204, 102) {
    // Each call lays the outline anew, because it is needed twice: once to paint the shell and
    // once to clip what lies on it. The lowest point is at 31.5, which leaves 2.5 above the
    // picture's edge for the line.
    const auto shell = [&]() -> Canvas& {
        c.from(-62, -4).curve(-56, -26, -30, -34, 0, -34).curve(30, -34, 56, -26, 62, -4);
        return c.curve(56, 20, 30, 31.5, 0, 31.5).curve(-30, 31.5, -56, 20, -62, -4).close();
    };
    c.at(102, 68, [&] {
        // The arms come before the shell, which then hides their roots at x 46, well inside its
        // half width of 62.
        bothSides(c, [&] {
            pipe(c, COPPER, {{46, -4}, {68, -10, 8}, {74, -30}}, 8);
            c.at(77, -42, .12, 1, [&] { pincer(c); });
        });
        shell().ball(COPPER);
        shell().inside([&] {
            haze(c, -14, -28, 44, 9, COPPER.glint, .7);
            // The sides and the foot of this shape run past the shell, to 70 and 40 against 62 and
            // 31.5, so the clip cuts them off. Only the curved upper edge shows, and it sags to
            // 12.5 in the middle.
            c.from(-70, -4).curve(-40, 18, 40, 18, 70, -4).to(70, 40).to(-70, 40).close().solid(PARCHMENT, FINE);
        });
        c.box(-37, -26, 74, 38, 19).cast(2).solid(BRASS, FINE);
        // The opening is inset by 4 on every side, and its corner radius falls from 19 to 15 with
        // it, so the brass frame keeps an even width round the corners.
        c.box(-33, -22, 66, 30, 15).fill(COPPER.deep, SEAM);
        c.from(-14, 19).curve(-7, 25, 7, 25, 14, 19).stroke(2.6, INK, 1, ROUND);
    });
}

// Its hip lies at (6, 20).
PICTURE("w002_crabLeg4deepwick0000", 74, 70) {
    c.from(6, 20).to(48, 11).tube(STEEL, 6, 2, ROUND);
    c.from(43, 11).curve(54, 23, 56, 49, 58, 66).curve(72, 47, 68, 17, 51, 6).close().solid(COPPER, FINE);
    // The knob goes on last, over the joint at (48, 11) where the thigh ends and the shin begins.
    knob(c, BRASS, 48, 11, 6, SEAM);
}

PICTURE("w002_crabCog4deepwick0000", 42, 42) { cog(c, BRASS, 21, 21, 15, 8, 0); }

PICTURE("w002_crabEye4deepwick0000", 26, 44) {
    // The stalk runs up to y 16, inside the eyeball that ends at 23, so the ball painted next
    // covers its tip.
    rod(c, STEEL, 13, 40, 13, 16, 4);
    knob(c, PEARL, 13, 13, 10, 2);
    c.disc(13, 14, 5).fill(INK);
    c.disc(11.4, 12, 1.7).fill(WHITE);
    // This is the eyelid. The box starts at the picture's edge, but the clip lets it show only
    // within the ball, from y 3 to 9. The pupil's top is also at 9, so the lid just touches it.
    c.disc(13, 13, 10).inside([&] { c.box(0, 0, 26, 9).solid(COPPER, FINE); });
}

// ---- the submarine heads right

PICTURE("w002_submarineBody4deepwick0000", 200, 156) {
    c.at(100, 78, [&] {
        // Painted from the back forwards: the tower covers the foot of the pipe, and the body then
        // covers the foot of the tower, which reaches down to -24 where the oval's top is near
        // -34.
        pipe(c, COPPER, {{8, -46}, {8, -70, 8}, {24, -70}}, 7);
        c.box(-22, -54, 42, 30, 10).column(BRASS);
        c.oval(0, 0, 80, 35).barrel(BRASS);
        for (double x : {-38., -2., 34.}) porthole(c, COPPER, x, -4, 14);
        porthole(c, COPPER, 76, 2, 12);
    });
}

PICTURE("w002_submarineTanker4deepwick0000", 84, 24) {
    c.box(3, 3, 78, 18, 9).barrel(COPPER, 2);
    for (double x : {22., 62.}) flange(c, BRASS, x, 12, 5, 19);
}

PICTURE("w002_submarineRudder4deepwick0000", 46, 76) {
    // The origin lies outside this picture, 94 to the right of its left edge, so all the x values
    // are negative: -90 lands at 4 and -50 at 44.
    c.at(94, 38, [&] {
        c.poly({{-50, 0}, {-78, -34, 5}, {-90, -32, 4}, {-82, 0}, {-90, 32, 4}, {-78, 34, 5}}).solid(COPPER, SMALL);
    });
}

PICTURE("w002_submarineScrew4deepwick0000", 24, 56) {
    rod(c, STEEL, 10, 28, 20, 28, 4);
    c.oval(9, 15, 5, 12).solid(BRASS, FINE);
    c.oval(9, 41, 5, 12).solid(COPPER, FINE);
}

PICTURE("w002_submarineWing4deepwick0000", 48, 20) {
    leaf(c, 44, 10, pi, 41, 7).solid(COPPER, FINE);
    knob(c, BRASS, 41, 10, 4, 1);
}

// Shown twice as large.
PICTURE("w002_submarineBeam4deepwick0000", 150, 64) {
    // The beam is drawn downwards and then turned back by a quarter, which sends down to the
    // right: the local point (0, 150) lands at (150, 32).
    c.at(0, 32, -pi / 2, 1, [&] { shaft(c, 0, 0, 0, 40, 150, rgb(0xF0FFD8), .7); });
    c.box(0, 0, 150, 64).inside([&] { haze(c, 4, 32, 14, 14, CANDLE, .8); });
}

// ---- the yard

// The upper half of the cage stands on the origin.
static void halfCage(Canvas& c) {
    // The two thin hoops end at 78 and 158.6 on either side and meet at the crown. They come
    // first, so that the copper arch covers the place where they meet.
    for (double reach : {60., 122.})
        c.from(-reach * 1.3, 0)
            .curve(-reach * 1.3, -60, -reach * .6, -86, 0, -86)
            .curve(reach * .6, -86, reach * 1.3, -60, reach * 1.3, 0)
            .stroke(3, STEEL.light, .45);
    c.from(-186, -6).curve(-186, -70, -90, -88, 0, -88).curve(90, -88, 186, -70, 186, -6).tube(COPPER, 12);
    bothSides(c, [&] {
        rod(c, STEEL, 100, -51, 112, -72, 7);
        // The collar sits over the end of the arch at x 186 and hides the cut of the tube.
        collar(c, BRASS, 186, -8, 24, 11);
        porthole(c, BRASS, 152, -58, 13);
    });
}

PICTURE("w002_shipyardCageTop4deepwick0000", 404, 104) {
    c.at(202, 98, [&] { halfCage(c); });
}

PICTURE("w002_shipyardCageBottom4deepwick0000", 404, 104) {
    // The scale of -1 turns the half cage upside down about y 6, so the crown at -88 lands at 94.
    // Both cage pictures share halfCage and keep 6 beyond its origin, so a change to one half
    // changes the other alike.
    stretched(c, 202, 6, 1, -1, 0, [&] { halfCage(c); });
}

PICTURE("w002_waterBuildingBalloon4deepwick0000", 280, 136) {
    c.at(140, 136, [&] {
        // The struts start at -60, above the hull's lower edge at -48, so the hull must be painted
        // after them to hide their upper ends.
        bothSides(c, [&] { rod(c, STEEL, 84, -60, 70, -6, 5); });
        hull(c, -134, -128, 268, 80, PEARL);
        for (double x : {-84., 84.}) hullHoop(c, x, -88, 84);
    });
}

PICTURE("w002_shipyardDirectionSign4deepwick0000", 112, 60) {
    c.poly({{6, 19, 5}, {66, 19, 2}, {66, 4, 3}, {107, 30, 4}, {66, 56, 3}, {66, 41, 2}, {6, 41, 5}})
        .cast(3)
        .solid(CORAL);
    rivets(c, BRASS, 18, 30, 74, 30, 3);
}

// It turns about the middle of its right edge.
PICTURE("w002_hammer4deepwick0000", 62, 36) {
    // The rod starts at x 14, inside the head that spans 4 to 22, and the head painted over it
    // makes the two look joined.
    rod(c, STEEL, 14, 18, 54, 18, 5);
    c.box(4, 3, 18, 30, 7).column(COPPER, 2);
    knob(c, BRASS, 54, 18, 6, SEAM);
}

// ---- finds

PICTURE("w002_lostChest4deepwick0000", 190, 150) {
    c.at(95, 146, [&] {
        // The chest is built from the back: the lid, its dark inside, the glow, the treasure and
        // then the front. The front must follow the treasure, or the heap would seem to lie before
        // the chest and not in it.
        c.from(-72, -72).to(-66, -116).curve(-56, -146, 56, -146, 66, -116).to(72, -72).close().solid(OAK);
        c.poly({{-60, -76}, {-55, -116, 10}, {55, -116, 10}, {60, -76}}).fill(OAK.deep);
        c.glow(0, -80, 66, FLAME, .9);
        hoard(c, 0, -76, 54);
        c.box(-76, -74, 152, 72, 12).cast(3).solid(OAK);
        for (double y : {-50., -27.}) c.from(-75, y).to(75, y).stroke(SEAM, OAK.deep, .7);
        bothSides(c, [&] {
            c.box(44, -76, 16, 74, 4).solid(BRASS, FINE);
            rivets(c, BRASS, 52, -58, 52, -22, 3, 2.6);
        });
        // This rim covers the upper edge of the front, and the lock painted next hangs over both.
        c.box(-79, -78, 158, 11, 5).barrel(BRASS, 2);
        c.disc(0, -54, 13).solid(BRASS, SMALL);
        c.box(-2.5, -60, 5, 13, 2.5).fill(INK);
        c.at(-62, -40, -.5, 1, [&] { scallop(c, CORAL, 20, -20); });
    });
}

PICTURE("w002_sandCover4deepwick0000", 280, 70) {
    const auto heap = [&]() -> Canvas& {
        return through(c.from(0, 70), {{30, 50}, {70, 14}, {130, 22}, {200, 10}, {244, 44}, {280, 70}}).close();
    };
    // The last stop has no opacity, so from about y 51 down to 70 the heap fades out and shows no
    // hard lower edge where it meets the ground.
    heap().fade(0, 8, 0, 70, {{0, SAND.glint}, {.4, SAND.light}, {.7, SAND.body}, {1, SAND.shade, 0}});
    for (auto [x, y] : {Two{66, 30}, {120, 40}, {168, 27}}) leaf(c, x, y, 0, 54, 2).fill(FOAM, 0, .3);
    knob(c, PEARL, 196, 36, 6, SEAM);
}

// A broken column of the sunken city. Its foot lies 20 above the lower edge.
PICTURE("w002_crystalBase4deepwick0000", 170, 136) {
    c.at(85, 116, [&] {
        contactShadow(c, 0, 0, 85);
        c.box(-32, -92, 64, 78).column(PEARL);
        for (double x : {-19., -6., 7., 20.}) c.from(x, -88).to(x, -20).stroke(2, PEARL.deep, .35);
        // The foot slab and the capital are painted after the shaft and its grooves, and so cover
        // their ends: the shaft runs from -92 to -14, the slabs begin at -20 and end at -90.
        c.box(-54, -20, 108, 22, 8).solid(PEARL);
        c.box(-44, -108, 88, 18, 6).solid(PEARL);
        bothSides(c, [&] {
            knob(c, BRASS, 43, -96, 13, 2);
            c.disc(43, -96, 6).stroke(SEAM, BRASS.deep, .7);
        });
        reefRock(c, CORAL, {{-72, 8, 5}, {-62, -24, 12}, {-34, -28, 12}, {-18, 10, 6}}, 4);
    });
}

PICTURE("w002_crystalBody4deepwick0000", 110, 164) {
    c.at(55, 82, [&] {
        // The whole outline is filled first, and it alone has a line. The facets laid over it
        // share its corners, so no gap opens between them; what stays bare on the right is the
        // facet in FLAME.
        c.poly({{0, -78}, {44, -34}, {44, 30}, {0, 78}, {-44, 30}, {-44, -34}}).fill(FLAME, LINE);
        c.poly({{0, -78}, {-16, -24}, {-16, 22}, {0, 78}, {-44, 30}, {-44, -34}}).fill(CANDLE);
        c.poly({{0, -78}, {18, -24}, {18, 22}, {0, 78}, {-16, 22}, {-16, -24}}).fill(BLAZE);
        c.poly({{18, 22}, {44, 30}, {0, 78}}).fill(EMBER);
        c.poly({{-16, 22}, {-44, 30}, {0, 78}}).fill(FLAME);
    });
}

SERIES("w002_crystalBlink4deepwick", 4, 110, 164) {
    // One place for each of the four frames. A longer series needs more entries here, or the index
    // would run past the end of the array.
    constexpr Two GLINTS[] = {{28, 48}, {82, 54}, {28, 112}, {78, 108}};
    sparkle(c, GLINTS[frame][0], GLINTS[frame][1], 26, WHITE);
}
