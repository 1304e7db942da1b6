/*
 * Paints pieces that several pictures share. casting just lays an outline and hands back the
 * canvas, so its caller chooses the paint, as housing does twice; the others paint at once. The
 * uneven pieces draw on a Chance, so an equal seed repeats them.
 */
#include "mill.h"

void bricks(Canvas& c, double x, double y, double width, double height) {
    Chance chance{unsigned(width + height)};
    c.box(x, y, width, height).inside([&] {
        c.box(x, y, width, height).fill(BRICK.deep);
        for (int row = 0; row * 17 < height; row++)
            for (double left = x - row % 2 * 20; left < x + width; left += 40)
                c.box(left + 1, y + row * 17 + 1, 38, 15, 2).fill(mix(BRICK.shade, BRICK.light, chance(.2, .75)));
    });
}

Canvas& casting(Canvas& c, double x, double y, double width, double height, double cut) {
    const double right = x + width, bottom = y + height;
    return c.poly({{x, y + cut, 3},
                   {x + cut, y, 3},
                   {right - cut, y, 3},
                   {right, y + cut, 3},
                   {right, bottom, 2},
                   {x, bottom, 2}});
}

void housing(Canvas& c, double x, double y, double width, double height, double cut) {
    casting(c, x, y, width, height, cut).solid(COBALT);
    // With an inset of 9, the cut must shrink by 9 * (2 - sqrt 2), about 5, to keep the line
    // equally far from the slanted corners.
    casting(c, x + 9, y + 9, width - 18, height - 18, cut - 5).stroke(2, BRASS.light, .8);
}

void lump(Canvas& c, double x, double y, double radius, Chance& chance, double line) {
    const double turn = chance(0, 1);
    Way outline;
    for (int i = 0; i < 6; i++) {
        const double reach = radius * chance(.8, 1);
        outline.push_back({x + reach * std::cos(turn + i * pi / 3), y + reach * std::sin(turn + i * pi / 3), 2});
    }
    c.poly(outline).solid(COAL, {.edge = std::min(2., radius / 10), .line = line});
    // turn stays below a sixth of a circle, so these three corners lie at the left and the top.
    c.poly({outline[2], outline[3], outline[4], {x - 2, y - 2}}).fill(COAL.glint, 0, .3);
}
