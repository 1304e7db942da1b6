// The shop of the clockwork city, and the picture of its world.
#include "../../shared/town/town.h"
#include "interface.h"
#include "kitList.h"

// Shrinks what is painted as large as it is in the world.
static void shrunk(Canvas& c, double y, double size, const Paint& paint) { c.at(0, y, 0, size, paint); }

// One floor, 100 wide, that stands on the origin.
static void floorOfHouse(Canvas& c) {
    c.box(-48, -60, 96, 60).solid(PLASTER, {.line = 4});
    // The loop only lays out the three posts as one path, and the stroke after it paints them
    // together. They part the floor into two bays: the window at -24 is the middle of -44 and -4,
    // the door at 20 the middle of -4 and 44.
    for (double x : {-44, -4, 44}) c.from(x, 0).to(x, -60);
    c.stroke(6, OAK.shade);
    window(c, -24, -28, 16, 26);
    coinDoor(c, BRASS, 20, -29, 17);
}

// Stands on the origin like its floor, so callers place it by its ground line. The roof comes
// last, in a frame at -58, two units below the wall's top edge at -60, so that no gap shows
// between them.
static void cottage(Canvas& c) {
    floorOfHouse(c);
    masonry(c, 52, -4, 16);
    c.at(0, -58, [&] { roof(c, 60, 28, 46); });
}

static void sun(Canvas& c, double x, double y, double size) {
    c.at(x, y, 0, size, [&] {
        sunWheel(c);
        sunFace(c);
    });
}

// Stands on the origin too; its highest point is the lantern's tip at -136, which callers have to
// leave room for.
static void tower(Canvas& c) {
    c.box(-24, -74, 48, 74).solid(PLASTER, {.line = 4});
    bezel(c, BRASS, 0, -48, 17, 4);
    litPane(c.disc(0, -48, 12.5), 0, -48, 18);
    // Both clock hands are one bent line, with its joint on the dial's centre (0, -48).
    c.from(-6, -43).to(0, -48).to(2, -58).stroke(2.6, INK, 1, ROUND);
    masonry(c, 30, -16, 16);
    c.at(0, -74, [&] { roof(c, 33, 3, 34); });
    // The halo is painted before the lantern, which keeps its edge sharp. Both are centred on
    // -120, midway between the lantern's tips at -136 and -104.
    c.glow(0, -120, 30, CANDLE, .6);
    c.poly({{0, -136}, {10, -126}, {10, -114}, {0, -104}, {-10, -114}, {-10, -126}}).fill(CANDLE, 3);
}

KIT(97, house, PLANNED) {
    shrunk(c, 25, .54, [&] { cottage(c); });
}
KIT(98, bank) {
    // The dark back wall shows between the columns. What follows covers seams: the gable hides the
    // flat foot of the dome at -16, and the step at 23 hides the columns' feet at 24.
    c.box(-26, -8, 52, 32).fill(rgb(0x2C2450), 2);
    for (double x : {-21, -9, 9, 21}) c.box(x - 4, -8, 8, 32).column(PLASTER, SEAM);
    c.arc(0, -16, 15, pi, 2 * pi).close().ball(VERDIGRIS, 2);
    c.poly({{-31, -7, 1}, {0, -23, 1}, {31, -7, 1}}).solid(PLASTER, SMALL);
    c.box(-31, 23, 62, 8, 2).solid(STONE, SMALL);
}
KIT(102, storey) {
    shrunk(c, 22, .58, [&] {
        floorOfHouse(c);
        // The beams overlap the wall's edges at -60 and 0, so they must follow the floor.
        for (double y : {-70, -2}) c.box(-54, y, 108, 12, 3).solid(OAK, {.line = 4});
    });
}
KIT(103, towerStorey) {
    // The foot lands on 33 and the tip on 33 - 136 * .5 = -35.
    shrunk(c, 33, .5, [&] { tower(c); });
}
KIT(104, windmill) {
    c.poly({{-11, -10, 2}, {11, -10, 2}, {17, 30, 1}, {-17, 30, 1}}).solid(PLASTER);
    c.poly({{-15, -10, 1}, {0, -26, 1}, {15, -10, 1}}).solid(TILE, SMALL);
    litPane(c.box(-4, 14, 8, 12, 3), 0, 20, 9);
    // The hub becomes the origin, so one sail drawn along the x axis can be repeated four times
    // around it. The spar covers the upper edge of the cloth.
    c.at(0, -6, [&] {
        around(c, 4, .6, [&](int) {
            c.box(9, 0, 22, 10, 1).solid(PLASTER, FINE);
            c.box(0, -2, 32, 4, 2).fill(OAK.body, SEAM);
        });
    });
    knob(c, BRASS, 0, -6, 5);
}
KIT(105, sunPropeller, PLANNED) {
    rod(c, STEEL, 0, -28, 0, 0, 4);
    c.at(0, -24, [&] { around(c, 2, -.06, [&](int) { leaf(c, 0, 0, 0, 33, 8).solid(PLASTER, FINE); }); });
    knob(c, BRASS, 0, -24, 4, 2);
    sun(c, 0, 10, .21);
}
KIT(106, orbiter) {
    shrunk(c, 0, .74, [&] { planet(c, 28, TILE, true); });
}
KIT(111, knocker) {
    // The hammer is drawn upright and then leans left about the lower end of its handle. That
    // pivot, like the tips of the three flaps at (8, 6), is hidden by the two boxes painted later.
    c.at(-12, 4, -.45, 1, [&] {
        rod(c, STEEL, 0, 0, 0, -24, 4);
        c.box(-12, -32, 24, 14, 3).barrel(BRASS, 2);
    });
    for (double turn : {.1, .6, 1.1})
        c.at(8, 6, turn, 1, [&] { c.poly({{0, 0}, {-7, -26, 2}, {7, -26, 2}}).solid(TILE, FINE); });
    c.box(-28, 2, 30, 16, 6).barrel(COPPER, 2);
    c.box(-2, 2, 31, 16, 2).solid(PLASTER, SMALL);
    for (double x : {-16, 16}) c.at(x, 21, 0, .45, [&] { wheel(c, BRASS, 0, 0, 24, 5); });
}
KIT(196, knockerBooster, PLANNED) {
    rod(c, STEEL, 0, -8, 8, -26, 4);
    knob(c, VERDIGRIS, 8, -27, 5, 2);
    c.box(-27, -6, 54, 34).solid(PLASTER, SMALL);
    c.box(-22, 2, 44, 21, 3).fill(NIGHT.shade, SEAM);
    // Two rows of four lamps: i = 5 gives column 1, so x = -5, in the lower row at 17.
    for (int i = 0; i < 8; i++) c.disc(-15 + i % 4 * 10, i < 4 ? 8 : 17, 3.4).fill(i < 4 ? FLAME : VERDIGRIS.light);
    c.poly({{-32, -4, 1}, {-24, -14, 1}, {24, -14, 1}, {32, -4, 1}}).solid(TILE, SMALL);
}
KIT(113, bellows) {
    // The outer folds come first, so the inner ones overlap them. All four meet at (12, 0), under
    // the knob.
    for (double turn : {-.42, .42, -.14, .14})
        c.at(12, 0, turn, 1, [&] { c.poly({{0, 0}, {-38, -7, 1}, {-44, 0, 1}, {-38, 7, 1}}).barrel(TILE, SEAM); });
    c.poly({{12, -6, 1}, {33, -3, 1}, {33, 3, 1}, {12, 6, 1}}).barrel(BRASS, 2);
    knob(c, COPPER, 9, 0, 10, 2);
}
KIT(194, taxCollector) {
    for (double side : {-1, 1})
        c.poly({{-14, side * 6 - 6}, {-26, side * 18 - 6, 2}, {-33, side * 16 - 6, 2}, {-28, -6}}).solid(TILE, FINE);
    c.box(-10, 8, 24, 15, 5).solid(OAK, SMALL);
    c.from(-30, -6).curve(-18, -28, 32, -30, 33, -6).curve(32, 18, -18, 16, -30, -6).close().barrel(PLASTER, 2);
    coin(c, BRASS, 6, -6, 10);
}

void cityAtDawn(Canvas& c) {
    // The scene is painted from back to front. The sky ends at 140, below the crest of the hills
    // near 132, so no gap opens between them.
    c.box(0, 0, 200, 140)
        .fade(0, 10, 0, 130, {{0, rgb(0x191448)}, {.45, rgb(0x2C48AC)}, {.75, rgb(0x30B4F0)}, {1, DAWN}});
    // Only the first entry names its type; the bare braces after it take theirs from it.
    for (auto [x, y, size] : {Three{128, 26, 6}, {172, 44, 4}, {104, 52, 3}, {150, 62, 3}})
        sparkle(c, x, y, size, CANDLE);
    for (auto [x, size] : {Two{20, .6}, {178, .75}, {110, .5}}) c.at(x, 134, 0, size, [&] { mountain(c); });
    Swell{132, 3, 24, 1}.trace(c, 200, 200).fade(0, 128, 0, 195, {{0, rgb(0x74B874)}, {1, rgb(0x164C48)}});
    for (double x : {16, 28, 180}) fir(c, x, 150, 32, rgb(0x1A5458));
    // The wide pink haze lies under the narrower yellow one, and both share the sun's centre.
    haze(c, 58, 56, 74, 74, rgb(0xFF98A8), .6);
    haze(c, 58, 56, 52, 52, rgb(0xFFDC8C), 1);
    sun(c, 58, 56, .33);
    c.at(150, 170, 0, .72, [&] { tower(c); });
    c.at(42, 168, 0, .42, [&] { cog(c, BRASS, 0, 0, 44, 12, 5); });
    c.at(86, 172, 0, .68, [&] { cottage(c); });
}
