// What tells how a machine is doing: dials, level glasses and lamps.
#include "paintbox.h"

// ---- dials: the needle swings about a point 10 below the middle ----------------------------------------------------

constexpr double SIZE = 80, RADIUS = 37.5, AXIS = 10, SCALE_RADIUS = 31;

// A stretch of the scale in one colour, with 0 at its left end and 1 at its right.
struct Sector {
    double from, to;  // shares of the scale
    Color color;
};

static void dial(Canvas& c, double sweep, int marks, const std::vector<Sector>& sectors) {
    // A share of .5 points straight up. With a sweep of .56 pi the scale reaches 50.4 degrees to
    // either side.
    const auto angleOf = [&](double share) { return -pi / 2 + sweep * (share - .5); };
    bezel(c, BRASS, SIZE / 2, SIZE / 2, RADIUS, 6);
    // The clip keeps the scale off the bezel. On the wider dial the coloured band would otherwise
    // run past the face at both ends.
    c.disc(SIZE / 2, SIZE / 2, RADIUS - 6.5).inside([&] {
        // From here the origin is the needle's axis, so the face itself is centred at -AXIS.
        c.at(SIZE / 2, SIZE / 2 + AXIS, [&] {
            c.disc(0, -AXIS, RADIUS)
                .fade({0, -AXIS, 16}, {0, -AXIS, RADIUS}, {{0, ENAMEL.light}, {.7, ENAMEL.body}, {1, ENAMEL.shade}});
            for (const auto& [from, to, color] : sectors)
                c.arc(0, 0, SCALE_RADIUS + 1, angleOf(from), angleOf(to)).stroke(6, color);
            // There is one line more than the number of marks, as both ends have one. Even lines
            // are longer and thicker, so an even number of marks gives long lines at both ends.
            for (int i = 0; i <= marks; i++) {
                const double angle = angleOf(double(i) / marks), x = std::cos(angle), y = std::sin(angle);
                const double from = i % 2 ? 24 : 21;
                c.from(from * x, from * y).to(27 * x, 27 * y).stroke(i % 2 ? 1 : 1.8, INK);
            }
        });
    });
}

// Too slow, just right, too fast.
PICTURE("w999_indicatorBackv14new0000", SIZE, SIZE) {
    // The gaps of .02 between the sectors let the enamel show through.
    dial(c, pi * .56, 4, {{0, .33, BRASS.body}, {.35, .65, VERDIGRIS.body}, {.67, 1, SIGNAL.body}});
}
PICTURE("w999_indicatorBackv24new0000", SIZE, SIZE) {
    // The change of colour is centred on .75, which is the sixth of eight marks and so a long
    // line.
    dial(c, pi * .8, 8, {{0, .74, VERDIGRIS.body}, {.76, 1, SIGNAL.body}});
}
PICTURE("w999_indicatorArrow4new0000", 10, 32) { c.poly({{5, 1.5}, {8, 32}, {2, 32}}).fill(INK); }
PICTURE("w999_indicatorButton4new0000", 18, 18) { knob(c, BRASS, 9, 9, 6, SEAM); }

// ---- level glasses -------------------------------------------------------------------------------------------------

// The liquid. The game squeezes the picture to the level, and the bright surface with it.
SERIES("w999_MoneyProgressGauge4new", 4, 18, 70) {
    constexpr Material WATER{rgb(0xE2F4F4), rgb(0x8CC4D4), rgb(0x4A88A8), rgb(0x2C5474), rgb(0x1C3448)};
    // The frame number picks the liquid, so the order here is the order of the pictures, and the
    // array must have as many entries as the series has frames.
    const Material liquid = std::array{BRASS, VERDIGRIS, COPPER, WATER}[size_t(frame)];
    // The shading runs only from side to side, so squeezing the height doesn't alter it.
    c.box(0, 0, 18, 70)
        .fade(0, 0, 18, 0, {{0, liquid.body}, {.35, liquid.light}, {.7, liquid.body}, {1, liquid.shade}});
    c.box(0, 0, 18, 3).fill(liquid.glint);
}

PICTURE("w999_waterInformerOverlay4new0000", 30, 90) {
    for (double y = 24; y < 80; y += 14) c.from(17, y).to(24, y).stroke(1, ENAMEL.light, .55);
    c.box(8.5, 14, 2.5, 62, 1.2).fill(GLASS.glint, 0, .5);
    // The ink is wider than the glass line laid over it, which leaves a dark edge on both sides.
    // The brass caps come last and hide the ends of the tube.
    c.box(5, 6, 20, 78).stroke(3.5, INK);
    c.box(5.5, 6, 19, 78).stroke(1, GLASS.light, .8);
    for (double y : {5.5, 84.5}) c.box(2, y - 3.5, 26, 7, 2).column(BRASS, 2);
}

PICTURE("w999_waterInformerGlow4new0000", 50, 110) {
    // The boxes lie on top of one another and their faint layers add up, from nothing at the edge
    // to about half opaque at the core. The corner radius, 25 - inset, is always half the box's
    // width, so the ends stay round.
    for (double inset = 0; inset < 17; ++inset)
        c.box(inset, inset, 50 - 2 * inset, 110 - 2 * inset, 25 - inset).fill(FLAME, 0, .005 * inset);
    c.box(17, 21, 16, 68, 3).fill(BRASS.glint, 0, .6);
}

// ---- lamps ---------------------------------------------------------------------------------------------------------

PICTURE("w999_narrMachineFrontBulbOff4new0000", 24, 24) {
    c.box(2, 2, 20, 20, 4.5).solid(BRASS, {.edge = 1, .line = SEAM});
    c.box(5, 5, 14, 14, 3).fill(INK);
    c.box(6, 6, 12, 12, 2.5).fade({10, 9, 0}, {12, 12, 9}, {{0, rgb(0x6B4634)}, {1, rgb(0x2E1B1E)}});
    c.from(8, 11).curve(8, 9, 9, 8, 11, 8).stroke(1.2, ENAMEL.glint, .35, ROUND);
}

SERIES("w999_narrMachineFrontBulbOn4new", 2, 44, 44) {
    const Color light = frame == 0 ? FLAME : rgb(0x8CF0CC), rim = frame == 0 ? EMBER : rgb(0x38B898);
    c.glow(22, 22, 22, rim, .7);
    // The light reaches 6.5 from its middle, just beyond the 6 of the unlit pane, and so covers it
    // when both are centred on one point.
    c.box(15.5, 15.5, 13, 13, 3).fade({21, 20.5, 0}, {22, 22, 9}, {{0, ENAMEL.glint}, {.65, light}, {1, rim}});
}
