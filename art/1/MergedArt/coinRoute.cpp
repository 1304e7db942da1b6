// The machines that strike, raise and store coins. Those on a floor reach forwards, a little below their origin.
#include "../../shared/mill/mill.h"

// ---- the money machine: its wheel turns about (-115, -110), its coins roll from (62, -51) to (170, -12)

PICTURE("w001_machineBase4new0000", 372, 240) {
    c.at(186, 220, [&] {
        c.poly({{-156, -6}, {-128, -124, 8}, {-100, -124, 8}, {-60, -6}}).solid(COBALT);
        // The opening is cut out of a larger box, and what follows is painted only inside the
        // rest. Housing and brass frame thus leave the opening clear. These five numbers recur
        // twice below and must change together.
        casting(c.box(-200, -300, 400, 400), 30, -152, 64, 124, 10).inside([&] {
            housing(c, -56, -212, 190, 206, 26);
            casting(c, 21, -160, 82, 136, 15).cast(4).solid(BRASS, SMALL);
        });
        // Shades the opening itself: the shadow from above has gone by about -115, and the glow
        // starts at about -102 and grows towards the bottom.
        casting(c, 30, -152, 64, 124, 10)
            .fade(0, -152, 0, -28, {{0, SHADOW, .9}, {.3, SHADOW, 0}, {.4, EMBER, 0}, {1, EMBER, .9}});
        casting(c, 30, -152, 64, 124, 10).stroke(2, INK);
        for (int i = 0; i < 4; i++) c.box(-30, -122 + 18 * i, 36, 8, 4).fill(COBALT.deep);
        casting(c, -162, -14, 306, 28, 8).solid(IRON);
        rivets(c, IRON, -144, 1, 126, 1, 6);
        // The rail lies 27 below the coins where they start and 24 below them where they end, so a
        // change to their route needs a change here.
        c.from(14, -24).to(140, -24).curve(152, -24, 160, -10, 168, 12).tube(BRASS, 8, 2, ROUND);
    });
}

PICTURE("w001_shutterHalf4new0000", 33, 14) { c.box(1.5, 1.5, 30, 11, 2).barrel(STEEL, SEAM); }

// ---- the safe

PICTURE("w001_safeBody4new0000", 250, 184) {
    c.at(125, 164, [&] {
        casting(c, -122, -160, 244, 176, 24).solid(COBALT);
        casting(c, -103, -146, 206, 150, 18).cast(4).solid(COBALT, SMALL);
        // The bright line keeps 8 inside the door's edge on each side, and its radius is smaller
        // by 4.
        casting(c, -95, -138, 190, 134, 14).stroke(2, BRASS.light, .8);
        for (double y : {-104., -36.}) collar(c, BRASS, -105, y, 14, 28);
        c.box(-70, -56, 140, 48, 5).solid(BRASS, FINE);
        c.box(-65, -52, 130, 40, 3).fill(NIGHT.deep);
    });
}

PICTURE("w001_safeEntryTop4new0000", 160, 48) {
    c.poly({{10, 9}, {150, 9}, {116, 46}, {44, 46}}).column(COPPER);
    // The rim lies over the upper edge of the funnel, from 3 to 13, so it has to come second.
    c.box(4, 3, 152, 10, 4).barrel(BRASS);
}

PICTURE("w001_safeEntrySide4new0000", 52, 80) {
    c.poly({{0, 20}, {42, 7}, {42, 73}, {0, 62}}).barrel(COPPER);
    flange(c, BRASS, 44, 40, 9, 72);
}

PICTURE("w999_safeBolt4new0000", 84, 84) {
    c.at(42, 42, [&] {
        // The arms start at the centre, and the wheel painted last hides where they meet. Their
        // knobs reach 39 from the centre, which leaves 3 for the outline.
        around(c, 6, .3, [&](int) {
            c.box(0, -3, 32, 6).even(STEEL, {0, 0, 40}, 2);
            c.disc(33, 0, 6).even(BRASS, {33, 0, 6}, 2);
        });
        wheel(c, BRASS, 0, 0, 19, 0);
    });
}

// ---- the stomper

PICTURE("w001_stomperLeg4new0000", 54, 130) {
    c.poly({{51, 127}, {9, 127}, {16, 113}, {6, 3}, {34, 3}, {42, 113}}).solid(COBALT);
    c.from(21, 22).to(29, 104).stroke(5, COBALT.deep, .6, ROUND);
}

PICTURE("w001_stomperStamp4new0000", 84, 102) {
    // The rod starts at the picture's upper edge, and its lower end goes 5 under the brass foot
    // painted next.
    c.box(32, 0, 20, 74).column(STEEL);
    c.poly({{16, 69, 2}, {68, 69, 2}, {80, 99, 2}, {4, 99, 2}}).column(BRASS);
}

PICTURE("w001_stomperBody4new0000", 204, 80) {
    c.at(102, 40, [&] {
        housing(c, -92, -36, 184, 70, 22);
        for (int i = 0; i < 4; i++) c.box(-6 + 19 * i, -16, 8, 30, 4).fill(COBALT.deep);
        c.box(-98, 25, 196, 11, 3).barrel(BRASS);
    });
}

// From ready to spent.
SERIES("w001_transformDoorsBulb4new", 5, 96, 96) {
    // The dark lamp is painted in each frame, and the lit one covers it less and less: 1, .75, .5,
    // .25, 0. The 4. matters, as whole-number division would keep it fully lit until the last
    // frame.
    lamp(c, 48, 48, 14, false);
    faint(c, 1 - frame / 4., [&] { lamp(c, 48, 48, 14, true); });
}

PICTURE("w001_stomperCloud4new0000", 96, 50) {
    vapour(c, {{14, 42, 4}, {25, 39, 6}, {38, 35, 9}, {88, 32, 5}, {62, 38, 8}, {54, 27, 11}, {74, 27, 15}}, PLASTER);
}

// ---- the magnifying glass

PICTURE("w001_magnifyingGlassLeg4new0000", 36, 90) {
    c.poly({{33, 87}, {5, 87}, {10, 77}, {6, 3}, {22, 3}, {27, 77}}).solid(COBALT);
    // The shift of y / 18 follows the lean of the leg, from about 15.8 at the first collar to 17.6
    // at the fifth.
    for (double y = 32; y < 66; y += 8) collar(c, COPPER, 14 + y / 18, y, 22, 5);
}

PICTURE("w001_magnifyingGlassBody4new0000", 140, 62) {
    c.at(70, 31, [&] {
        // Rods and knobs come before the casting, which then hides the feet of the rods.
        bothSides(c, [&] {
            rod(c, STEEL, 50, -8, 56, -20, 5);
            knob(c, BRASS, 57, -21, 7, 2);
        });
        casting(c, -62, -14, 124, 34, 12).solid(COBALT);
        c.box(-66, 16, 132, 9, 3).barrel(BRASS, 2);
    });
}

PICTURE("w001_magnifyingGlassBigGlass4new0000", 84, 84) {
    // The glass is only a quarter opaque, so what lies behind it still shows. The ring comes last
    // and covers its edge.
    c.disc(42, 42, 34).fill(COBALT.glint, 0, .25);
    gloss(c, 42, 42, 33, .5);
    c.disc(42, 42, 35).tube(BRASS, 7, 2);
}

// ---- the teleporter

static void gateRing(Canvas& c, double x, double y, double radius) {
    c.disc(x, y, radius)
        .fade({x, y, 0}, {x, y, radius}, {{0, COBALT.glint, .9}, {.5, COBALT.body, .85}, {1, COBALT.deep}});
    c.disc(x, y, radius).tube(COPPER, 9);
    // The start angle of pi / 4 puts the four clamps on the diagonals. Each reaches 8 to either
    // side of the radius, so it straddles the copper ring at whatever size the caller asks for.
    c.at(x, y, [&] { around(c, 4, pi / 4, [&](int) { c.box(radius - 8, -6, 16, 12, 2).solid(BRASS, FINE); }); });
}

PICTURE("w001_teleporterFrameInner4new0000", 110, 104) {
    c.at(55, 84, [&] {
        // The ring is painted last, over the lower end of this stub and the upper edge of the
        // foot.
        c.box(-7, -82, 14, 20).column(BRASS, 2);
        casting(c, -51, -8, 102, 25, 10).solid(COBALT);
        gateRing(c, 0, -25, 38);
    });
}

PICTURE("w001_teleporterFrameOuter4new0000", 124, 90) {
    c.at(62, 45, [&] {
        bothSides(c, [&] { c.poly({{30, -14}, {58, -22, 3}, {52, 6, 3}, {30, 14}}).solid(COBALT, SMALL); });
        gateRing(c, 0, 0, 34);
    });
}

PICTURE("w001_teleporterFlash4new0000", 130, 130) {
    c.glow(65, 65, 64, COBALT.light, 1);
    sparkle(c, 65, 65, 56, WHITE);
}

static void chevron(Canvas& c, double size) {  // points up
    // The arrow is drawn for a size of 20 and scaled: 15 gives .75. Both sizes thus keep one
    // shape.
    c.at(size / 2, size / 2, 0, size / 20, [&] { c.from(-7, 4).to(0, -4).to(7, 4).stroke(4, WHITE, 1, ROUND); });
}
PICTURE("w001_teleporterArrowBig4new0000", 20, 20) { chevron(c, 20); }
PICTURE("w001_teleporterArrowSmall4new0000", 15, 15) { chevron(c, 15); }

// ---- balloons

// Its origin is its lower end, where the coin hangs.
PICTURE("w001_balloonBase4new0000", 144, 184) {
    c.at(72, 183, [&] {
        // Builds the outline afresh for each use, since painting uses up the path. The written
        // return type is needed: without it the lambda would return a copy of the canvas.
        const auto skin = [&]() -> Canvas& {
            return c.from(-14, -36)
                .curve(-30, -62, -68, -74, -68, -116)
                .curve(-68, -200, 68, -200, 68, -116)
                .curve(68, -74, 30, -62, 14, -36)
                .close();
        };
        c.from(-13, -36).to(0, 0).to(13, -36).stroke(LINE, INK);
        skin().ball(ENAMEL);
        // Each stripe is clipped to the skin, because the outer ones bulge beyond it: for 56 the
        // outer control points lie at 70 * 1.3 = 91, while the skin's lie at 68.
        for (double stripe : {-56., 0., 56.})
            skin().inside([&] {
                const double a = stripe - 14, b = stripe + 14;
                // The stripes spring from one point at -180, just above the crown at -179, and
                // narrow to .16 of their width at the neck. The outermost edge ends there at 11.2,
                // within the neck's 14.
                c.from(0, -180)
                    .curve(a * 1.3, -170, a * 1.3, -90, a * .16, -36)
                    .to(b * .16, -36)
                    .curve(b * 1.3, -90, b * 1.3, -170, 0, -180)
                    .solid(COBALT, {.edge = 0, .line = .6});
            });
        // The collar comes last and hides the ends of stripes and strings.
        collar(c, BRASS, 0, -36, 36, 10);
    });
}

// The pump's barrel with its nozzle.
PICTURE("w001_balloonMakerOutlet4new0000", 80, 110) {
    // The nozzle goes down to 30 and the barrel starts at 24, so the barrel must be painted after
    // it to hide the joint.
    c.poly({{28, 30}, {33, 8}, {47, 8}, {52, 30}}).column(BRASS);
    collar(c, BRASS, 40, 7, 26, 7);
    c.box(6, 24, 68, 84, 18).column(COPPER);
    for (double y : {48., 86.}) collar(c, BRASS, 40, y, 73, 7);
}

// It holds the axle of its wheel at (-113, -73).
PICTURE("w001_balloonMakerBase4new0000", 270, 106) {
    c.at(135, 94, [&] {
        c.poly({{-128, -84, 8}, {-100, -84, 8}, {-20, -6}, {-80, -6}}).solid(COBALT);
        knob(c, BRASS, -113, -73, 9);
        housing(c, -24, -50, 112, 52, 14);
        casting(c, -90, -8, 186, 17, 6).solid(IRON, SMALL);
    });
}

// ---- the portal: its whirl turns about (0, -128)

PICTURE("w001_portalBase4new0000", 270, 262) {
    c.at(135, 248, [&] {
        // The supports come first, so that ring and foot cover their ends.
        bothSides(c, [&] {
            c.box(104, -70, 24, 72).column(IRON);
            c.poly({{40, -40}, {84, -84}, {106, -4}, {40, -4}}).solid(COBALT);
        });
        c.at(0, -128, [&] {
            c.disc(0, 0, 99).tube(COBALT, 24);
            // This narrow ring lies across the inner edge of the blue one, which is at 87.
            c.disc(0, 0, 86).tube(BRASS, 5, SEAM);
            // Starting at pi / 8 leaves the top free for the brass plate: the nearest rivets are
            // 22.5 degrees to either side of it.
            around(c, 8, pi / 8, [&](int) { rivet(c, BRASS, 100, 0, 4); });
            c.poly({{-17, -117, 2}, {17, -117, 2}, {11, -80, 2}, {-11, -80, 2}}).solid(BRASS, SMALL);
        });
        casting(c, -131, -8, 262, 19, 7).solid(IRON);
        c.box(-58, -34, 116, 40, 6).cast(4).solid(BRASS, SMALL);
        c.box(-52, -28, 104, 28, 3).fill(GLASS.deep, SEAM);
    });
}

PICTURE("w001_torchBase4new0000", 42, 26) {
    c.poly({{4, 6}, {38, 6}, {28, 23, 2}, {14, 23, 2}}).column(BRASS, 2);
    collar(c, BRASS, 21, 6, 36, 6);
}

SERIES("w001_FireAnimation4new", 6, 64, 76) {
    // The six frames form a loop. The sway takes all six for one turn, while the height repeats
    // after three: 52, 43, 43. Another number of frames would need other divisors.
    const double sway = std::sin(frame * pi / 3), height = 46 + 6 * std::cos(frame * 2 * pi / 3);
    c.glow(32, 44, 31, EMBER, .6);
    // Three flames of one shape stand on the same foot at (32, 62), the largest first so that the
    // brighter ones stay visible. The lambda takes the colour as tone because a structured binding
    // could not be captured directly before C++20.
    for (const auto& [size, color] : {std::pair(1., EMBER), {.72, FLAME}, {.4, CANDLE}})
        c.at(32, 62, 0, size, [&, tone = color] {
            c.from(0, 0).curve(-24, -2, -10 - 5 * sway, -26, 7 * sway, -height);
            c.curve(8 - 5 * sway, -26, 24, -2, 0, 0).fill(tone);
        });
}

// ---- the narrativium machine

PICTURE("w001_narrMachineBody4new0000", 116, 256) {
    c.at(58, 242, [&] {
        // The rod ends below the top of the housing, which is painted later and covers its foot.
        rod(c, STEEL, 0, -206, 0, -226, 7);
        knob(c, BRASS, 0, -229, 10);
        housing(c, -46, -208, 92, 208, 18);
        c.disc(0, -176, 17)
            .fade({0, -176, 0}, {0, -176, 17}, {{0, WHITE}, {.4, VERDIGRIS.light}, {1, VERDIGRIS.shade}});
        c.disc(0, -176, 17).tube(BRASS, 4, SEAM);
        c.box(-35, -95, 70, 26, 4).fill(GLASS.deep, SEAM);
        c.box(-39, -63, 78, 54, 5).solid(IRON, FINE);
        casting(c, -54, -5, 108, 16, 6).solid(IRON, SMALL);
    });
}
