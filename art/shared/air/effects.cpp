// Steam, smoke, lightning and other lights.
#include "paintbox.h"

PICTURE("w999_steamCloud4new0000", 90, 70) {
    vapour(
        c,
        {{78, 45, 6}, {13, 42, 8}, {44, 20, 15}, {68, 29, 13}, {45, 38, 15}, {31, 48, 14}, {26, 28, 10}, {58, 45, 17}},
        PALE);
}

PICTURE("w001_particleSmoke4new0000", 48, 48) {
    vapour(c, {{40, 30, 5}, {8, 25, 4}, {15, 16, 7}, {24, 25, 11}, {20, 33, 8}, {32, 33, 7}, {14, 29, 6}, {29, 18, 11}},
           {rgb(0xE0C4BA), rgb(0xB4989A), rgb(0x8C7078), rgb(0x664E5C), rgb(0x402E3A)});
}

// A white thread in a faint blue light.
static void bolt(Canvas& c, const Way& way, double width) {
    const auto along = [&](double thickness, Color color, double alpha) {
        c.from(way[0].x, way[0].y);
        for (const Corner& corner : way) c.to(corner.x, corner.y);
        c.stroke(thickness, color, alpha, ROUND);
    };
    along(width * 4.5, VERDIGRIS.light, .13);
    along(width * 2.4, VERDIGRIS.light, .35);
    along(width, ENAMEL.glint, 1);
}

PICTURE("w999_electricChargeLightning4new0000", 30, 120) {
    bolt(c, {{19, 46}, {25, 57}, {22, 66}}, 1);
    bolt(c, {{15, 5}, {10, 21}, {18, 29}, {12, 41}, {19, 46}, {7, 69}, {18, 77}, {11, 96}, {17, 102}, {14, 115}}, 1.8);
}

// It strikes from its upper left corner, and is shown at less than half its size.
PICTURE("w999_electricLightning4new0000", 90, 180) {
    bolt(c, {{24, 66}, {20, 96}, {30, 112}}, 2.5);
    bolt(c, {{11, 11}, {36, 44}, {24, 66}, {60, 98}, {50, 124}, {79, 169}}, 4.5);
}

// Sparks round a coin.
SERIES("w999_electricCoinLightningBlink4new", 2, 110, 110) {
    c.glow(55, 55, 46, VERDIGRIS.light, .4);
    for (int i = 0; i < 5; i++) {
        const double side = (i + frame) % 2 ? 1 : -1;
        c.at(55, 55, (i + frame * .5) * 2 * pi / 5, 1, [&] {
            bolt(c, {{0, -16}, {5 * side, -27}, {-4 * side, -34}, {3 * side, -47. - i % 2 * 3}}, 1.8);
        });
    }
}

// A glint that sweeps over a coin.
PICTURE("w001_magnifyingGlassBlink4new0000", 50, 12) {
    c.poly({{1, 6}, {25, 1}, {49, 6}, {25, 11}}).fill(ENAMEL.glint);
}

// A beam, stretched to its length, and the pulse that runs along it.
PICTURE("w007_greenBeamLight4new0000", 24, 20) {
    c.box(0, 0, 24, 20)
        .fade(0, 0, 24, 0, {{0, VERDIGRIS.light, 0}, {.5, VERDIGRIS.glint, .9}, {1, VERDIGRIS.light, 0}});
}
PICTURE("w007_greenBeamPulse4new0000", 64, 64) {
    c.glow(32, 32, 31, VERDIGRIS.light, 1);
    c.disc(32, 32, 9).fill(ENAMEL.glint);
}

// Shines up behind a coin. Shown twice as large.
PICTURE("w999_greenVerticalLight4new0000", 44, 30) {
    c.disc(22, 28, 22)
        .fade({22, 28, 0}, {22, 28, 22},
              {{0, VERDIGRIS.glint, .9}, {.5, VERDIGRIS.light, .6}, {1, VERDIGRIS.light, 0}});
}

// Painted upright; the coin roller lays it along its rail.
PICTURE("w999_magnifyingGlassInductivity4new0000", 16, 60) {
    c.box(5, 3, 6, 54, 2).column(STEEL, 2);
    for (double y = 11; y < 48; y += 5.5) c.box(2.5, y, 11, 4.5, 2).barrel(COPPER, 1);
}

// A jet that stands on its lower edge; the cloud is another picture.
PICTURE("w004_steamBase4new0000", 40, 70) {
    vapour(c,
           {{20, 65, 3}, {19, 59, 4}, {21, 51, 6}, {20, 42, 7}, {11, 25, 7}, {20, 17, 12}, {15, 33, 6}, {26, 24, 10}},
           PALE);
}
