/*
 * Builds brickwork, iron castings, coal and two buildings out of simple shapes. The buildings put
 * down an inked outline first, clip the bricks to the same shape, and set glass and metal on top.
 * Chance varies the tones of bricks and the corners of coal.
 */
#include "mill.h"

void bricks(Canvas& c, double x, double y, double width, double height) {
    // Seeded by the size, so a wall of the same size gets the same pattern each time it is drawn.
    Chance chance{unsigned(width + height)};
    c.box(x, y, width, height).inside([&] {
        c.box(x, y, width, height).fill(BRICK.deep);
        // Odd rows start 20 further left, half a brick, which staggers the joints. Bricks that
        // overhang the wall are cut off by the clip.
        for (int row = 0; row * 17 < height; row++)
            for (double left = x - row % 2 * 20; left < x + width; left += 40)
                c.box(left + 1, y + row * 17 + 1, 38, 15, 2).fill(mix(BRICK.shade, BRICK.light, chance(.2, .75)));
    });
}

Canvas& casting(Canvas& c, double x, double y, double width, double height, double cut) {
    const double right = x + width, bottom = y + height;
    // Only the path is laid; the caller fills or strokes it.
    return c.poly({{x, y + cut, 3},
                   {x + cut, y, 3},
                   {right - cut, y, 3},
                   {right, y + cut, 3},
                   {right, bottom, 2},
                   {x, bottom, 2}});
}

void housing(Canvas& c, double x, double y, double width, double height, double cut) {
    casting(c, x, y, width, height, cut).solid(COBALT);
    // Taking 5 off the cut keeps the lining about as far from the slanted corners as from the
    // sides: there the distance is (18 - 5) / √2, or 9.2, against 9. The cut must be greater than
    // 5.
    casting(c, x + 9, y + 9, width - 18, height - 18, cut - 5).stroke(2, BRASS.light, .8);
}

void lump(Canvas& c, double x, double y, double radius, Chance& chance, double line) {
    const double turn = chance(0, 1);
    Way outline;
    for (int i = 0; i < 6; i++) {
        // The corners stand 60 degrees apart, each at 80 to 100 percent of the radius. The draws
        // move the caller's Chance on, so the order of the lumps affects their shapes.
        const double reach = radius * chance(.8, 1);
        outline.push_back({x + reach * std::cos(turn + i * pi / 3), y + reach * std::sin(turn + i * pi / 3), 2});
    }
    c.poly(outline).solid(COAL, {.edge = std::min(2., radius / 10), .line = line});
    c.poly({outline[2], outline[3], outline[4], {x - 2, y - 2}}).fill(COAL.glint, 0, .3);
}

void roofTooth(Canvas& c) {
    const Way tooth{{0, 0}, {30, -70, 2}, {140, 0}};
    c.poly(tooth).fill(INK, LINE);
    c.poly(tooth).inside([&] { bricks(c, 0, -74, 140, 76); });
    litPane(c.poly({{0, -2}, {28, -66}, {44, -58}, {24, -2}}), 24, -28, 60);
    c.from(44, -58).to(24, -2).from(10, -24).to(32, -24).from(19, -44).to(39, -44).stroke(2.4, INK);
    c.from(24, -74).to(138, -2).tube(IRON, 8, 2, ROUND);
}

void chimney(Canvas& c) {
    const Way shape{{-104, 0}, {-76, -420}, {76, -420}, {104, 0}};
    c.poly(shape).fill(INK, LINE);
    c.poly(shape).inside([&] {
        bricks(c, -104, -420, 208, 420);
        c.box(-104, -420, 208, 420)
            .fade(-100, 0, 100, 0, {{0, FLAME, .8}, {.34, EMBER, .1}, {.55, BRICK.deep, .2}, {1, BRICK.deep, .8}});
    });
    // The stack narrows from 208 to 152 over 420, which is .133 for each unit of height. The
    // collars thus stay 6 wider than the wall: at -240 it is 182 against 176.
    for (double y : {-8., -110., -240.}) collar(c, IRON, 0, y, 214 + y * .133, 12);
    porthole(c, IRON, 0, -322, 40);
    c.from(-16, -308).to(0, -322).to(0, -346).stroke(4, INK, 1, ROUND);
    bothSides(c, [&] { c.from(80, -350).to(160, -446).from(78, -420).to(120, -398).tube(IRON, 8, 2, ROUND); });
    c.box(-86, -446, 172, 30).column(IRON);
    // The posts are only laid here; they are painted together with the rail as one tube.
    for (double x = -168; x < 170; x += 42) c.from(x, -465).to(x, -500);
    c.from(-172, -500).to(172, -500).tube(IRON, 4, SEAM, ROUND);
    c.box(-178, -465, 356, 22, 2).solid(IRON);
    rivets(c, IRON, -160, -454, 160, -454, 8, 3.4);
}
