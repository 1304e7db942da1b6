// The first amplifiers with their belts and escalators, which only old saves hold.
#include "../../shared/mill/mill.h"

// ---- belts and stairs: segments lie end to end

static void bandSegment(Canvas& c, const Material& m) {
    c.box(1.5, 2, 47, 12, 2).solid(m, FINE);
    rivets(c, BRASS, 10, 8, 40, 8, 2, 2);
}

PICTURE("w032_travSegmentCorner4new0000", 50, 16) { bandSegment(c, IRON); }
PICTURE("w001_travSegmentDark4new0000", 50, 16) { bandSegment(c, COBALT); }
PICTURE("w001_travSegmentLight4new0000", 50, 16) { bandSegment(c, STEEL); }
PICTURE("w032_travolatorRoller4new0000", 38, 38) {
    c.disc(19, 19, 16).even(BRASS, {19, 19, 16});
    c.at(19, 19, [&] { around(c, 3, 0, [&](int) { c.disc(9, 0, 3.5).fill(BRASS.deep); }); });
}
PICTURE("w001_travRoller4new0000", 70, 70) { wheel(c, COPPER, 35, 35, 30, 5); }

// ---- the small glass, whose arm turns about its upper right corner

PICTURE("w001_magnifyingGlassStand4new0000", 70, 84) {
    c.box(28, 3, 14, 66, 3).column(STEEL);
    collar(c, BRASS, 35, 52, 22, 8);
    casting(c, 4, 62, 62, 19, 9).solid(COBALT);
}

PICTURE("w001_magnifyingGlassGlass4new0000", 114, 62) {
    rod(c, OAK, 58, 21, 108, 5, 8);
    c.disc(32, 31, 24).fill(COBALT.glint, 0, .25);
    gloss(c, 32, 31, 23, .5);
    c.disc(32, 31, 25).tube(BRASS, 6, 2);
}

// ---- the electric amplifier: a gantry over its belt

PICTURE("w001_electricBase4new0000", 350, 380) {
    c.at(175, 0, [&] {
        bothSides(c, [&] {
            pipe(c, COBALT, {{30, 55}, {156, 55, 26}, {156, 366}}, 16);
            for (double y : {130., 240.}) collar(c, BRASS, 156, y, 24, 10);
            casting(c, 140, 358, 32, 18, 7).solid(IRON);
            axleCap(c, BRASS, 77, 55, 10);
        });
        housing(c, -54, 8, 108, 110, 22);
    });
}

PICTURE("w001_electricRod4new0000", 36, 142) {
    c.box(14, 14, 8, 125, 2).column(STEEL, 2);
    for (int i = 0; i < 5; i++) c.box(7 - i, 44 + 14 * i, 22 + 2 * i, 9, 4).column(i % 2 ? COPPER : ENAMEL, 2);
    knob(c, BRASS, 18, 14, 11, 2);
}

// ---- the doors: a booth on a plinth, between which the coin is hidden

PICTURE("w001_doorBase4new0000", 224, 62) {
    plate(c, COBALT, 10, 0, 204, 44, 3);
    c.box(3, 42, 218, 16, 4).cast(4).solid(IRON);
    rivets(c, BRASS, 16, 50, 208, 50, 8);
}

PICTURE("w001_doorBody4new0000", 212, 200) {
    c.box(88, 3, 36, 24, 5).column(COPPER);
    c.at(106, 0, [&] {
        housing(c, -94, 16, 188, 182, 36);
        bothSides(c, [&] {
            c.box(88, 130, 15, 68, 4).column(BRASS);
            c.poly({{3, 60, 2}, {66, 60, 14}, {66, 184, 2}, {3, 184, 2}}).cast(3).solid(OAK);
            c.poly({{14, 70, 2}, {55, 70, 9}, {55, 106, 2}, {14, 106, 2}});
            litPane(c, 34, 88, 40);
        });
    });
}

SERIES("w032_transformDoorlLight4new", 3, 70, 70) {  // from "come in" to "taken"
    const Color light = mix(TURF.light, SIGNAL.light, frame / 2.);
    c.poly({{0, 8}, {70, 40}, {70, 70}, {0, 70}}).fade(0, 0, 70, 0, {{0, light, .9}, {1, light, 0}});
}

SERIES("w001_smallLight4new", 3, 22, 22) { knob(c, frame == 0 ? TURF : frame == 1 ? BRASS : SIGNAL, 11, 11, 7, 2); }
