// What finds, digs and fetches coal.
#include "../../shared/mill/mill.h"

// ---- the mine
PICTURE("w001_mineBody4new0000", 306, 164) {
    c.at(153, 164, [&] {
        // This outline is left unpainted. The triangle added on the next line joins the same path
        // and becomes the gap between the legs.
        c.poly({{-140, -10}, {-115, -106, 5}, {-103, -106, 5}, {-78, -10}});
        c.poly({{-124, -18, 2}, {-109, -76, 2}, {-94, -18, 2}}).solid(COBALT);
        axleCap(c, BRASS, -109, -102, 13);
        housing(c, 62, -84, 78, 78, 22);
        for (int i = 0; i < 3; i++) c.box(92 + 13 * i, -58, 6, 30, 3).fill(COBALT.deep);
        // Kept as one shape because it is used twice, as a hole in the casting and as the line of
        // its brass frame.
        const Way window{{-54, -60, 20}, {54, -60, 20}, {54, -10}, {-54, -10}};  // the buckets go round behind it
        casting(c, -76, -152, 152, 146, 28).poly(window).solid(COBALT);
        c.poly(window).tube(BRASS, 4, SEAM);
        rivets(c, BRASS, -44, -143, 44, -143, 5, 2.5);
        casting(c, -150, -14, 300, 12, 4).solid(IRON, SMALL);
        rivets(c, IRON, -136, -8, 136, -8, 9, 2.5);
    });
}

// The trough of the screw, and the head from which the coal falls.
PICTURE("w001_mineDropper4new0000", 276, 164) {
    // The origin lies 75 below the picture's lower edge, so only heights from -239 to -75 are
    // visible.
    c.at(0, 239, [&] {
        rod(c, IRON, 118, -80, 150, -150, 8);
        // The upper end of the trough, at (212, -194), lies within the head, which is painted
        // afterwards and hides it.
        c.from(52, -86).to(212, -194).tube(COBALT, 12);
        casting(c, 176, -236, 96, 50, 16).solid(COBALT);
        c.box(216, -208, 38, 16, 3).fill(COBALT.deep, SEAM);
        rivets(c, BRASS, 196, -224, 252, -224, 4, 2.5);
    });
}

PICTURE("w001_mineDropperEnd4new0000", 62, 40) {
    c.poly({{4, 6}, {58, 6}, {46, 32}, {16, 32}}).column(COPPER);
    collar(c, BRASS, 31, 33, 36, 7);
}

PICTURE("w999_cwSmallBrown4new0000", 62, 62) { cog(c, COPPER, 31, 31, 22, 10, 4); }

PICTURE("w001_mineTrackBucket4new0000", 82, 62) {
    // The handle comes first, so the bucket covers its lower end.
    c.from(80, 4).to(72, 26).tube(STEEL, 7, 2);
    c.from(3, 12).to(12, 20).to(77, 20).curve(77, 70, 10, 72, 3, 12).close().even(COPPER, {82, 10, 100});
    c.from(14, 26).to(73, 26).stroke(3, BRASS.light);
}

PICTURE("w001_mineTrackBucketContents4new0000", 66, 34) {
    Chance chance{8};
    // Later lumps lie over earlier ones: the lowest comes last and stands in front. They take
    // their irregular shapes in turn from one Chance.
    for (const auto& [x, y] : {Two{33, 16}, {16, 27}, {50, 27}, {33, 31}}) lump(c, x, y, 14, chance, SEAM);
}

// ---- the drill
PICTURE("w001_drillBodyMachine4new0000", 124, 112) {
    c.at(62, 56, [&] {
        // The legs begin at 10, well inside the housing, which is painted over them.
        bothSides(c, [&] { c.poly({{20, 10}, {42, 10}, {58, 52, 2}, {34, 52, 2}}).solid(IRON, SMALL); });
        housing(c, -50, -42, 100, 80, 24);
        bezel(c, BRASS, 0, 0, 24, 6);
        nut(c, 0, 0, 14);
    });
}

PICTURE("w001_aimLine4new0000", 14, 20) {
    // The beam runs 9 past the picture at both ends, so neither shows an edge. Its colours mirror
    // each other about the middle and vanish at the sides.
    c.box(0, -9, 14, 38)
        .fade(0, 0, 14, 0, {{0, EMBER, 0}, {.35, FLAME, .6}, {.5, CANDLE}, {.65, FLAME, .6}, {1, EMBER, 0}});
}

PICTURE("w001_rotatingBucketAxis4new0000", 44, 56) {
    c.poly({{6, 3}, {38, 3}, {38, 40, 14}, {6, 40, 14}}).solid(COBALT, SMALL);
    axleCap(c, BRASS, 22, 22, 9);
}

PICTURE("w001_coalExtractorTop4new0000", 84, 62) {
    c.poly({{25, 3, 3}, {59, 3, 3}, {61, 22}, {78, 50}, {6, 50}, {23, 22}}).column(COBALT);
    collar(c, BRASS, 42, 53, 78, 10);
}

// ---- the sonar
PICTURE("w001_sonarBody4new0000", 168, 164) {
    c.at(84, 162, [&] {
        // The crown of this arch is at -150, just above the knob. Its legs end at -40, behind the
        // foot, which starts at -48.
        c.from(-58, -40).to(-58, -108).curve(-58, -164, 58, -164, 58, -108).to(58, -40).tube(COBALT, 12);
        knob(c, BRASS, 0, -148, 9, 2);
        casting(c, -80, -48, 160, 47, 16).solid(COBALT);
        c.box(-68, -30, 86, 16, 4).fill(COBALT.deep, SEAM);
    });
}

PICTURE("w001_sonarBell4new0000", 84, 72) {
    c.from(4, 66).curve(20, 52, 10, 3, 42, 3).curve(74, 3, 64, 52, 80, 66).close().column(BRASS);
    c.from(14, 54).to(70, 54).stroke(2, BRASS.deep, .6);
}

PICTURE("w001_sonarTongue4new0000", 24, 30) {
    // The rod starts above the picture, so it has no outline at its upper end.
    c.box(9, -4, 6, 18).column(STEEL, SEAM);
    knob(c, STEEL, 12, 18, 8, 2);
}

PICTURE("w001_sonarWave4new0000", 150, 110) {
    // The waves share a centre 30 above the picture and open downwards, with radii of 60, 96 and
    // 132. The last one reaches down to 102 and is fully opaque, the first only half.
    for (int i = 1; i <= 3; i++)
        c.arc(75, -30, 24 + 36 * i, pi / 2 - .5, pi / 2 + .5).stroke(7, COBALT.light, .25 + .25 * i, ROUND);
}

// ---- the drone, a beetle with a stove in its belly
PICTURE("w001_droneBody4new0000", 176, 140) {
    c.at(88, 70, [&] {
        const auto shell = [&]() -> Canvas& {
            c.from(-80, 20).curve(-86, -36, -56, -60, 0, -60).curve(56, -60, 86, -36, 80, 20);
            return c.curve(78, 54, 50, 64, 0, 64).curve(-50, 64, -78, 54, -80, 20).close();
        };
        shell().solid(COBALT, {.edge = 3, .contrast = 1.4});
        // Belt, seam and shading run past the outline on purpose and are cut off by the shell.
        shell().inside([&] {
            haze(c, -28, -46, 44, 16, COBALT.glint, .7);
            haze(c, 10, 66, 96, 34, COBALT.deep, .7);
            c.from(0, -64).curve(-6, -40, -6, -20, 0, -4).stroke(2, COBALT.deep, .8);  // where its wing cases meet
            c.from(-90, -4).curve(-40, 6, 40, 6, 90, -4).tube(BRASS, 7, SEAM);
            // The square of x lifts the outer rivets along with the belt: y is about -16 at 44 and
            // -19 at 66.
            for (double x : {-66., -44., 44., 66.}) rivet(c, BRASS, x, -14 - x * x * .0012, 2.6);
            for (double x : {-58., -44., -30.}) c.box(x, 16, 7, 28, 3.5).fill(COBALT.deep);
        });
        // Both pupils are moved 2 to the left, so the eyes look the same way; mirroring one half
        // would make them squint.
        for (double x : {-27., 27.}) {
            porthole(c, BRASS, x, -26, 18);
            c.disc(x - 2, -24, 5).fill(INK);
        }
        const Way door{{6, 12, 20}, {58, 12, 20}, {58, 48, 3}, {6, 48, 3}};
        c.poly(door).inside([&] {
            wash(c, 60, 50, {{0, NIGHT.deep}, {.5, NIGHT.deep}, {1, EMBER}});
            haze(c, 32, 50, 26, 24, FLAME, 1);
            // The flames start at 52, below the sill at 48, so the door cuts off their feet.
            for (auto [x, height] : {Two{20, 16}, {32, 24}, {44, 15}})
                leaf(c, x, 52, -pi / 2, height, 9).fill(CANDLE, 0, .9);
        });
        c.poly(door).tube(IRON, 6, 2);
    });
}

PICTURE("w001_droneJaw4new0000", 68, 66) {
    c.from(4, 4).curve(0, 50, 30, 66, 64, 58).to(50, 52).to(54, 44).to(40, 42).to(42, 33).curve(28, 30, 24, 20, 24, 4);
    c.close().solid(STEEL, SMALL);
}

PICTURE("w001_droneLeg4new0000", 44, 96) {
    c.from(40, 6).to(9, 38).to(26, 80).tube(BRASS, 7, 2, ROUND);
    // The knob covers the bend of the leg, so it has to move with the point (9, 38).
    knob(c, COPPER, 10, 38, 7, 2);
    // The claw spans 1.4 pi and leaves its gap at the bottom, centred on pi / 2.
    c.arc(28, 84, 7, pi * .8, pi * 2.2).tube(STEEL, 4, SEAM, ROUND);
}

PICTURE("w001_droneWing4new0000", 150, 60) {
    leaf(c, 3, 30, 0, 144, 26).fill(PARCHMENT.light, SEAM, .8);
    // The three veins are gathered in one path and share a single stroke.
    c.from(6, 30).to(132, 30).from(40, 30).to(76, 17).from(40, 30).to(76, 43).stroke(SEAM, BRASS.shade, .8);
}

PICTURE("w001_droneHardWing4new0000", 62, 100) {
    c.from(20, 94).curve(-6, 66, 2, 12, 56, 4).curve(34, 30, 32, 60, 28, 92).close().solid(COPPER, SMALL);
    rivet(c, BRASS, 21, 84, 4);
}
