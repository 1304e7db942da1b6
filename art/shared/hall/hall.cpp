// The hall in which the workshop stands, at night: a glazed wall far away, and four stone arches on the way there.
#include "hall.h"

// ---- the arches, the nearest first

// The game shows them enlarged, as the right halves of a hall that is 960 wide. They are painted in that hall's units.
constexpr double WIDER = 8. / 3, TALLER = 2;

static void enlarged(Canvas& c, double top, const Paint& paint) {
    stretched(c, 0, 0, 1 / WIDER, 1 / TALLER, 0, [&] { c.at(0, -top, paint); });
}

SERIES("w004_bentCeilingArcs4new", 4, REACH / WIDER, (ABOVE + BELOW) / TALLER) {
    enlarged(c, -ABOVE, [&] { Arch(frame).head(c); });
}

// Stacked below the heads, down to any screen's lower edge.
SERIES("w004_hallPier4new", 4, REACH / WIDER, COURSES* COURSE / TALLER) {
    enlarged(c, 0, [&] { Arch(frame).pier(c); });
}

// ---- the windows

PICTURE("w004_hallWindow4new0000", 180, 530) { hallWindow(c); }

PICTURE("w004_bgdWindowCell4new0000", 50, 74) { hallPane(c); }

// A shaft of moonlight, shown five times as long.
PICTURE("w004_bgdLight4new0000", 130, 190) {
    for (double row = 0; row < c.height(); ++row) {
        const double way = row / c.height(), half = 26 + 39 * way, soft = .12 + .25 * way;
        const double strength = .3 * std::min(1., way / .07) * std::pow(1 - way, 2);
        c.box(0, row / c.scale(), 130, 1 / c.scale())
            .fade(65 - half, 0, 65 + half, 0,
                  {{0, MOON, 0}, {soft, MOON, strength}, {1 - soft, MOON, strength}, {1, MOON, 0}});
    }
}

// ---- stretched over the screen

static void dusk(Canvas& c, double height) {
    wash(c, 4, height, {{0, GLASS.deep, 0}, {.2, GLASS.deep, .25}, {.5, rgb(0x17202A), .7}, {1, NIGHT.deep, .95}});
}

PICTURE("w004_hallDusk4new0000", 4, 200) { dusk(c, 200); }

PICTURE("w004_hallWall4new0000", 4, 240) {
    c.box(0, 0, 4, 240).fill(rgb(0x0E5265));
    c.at(0, 36, [&] { dusk(c, 204); });
}

PICTURE("w004_hallGasLight4new0000", 160, 160) { c.glow(80, 80, 80, EMBER, .3); }
