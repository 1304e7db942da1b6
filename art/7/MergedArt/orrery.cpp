// The orrery over the city: sun, planets and propeller.
#include "../../shared/town/town.h"

// Gold that fades into blue turns grey, so it fades into rose and violet first. Shown four times as large.
PICTURE("w007_sunShine4new0000", 220, 220) {
    c.at(110, 110, 0, .25, [&] {
        haze(c, 0, 0, 440, 440, rgb(0x9C78F8), .5);
        haze(c, 0, 0, 290, 290, rgb(0xFF98A8), .6);
        for (int i = 0; i < 12; i++) shaft(c, 0, 0, (i + .5) * pi / 6, 50, i % 2 ? 300 : 400, DAWN, .4);
        haze(c, 0, 0, 200, 200, rgb(0xFFDC8C), 1);
    });
}

// A quarter of the planets' paths, round the upper left corner.
PICTURE("w007_sunOrbits4new0000", 324, 324) {
    for (double r = 160; r <= 320; r += 40) c.disc(0, 0, r).stroke(1.6, CANDLE, .42 - r / 1200);
}

// At rest, and spinning fast.
SERIES("w007_sunWheel4new", 2, 240, 240) {
    if (frame == 0) return centred(c, [&] { sunWheel(c); });
    spun(c, 120, 120, 120, .22, sunWheel);
}

// The cap over the axle: it stays upright.
PICTURE("w007_sunFace4new0000", 118, 118) {
    centred(c, [&] { sunFace(c); });
}

// Flies down the picture, from the sun to a crystal.
PICTURE("w999_sunRayPart4new0000", 64, 150) {
    haze(c, 32, 62, 9, 60, CANDLE, .8);
    c.glow(32, 104, 32, CANDLE, .8);
    sparkle(c, 32, 104, 24, WHITE);
    sparkle(c, 32, 52, 12, WHITE, .8);
}

SERIES("w007_bigSunPlanets4new", 6, 100, 100) {
    const struct {
        double radius;
        Material look;
        bool isRinged;
    } PLANETS[] = {{17, PALE, false},  {20, COPPER, false}, {24, VERDIGRIS, false},
                   {22, CORAL, false}, {30, TILE, true},    {27, COBALT, true}};
    const auto& one = PLANETS[frame];
    centred(c, [&] { planet(c, one.radius, one.look, one.isRinged); });
}

// Its top is 30 above the highest screw; its lower end hides behind the sun's face.
PICTURE("w007_sunPropellerAxis4new0000", 60, 200) {
    c.at(30, 30, [&] {
        rod(c, STEEL, 0, -18, 0, 166, 8);
        c.poly({{-22, 62, 4}, {22, 62, 4}, {16, 88, 6}, {0, 102, 3}, {-16, 88, 6}}).column(COPPER);
        collar(c, BRASS, 0, 64, 52, 9);
        knob(c, BRASS, 0, -19, 8);
    });
}

// Two blades seen from the side, which the game turns by narrowing them.
static void screw(Canvas& c, double length, double width, double hub) {
    centred(c, [&] {
        around(c, 2, -.06, [&](int) {
            leaf(c, 0, 0, 0, length, width).solid(PLASTER, SMALL);
            c.from(0, 0).to(length * .9, 0).stroke(width / 8, TILE.body);
        });
        collar(c, BRASS, 0, 0, hub, hub * .7);
    });
}
PICTURE("w007_sunPropellerScrew4new0000", 272, 48) { screw(c, 132, 19, 22); }
PICTURE("w007_bellowsPropeller4new0000", 84, 22) { screw(c, 38, 8, 11); }
PICTURE("w999_coinPropellerScrew4new0000", 64, 20) { screw(c, 28, 7, 8); }
PICTURE("w999_coinPropellerAxis4new0000", 10, 14) { c.box(3, 2, 4, 14).column(STEEL, SEAM); }
