// The summer wood. It is painted 1707 high; an upright screen shows what lies between x = 0 and 960.
#include <algorithm>

#include "paintbox.h"

namespace {
constexpr Color GREEN = rgb(0x659833), SUNBEAM = rgb(0xF8F4A8), THICKET = rgb(0x0E2622);
// LEFT and RIGHT lie 1640 to either side of MIDDLE. The three panels together show about -1127 to
// 2087, so shapes that reach these limits have their ends out of sight.
constexpr double H = 1707, MIDDLE = 480, LEFT = -1160, RIGHT = 2120;

void veil(Canvas& c, double top, double bottom, const std::vector<Stop>& stops) {
    c.box(LEFT, top, RIGHT - LEFT, bottom - top).fade(0, top, 0, bottom, stops);
}

// Leaves a closed path for the caller to fill or clip. The span of 3280 is a whole number of steps
// of 8, so the last point falls on RIGHT, and the lower corners lie below the picture.
Canvas& ground(Canvas& c, const Swell& swell) {
    for (double x = LEFT; x <= RIGHT; x += 8) c.to(x, swell.at(x));
    return c.to(RIGHT, H + 9).to(LEFT, H + 9).close();
}

// Draws its chances from its own seed, so a change inside one trunk leaves the other trees and the
// caller's sequence as they were. The foot must be above zero, since the width divides by it.
void trunk(Canvas& c, double x, double foot, double half, double lean, Color dark, Color lit, unsigned seed) {
    Chance chance{seed};
    const double phase = chance(0, 6);
    const auto middle = [&](double y) { return x + lean * (foot - y) + half * .35 * std::sin(y / 190 + phase); };
    // The trunk tapers from full width at the foot to about two thirds at y = 0. The exponential
    // adds the flare of the roots, which brings the foot to 2.1 times half and fades within a few
    // half-widths.
    const auto width = [&](double y) {
        return half * (.66 + .34 * y / foot + 1.1 * std::exp((y - foot) / (half * 1.1)));
    };
    const auto shape = [&]() -> Canvas& {
        for (double y = foot; y > -40; y -= 10) c.to(middle(y) - width(y), y);
        // Comes back down the right side on the same levels as the left: a foot of 1218.8 starts
        // at -31.2. The extra 1 keeps the foot's own level in, should the sums round upwards.
        for (double y = std::fmod(foot, 10) - 40; y < foot + 1; y += 10) c.to(middle(y) + width(y), y);
        return c.close();
    };
    // Just the thinner trunks get a branch on each side. They are painted before the trunk, which
    // then hides where they join.
    for (double side : {-1., 1.}) {
        if (half > 30) break;
        const double y = foot * chance(.3, .55), m = middle(y), out = side * half;
        c.from(m, y + half * 2).curve(m + out * 2, y - half, m + out * 5, y - half * 3, m + out * 6.5, y - half * 14);
        c.curve(m + out * 4.2, y - half * 4, m + out * 2, y - half * 2.6, m, y - half * .6).close().fill(dark);
    }
    shape().fill(dark);
    shape().inside([&] {
        // Three strokes of shrinking width lie on the left edge and are clipped to the trunk.
        // Where they overlap their light adds up, so it is brightest at the rim.
        for (double share : {.9, .5, .22}) {
            for (double y = foot; y > -40; y -= 10) c.to(middle(y) - width(y), y);
            c.stroke(half * share, lit, .3);
        }
        // Bark marks follow the trunk, as each keeps its share of the width from top to bottom.
        // Trunks of 24 or less go without.
        for (int i = 0; half > 24 && i < 46; i++) {
            const double top = chance(0, foot), across = chance(-.8, .8), length = chance(50, 150);
            for (double y = top; y < top + length; y += 10) c.to(middle(y) + width(y) * across, y);
            c.stroke(chance(2, 4), i % 2 ? THICKET : lit, .16, ROUND);
        }
    });
}

void fern(Canvas& c, double x, double y, double size, Color dark, Color lit) {
    // Start angles go from the outer fronds to the nearly upright one, which so ends up in front.
    // Negative angles point upwards.
    for (double start : {-2.5, -.7, -2.05, -1.1, -1.65}) {
        double px = x, py = y, turn = start;
        const Color color = mix(dark, lit, start < -1.5 ? .9 + start * .25 : .15);
        for (int i = 0; i < 17; i++) {
            const double t = i / 17., length = size * .24 * std::sin(pi * (.2 + .78 * t)),
                         step = size * .075 * (1 - .4 * t);
            for (double side : {-1.1, 1.1}) leaf(c, px, py, turn + side, length, size * .028).fill(color);
            px += step * std::cos(turn), py += step * std::sin(turn);
            // Fronds bend outwards, more with each step, by about 1.04 in all: one that starts at
            // -1.1 ends nearly level, and one at -2.5 droops past level.
            turn += (start < -pi / 2 ? -.13 : .13) * t;
        }
    }
}

// The number of leaves follows from area over leaf size, so tufts of any size look equally dense:
// 100 by 40 with leaves of 15 gives 231. It advances the caller's chance, so one tuft more or less
// changes what is drawn after it.
void foliage(Canvas& c, double x, double y, double radiusX, double radiusY, double size, Color dark, Color lit,
             Chance& chance) {
    for (int i = int(radiusX * radiusY * 13 / (size * size)); i > 0; i--) {
        // The square root spreads leaves evenly over the oval; without it they would crowd in the
        // middle.
        const double a = chance(0, 2 * pi), r = std::sqrt(chance()), dx = r * std::cos(a), dy = r * std::sin(a);
        // Light comes from the upper left. The top has .82 and the bottom .02 before the random
        // part, which can push it out of range, hence the clamp.
        const double light = std::clamp(.42 - .25 * dx - .4 * dy + chance(-.2, .2), 0., 1.);
        leaf(c, x + dx * radiusX, y + dy * radiusY, pi / 2 - dx + chance(-.8, .8), size * chance(.8, 1.2), size * .42)
            .fill(mix(dark, lit, light));
    }
}

// Each row of trees is darker than the one behind it.
void trees(Canvas& c, Chance& chance) {
    // An opaque ground for the next veil, which is partly transparent.
    veil(c, -9, H + 9, {{0, GREEN}, {1, GREEN}});
    veil(c, 0, H,
         {{0, rgb(0xC8DC70), .5},
          {.2, GREEN, 0},
          {.36, rgb(0x2C683C), .62},
          {.52, rgb(0x1E5238), .86},
          {1, rgb(0x143828)}});
    haze(c, 340, 200, 470, 600, rgb(0xFFF8C0), 1);
    for (double x : {-620., 1400.}) haze(c, x, 160, 420, 520, rgb(0xFFF8C0), .55);
    faint(c, .42, [&] {
        unsigned seed = 0;
        for (double x = LEFT; x < RIGHT; x += 76)
            trunk(c, x + chance(-26, 26), 1150, chance(6, 12), chance(-.03, .03), rgb(0x285C3C), rgb(0x5C9048), seed++);
    });
    for (double x = LEFT; x < RIGHT; x += 80)
        foliage(c, x + chance(-60, 60), chance(20, 400), 100, 40, 15, rgb(0x74A440), rgb(0xC0D868), chance);
    for (double x = LEFT; x < RIGHT; x += 90)
        foliage(c, x, 1110 + chance(-40, 20), 90, 60, 17, rgb(0x245434), rgb(0x3C7840), chance);
    // Comes after the far trunks, so that it covers their feet at 1150.
    ground(c, {1130, 14, 120, 1}).fade(0, 1110, 0, 1500, {{0, rgb(0x3C783C)}, {1, rgb(0x1C4830)}});
    faint(c, .9, [&] {
        for (auto [x, half, lean] : {Three{-900, 20, -.02},
                                     {-560, 26, .03},
                                     {-290, 16, -.03},
                                     {150, 21, .02},
                                     {470, 15, -.035},
                                     {700, 25, .03},
                                     {1210, 18, -.02},
                                     {1490, 27, .02},
                                     {1850, 16, .035}}) {
            // Thicker trunks stand lower and so seem nearer: a half of 15 gives 1166, one of 27
            // gives 1218.8.
            const double foot = 1100 + 4.4 * half;
            trunk(c, x, foot, half, lean, rgb(0x1C4830), rgb(0x6C9C44), unsigned(half));
            for (double side : {-1.2, 1.2, 0.}) fern(c, x + side * half, foot + 16, 76, rgb(0x285C34), rgb(0x78B048));
        }
    });
    veil(c, 620, 1340, {{0, rgb(0x1C4C34), 0}, {.6, rgb(0x1C4C34), .45}, {1, rgb(0x1C4C34), 0}});
}

// Banks of grass with their crests in the sun, and wood anemones.
void clearing(Canvas& c, Chance& chance) {
    for (int k = 0; k < 3; k++) {
        const Swell bank{1300. + 112 * k, 16. + 4 * k, 150, 1 + 2.3 * k};
        const Color crest = mix(GREEN, rgb(0x3C7C3C), .5 - .1 * k);
        constexpr double BETWEEN_GLADES = 1050;
        const double glade = 560 + 70 * k;
        ground(c, bank).inside([&] {
            // The middle stop must stay below 1, so a bank has to start more than 150 above H. The
            // lowest, at 1524, gives .82.
            veil(c, bank.y - 50, H + 9, {{0, crest}, {150 / (H - bank.y), rgb(0x245434)}, {1, rgb(0x183C2C)}});
            for (int i : {-1, 0, 1}) haze(c, glade + i * BETWEEN_GLADES, bank.y, 380, 76, rgb(0xC0DC58), .62);
        });
        for (double x = LEFT; x < RIGHT; x += chance(3, 11)) {
            // The remainder measures the distance to the nearest glade, as they repeat. With a
            // glade at 560, x = 1500 is 110 from the one at 1610, so sun is .71.
            const double sun = std::max(0., 1 - std::abs(std::remainder(x - glade, BETWEEN_GLADES)) / 380);
            leaf(c, x, bank.at(x) + 8, chance(-2, -1.1), chance(14, 26 + 7 * k), 2.6)
                .fill(mix(mix(crest, rgb(0x245434), .25), rgb(0xC0DC58), .62 * sun * sun));
        }
    }
    for (int i = 0; i < 150; i++) {
        const double x = chance(LEFT, RIGHT), y = chance(1440, 1620), size = (y - 1200) / 60;
        c.at(x, y, [&] {
            // The random x also serves as the flower's turn, which saves a draw.
            around(c, 5, x,
                   [&](int) { leaf(c, 0, 0, 0, size, size * .5).fill(i % 3 ? rgb(0xA8B0F0) : SUNBEAM, 0, .6); });
        });
    }
}

void foreground(Canvas& c, Chance& chance) {
    for (auto [x, foot, half] : {Three{-1010, 1560, 64}, {-4, 1460, 46}, {966, 1540, 60}, {1990, 1490, 52}}) {
        trunk(c, x, foot, half, .008, rgb(0x193A2B), rgb(0x6A9642), unsigned(half));
        for (double side : {-1.3, 0., 1.3}) fern(c, x + side * half, foot + 36, 160, rgb(0x1C4830), rgb(0x78B048));
    }
    ground(c, {1630, 26, 170, 2.6}).fade(0, 1590, 0, H, {{0, rgb(0x183C2C)}, {1, THICKET}});
    // Rooted below the picture's lower edge, so that just the fronds rise into view.
    for (double x = LEFT; x < RIGHT; x += 300) fern(c, x, chance(1730, 1760), chance(170, 260), THICKET, rgb(0x347040));
    for (int i = 0; i < 60; i++) {  // motes in the sunbeams
        const double y = chance(250, 1500), x = y * .5 + chance(-120, 330), r = chance(1.2, 2.8);
        haze(c, x, y, r * 4, r * 4, SUNBEAM, .25);
        c.disc(x, y, r).fill(SUNBEAM, 0, chance(.3, .8));
    }
}
}  // namespace

// Three panels of one picture, 600 apart.
SERIES("w031_Wood4new", 3, 608, 960) {
    constexpr double SCALE = 960 / H;
    c.at(304 - MIDDLE * SCALE - 600 * (frame - 1), 0, 0, SCALE, [&] {
        // Each frame paints the whole wood anew and shows its own window, so the seed and the
        // order of draws must be the same in all three, or the seams would not match. Neighbours
        // share a strip 8 wide.
        Chance chance{4};
        trees(c, chance);
        clearing(c, chance);
        foreground(c, chance);
    });
}

// The right half of an arch of leaves, which the game tints. Its upper and its right edge stay beyond the screen.
PICTURE("w031_ParArcHalf4new0000", 420, 410) {
    const Color bark = mix(PALE.deep, rgb(0x6080D0), .5);  // bluish, or the tint makes mud of it
    // At this scale the picture ends at x = 650 and y = -217, so shapes that reach 660 and -220
    // run past its edges.
    c.at(30, 130, 0, .6, [&] {
        c.from(660, 450).curve(480, 400, 400, 140, 40, 96).curve(300, 106, 500, 190, 660, 350).close().fill(bark);
        through(c, {{410, 215}, {330, 215}, {260, 250}}).stroke(7, bark, 1, ROUND);
        through(c, {{330, 150}, {310, 80}, {250, 20}}).stroke(10, bark, 1, ROUND);
        c.from(120, -220).curve(160, 20, 380, 60, 660, 230).to(660, -220).close().fill(bark);
        Chance chance{12};
        for (const Corner& tuft : {Corner{600, 30, 110},
                                   {450, -50, 110},
                                   {280, -130, 110},
                                   {110, -170, 90},
                                   {600, 200, 90},
                                   {470, 120, 90},
                                   {330, 20, 100},
                                   {170, -20, 90},
                                   {50, -70, 60},
                                   {100, 82, 56},
                                   {230, 110, 52},
                                   {280, 232, 46},
                                   {400, 190, 60},
                                   {470, 310, 56},
                                   {590, 370, 66},
                                   {560, 290, 70},
                                   {560, -120, 110}})
            foliage(c, tuft.x, tuft.y, tuft.radius, tuft.radius * .6, 30, bark, WHITE, chance);
    });
}

PICTURE("w031_Sunbeams4new0000", 400, H / 4) {
    c.at(200 - MIDDLE / 4, 0, 0, .25, [&] {
        for (auto [x, width] : {Two{-170, 90}, {40, 130}, {190, 54}, {320, 110}})
            shaft(c, x, -110, .5, width, 1650, SUNBEAM, .3);
    });
}
