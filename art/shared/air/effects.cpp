// Steam, smoke, lightning and other lights.
#include "paintbox.h"

// Firm balls, shaded nearly alike from all sides, since the game turns them.
static void puffs(Canvas& c, const Material& m, const std::vector<Circle>& balls) {
    for (const auto& [x, y, radius] : balls) c.disc(x, y, radius + SEAM).fill(m.deep);
    for (const auto& [x, y, radius] : balls)
        c.disc(x, y, radius)
            .fade({x - radius * .15, y - radius * .2, 0}, {x, y, radius},
                  {{0, m.glint}, {.6, m.light}, {.85, m.body}, {1, mix(m.body, m.shade, .6)}});
}

PICTURE("w999_steamCloud4new0000", 90, 70) {
    puffs(c, PALE, {{55, 24, 16}, {35, 25, 19}, {69, 41, 16}, {20, 44, 15}, {45, 46, 20}});
}

PICTURE("w001_particleSmoke4new0000", 48, 48) {
    puffs(c, {PALE.body, PALE.shade, STEEL.body, STEEL.shade, STEEL.deep}, {{24, 18, 14}, {32, 29, 12}, {17, 30, 13}});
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

// Sweeps over a coin.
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

// Shines up behind a coin, at twice its size.
PICTURE("w999_greenVerticalLight4new0000", 44, 30) {
    c.disc(22, 28, 22)
        .fade({22, 28, 0}, {22, 28, 22},
              {{0, VERDIGRIS.glint, .9}, {.5, VERDIGRIS.light, .6}, {1, VERDIGRIS.light, 0}});
}

// Stands; the coin roller lays it along its rail.
PICTURE("w999_magnifyingGlassInductivity4new0000", 16, 60) {
    c.box(5, 3, 6, 54, 2).column(STEEL, 2);
    for (double y = 11; y < 48; y += 5.5) c.box(2.5, y, 11, 4.5, 2).barrel(COPPER, 1);
}

// A jet that stands on its lower edge; the cloud is another picture.
PICTURE("w004_steamBase4new0000", 40, 70) { puffs(c, PALE, {{20, 63, 3.5}, {19, 54, 6}, {21.5, 41, 9}, {19, 23, 13}}); }
