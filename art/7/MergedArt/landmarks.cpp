// The bank, the mill and the tower, in the pieces that they unfold from.
#include "../../shared/town/town.h"

PICTURE("w007_bankColumn4new0000", 32, 104) {
    standing(c, [&] {
        c.box(-9, -94, 18, 94).column(PLASTER, 2);
        for (double y : {-90, -5}) collar(c, BRASS, 0, y, 24, 8);
    });
}

PICTURE("w007_bankVault4new0000", 184, 104) {
    standing(c, [&] {
        c.box(-88, -95, 176, 95).fade(0, -95, 0, 0, {{0, rgb(0x1C1638)}, {1, rgb(0x3C3068)}});
        for (double radius : {36, 42}) c.disc(0, -53, radius).stroke(SEAM, BRASS.light, .35);
    });
}

PICTURE("w007_bankRoof4new0000", 240, 120) {
    standing(c, [&] {
        c.arc(0, -29, 52, pi, 2 * pi).close().ball(VERDIGRIS);
        // The ribs meet at -81, the crown of the dome: 29 + 52 above the foot. For x = 0 the curve
        // becomes a straight line.
        for (double x : {-30., 0., 30.})
            c.from(x, -29).curve(x, -57, x * .6, -73, 0, -81).stroke(SEAM, VERDIGRIS.deep, .6);
        c.poly({{-5, -80}, {0, -109}, {5, -80}}).solid(BRASS, FINE);
        knob(c, BRASS, 0, -85, 7, 2);
        // The gable comes after the dome to cover its flat base: at y = -29 it reaches about 62 to
        // each side, the dome 52.
        c.poly({{-108, -11, 2}, {0, -53, 2}, {108, -11, 2}}).solid(PLASTER);
        c.from(-112, -11).to(0, -55).to(112, -11).tube(TILE, 8, 2, ROUND);
        c.box(-104, -13, 208, 13, 2).solid(PLASTER, SMALL);
        coin(c, BRASS, 0, -30, 9);
    });
}

static void footing(Canvas& c, double height) {
    standing(c, [&] {
        // The board overlaps the stone by 3 and hides its upper edge. A height of 34 gives stone
        // from -29 to 0 and the board from -36 to -26.
        masonry(c, 70, 5 - height, height - 5);
        board(c, -76, -2 - height, 152, 10);
    });
}
PICTURE("w007_buildingBasementOnRoof4new0000", 160, 46) { footing(c, 34); }
PICTURE("w007_buildingShortBasement4new0000", 160, 62) { footing(c, 49); }

// ---- the mill ------------------------------------------------------------------------------------------------------

static void taperingFloor(Canvas& c, double below, double above, double height) {
    // below and above are half widths: the bottom floor narrows from 62 to 49, and the middle one
    // goes on from 48 to 39.
    c.poly({{-below, 0}, {-above, -height}, {above, -height}, {below, 0}}).solid(PLASTER);
    bothSides(c, [&] { c.from(below - 4, 0).to(above - 4, -height).stroke(7, OAK.shade); });
    c.from(-above, 3 - height).to(above, 3 - height).stroke(7, OAK.shade);
}

PICTURE("w007_millBottom4new0000", 132, 100) {
    standing(c, [&] {
        taperingFloor(c, 62, 49, 90);
        window(c, 0, -42, 24, 36);
    });
}

PICTURE("w007_millMiddle4new0000", 104, 74) {
    standing(c, [&] {
        taperingFloor(c, 48, 39, 64);
        // One diagonal and its mirror image cross as an X.
        bothSides(c, [&] { c.from(-43, 0).to(35, -61).stroke(7, OAK.shade); });
    });
}

PICTURE("w007_millTop4new0000", 120, 68) {
    standing(c, [&] { c.at(0, -1, [&] { roof(c, 54, 8, 56); }); });
}

// ---- the tower -----------------------------------------------------------------------------------------------------

// The game sets the clock's long hand, 108 above the foot.
PICTURE("w007_towerBottom4new0000", 108, 160) {
    standing(c, [&] {
        c.box(-44, -144, 88, 144).solid(PLASTER);
        // Each from starts a new line in the same path, so one stroke paints both posts and the
        // rail.
        c.from(-40, -144).to(-40, 0).from(40, -144).to(40, 0).from(-44, -72).to(44, -72).stroke(8, OAK.shade);
        board(c, -50, -150, 100, 9);
        c.at(0, -108, [&] {
            c.disc(0, 0, 28).cast(3);
            bezel(c, BRASS, 0, 0, 28, 6);
            litPane(c.disc(0, 0, 21), 0, 0, 30);
            around(c, 12, 0, [&](int) { c.from(0, -17).to(0, -21).stroke(SEAM, BRASS.deep); });
            // Only the short hand is painted, pointing between seven and eight.
            c.from(-9, 8).to(0, 0).stroke(3.5, INK, 1, ROUND);
        });
    });
}

PICTURE("w007_towerMiddle4new0000", 76, 74) {
    standing(c, [&] {
        c.box(-33, -63, 66, 63).solid(PLASTER);
        c.from(-29, -63).to(-29, 0).from(29, -63).to(29, 0).stroke(8, OAK.shade);
    });
}

// Its spire reaches up to the crystal.
PICTURE("w007_towerTop4new0000", 108, 92) {
    standing(c, [&] {
        // The rod starts at -56, inside the roof, which is painted over it; the ridge is at -65,
        // so 15 of the spire show.
        rod(c, BRASS, 0, -56, 0, -80, 7);
        c.at(0, -1, [&] { roof(c, 48, 4, 64); });
    });
}

PICTURE("w007_towerWindow4new0000", 88, 88) {
    // The glow reaches 1.1 * 40 = 44 from the middle, just half of the picture, so a taller window
    // needs a larger picture.
    centred(c, [&] { window(c, 0, 0, 24, 40); });
}
