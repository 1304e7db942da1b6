// The beacon that calls the balloons home, and the airship that fuels it.
#include <span>

#include "paintbox.h"

// A lattice tower; its two feet reach down to the back of the vapour collector.
PICTURE("w004_beaconMast4new0000", 124, 446) {
    constexpr double LEVELS[] = {408, 330, 260, 198, 143, 94, 50, 10};
    // Half the tower's width at y, which counts downwards: 47 at the foot (408), about 22.5 at
    // 198, nearly 15 at the top. The square makes the legs flare towards the ground.
    const auto half = [](double y) { return 15 + 32 * std::pow(y / 408, 2); };
    // Stops one short of the end because a bay also needs the level above it: eight levels give
    // seven bays.
    for (size_t i = 0; i + 1 < std::size(LEVELS); i++) {
        const double low = LEVELS[i], high = LEVELS[i + 1];
        // The sign flips between the two ends, so the braces cross. In the lowest bay one runs
        // from (109, 408) to about (26, 330).
        for (double side : {-1, 1})
            c.from(62 + side * half(low), low).to(62 - side * half(high), high).tube(IRON, 4, 2);
    }
    for (double side : {-1, 1}) {
        c.from(62 + side * half(410), 410);
        // Steps of 10 follow the curve of the flare; painted after the braces, the legs cover
        // their ends.
        for (double y = 400; y >= 0; y -= 10) c.to(62 + side * half(y), y);
        c.tube(BRASS, 7);
    }
    // Leaves out the foot at 408, which the iron beam below covers.
    for (double y : std::span(LEVELS).subspan(1)) {
        c.box(56 - half(y), y - 3, 12 + 2 * half(y), 6, 2).barrel(COPPER, 2);
        for (double side : {-1, 1}) rivet(c, BRASS, 62 + side * half(y), y, 3);
    }
    for (double x : {24.0, 100.0}) {
        rod(c, STEEL, x, 440, x, 418, 10);
        collar(c, BRASS, x, 439, 24, 8);
    }
    // Has to come after the legs and feet, as it hides the legs' ends at 410 and the feet's tops
    // at 418.
    c.box(3, 407, 118, 14.5, 3).solid(IRON);
    rivets(c, BRASS, 15, 414, 109, 414, 4, 2.6);
}

// The lantern, in which a cog twinkles 62 below the upper edge, over the plate for the beacon's power.
PICTURE("w004_beaconTop4new0000", 150, 150) {
    c.glow(75, 68, 68, EMBER, .6);
    c.box(49, 40, 52, 52, 3).fill(FLAME, LINE);
    c.box(49, 40, 52, 52, 3).fade({73, 63, 4}, {75, 66, 38}, {{0, BRASS.glint}, {.6, FLAME}, {1, EMBER}});
    c.box(49, 40, 52, 52, 3).pane(0, .2);
    for (double x : {48.0, 102.0}) rod(c, BRASS, x, 92, x, 38, 5);
    rod(c, STEEL, 75, 22, 75, 10, 4);
    knob(c, COPPER, 75, 10, 6.5);
    c.from(42, 38).curve(50, 30, 60, 19, 75, 18).curve(90, 19, 100, 30, 108, 38).close().column(VERDIGRIS);
    c.box(38, 36, 74, 6, 3).barrel(BRASS);
    c.poly({{44, 130}, {106, 130}, {92, 146, 3}, {58, 146, 3}}).solid(IRON);
    c.box(30, 92, 90, 42, 7).solid(BRASS);
    c.ticket(36, 98, 78, 30, 4).solid(NIGHT, FINE);
}

// A horn that opens to the right.
PICTURE("w004_beaconSpeaker4new0000", 56, 66) {
    c.from(2, 28).curve(24, 28, 36, 22, 44, 6).to(44, 60).curve(36, 44, 24, 38, 2, 38).close().barrel(COPPER);
    flange(c, BRASS, 10, 33, 7, 17);
    c.oval(45, 33, 8, 29.5).barrel(BRASS);
    c.oval(46.5, 33, 4.6, 24).fade(0, 9, 0, 57, {{0, NIGHT.deep}, {.6, COPPER.deep}, {1, COPPER.shade}});
}

// The arcs share a centre 16 left of the picture; their radii 28, 39 and 50 bring them to x = 12,
// 23 and 34.
PICTURE("w004_beaconWave4new0000", 40, 64) {
    for (int i = 0; i < 3; i++) c.arc(-16, 32, 28 + i * 11, -.6, .6).stroke(3.4, BRASS.glint, .5 + .2 * i, ROUND);
}

// ---- the airship ---------------------------------------------------------------------------------------------------

// Flies to the right. Its propeller turns 58 behind and 52 below its middle; its hatch opens 10 in front of the middle.
PICTURE("w004_zeppelinBody4new0000", 270, 150) {
    c.at(135, 75, [&] {
        // Only lays the path, so that the caller picks the paint. Negative factors bulge upwards;
        // all outlines meet at the same two ends, and -.9 rises about 54.
        const auto hull = [&](double top, double bottom) -> Canvas& {
            return c.from(-124, 0)
                .curve(-80, top * 62, 108, top * 96, 112, 0)
                .curve(108, bottom * 96, -80, bottom * 62, -124, 0)
                .close();
        };
        // The struts go first, so that hull and gondola hide their ends.
        for (double x : {-24.0, 10.0, 44.0}) rod(c, STEEL, x, 28, x, 48, 4);
        c.at(0, -14, [&] {
            for (double up : {-1, 1})
                c.poly({{-62, up * 24}, {-104, up * 54, 6}, {-130, up * 54, 4}, {-118, up * 6}}).solid(COPPER);
            hull(-.9, .84).barrel(PARCHMENT);
            // Clips to the hull's own outline: the ribs run to 64 above and below, past the skin,
            // and are trimmed here.
            hull(-.9, .84).inside([&] {
                hull(-.2, .2).fill(VERDIGRIS.body);
                hull(-.2, .2).stroke(4.4, INK);
                hull(-.2, .2).stroke(2.2, BRASS.light);
                hull(-.6, .58).stroke(1.2, OAK.deep, .5);
                for (double x : {-70.0, -24.0, 44.0})
                    c.from(x, -64).curve(x - 12, -24, x - 12, 24, x, 64).tube(OAK, 3.5, 1.2);
                // Comes last within the clip, so that the shade falls on stripe and ribs too.
                hull(-.9, .84).fade(0, -10, 0, 52, {{0, NIGHT.body, 0}, {1, NIGHT.shade, .4}});
            });
        });
        // The propeller's shaft; its front end disappears behind the gondola, painted next.
        rod(c, STEEL, -60, 52, -34, 52, 5);
        c.poly({{-40, 42, 3}, {66, 42, 3}, {56, 68, 10}, {-32, 68, 8}}).solid(OAK, {.edge = 1.6});
        for (double x : {-22.0, -1.0, 20.0, 41.0}) c.disc(x, 55, 5.5).fill(mix(FLAME, BRASS.glint, .5), 2);
        c.box(-44, 39, 114, 6, 3).barrel(BRASS, 2);
        c.box(-8, 66, 36, 6, 2).barrel(BRASS, 2);
    });
}

// The nose, from whose ball the charge leaps.
PICTURE("w004_zeppelinTip4new0000", 84, 84) {
    c.at(42, 28, [&] {
        rod(c, STEEL, 0, 0, 30, 0, 5);
        for (double x : {9.0, 17.0}) flange(c, COPPER, x, 0, 4, 28 - x * .7);
        knob(c, BRASS, 31, 0, 7.5);
        c.from(-17, -24).curve(6, -15, 6, 15, -17, 24).curve(-21, 10, -21, -10, -17, -24).barrel(BRASS);
    });
}
