/*
 * Paints parts of houses, sun, planets, fir and mountain straight onto the canvas that is handed
 * in. The first two functions move the origin and then run the caller's paint, which is how pieces
 * drawn about the origin find their place. Within a piece, later shapes cover earlier ones, so the
 * order of the lines runs from back to front. Nothing is kept between calls: the Chance in roof
 * and masonry starts from the measurements.
 */
#include "town.h"

// Dividing by the scale turns the canvas size into drawing units: 300 wide at scale 2 puts the
// origin at x = 75.
void centred(Canvas& c, const Paint& paint) { c.at(c.width() / c.scale() / 2, c.height() / c.scale() / 2, paint); }

void standing(Canvas& c, const Paint& paint, double belowFoot) {
    c.at(c.width() / c.scale() / 2, c.height() / c.scale() - belowFoot, paint);
}

// The outline is laid twice, for the body and for the clip that trims the tiles. With half 100 and
// ridge 60 the waist lies at 78, nearer the ridge than the eaves, which makes the foot flare.
void roof(Canvas& c, double half, double ridge, double height) {
    const auto shape = [&]() -> Canvas& {
        const double waist = ridge + (half - ridge) * .45;
        c.from(-half, 0).curve(-waist, -height * .2, -waist, -height * .4, -ridge, -height).to(ridge, -height);
        return c.curve(waist, -height * .4, waist, -height * .2, half, 0).close();
    };
    shape().cast(6).solid(TILE);
    shape().inside([&] {
        Chance chance{unsigned(half)};
        for (int row = 0; row * 14 < height; row++)
            for (double x = -126 - row % 2 * 9; x < half + 9; x += 18) {
                // Odd rows start 9 further left, half the step of 18, so the joints are staggered.
                // Each arc reaches y + 9, just where the boxes of the row below begin.
                const double y = -11 - row * 14;
                c.box(x - 8, y - 5, 16, 13, 6).fill(chance() < .5 ? TILE.glint : TILE.shade, 0, chance(0, .3));
                c.arc(x, y, 9, 0, pi).stroke(SEAM, TILE.deep, .62);
            }
    });
    // Painted last and outside the clip, so that it hides the lower edge of the tiles and juts 2
    // past both eaves.
    c.box(-half - 2, -4, 2 * half + 4, 8, 3).solid(OAK, SMALL);
}

void window(Canvas& c, double x, double y, double width, double height) {
    c.glow(x, y, height * 1.1, EMBER, .4);
    const auto shape = [&]() -> Canvas& {
        return c.poly({{x - width / 2, y - height / 2, width},
                       {x + width / 2, y - height / 2, width},
                       {x + width / 2, y + height / 2},
                       {x - width / 2, y + height / 2}});
    };
    shape().stroke(9, INK);
    shape().stroke(6, OAK.body);
    litPane(shape(), x, y, height * .7);
    c.from(x, y - height / 2).to(x, y + height / 2).from(x - width / 2, y).to(x + width / 2, y).stroke(2.4, OAK.shade);
}

void masonry(Canvas& c, double half, double top, double height) {
    c.box(-half, top, 2 * half, height, 3).solid(STONE);
    Chance chance{unsigned(half + height)};
    c.box(-half, top, 2 * half, height).inside([&] {
        // Courses lie 14 apart and stones are 11 high, which leaves joints of 3 both ways. `width`
        // gets its value while the stone is drawn, and the loop's step reads it afterwards.
        for (double y = top + 2; y < top + height - 4; y += 14)
            for (double x = -half - chance(0, 14), width; x < half; x += width + 3)
                c.box(x, y, width = chance(20, 36), 11, 4).fill(mix(STONE.light, PLASTER.shade, chance()), 0, .75);
    });
}

// The twelve tile flames are turned by half a step, so they show between the twelve brass rays
// painted over them. The disc of 71 then hides the inner ends of both, which start at 62.
void sunWheel(Canvas& c) {
    around(c, 12, pi / 12, [&](int) {
        c.from(-13, -62)
            .curve(-20, -80, 2, -84, -3, -103)
            .curve(16, -90, 4, -78, 13, -62)
            .close()
            .even(TILE, {0, 0, 100}, 2);
    });
    around(c, 12, 0, [&](int) {
        c.poly({{-15, -62}, {0, -114, 1}, {15, -62}}).even(BRASS, {0, 0, 110});
        c.from(0, -66).to(0, -104).stroke(SEAM, BRASS.shade, .7);
    });
    c.disc(0, 0, 71).even(BRASS, {0, 0, 71});
    hoop(c, BRASS, 0, 0, 58, 70);
    around(c, 24, 0, [&](int) { c.disc(0, -64, 1.7).fill(BRASS.deep); });
}

void planet(Canvas& c, double radius, const Material& m, bool ringed) {
    if (ringed) {
        // Each strut runs from radius - 1 to radius + 11, so the ball and the ring, both painted
        // later, cover its ends.
        around(c, 4, .4, [&](int) { c.box(-2, -radius - 11, 4, 12).fill(BRASS.body, SEAM); });
        c.disc(0, 0, radius + 15).disc(0, 0, radius + 9).even(BRASS, {0, 0, radius + 15}, 2);
    } else {
        cogPath(c, 0, 0, radius + 8, int(radius * .4) + 3).even(BRASS, {0, 0, radius + 12}, 2);
    }
    c.disc(0, 0, radius).fill(INK, SEAM);
    c.disc(0, 0, radius).fade({0, 0, 0}, {0, 0, radius}, {{0, m.glint}, {.4, m.light}, {.8, m.body}, {1, m.shade}});
    c.disc(0, 0, radius).inside([&] {
        for (double y : {-.55, 0., .5})
            through(c, {{-radius, radius * y},
                        {-radius * .3, radius * y + 4},
                        {radius * .3, radius * y - 1},
                        {radius, radius * y + 3}})
                .stroke(radius * .17, m.shade, .4);
    });
}

void sunFace(Canvas& c) {
    c.disc(0, 0, 57).fill(INK);
    c.disc(0, 0, 55.5).fade({-14, -18, 0}, {0, 0, 56}, {{0, BLAZE}, {.5, CANDLE}, {.86, FLAME}, {1, EMBER}});
    bothSides(c, [&] {
        haze(c, 31, 13, 17, 14, TILE.body, .6);
        c.from(12, -7).curve(17, 1, 29, 1, 34, -7).stroke(3.2, BRASS.deep, 1, ROUND);
        c.from(9, -19).curve(16, -27, 29, -26, 36, -19).stroke(2.4, BRASS.shade, .8, ROUND);
    });
    c.from(3, -12).curve(4, 0, 10, 8, 7, 12).curve(4, 15, -2, 15, -5, 13).stroke(2.4, BRASS.shade, 1, ROUND);
    c.from(-17, 25).curve(-9, 36, 9, 36, 17, 25).stroke(3.2, BRASS.deep, 1, ROUND);
}

// The outline is drawn 100 high and scaled, with (x, y) at the foot. The trunk goes 8 lower: at
// height 50 it ends 4 below y.
void fir(Canvas& c, double x, double y, double height, Color color) {
    c.at(x, y, 0, height / 100, [&] {
        const Way half{{0, -100}, {13, -66}, {7, -68}, {21, -36}, {12, -39}, {29, -4}, {3, -8}, {3, 8}, {0, 8}};
        c.poly(half).fill(color);
        c.mirrored(.5, [&] { c.poly(half).fill(mix(color, rgb(0x74B874), .2)); });
    });
}

void mountain(Canvas& c) {
    c.poly({{-48, 0},
            {-33, -24},
            {-27, -28},
            {-16, -54},
            {-10, -57},
            {-1, -80},
            {7, -66},
            {13, -62},
            {23, -36},
            {30, -31},
            {48, 0}});
    // The slopes become the clip, so the rock, snow and shade inside may be plain shapes that
    // overrun them.
    c.inside([&] {
        c.box(-50, -80, 100, 80).fill(rgb(0xC0A0E8));
        c.poly({{-30, -80},
                {30, -80},
                {22, -42},
                {13, -49},
                {9, -38},
                {2, -48},
                {-5, -36},
                {-9, -47},
                {-17, -37},
                {-24, -44}});
        c.fill(rgb(0xFFE6FF));
        c.poly({{-1, -80}, {1, -63}, {-3, -52}, {5, -38}, {1, -24}, {11, 0}, {50, 0}, {50, -80}})
            .fill(rgb(0x5C48C8), 0, .5);
        c.poly({{-16, -54}, {-15, -36}, {-21, -22}, {-17, 0}, {-9, -22}, {-11, -38}}).fill(rgb(0x5C50C0), 0, .26);
        c.box(-50, -46, 100, 46).fade(0, -46, 0, 0, {{0, rgb(0xA8A0F8), 0}, {1, rgb(0xA8A0F8), .85}});
    });
}
