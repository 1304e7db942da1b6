/*
 * Paints the sea props that several pictures share: bubbles, rocks, shadows, hulls, shells and
 * slits. Each function works straight on the canvas it is given and keeps no state between calls,
 * so what is called later lies on top. A hull therefore comes before its hoops.
 */
#include "sea.h"

#include <algorithm>

void bubble(Canvas& c, double x, double y, double radius, Color gas) {
    c.disc(x, y, radius)
        .fade({x - radius * .2, y - radius * .2, 0}, {x, y, radius}, {{0, gas, .12}, {.65, gas, .34}, {1, gas, .9}});
    c.disc(x, y, radius).stroke(std::min(2., radius / 4), WHITE, .85);
    gloss(c, x, y, radius, .9);
}

void reefRock(Canvas& c, const Material& m, const Way& shape, int pores) {
    // The shape needs at least one corner, since minmax has no result for an empty range.
    const auto [left, right] = std::ranges::minmax(shape, {}, &Corner::x);
    const auto [top, bottom] = std::ranges::minmax(shape, {}, &Corner::y);
    c.poly(shape).cast(5).solid(m, {.contrast = 1.5});
    c.poly(shape).inside([&, area = std::array{left.x, right.x, top.y, bottom.y}] {
        // Pores are scattered over the bounding box, and the clip drops what falls outside the
        // rock. The count is also the seed, so changing it moves the pores too.
        Chance chance{unsigned(pores)};
        for (int i = 0; i < pores; i++) {
            const double x = chance(area[0], area[1]), y = chance(area[2], area[3]), r = chance(2.5, 6);
            c.oval(x + 1, y + 1.4, r, r * .8).fill(m.glint, 0, .5);
            c.oval(x, y, r, r * .8).fill(m.shade);
        }
    });
}

void contactShadow(Canvas& c, double x, double y, double halfWidth) { haze(c, x, y, halfWidth, 20, ABYSS, .8); }

void hull(Canvas& c, double x, double y, double width, double height, const Material& m) {
    c.box(x, y, width, height, height / 2).cast(5).barrel(m);
    c.box(x, y, width, height, height / 2)
        .fade(x, 0, x + width, 0, {{0, m.shade, .5}, {.1, m.shade, 0}, {.8, m.deep, 0}, {1, m.deep, .7}});
}

void hullHoop(Canvas& c, double x, double y, double height) {
    flange(c, COPPER, x, y, 13, height);
    // One rivet for every 25 of height, but at least two: 84 gives three, 54 gives two.
    rivets(c, BRASS, x, y - height * .34, x, y + height * .34, std::max(2, int(height / 25)), 2.6);
}

void scallop(Canvas& c, const Material& m, double halfWidth, double height, const Finish& finish) {
    const double rib = halfWidth * .176;
    // The outer ribs come first, so each inner one overlaps its neighbour and the middle one lies
    // on top.
    for (int i : {-3, 3, -2, 2, -1, 1, 0}) {
        const double a = i * .44, x = halfWidth * std::sin(a), y = height * std::cos(a);
        // A negative height opens the fan upwards; copysign then flips ny, so the rib's width
        // stays square to its direction.
        const double nx = rib * std::cos(a), ny = std::copysign(rib, -height) * std::sin(a);
        c.from(0, 0).to(x * .88 - nx, y * .88 - ny);
        c.curve(x * 1.08 - nx, y * 1.08 - ny, x * 1.08 + nx, y * 1.08 + ny, x * .88 + nx, y * .88 + ny);
        c.close().solid(m, finish);
    }
}

void slit(Canvas& c, double x, double y, double width, double height) {
    const double round = std::min(9., height / 2);
    c.box(x - width / 2 - 4, y - height / 2 - 3.5, width + 8, height + 7, round + 3).cast(2).solid(BRASS, FINE);
    c.box(x - width / 2, y - height / 2, width, height, std::min(round, height / 4)).fill(ABYSS);
}
