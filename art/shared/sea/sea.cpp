/*
 * Paints an undersea scene from a few reusable pieces: bubbles, porous rock, riveted hulls, shells
 * and slits. The captain's base and the volcano put these together from back to front, and later
 * parts hide the raw ends of earlier ones, so the order of the calls matters. The volcano's light
 * is drawn by a function of its own that repeats the outline of the crater; the two need the same
 * origin and must be changed together.
 */
#include "sea.h"

#include <algorithm>

void bubble(Canvas& c, double x, double y, double radius, Color gas) {
    // The gas is thin in the middle and dense at the rim. The clear spot sits a fifth of the
    // radius up and to the left.
    c.disc(x, y, radius)
        .fade({x - radius * .2, y - radius * .2, 0}, {x, y, radius}, {{0, gas, .12}, {.65, gas, .34}, {1, gas, .9}});
    // The rim thins with small bubbles: radius 4 gets a line of 1, and from radius 8 on it stays
    // at 2.
    c.disc(x, y, radius).stroke(std::min(2., radius / 4), WHITE, .85);
    gloss(c, x, y, radius, .9);
}

void reefRock(Canvas& c, const Material& m, const Way& shape, int pores) {
    // Yields whole corners, the outermost ones, hence the .x and .y below. The shape must not be
    // empty.
    const auto [left, right] = std::ranges::minmax(shape, {}, &Corner::x);
    const auto [top, bottom] = std::ranges::minmax(shape, {}, &Corner::y);
    c.poly(shape).cast(5).solid(m, {.contrast = 1.5});
    c.poly(shape).inside([&, area = std::array{left.x, right.x, top.y, bottom.y}] {
        // The number of pores is also the seed, so another number scatters them anew. They are
        // spread over the rock's bounding box, and the clip cuts off what falls outside the shape.
        Chance chance{unsigned(pores)};
        for (int i = 0; i < pores; i++) {
            const double x = chance(area[0], area[1]), y = chance(area[2], area[3]), r = chance(2.5, 6);
            // The light oval goes first, a little lower and to the right, so that only a bright
            // lower lip shows beside the dark pore.
            c.oval(x + 1, y + 1.4, r, r * .8).fill(m.glint, 0, .5);
            c.oval(x, y, r, r * .8).fill(m.shade);
        }
    });
}

void contactShadow(Canvas& c, double x, double y, double halfWidth) { haze(c, x, y, halfWidth, 20, ABYSS, .8); }

void hull(Canvas& c, double x, double y, double width, double height, const Material& m) {
    c.box(x, y, width, height, height / 2).cast(5).barrel(m);
    // Darkens just the two ends, the left tenth and the right fifth, and leaves the barrel between
    // them as it is.
    c.box(x, y, width, height, height / 2)
        .fade(x, 0, x + width, 0, {{0, m.shade, .5}, {.1, m.shade, 0}, {.8, m.deep, 0}, {1, m.deep, .7}});
}

void hullHoop(Canvas& c, double x, double y, double height) {
    flange(c, COPPER, x, y, 13, height);
    // One rivet for each 25 of height, but at least two: a hoop of 105 gets four.
    rivets(c, BRASS, x, y - height * .34, x, y + height * .34, std::max(2, int(height / 25)), 2.6);
}

void scallop(Canvas& c, const Material& m, double halfWidth, double height, const Finish& finish) {
    const double rib = halfWidth * .176;
    // From the outside inwards, so that the middle rib lies on top of its neighbours.
    for (int i : {-3, 3, -2, 2, -1, 1, 0}) {
        const double a = i * .44, x = halfWidth * std::sin(a), y = height * std::cos(a);
        // The offset across the rib. A negative height makes the shell open upwards, and copysign
        // then turns the sign of ny so that the offset still lies across: with rib 10 and angle
        // .44 it is (9.0, 4.3) instead of (9.0, -4.3).
        const double nx = rib * std::cos(a), ny = std::copysign(rib, -height) * std::sin(a);
        c.from(0, 0).to(x * .88 - nx, y * .88 - ny);
        // The control points at 1.08 round the tip, which reaches about .25 * .88 + .75 * 1.08 =
        // 1.03 of the given size.
        c.curve(x * 1.08 - nx, y * 1.08 - ny, x * 1.08 + nx, y * 1.08 + ny, x * .88 + nx, y * .88 + ny);
        c.close().solid(m, finish);
    }
}

void slit(Canvas& c, double x, double y, double width, double height) {
    // The corners follow the height, so a low slit stays in proportion: a height of 9 gives 7.5
    // for the frame and 2.25 for the opening.
    const double round = std::min(9., height / 2);
    c.box(x - width / 2 - 4, y - height / 2 - 3.5, width + 8, height + 7, round + 3).cast(2).solid(BRASS, FINE);
    c.box(x - width / 2, y - height / 2, width, height, std::min(round, height / 4)).fill(ABYSS);
}

void captainsBase(Canvas& c) {
    c.from(-50, -50).curve(-54, -22, -80, -22, -92, -3).to(92, -3).curve(80, -22, 54, -22, 50, -50);
    c.close().column(COPPER);
    c.box(-97, -8, 194, 11, 5).barrel(BRASS);
    pipe(c, COPPER, {{-96, -130}, {-96, -196, 16}, {-124, -196}}, 13);
    flange(c, BRASS, -126, -196, 9, 22);
    // Comes after the foot and the pipe, whose ends at -50 and -130 lie inside it and disappear.
    hull(c, -170, -142, 340, 100);
    // The hoops stand 80 apart on the hull's middle line at -92, and the portholes sit halfway
    // between them.
    for (double x : {-120., -40., 40., 120.}) hullHoop(c, x, -92, 105);
    for (double x : {-80., 0., 80.}) {
        porthole(c, COPPER, x, -92, 28);
        c.glow(x, -92, 46, FLAME, .3);
    }
    porthole(c, COPPER, 155, -77, 24);
    slit(c, 0, -23, 80, 9);
}

void dome(Canvas& c) {
    c.arc(0, 0, 58, pi, 2 * pi).close().ball(PEARL);
    // Each seam starts at its foot and bends to the top at (0, -58), where all four meet.
    for (double x : {-44., -20., 20., 44.})
        c.from(x, 0).curve(x, -30, x * .6, -50, 0, -58).stroke(SEAM, PEARL.deep, .5);
    porthole(c, BRASS, 0, -25, 21);
    knob(c, BRASS, 0, -62, 7, 2);
    c.box(-64, -4, 128, 12, 5).barrel(COPPER);
}

void volcano(Canvas& c) {
    contactShadow(c, 0, 9, 200);
    reefRock(c, FAR_CORAL,
             {{-160, 0}, {-146, -52, 14}, {-136, -70, 10}, {-132, -132, 14}, {-72, -136, 14}, {-40, -80}, {-40, 0}},
             14);
    reefRock(c, FAR_CORAL,
             {{40, 0}, {40, -80}, {72, -136, 14}, {132, -132, 14}, {134, -92, 10}, {146, -66, 14}, {160, 0}}, 15);
    // The far side of the crater. The cone is painted over it, and its jagged lip hides the lower
    // part.
    c.oval(0, -146, 44, 13).fill(CORAL.shade, LINE);
    // clang-format off
    reefRock(c, CORAL, {{-138, 6, 4}, {-104, -36, 14}, {-80, -56, 10}, {-62, -98, 10}, {-52, -110, 6}, {-45, -148, 3},
                        {-28, -137, 4}, {-16, -141, 3}, {-4, -130, 4}, {14, -140, 3}, {28, -136, 4}, {45, -148, 3},
                        {56, -100, 8}, {70, -86, 8}, {84, -52, 10}, {108, -34, 12}, {140, 6, 4}}, 40);
    // The shaded right flank. Its outer points follow the cone's outline slightly inside, so they
    // have to move with it.
    c.poly({{28, -134}, {44, -143}, {54, -99}, {69, -85}, {83, -51}, {107, -33}, {134, 4}, {66, 4}, {44, -50}, {40, -90}})
        .fill(CORAL.deep, 0, .3);
    // clang-format on
    reefRock(c, CORAL, {{-164, 10, 6}, {-152, -28, 16}, {-120, -32, 16}, {-96, 12, 8}}, 6);
    reefRock(c, CORAL, {{102, 12, 8}, {122, -24, 14}, {152, -22, 14}, {164, 10, 6}}, 5);
    for (auto [x, y, radius] : {Three{-76, 6, 11}, {-57, 11, 7}, {76, 8, 9}}) knob(c, PEARL, x, y, radius, SEAM);
    slit(c, 0, -12, 48, 8);
}

void volcanoLight(Canvas& c, Color light) {
    c.from(-38, -147).curve(-26, -158, 26, -158, 38, -147);
    // Follows the points of the crater's lip 3 higher, which keeps the light clear of the rock.
    c.to(27, -139).to(14, -143).to(-4, -133).to(-16, -144).to(-28, -140).close().fill(light);
    // Each crack is drawn twice, first broad and faint, then narrow and bright. Its pieces get
    // thinner on the way down: with six points the last of five has a third of the width, 6.5
    // becoming about 2.2.
    for (const Way& crack : {Way{{-27, -136}, {-34, -112}, {-30, -100}, {-48, -70}, {-46, -56}, {-56, -42}},
                             {{-4, -130}, {-1, -116}, {-7, -100}},
                             {{27, -135}, {30, -110}, {42, -92}, {42, -72}, {58, -46}}})
        for (auto [width, alpha] : {Two{12, .35}, {6.5, 1}})
            for (size_t i = 0; i + 1 < crack.size(); i++)
                c.from(crack[i].x, crack[i].y)
                    .to(crack[i + 1].x, crack[i + 1].y)
                    .stroke(width * (1 - double(i) / double(crack.size())), light, alpha, ROUND);
}
