// The small moving parts of the workshop's machines: jaws, the pole's governor, the crystal and the lifting ray.
#include "paintbox.h"

// ---- jaws: the hinge is 48 from the left, and the teeth reach 8 beyond it ------------------------------------------

static void jaw(Canvas& c, double gumY, double up, double firstTooth) {
    for (double x = firstTooth; x < 38; x += 11)
        c.poly({{x - 4, gumY}, {x + 4, gumY}, {x, gumY - up * 6, 1}}).fill(ENAMEL.light, SEAM);
    const double lip = gumY + up, back = gumY + up * 21;
    c.from(3, lip).curve(5, gumY + up * 13, 22, back, 38, back).curve(50, back, 57, gumY + up * 12, 57, lip).close();
    c.solid(IRON);
    c.box(3, std::min(lip, lip + up * 4), 54, 4, 1.5).barrel(BRASS, 1);
    rivets(c, IRON, 22, gumY + up * 11, 36, gumY + up * 14, 2, 2);
}

PICTURE("w004_ironJawTop4new0000", 60, 32) { jaw(c, 24, -1, 8); }
PICTURE("w004_ironJawBottom4new0000", 60, 32) { jaw(c, 8, 1, 13.5); }
PICTURE("w004_ironJawRivet4new0000", 22, 22) { knob(c, BRASS, 11, 11, 8, 2); }

// ---- the pole ------------------------------------------------------------------------------------------------------

// From its shoulder in the upper right corner to the ball, 48 to the left and 100 lower.
PICTURE("w004_poleArm4new0000", 54, 104) { c.from(48, 7).to(6, 99).tube(STEEL, 6, 2, ROUND); }

PICTURE("w004_poleBall4new0000", 42, 42) { knob(c, COPPER, 21, 21, 18); }

// The sleeve in which the screw ends.
PICTURE("w004_poleTop4new0000", 52, 54) {
    c.box(9, 12, 34, 36, 2).column(COPPER);
    collar(c, BRASS, 26, 47, 40, 8);
    c.box(3, 3, 46, 14, 6).column(BRASS);
}

// ---- the crystal ---------------------------------------------------------------------------------------------------

static void prism(Canvas& c, double x, double turn, double width, double height) {
    c.at(x, 95, turn, 1, [&] {
        const double half = width / 2, shoulder = -height + width * .8, ridge = -width * .08;
        c.poly({{-half * .7, 0}, {-half, shoulder}, {0, -height}, {half, shoulder}, {half * .7, 0}})
            .fill(VERDIGRIS.body, LINE);
        c.poly({{-half * .7, 0}, {-half, shoulder}, {ridge, shoulder + 5}, {ridge, 0}})
            .fade(0, shoulder, 0, 0, {{0, mix(VERDIGRIS.glint, VERDIGRIS.light, .5)}, {1, VERDIGRIS.body}});
        c.poly({{half * .7, 0}, {half, shoulder}, {ridge, shoulder + 5}, {ridge, 0}})
            .fade(0, shoulder, 0, 0, {{0, VERDIGRIS.body}, {1, VERDIGRIS.shade}});
        c.poly({{-half, shoulder}, {0, -height}, {ridge, shoulder + 5}}).fill(VERDIGRIS.glint);
        c.poly({{half, shoulder}, {0, -height}, {ridge, shoulder + 5}}).fill(VERDIGRIS.light);
    });
}

PICTURE("w478_smallCrystalBody4new0000", 70, 100) {
    prism(c, 27, -.33, 18, 54);
    prism(c, 43, .3, 18, 62);
    prism(c, 35, 0, 30, 90);
}

SERIES("w478_crystalBlink4new", 4, 70, 100) {
    constexpr Circle GLINTS[]{{32, 16, 15}, {15, 50, 13}, {55, 42, 14}, {44, 68, 12}};
    const auto [x, y, reach] = GLINTS[frame];
    const double r = reach, waist = r / 7;
    c.glow(x, y, r, VERDIGRIS.glint, .8);
    for (double turn : {0., pi / 2})
        c.at(x, y, turn, 1, [&] { c.poly({{-r, 0}, {0, -waist}, {r, 0}, {0, waist}}).fill(ENAMEL.glint); });
}

// ---- the zeppelin's ray, stretched down to the ore -----------------------------------------------------------------

PICTURE("w004_zeppelinLiftingRay4new0000", 90, 100) {
    for (double half : {44., 32., 18.})
        c.poly({{45 - half / 4, 0}, {45 + half / 4, 0}, {45 + half, 100}, {45 - half, 100}})
            .fade(0, 0, 0, 100, {{0, VERDIGRIS.glint, .4}, {.8, VERDIGRIS.light, .16}, {1, VERDIGRIS.light, 0}});
}
