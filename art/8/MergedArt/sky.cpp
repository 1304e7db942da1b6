// The backdrop: a bright morning above a sea of clouds. The game stretches all three pictures.
#include "islands.h"

// Builds the backdrop in three pictures: a gradient, a glare with rays, and a sea of clouds. The
// clouds are laid out on a sky 1700 high and painted from back to front, with veils of mist
// between the layers that melt the feet of the heaps behind. The random shapes depend on the seeds
// given, so they repeat.
constexpr Color GLARE = rgb(0xFFF6DC);
constexpr double WIDE = 2400, HIGH = 1700;  // the widest sky; a phone shows 960 of it, from x = 0

// A heap of cloud whose foot melts away; it stands on (x, y).
static void cumulus(Canvas& c, double x, double y, double half, double height, const Material& m, unsigned seed) {
    Chance chance{seed};
    std::vector<Circle> puffs;
    const double size = std::sqrt(half * height) * .2;
    // Rows run from the top down, a little less than one puff size apart: half 420 and height 330
    // give a size of about 74 and five rows. Both must exceed 0, or the size is 0 and the loop
    // inside stops advancing.
    for (double up = 1; up > 0; up -= size * .95 / height) {
        // The 1.04 keeps the base of the power above 0 and gives the top row some width, about .08
        // of half.
        const double reach = half * std::pow(1.04 - up, .8), sway = std::sin(up * 5 + seed) * size * .5;
        for (double dx = -reach; dx <= reach; dx += size * chance(.8, 1.5)) {
            const Circle big{x + dx + sway, y - height * up + size * chance(.5, 1.4), size * chance(.7, 1.3)};
            // With y growing downwards these angles cover the upper half, so the lumps sit on the
            // puff's crown.
            for (double a = -3.3; a < -.1; a += chance(.6, 1.3))
                puffs.push_back({big.x + big.radius * .85 * std::cos(a), big.y + big.radius * .85 * std::sin(a),
                                 big.radius * chance(.25, .45)});
            puffs.push_back(big);
        }
    }
    billows(c, puffs, m);
}

static void farIsland(Canvas& c, double x, double y, double size, double alpha) {
    faint(c, alpha, [&] {
        c.at(x, y, 0, size, [&] {
            c.poly(
                 {{-50, 0}, {50, 0}, {38, 24}, {26, 28}, {16, 54}, {8, 48}, {-2, 78}, {-14, 44}, {-24, 48}, {-38, 18}})
                .fill(rgb(0x6C8CD0));
            c.poly({{-50, 0}, {-8, 0}, {-14, 44}, {-24, 48}, {-38, 18}}).fill(rgb(0xA8B4E4));
            for (const Circle& tree : {Circle{-24, -10, 12}, {-8, -15, 16}, {26, -7, 9}})
                c.disc(tree.x, tree.y, tree.radius).fill(rgb(0x68ACC8));
            // Comes last to cover the trees' feet, which reach down to 1 or 2.
            c.box(-53, -6, 106, 10, 5).fill(rgb(0x90CCD0));
        });
    });
}

PICTURE("w008_skyHaze4new0000", 4, 200) {
    wash(c, 4, 200,
         {{0, rgb(0x388CE6)}, {.36, rgb(0x66CCFF)}, {.5, rgb(0x88D8FF)}, {.68, rgb(0xF8EEDE)}, {1, rgb(0xFFE0C8)}});
}

PICTURE("w008_skyGlare4new0000", 260, 280) {
    c.at(0, 0, 0, .2, [&] {
        haze(c, 30, 20, 860, 860, rgb(0xA8F0FF), .8);
        haze(c, 30, 20, 440, 440, GLARE, 1);
        for (auto [lean, width] : {Two{.28, 120}, {.55, 70}, {.74, 150}, {1.05, 80}})
            shaft(c, -20, -40, lean, width, 1400, GLARE, .3);
    });
}

static void seaOfClouds(Canvas& c) {
    constexpr Material distant{rgb(0xFFFCF0), rgb(0xF4F4F8), rgb(0xC8E0F8), rgb(0xC4D8F4), rgb(0xF4E8E4)};
    constexpr Material middle{rgb(0xFFFCEC), rgb(0xFFF0DC), rgb(0xF0DCE0), rgb(0xC0C4EC), rgb(0xB0BCEC)};
    const auto veil = [&](double top, double bottom, const std::vector<Stop>& stops) {
        c.box(-WIDE, top, 2 * WIDE, bottom - top).fade(0, top, 0, bottom, stops);
    };
    faint(c, .45, [&] {
        cumulus(c, 560, 1200, 420, 330, distant, 19);
        cumulus(c, 1380, 1200, 460, 380, distant, 23);
    });
    cumulus(c, -480, 1220, 340, 480, distant, 5);
    cumulus(c, 880, 1220, 300, 560, distant, 4);
    cumulus(c, 60, 1220, 240, 330, distant, 8);
    // The heaps above stand at 1220, where this mist is already .95 thick or more.
    veil(1020, 1330, {{0, rgb(0xFFF0DC), 0}, {.6, rgb(0xFFF0DC), .95}, {1, rgb(0xF8E4DC)}});
    for (auto [x, y, size] : {Three{110, 610, .7},
                              {880, 560, .4},
                              {810, 1070, 1.1},
                              {670, 1150, .46},
                              {170, 1110, .6},
                              {-330, 1090, .9},
                              {1420, 760, .6},
                              {1290, 1140, .5}})
        farIsland(c, x, y, .6 * size, .22 + .25 * size);  // small, or players who zoom out take them for their own
    // For a negative odd i, i & 1 still gives 1, where % would give -1, so the heights alternate
    // between 70 and 96.
    for (int i = -3; i < 8; i++) cumulus(c, 20 + 235 * i, 1310, 190, 70 + (i & 1) * 26, middle, 11 + i);
    veil(1270, 1480, {{0, middle.shade, 0}, {.4, middle.shade, .9}, {1, middle.deep}});
    for (int i = -2; i < 5; i++) cumulus(c, 60 + 410 * i, 1500, 320, 200 - (i & 1) * 60, middle, 31 + i);
    veil(1430, HIGH + 10, {{0, CLOUD.shade, 0}, {.35, CLOUD.shade, .9}, {1, CLOUD.deep}});
    // Feet at 1790 lie 90 below the sky's end and stay out of sight. The half width is also the
    // seed, so a new width gives a new shape.
    for (auto [x, half, height] : {Three{-620, 400, 200}, {1600, 440, 300}, {900, 420, 220}, {110, 470, 290}})
        cumulus(c, x, 1790, half, height, CLOUD, unsigned(half));
}

// The lower 1200 of the sky, at a little more than half its size.
PICTURE("w008_skyClouds4new0000", WIDE * .55, 1200 * .55) {
    // Moves x = 0 to 720 and height 500 to the upper edge, then shrinks the whole: the picture
    // shows -720 to 1680 across and 500 to 1700 down.
    c.at(0, 0, 0, .55, [&] { c.at((WIDE - 960) / 2, 1200 - HIGH, [&] { seaOfClouds(c); }); });
}
