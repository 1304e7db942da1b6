// Houses, storeys and the tavern, in the pieces that they unfold from.
#include "../../shared/town/town.h"

// Half-timbered, with room for the window on the left, the gauge and the door.
static void timberedWall(Canvas& c, double height, double sill) {
    // The wall ends 3 below the given height: 112 puts its top at -109.
    const double top = 3 - height;
    c.box(-98, top, 196, -top).solid(PLASTER);
    // Nothing is painted until the stroke below: braces, posts and beam form one path. The outer
    // posts lie 4 inside the wall's edges, at 94 of 98, so a stroke 8 wide ends flush.
    c.from(-36, sill).to(0, (sill + top) / 2).to(-36, top);
    for (double x : {-94, -36, 1, 94}) c.from(x, sill).to(x, top);
    c.from(-98, top + 4).to(98, top + 4).stroke(8, OAK.shade);
    c.box(-98, top, 196, 24).fade(0, top, 0, top + 24, {{0, SHADOW, .35}, {1, SHADOW, 0}});  // the eaves' shadow
}

PICTURE("w007_buildingWallStone4new0000", 224, 122) {
    standing(c, [&] {
        // The timbers stop at -14 and the stone begins at -12; the board, from -19 to -10, is
        // painted last and covers both ends.
        timberedWall(c, 112, -14);
        masonry(c, 102, -12, 14);
        board(c, -108, -19, 216, 9);
    });
}

PICTURE("w007_buildingWall4new0000", 204, 122) {
    standing(c, [&] { timberedWall(c, 112, 0); });
}

PICTURE("w007_buildingBasement4new0000", 232, 42) {
    standing(c, [&] { masonry(c, 112, -32, 32); });
}

PICTURE("w007_buildingPlankBetweenFloors4new0000", 224, 22) {
    standing(c, [&] { board(c, -108, -11, 216, 12); });
}

PICTURE("w007_buildingRoof4new0000", 252, 96) {
    standing(c, [&] {
        // The beam at the roof's eaves reaches 4 below its origin; raised by 2, it ends 2 below
        // the foot.
        c.at(0, -2, [&] {
            roof(c, 120, 66, 82);
            c.poly({{-34, -4}, {0, -62}, {34, -4}}).cast(5).solid(PLASTER, SMALL);
            c.from(-42, 0).to(0, -66).to(42, 0).tube(OAK, 8, 2, ROUND);
            porthole(c, OAK, 0, -23, 12);
        });
    });
}

PICTURE("w007_buildingPipe4new0000", 38, 82) {
    standing(c, [&] {
        c.box(-11, -66, 22, 66).solid(PLASTER, SMALL);
        c.box(-15, -72, 30, 9, 2).solid(TILE, SMALL);
    });
}

PICTURE("w007_buildingWindow4new0000", 92, 92) {
    centred(c, [&] {
        // The window's glow has a radius of 1.1 times the height, 44 here; about y = -2 it reaches
        // -46, which is just the picture's upper edge.
        window(c, 0, -2, 28, 40);
        c.box(-21, 20, 42, 9, 2).cast(2).solid(VERDIGRIS, FINE);
    });
}

// A clock face round the door, and the light behind it.
PICTURE("w478_roundDoorBgd4new0000", 88, 88) {
    centred(c, [&] {
        c.disc(0, 0, 37).cast(3).solid(ENAMEL, SMALL);
        // The mark is drawn at twelve o'clock, and around repeats it at each twelfth of a turn.
        around(c, 12, 0, [&](int) { c.from(0, -30).to(0, -35).stroke(2.2, INK); });
        litPane(c.disc(0, 0, 25), 0, 0, 28);
    });
}

// ---- the ground ----------------------------------------------------------------------------------------------------

// The plinth under a building, laid end to end.
PICTURE("w478_bgdShelf4new0000", 100, 22) {
    // Wider than the picture by 9 on either side, so the outlines of its ends are cut off and no
    // seam shows where two plinths meet.
    c.box(-9, 2, 118, 17).solid(STONE);
    Chance chance{3};
    // The stones leave gaps of 3, and 2 at each end, which makes 4 across a join. The fixed seed
    // keeps their tints the same.
    for (auto [x, width] : {Two{2, 28}, {33, 36}, {72, 26}})
        c.box(x, 5, width, 11, 4).fill(mix(STONE.light, PLASTER.shade, chance()), 0, .75);
}

PICTURE("w478_bgdShelfEnd4new0000", 14, 24) { c.box(2.5, 2, 9, 19, 3).solid(STONE, SMALL); }

// The windows light the grass. Shown four times as large.
PICTURE("w007_groundShade4new0000", 136, 46) {
    centred(c, [&] {
        haze(c, 0, 0, 67, 22, rgb(0xC8D860), .26);
        haze(c, 5, -2, 46, 7, rgb(0x0C2434), .6);
    });
}

// ---- the tavern ----------------------------------------------------------------------------------------------------

PICTURE("w007_tavernWall4new0000", 204, 120) {
    standing(c, [&] {
        c.box(-98, -108, 196, 108).solid(PLASTER);
        for (double x : {-94, -6, 22, 94}) c.from(x, 0).to(x, -108);
        c.from(-98, -104).to(98, -104).from(-98, -4).to(98, -4).stroke(8, OAK.shade);
    });
}

PICTURE("w007_tavernRoofMiddle4new0000", 244, 62) {
    standing(c, [&] { roof(c, 116, 70, 50); });
}

// A cupola with a tankard for its vane.
PICTURE("w007_tavernRoof4new0000", 120, 126) {
    standing(c, [&] {
        c.box(-38, -34, 76, 34).solid(PLASTER);
        for (double x : {-17, 17}) porthole(c, OAK, x, -15, 10);
        // Painted before the roof and the tankard, which hide the rod's ends: the ridge is at -78,
        // above -70, and the tankard's foot at -90, below -92.
        rod(c, BRASS, 0, -70, 0, -92, 4);
        c.at(0, -34, [&] { roof(c, 54, 6, 44); });
        c.arc(9, -102, 7, -pi / 2, pi / 2).tube(BRASS, 3, SEAM);
        c.box(-10, -112, 19, 22, 2).column(BRASS, 2);
        c.box(-12, -117, 23, 8, 4).solid(ENAMEL, FINE);
    });
}

PICTURE("w007_tavernWindow4new0000", 92, 92) {
    centred(c, [&] { window(c, 0, 0, 44, 40); });
}

// Holds the lower cog.
PICTURE("w007_tavernTruss4new0000", 80, 78) {
    standing(c, [&] {
        c.from(-32, -66).to(0, -11).to(32, -66).tube(OAK, 8, 2, ROUND);
        knob(c, BRASS, 0, -11, 9);
    });
}
