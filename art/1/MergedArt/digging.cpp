// The pit, the shaft and the vegetable market, which only old saves hold.
#include "../../shared/mill/mill.h"

// Paints a digger and its tools, the pit, the pieces of a side shaft, and the wares, stand and
// seller of a market. Pit and shaft share the two dark colours below, so they look like one
// excavation. The shaft's three pieces come from one function, which keeps walls and floor at the
// same height where they meet. Elsewhere a picture is built from back to front, with later parts
// covering the joints of earlier ones.
constexpr Material BEET{rgb(0xFFD0E0), rgb(0xD8608C), rgb(0xA02C60), rgb(0x6C2048), rgb(0x401830)};
constexpr Color HOLE = rgb(0x1C1218), HOLE_WALL = rgb(0x4A2E26);

// ---- the digger, which looks to the left

PICTURE("w009_simpleDiggerBase4new0000", 110, 104) {
    // The pipe goes down to 48 and the housing starts at 28, so the housing hides its lower end.
    c.box(80, 8, 16, 40, 3).column(COPPER);
    collar(c, BRASS, 88, 10, 22, 8);
    housing(c, 20, 28, 82, 60, 14);
    c.box(3, 84, 104, 17, 4).cast(4).solid(IRON);
    rivets(c, BRASS, 14, 92, 96, 92, 4);
}

PICTURE("w009_simpleDiggerDisk4new0000", 52, 52) { wheel(c, BRASS, 26, 26, 23, 4); }

PICTURE("w009_shovel4new0000", 200, 44) {
    c.box(40, 16, 157, 12, 4).barrel(OAK);
    c.poly({{3, 22, 5}, {20, 3, 10}, {52, 3, 3}, {52, 41, 3}, {20, 41, 10}}).solid(STEEL);
    // The socket comes last because it covers the joint of blade and handle, which overlap from 40
    // to 52.
    c.poly({{26, 22, 2}, {66, 14, 2}, {66, 30, 2}}).solid(IRON, FINE);
}

PICTURE("w009_earthPiece4new0000", 34, 30) { billows(c, {{11, 18, 8}, {18, 12, 9}, {24, 19, 7}}, OAK, 2); }

// ---- the pit, which the game stretches as it deepens

PICTURE("w009_pit4new0000", 220, 300) {
    const auto hole = [&]() -> Canvas& {
        // The two upper corners are left sharp and lie on the picture's edge, so the pit opens at
        // its full width. The sides differ a little, which keeps it from looking machined.
        return c.poly({{3, 0},
                       {24, 50, 30},
                       {22, 150, 40},
                       {44, 297, 50},
                       {178, 297, 50},
                       {198, 170, 40},
                       {194, 60, 30},
                       {217, 0}});
    };
    hole().fill(HOLE_WALL, LINE);
    hole().inside([&] {
        wash(c, 220, 300, {{0, HOLE, .2}, {1, HOLE}});
        Chance chance{9};
        // The specks of earth are strewn over a plain rectangle; the clip to the hole cuts off
        // those that reach past its walls.
        for (int i = 0; i < 26; i++)
            c.oval(chance(20, 200), chance(10, 280), chance(5, 13), chance(3, 6)).fill(OAK.light, 0, .16);
    });
}

PICTURE("w009_depthMarker4new0000", 110, 94) {
    // The shaft of the arrow starts at 40, under the board that ends at 45.
    c.poly({{47, 40}, {63, 40}, {63, 68}, {73, 68, 2}, {55, 91, 2}, {37, 68, 2}, {47, 68}}).solid(SIGNAL, SMALL);
    board(c, 3, 3, 104, 42);
    for (double x : {11., 99.}) rivet(c, BRASS, x, 24);
}

// ---- the side shaft: its body is the same all along

static void tunnel(Canvas& c, double width, double endRadius = 0) {
    // The bore starts 60 left of the picture and ends at width. Widths of 130 and 30 go 10 beyond
    // their pictures, so no outline closes the joints. The end piece stops at 106 of 110; its
    // radius of 44 also rounds the left corners, but out of sight.
    const auto bore = [&]() -> Canvas& { return c.box(-60, 4, width + 60, 102, endRadius); };
    bore().fill(HOLE, LINE);
    // The floor begins at .86 of the height, at about 92. The stops .85 and .86 keep its edge
    // sharp.
    bore().fade(0, 4, 0, 106, {{0, HOLE}, {.85, HOLE_WALL}, {.86, OAK.body}, {1, OAK.shade}});
}

PICTURE("w009_sideShaftEntrance4new0000", 120, 110) { tunnel(c, 130); }
PICTURE("w009_sideShaftBody4new0000", 20, 110) { tunnel(c, 30); }
PICTURE("w009_sideShaftEnd4new0000", 110, 110) { tunnel(c, 106, 44); }

PICTURE("w009_sideShaftEntryCover4new0000", 110, 130) {
    // The posts start at 14, behind the board, which reaches down to 23.
    for (double x : {6., 86.}) c.box(x, 14, 18, 106, 2).column(OAK);
    board(c, 3, 3, 104, 20);
    lamp(c, 55, 36, 8, true);
}

PICTURE("w009_sideShaftEndStones4new0000", 76, 80) {
    for (auto [x, y, radius] : {Three{54, 24, 16}, {52, 54, 20}, {34, 42, 12}, {20, 63, 14}})
        c.disc(x, y, radius).ball(CRAG, 2);
}

// ---- the market

static void greens(Canvas& c, double y) {
    // The upright leaf comes last and lies over the two slanting ones. Callers paint the greens
    // first, and the root then covers their feet at y.
    for (double turn : {-.5, .5, 0.}) leaf(c, 26, y, turn - pi / 2, 17, 8).solid(TURF, FINE);
}

SERIES("w009_groundFood4new", 4, 52, 60) {  // peanut, potato, beetroot, carrot
    if (frame == 0) {
        c.from(26, 25)
            .curve(44, 12, 54, 32, 44, 39)
            .curve(38, 44, 30, 38, 26, 39)
            .curve(8, 50, -2, 30, 9, 23)
            .curve(14, 20, 21, 26, 26, 25)
            .close()
            .solid(HEMP, SMALL);
    } else if (frame == 1) {
        c.oval(26, 32, 22, 16).ball(CRAG, 2);
    } else if (frame == 2) {
        greens(c, 21);
        c.from(26, 57)
            .curve(22, 46, 9, 46, 9, 33)
            .curve(9, 14, 43, 14, 43, 33)
            .curve(43, 46, 30, 46, 26, 57)
            .close()
            .ball(BEET, 2);
    } else {
        greens(c, 21);
        c.poly({{15, 18, 7}, {37, 18, 7}, {26, 62, 2}}).column(TILE, 2);
    }
    // Peanut and potato share these four spots, so each has to lie on both shapes.
    if (frame < 2)
        for (auto [x, y] : {Two{15, 30}, {20, 36}, {34, 28}, {39, 33}}) c.disc(x, y, 1.4).fill(OAK.shade, 0, .7);
}

PICTURE("w009_marketStand4new0000", 130, 200) {
    for (double x : {10., 112.}) c.box(x, 30, 8, 120, 2).column(OAK, 2);
    for (int i = 0; i < 5; i++) {
        const double left = 5 + 24 * i, top = 17.5 + 19 * i;
        // Each stripe widens from 19 at the top to 24 below, and both rows are centred on 65. The
        // radius of 12 is half the lower width and gives the hem its round scallops.
        c.poly({{top, 4}, {top + 19, 4}, {left + 24, 30}, {left + 24, 44, 12}, {left, 44, 12}, {left, 30}})
            .solid(i % 2 ? ENAMEL : SIGNAL, FINE);
    }
    // The boards overlap by 1, which leaves no gap between them. The counter painted next covers
    // the upper edge.
    for (double y : {146., 171.}) board(c, 8, y, 114, 26);
    c.box(3, 138, 124, 11, 3).cast(3).solid(LIMEWOOD, SMALL);
}

PICTURE("w009_marletSeller4new0000", 76, 96) {
    c.box(9, 54, 58, 39, 16).solid(COBALT);
    c.box(24, 62, 28, 31, 4).solid(ENAMEL, FINE);
    c.disc(38, 38, 19).ball(PLASTER, 2);
    // With the origin moved to the middle of the face, one eye and one half of the moustache serve
    // for both sides.
    c.at(38, 0, [&] {
        bothSides(c, [&] {
            c.disc(7, 37, 2.4).fill(INK);
            leaf(c, 0, 45, .15, 16, 7).fill(OAK.shade);
        });
    });
    c.box(22, 9, 32, 18, 7).solid(HEMP, SMALL);
    // The brim comes after the crown and hides its lower edge.
    c.oval(38, 26, 32, 5).solid(HEMP, SMALL);
}
