/*
 * Paints building parts that several pictures share. centred and standing only move the origin and
 * run the caller's paint there; roof, window and masonry paint in the coordinates they find, from
 * back to front, with y growing downwards. An outline needed more than once is built anew by a
 * lambda for each paint or clip. The random tints are seeded from the sizes, so equal calls give
 * equal patterns.
 */
#include "town.h"

void centred(Canvas& c, const Paint& paint) { c.at(c.width() / c.scale() / 2, c.height() / c.scale() / 2, paint); }

void standing(Canvas& c, const Paint& paint, double belowFoot) {
    c.at(c.width() / c.scale() / 2, c.height() / c.scale() - belowFoot, paint);
}

void roof(Canvas& c, double half, double ridge, double height) {
    const auto shape = [&]() -> Canvas& {
        // The slopes sag inwards: a half of 120 and a ridge of 66 put the waist at 90.3.
        const double waist = ridge + (half - ridge) * .45;
        c.from(-half, 0).curve(-waist, -height * .2, -waist, -height * .4, -ridge, -height).to(ridge, -height);
        return c.curve(waist, -height * .4, waist, -height * .2, half, 0).close();
    };
    shape().cast(6).solid(TILE);
    shape().inside([&] {
        Chance chance{unsigned(half)};
        for (int row = 0; row * 14 < height; row++)
            for (double x = -126 - row % 2 * 9; x < half + 9; x += 18) {
                const double y = -11 - row * 14;
                c.box(x - 8, y - 5, 16, 13, 6).fill(chance() < .5 ? TILE.glint : TILE.shade, 0, chance(0, .3));
                c.arc(x, y, 9, 0, pi).stroke(SEAM, TILE.deep, .62);
            }
    });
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
    // Strokes straddle the outline: 4.5 of ink and 3 of oak lie outside, so a rim of 1.5 shows.
    // The pane then covers the inner halves.
    shape().stroke(9, INK);
    shape().stroke(6, OAK.body);
    litPane(shape(), x, y, height * .7);
    c.from(x, y - height / 2).to(x, y + height / 2).from(x - width / 2, y).to(x + width / 2, y).stroke(2.4, OAK.shade);
}

void masonry(Canvas& c, double half, double top, double height) {
    c.box(-half, top, 2 * half, height, 3).solid(STONE);
    Chance chance{unsigned(half + height)};
    c.box(-half, top, 2 * half, height).inside([&] {
        for (double y = top + 2; y < top + height - 4; y += 14)
            for (double x = -half - chance(0, 14), width; x < half; x += width + 3)
                c.box(x, y, width = chance(20, 36), 11, 4).fill(mix(STONE.light, PLASTER.shade, chance()), 0, .75);
    });
}
