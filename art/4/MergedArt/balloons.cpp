// The balloon and the pump that blows it up.
#include "paintbox.h"

constexpr double SILK_HEIGHT = 106;
constexpr Color STRIPE = rgb(0xC98A58);

// Striped silk that stands on its neck, at the origin. Slack, it is narrower.
static void silk(Canvas& c, double height, double fullness = 1) {
    const double width = height * .47 * fullness, neck = std::min(11.0, height * .5);
    const auto gore = [&](double left, double right) -> Canvas& {
        return c.from(0, -height)
            .curve(right * width * 1.3, -height, right * width * 1.34, -height * .38, right * neck, 0)
            .to(left * neck, 0)
            .curve(left * width * 1.34, -height * .38, left * width * 1.3, -height, 0, -height)
            .close();
    };
    const auto belt = [&](double share, Color color) {
        const double y = -height * .57, sag = height * .07;
        c.from(-width * 1.1, y - sag).curve(-width * .6, y + sag * .5, width * .6, y + sag * .5, width * 1.1, y - sag);
        c.stroke(height * share, color);
    };
    gore(-1, 1).fill(PARCHMENT.body, LINE);
    gore(-1, 1).inside([&] {
        for (const auto& [left, right] : {std::pair{-.82, -.52}, {-.18, .18}, {.52, .82}}) {
            gore(left, right).fill(STRIPE);
            gore(left, right).stroke(1.2, OAK.deep, .6);
        }
        belt(.29, INK);
        belt(.265, BRASS.light);
        belt(.215, INK);
        belt(.195, VERDIGRIS.body);
        gore(-1, 1).fade({-width * .4, -height * .78, 2}, {-width * .13, -height * .58, height * .66},
                         {{0, PARCHMENT.glint, .62},
                          {.28, PARCHMENT.glint, .18},
                          {.48, NIGHT.body, 0},
                          {.78, SIGNAL.deep, .36},
                          {1, NIGHT.shade, .7}});
    });
}

// Stands on its neck.
PICTURE("w004_balloonBody4new0000", 112, 116) {
    c.at(56, 110, [&] { silk(c, SILK_HEIGHT); });
    collar(c, BRASS, 56, 110, 27, 6);
}

// From the neck down to the cabin, and on to the claw that holds the coins.
PICTURE("w004_balloonChains4new0000", 64, 112) {
    for (double side : {-1.0, -.45, .45, 1.0}) {
        c.from(32 + side * 11, 2).to(32 + side * 24, 34).stroke(4, INK, 1, ROUND);
        c.from(32 + side * 11, 2).to(32 + side * 24, 34).stroke(1.6, PARCHMENT.shade, 1, ROUND);
    }
    chain(c, STEEL, 32, 64, 3, 8);
    c.arc(32, 120, 27, pi * 1.2, pi * 1.8).tube(STEEL, 4, 2, ROUND);
    knob(c, BRASS, 32, 92, 4, 2);
}

// A little tram with a lit row of windows, and the burner on its roof.
PICTURE("w004_balloonCabin4new0000", 76, 76) {
    c.glow(38, 22, 21, EMBER, .8);
    c.from(38, 12).curve(44, 20, 43.5, 27, 38, 28).curve(32.5, 27, 32, 20, 38, 12).fill(BRASS.glint);
    collar(c, BRASS, 38, 32, 13, 6);
    c.poly({{8, 42, 2}, {68, 42, 2}, {64, 67, 8}, {55, 73, 5}, {21, 73, 5}, {12, 67, 8}}).solid(OAK, {.edge = 1.5});
    for (double x : {16.0, 32.0, 48.0}) c.box(x, 48, 12, 11, 3).fill(mix(FLAME, BRASS.glint, .5), SEAM);
    c.box(11, 63, 54, 3, 1).barrel(BRASS, SEAM);
    c.poly({{3, 43, 2}, {12, 36, 3}, {64, 36, 3}, {73, 43, 2}}).solid(COPPER, {.edge = 1.4});
}

// The gust that takes a balloon away and brings it back.
PICTURE("w004_balloonSpiralLeft4new0000", 230, 230) {
    constexpr int STEPS = 48;
    for (int arm = 0; arm < 3; arm++)
        c.at(115, 115, arm * 2 * pi / 3, 1, [&] {
            const auto along = [&](int step, double side) {
                const double t = double(step) / STEPS, radius = 14 + 94 * t + side * 6.5 * std::sin(pi * t);
                c.to(radius * std::cos(-4.6 * t), radius * std::sin(-4.6 * t));
            };
            c.from(14, 0);
            for (int i = 0; i <= STEPS; i++) along(i, 1);
            for (int i = STEPS; i >= 0; i--) along(i, -1);
            c.close().fade({0, 0, 10}, {0, 0, 112},
                           {{0, ENAMEL.glint}, {.55, VERDIGRIS.glint, .9}, {1, VERDIGRIS.light, .5}});
        });
}

// ---- the pump ------------------------------------------------------------------------------------------------------

// Stands on its lower edge, as does the pump's top.
PICTURE("w004_balloonBlowerBottom4new0000", 120, 50) {
    c.poly({{20, 9, 2}, {100, 9, 2}, {106, 36}, {14, 36}}).solid(VERDIGRIS);
    c.ticket(26, 15, 68, 15, 4).stroke(SEAM, BRASS.light, .75);
    c.box(3, 35, 114, 12.5, 3).solid(IRON);
    rivets(c, BRASS, 13, 41.5, 107, 41.5, 5, 2.4);
    c.box(14, 2.5, 92, 8, 3).barrel(BRASS);
}

// Bellows of leather.
PICTURE("w004_balloonBlowerMiddle4new0000", 88, 56) {
    for (double y : {41.0, 28.0, 15.0, 2.0}) {
        c.poly({{13, y}, {75, y}, {85, y + 6.5, 3}, {75, y + 13}, {13, y + 13}, {3, y + 6.5, 3}}).column(OAK, 2);
        c.poly({{4, y + 7}, {84, y + 7}, {75, y + 13}, {13, y + 13}}).fill(SHADOW, 0, .35);
        c.from(6, y + 6).to(82, y + 6).stroke(1.2, OAK.glint, .55);
    }
}

PICTURE("w004_balloonBlowerTop4new0000", 98, 72) {
    c.poly({{41, 6}, {57, 6}, {61, 22}, {37, 22}}).column(BRASS);
    c.poly({{10, 62}, {10, 19, 22}, {88, 19, 22}, {88, 62}}).column(COPPER);
    c.box(11, 48, 76, 14).fill(SHADOW, 0, .18);
    c.from(11, 48).to(87, 48).stroke(SEAM, COPPER.deep, .8);
    rivets(c, BRASS, 18, 54, 80, 54, 5, 2.3);
    collar(c, BRASS, 49, 20, 34, 7);
    collar(c, BRASS, 49, 6, 25, 6);
    c.box(3, 61, 92, 8.5, 3).barrel(BRASS);
}

// The last frame is the balloon that leaves.
SERIES("w004_blowingBalloon4new", 6, 112, 110) {
    constexpr double HEIGHTS[] = {14, 29, 52, 71, 93, SILK_HEIGHT};
    c.at(56, 110, [&] { silk(c, HEIGHTS[frame], .75 + .05 * frame); });
}

// ---- its booster ---------------------------------------------------------------------------------------------------

// A cylinder strapped on in front of the bellows.
PICTURE("w004_pumperCover4new0000", 56, 82) {
    c.box(11, 8, 34, 66, 8).cast(4).column(BRASS);
    c.box(21, 25, 14, 32, 6).fade(0, 25, 0, 57, {{0, BRASS.glint}, {.45, FLAME}, {1, EMBER}});
    c.box(21, 25, 14, 32, 6).stroke(2, INK);
    for (double y : {15.0, 67.0}) collar(c, STEEL, 28, y, 44, 9);
    knob(c, COPPER, 28, 7, 4.5, 2);
}

// Hangs from its upper edge and bears the cog's axle, 91 below.
PICTURE("w004_pumperWheelHolder4new0000", 60, 112) {
    c.poly({{4, 3, 3}, {56, 3, 3}, {42, 60, 20}, {45, 107, 14}, {15, 107, 14}, {18, 60, 20}}).solid(IRON);
}
