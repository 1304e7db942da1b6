// An island: rock, what covers it, what grows on it, and the hollow of its heart. Its top lies 135 above its middle.
#include "islands.h"

// Paints an island as separate layers: pierced rock, a disc for behind the hole, a tooth for the
// ring, ground cover, growth and a plate. Rock, cover and growth are measured from the middle of
// the hole, with y growing downwards, so -130 is the same height in the three. The cover and
// growth series use their frame number as a Kind. Where chance shapes an outline its seed is
// fixed, so a repeated run gives the same island.
constexpr Material SNOW{WHITE, WHITE, ICE.light, ICE.body, ICE.shade};
constexpr Material SAND{PARCHMENT.glint, BRASS.glint, BRASS.light, BRASS.body, BRASS.shade};
// The order is that of the frames in both series: frame 0 is SNOWY, 1 GRASSY, 2 DESERT.
enum Kind { SNOWY, GRASSY, DESERT };

static void rock(Canvas& c) {
    const Material back = darker(CRAG);
    Chance chance{2};
    // Outlines one hanging rock clockwise from its upper left corner. The knee lies at .62 of the
    // height and the ragged step between .34 and .46, so the step stays higher: top -20 and tip
    // 134 put the knee at about 75 and the step between 32 and 51. Its two draws come from one
    // shared sequence, so an added or moved tooth reshapes those after it.
    const auto tooth = [&](const Material& m, double x, double top, double half, double tip, double lean) {
        const double knee = top + (tip - top) * .62;
        const double step = top + (tip - top) * chance(.34, .46), slip = chance(5, 9);
        const Way shape{{x - half, top, 2},
                        {x + half, top, 2},
                        {x + half + 2, step - 10, 4},
                        {x + half - slip, step - 4, 2},
                        {x + half * .78 + lean * .5, knee + 6, 4},
                        {x + half * .44 + lean, knee + 13, 2},
                        {x + lean + 7, tip - 4, 4},
                        {x + lean - 6, tip, 4},
                        {x - half * .6 + lean * .5, knee + 2, 3},
                        {x - half * .9, knee - 8, 4},
                        {x - half + slip, step + 6, 2},
                        {x - half - 2, step, 4}};
        c.poly(shape).solid(m, {.contrast = 1.3});
        // The facets pick corners of the outline by index, 3 and 5 on the right, 8 to 10 on the
        // left, so a corner inserted above would shift them.
        c.poly(shape).inside([&] {
            const Corner upper{x + half * .1, step + 10}, lower{x + half * .2 + lean * .5, knee + 4};
            c.poly({{x + half * .4, top}, upper, lower, {x + lean, tip}, {x + half * 2, tip}, {x + half * 2, top}})
                .fill(m.deep, 0, .36);
            c.poly({shape[10], upper, lower, shape[9]}).fill(m.glint, 0, .3);
            // This crack is not stroked yet; it shares the path and the stroke of the next line.
            c.from(shape[10].x, shape[10].y).to(upper.x, upper.y).to(shape[3].x, shape[3].y);
            c.from(shape[8].x, shape[8].y).to(lower.x, lower.y).to(shape[5].x, shape[5].y).stroke(SEAM, m.deep, .6);
        });
    };
    for (const Corner& chip : {Corner{-122, 52, 13}, {128, 44, 9}, {-92, 104, 8}})
        c.at(chip.x, chip.y, [&] {
            const double r = chip.radius;
            c.poly({{-r, -r * .7, 2}, {r, -r, 2}, {r * .7, r * .5, 2}, {-r * .1, r * 1.7, 2}}).solid(CRAG, SMALL);
        });
    tooth(back, -72, -60, 34, 68, 2);
    tooth(back, 76, -60, 34, 74, -6);
    tooth(back, -38, -20, 34, 108, -4);
    tooth(back, 38, -20, 32, 102, 2);
    // The flat top at -20 stays unseen: its corner (40, -20) is about 45 from the middle, inside
    // the hole of 62.
    tooth(CRAG, 0, -20, 40, 134, 0);
    tooth(CRAG, 92, -125, 38, 30, 2);
    tooth(CRAG, -92, -125, 38, 24, -2);
    tooth(CRAG, 124, -130, 27, -38, 4);
    tooth(CRAG, -126, -130, 25, -46, -4);
    tooth(CRAG, 38, -130, 46, 10, 0);
    tooth(CRAG, -40, -130, 44, 4, 0);
}

// Through the hole one sees the heart.
PICTURE("w008_islandRocks4new0000", 320, 280) {
    c.at(160, 140, [&] {
        // Box and disc make one path in which the disc is a hole, so the clip keeps rock and ring
        // out of the inner 62.
        c.box(-160, -140, 320, 280).disc(0, 0, 62).inside([&] {
            rock(c);
            c.disc(0, 0, 72).cast(5).fill(BRASS.body, 2);
            hoop(c, BRASS, 0, 0, 62, 72);
        });
        // Drawn after the clip has ended, which would cut off the inner half of this line.
        c.disc(0, 0, 62).stroke(2, INK);
    });
}

PICTURE("w008_islandBase4new0000", 140, 140) {
    c.disc(70, 70, 69).fade({70, 70, 0}, {70, 70, 70}, {{0, ICE.shade}, {.6, rgb(0x2C3468)}, {1, CRAG.deep}});
    c.glow(70, 70, 64, ICE.light, .55);
}

// A tooth whose foot, on the lower edge, lies under the heart's ring.
PICTURE("w008_innerTooth4new0000", 22, 18) {
    c.poly({{2, 20}, {7, 2, 2}, {15, 2, 2}, {20, 20}}).even(BRASS, {11, -48, 70}, SEAM);
}

static void cover(Canvas& c, int kind) {
    const Material& m = kind == SNOWY ? SNOW : kind == GRASSY ? TURF : SAND;
    Chance chance{7u + unsigned(kind)};
    // Icicles may grow longer towards the rim: at x = 0 the tip lies between -84 and -80, at x =
    // -140 it can reach about -32. Their feet at -120 vanish under the cover painted later.
    if (kind == SNOWY)
        for (double x = -140; x < 145; x += chance(13, 30))
            c.poly({{x - 7, -120}, {x + 7, -120}, {x, -88 + chance(4, 8 + std::abs(x) * .34)}}).solid(ICE, FINE);
    if (kind == GRASSY)
        for (auto [x, length] : {Two{-134, 120}, {-108, 66}, {118, 92}}) {
            through(c, {{x, -116}, {x - 5, -116 + length / 2}, {x + 1, -116 + length}}).stroke(3, TURF.deep, 1, ROUND);
            for (int i = 1; i * 12 < length; i++)
                leaf(c, x - 3, -112 + i * 12, i % 2 ? .6 : 2.5, 15, 7).fill(i % 2 ? TURF.body : TURF.light, 1.2);
        }
    if (kind == DESERT) shaft(c, 142, -104, 0, 16, 200, SAND.light, 1);  // sand runs off the edge
    Way edge{{-160, -137, 22}, {160, -137, 22}};
    // Walks the lower edge from right to left, to go on clockwise from the two upper corners. Even
    // points hang lower by a random amount, odd ones vary with the wave alone. No point lies
    // higher than -117 (-104 - 9 - 4), which keeps the rock's flat tops at -125 and -130 covered.
    for (int i = 0; i <= 18; i++) {
        const double drop =
            (i % 2 ? -104 : -93 + chance(-3, kind == DESERT ? 2 : 12)) - 9 * std::cos(i * .7 + kind * 2) - 4;
        edge.push_back({154 - i * 308 / 18., drop, kind == GRASSY ? 5. : 12.});
    }
    c.poly(edge).cast(4).solid(m, {.contrast = 1.5});
    for (double x = -134; x < 120; x += chance(34, 56))
        leaf(c, x, -126 + chance(-3, 6), 0, chance(18, 30), 3).fill(m.shade, 0, .4);
}

SERIES("w008_islandLandscape4new", 3, 336, 244) {
    c.at(168, 145, [&] { cover(c, frame); });
}

static void fir(Canvas& c, double x, double size) {  // laden with snow
    constexpr Material needles{TURF.body, TURF.shade, mix(TURF.shade, TURF.deep, .5), TURF.deep, TURF.deep};
    c.at(x, -130, 0, size, [&] {
        c.box(-4, -10, 8, 14).column(OAK, 2);
        // The tiers go upwards, each 28 high and 16 above the last, so they overlap by 12. The
        // peak is at -66, or -196 on the island at size 1, just 4 below the upper edge of the
        // growth picture.
        for (int i = 0; i < 3; i++) {
            const double foot = -6. - 16 * i, half = 23. - 5 * i;
            c.poly({{-half, foot, 3}, {0, foot - 28, 2}, {half, foot, 3}}).solid(needles, SMALL);
            c.poly({{0, foot - 28, 2}, {half * .6, foot - 10, 3}, {2, foot - 14, 4}, {-half * .7, foot - 8, 3}})
                .fill(SNOW.light);
        }
    });
}

static void bush(Canvas& c, double x, bool isInBloom) {
    c.at(x, 0, [&] {
        billows(c,
                {{2, -162, 16},
                 {-14, -152, 13},
                 {17, -149, 12},
                 {-25, -138, 9},
                 {27, -138, 8},
                 {7, -142, 14},
                 {-9, -139, 11}},
                TURF, LINE);
        for (const Circle& spot :
             {Circle{-3, -166, 3}, {11, -153, 3.4}, {-15, -149, 3}, {-2, -140, 3.2}, {20, -141, 2.8}})
            isInBloom ? c.disc(spot.x, spot.y, spot.radius).fill(WHITE, 1)
                      : leaf(c, spot.x, spot.y, -.6, 9, 3).fill(TURF.shade, 0, .7);
    });
}

// Stands behind everything that is built on the island.
SERIES("w008_islandGrowth4new", 3, 336, 80) {
    c.at(168, 200, [&] {
        if (frame == SNOWY) {
            fir(c, -118, 1);
            fir(c, 96, .75);
            fir(c, 124, 1);
        }
        if (frame == GRASSY) {
            bush(c, -118, true);
            bush(c, 122, false);
        }
        if (frame == DESERT) {
            c.from(-138, -134).to(-138, -186).from(-138, -150).to(-155, -152).to(-155, -170);
            c.from(-138, -160).to(-122, -162).to(-122, -177).tube(TURF, 10, 2, ROUND);
            c.from(60, -134).curve(90, -150, 120, -152, 148, -132).solid(SAND);
        }
    });
}

// The game writes the island's boost on it.
PICTURE("w008_boostPlate4new0000", 124, 46) {
    c.box(3, 3, 118, 40, 12).solid(BRASS, SMALL);
    // Inset by 4, with a corner radius 4 smaller too, so the rim keeps its width round the
    // corners.
    c.box(7, 7, 110, 32, 8).fill(VERDIGRIS.shade, SEAM);
}
