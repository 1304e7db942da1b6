/*
 * Builds props of wood, hemp and metal from a few small painters: peg, timber, lashing and rope
 * serve again in the wheels, the mine, the mallet, the balloon and the cask. Everything is painted
 * at once on the canvas that is passed in, so the order of the calls decides what covers what.
 * Where a body also has to clip its decoration, its outline is kept in a lambda or a Way and laid
 * again. No state outlives a call, and the Chance in thatch starts from a fixed number.
 */
#include "woodwork.h"

namespace woodwork {
void peg(Canvas& c, double x, double y, double radius) { c.disc(x, y, radius).fill(OAK.body, .8); }

// The board is laid along the x axis and turned about the first point. It begins 3 before that
// point and is 6 longer than the distance, so it juts 3 past both: from (0, 0) to (30, 40) it is
// 56 long.
void timber(Canvas& c, double x1, double y1, double x2, double y2, double width, const Material& m) {
    c.at(x1, y1, std::atan2(y2 - y1, x2 - x1), 1,
         [&] { board(c, -3, -width / 2, std::hypot(x2 - x1, y2 - y1) + 6, width, m); });
}

void lashing(Canvas& c, double x, double y, double turn, double length) {
    c.at(x, y, turn, 1, [&] {
        for (double at : {-5., 0., 5.})
            c.from(-length / 2, at + 1.5).to(length / 2, at - 1.5).tube(HEMP, 4, 1.2, ROUND);
    });
}

void rope(Canvas& c, double length) {
    c.from(0, 0).to(length, 0).tube(HEMP, 6, 1.8);
    // The marks gather in one path for the single stroke below. Stopping at length - 4 keeps them
    // on the rope: a length of 20 gets marks at 3 and 10, one of 7 or less gets none.
    for (double s = 3; s < length - 4; s += 7) c.from(s, 3).to(s + 4, -3);
    c.stroke(1.3, HEMP.deep, .7);
}

void crate(Canvas& c, double x, double y, double width, double height) {
    c.box(x, y, width, height, 3).solid(LIMEWOOD);
    // Seams at each quarter: 15, 30 and 45 for a height of 60. The - 1 keeps out the fourth step,
    // which would fall on the lower edge.
    for (double down = height / 4; down < height - 1; down += height / 4) c.from(x, y + down).to(x + width, y + down);
    c.stroke(1.2, LIMEWOOD.deep, .4);
    for (double down = 6; down < height - 12; down += 22)
        for (double side : {0., 1.}) {
            // Side 0 steps 12 to the right and side 1 steps 12 to the left, so both dovetails
            // point inwards. They widen from 9 at the edge to 13 inside.
            const double edge = x + side * width, in = edge + (1 - 2 * side) * 12;
            c.poly({{edge, y + down + 2}, {in, y + down}, {in, y + down + 13}, {edge, y + down + 11}})
                .fill(OAK.light, .7);
        }
}

void thatch(Canvas& c, double y, double half, double height) {
    // The upper corners are drawn in by 20 on each side, so `half` has to be above 20 or they
    // would cross.
    Way shape{{-half + 20, y - height, 12}, {half - 20, y - height, 12}};
    // Walks the lower edge from right to left, from half to -half in 21 points that lie in turn 2
    // below and 3 above y, for a ragged fringe.
    for (int i = 0; i <= 20; i++) shape.push_back({half - i * half / 10, y + (i % 2 ? -3 : 2), 1});
    c.poly(shape).cast(5).solid(HEMP);
    Chance chance{2};
    for (double t = -.92; t < .95; t += .075)
        c.from(t * (half - 19), y - height + chance(6, 16)).to(t * (half - 3), y - chance(3, 10));
    c.stroke(1.3, HEMP.deep, .42, ROUND);
    c.at(-half + 15, y - height + 10, [&] { rope(c, 2 * half - 30); });
}

// ---- wheels --------------------------------------------------------------------------------------------------------

static void axle(Canvas& c, double half, double size) {
    c.box(-half, -half, 2 * half, 2 * half, half * .3).even(LIMEWOOD, {0, 0, half * 1.6}, 2 * size);
    c.disc(0, 0, half * .4).fill(OAK.body, .8 * size);
}

// `size` thickens the outlines and leaves the shape alone, so `rim` must come already enlarged.
// The arms pass beside the middle: for a rim of 100 they run 26 away from it and are 15 wide,
// which leaves a square of 37 for the axle. The rim is painted after them and covers their ends.
void spokedWheel(Canvas& c, const Material& m, double rim, double size) {
    const double inner = rim * .76, arm = rim * .26, width = rim * .15;
    const Circle all{0, 0, rim * 1.16};
    around(c, 4, 0, [&](int) { c.box(-inner - 2, arm - width / 2, 2 * inner + 4, width).even(m, all, 2 * size); });
    c.disc(0, 0, rim).disc(0, 0, inner).even(m, all, LINE * size);
    around(c, 8, pi / 8, [&](int) {
        c.from(inner, 0).to(rim, 0).stroke(SEAM, m.deep, .8);
        c.arc(0, 0, rim * .83, .2, .55).stroke(1.2, m.deep, .3, ROUND);
        c.arc(0, 0, rim * .93, .3, .62).stroke(1.2, m.deep, .3, ROUND);
        for (double side : {-.1, .1}) peg(c, (inner + rim) / 2, side * rim, rim * .028);
    });
}

void plainWheel(Canvas& c, const Material& m, double rim, double size) {
    c.disc(0, 0, rim).even(m, {0, 0, rim * 1.35}, LINE * size);
    for (double share : {.48, .62, .8}) c.disc(0, 0, rim * share).stroke(1.2 * size, m.deep, .3);
    around(c, 4, 0, [&](int) { c.disc(rim * .7, 0, rim * .067).fill(OAK.body, .8 * size); });
    axle(c, rim * .25, size);
}

void pegs(Canvas& c, double rim, int count) {
    around(c, count, 0, [&](int) { c.box(rim - 4, -3, 11, 6, 2.7).even(LIMEWOOD, {0, 0, rim + 12}, 2); });
}

// Here `size` scales the whole drawing, not just the lines as in the wheels.
void windingKey(Canvas& c, double size) {
    c.at(0, 0, 0, size, [&] {
        bothSides(c, [&] { c.oval(17, 0, 15, 12).disc(20, 0, 5).even(BRASS, {0, 0, 40}, 2); });
        c.disc(0, 0, 7).even(BRASS, {0, 0, 9}, 2);
    });
}

// ---- machines ------------------------------------------------------------------------------------------------------

void basket(Canvas& c) {
    const auto body = [&]() -> Canvas& {
        return c.from(-40, -8).curve(-34, 8, -24, 8, -22, 28).to(22, 28).curve(24, 8, 34, 8, 40, -8).close();
    };
    body().solid(HEMP);
    body().inside([&] {
        // The remainder is 0 or 5, so every other row is shifted by half the step of 10 and the
        // weave alternates.
        for (double y = 0; y < 28; y += 5)
            for (double x = -42 + std::fmod(y, 10); x < 40; x += 10) c.from(x, y).to(x + 5, y + 1);
        c.stroke(1.4, HEMP.deep, .45, ROUND);
    });
    c.oval(0, -8, 40, 8).fill(OAK.deep, 2);
    c.oval(0, -8, 40, 8).tube(HEMP, 5, SEAM);
}

void ore(Canvas& c, double x, double y) {
    // The x offset also serves as the turn, in radians, which varies the one shape without a table
    // of angles; the two lumps at x = 0 stand alike.
    for (const Corner& at : {Corner{0, -20}, {-13, -11}, {13, -12}, {-23, -2}, {0, -4}, {23, -2}})
        c.at(x + at.x, y + at.y, at.x, 1, [&] {
            c.poly({{-11, 0, 2}, {-4, -10, 2}, {10, -6, 2}, {10, 6, 2}, {-3, 10, 2}}).solid(BRASS, FINE);
        });
}

void boulders(Canvas& c) {
    constexpr Material boulder{STEEL.glint, rgb(0xE0D8C8), rgb(0xB4A8A0), rgb(0x786C74), STEEL.deep};
    constexpr Material moss{rgb(0xF8F4A8), rgb(0xB8D858), rgb(0x7CAC3C), rgb(0x487830), rgb(0x36521B)};
    const Way stones[] = {{{-80, -50}, {-68, -134, 22}, {6, -160, 26}, {92, -132, 24}, {104, -40}},
                          {{-138, 30, 6}, {-132, -78, 24}, {-76, -108, 22}, {-26, -70, 12}, {-30, 30}},
                          {{40, 30}, {44, -84, 14}, {108, -100, 22}, {140, -34, 20}, {140, 30, 6}}};
    for (const Way& stone : stones) {
        c.poly(stone).cast(5).solid(boulder, {.contrast = 1.4});
        c.poly(stone).inside([&] {
            // The corners are picked by index: 2 has to be the top of a stone and 3 its right
            // shoulder. Keep that order when a stone is changed.
            const Corner& right = stone[3];
            c.poly({{right.x - 26, right.y - 30},
                    {right.x - 14, right.y + 20},
                    {right.x - 34, 30},
                    {right.x + 40, 30},
                    {right.x + 40, right.y - 30}});
            c.fill(boulder.deep, 0, .24);
            const Corner& top = stone[2];
            united(c, [&] {
                // The square lets the row of moss sag towards its ends, and the odd discs hang 6
                // lower: i = -3 lies 27.4 below the top corner, i = 0 lies 2 above it.
                for (int i = -3; i <= 2; i++) c.disc(top.x + i * 17, top.y - 2 + i * i * 2.6 + (i & 1) * 6, 21);
                c.cast(3).solid(moss, {.edge = 0, .line = 1.2});
            });
        });
    }
    c.from(-110, -30).to(-92, -18).to(-96, 4).from(112, -40).to(98, -22).to(104, -4).stroke(SEAM, boulder.deep, .6);
    // The dark opening comes before its frame: the posts cover its sides, the lintel covers their
    // heads, and the lashings go over the joints.
    c.box(-32, -70, 84, 100).fill(NIGHT.deep);
    timber(c, -36, -72, -42, 26, 15);
    timber(c, 56, -72, 62, 26, 15);
    timber(c, -54, -74, 74, -74, 17);
    for (double x : {-36., 56.}) lashing(c, x, -74, .7, 22);
}

void mallet(Canvas& c) {
    timber(c, 0, -4, 0, -84, 10);
    c.box(-30, -100, 60, 34, 6).barrel(LIMEWOOD);
    // The quarter turn makes the strands run down the head, and their length equals its height of
    // 34.
    for (double x : {-17., 17.}) lashing(c, x, -83, pi / 2, 34);
}

void tub(Canvas& c) {
    c.poly({{-40, -46}, {40, -46}, {32, -12, 4}, {-32, -12, 4}}).solid(LIMEWOOD);
    c.from(-37, -34).to(37, -34).from(-34, -23).to(34, -23).stroke(1.2, LIMEWOOD.deep, .5);
    for (double x : {-31., 31.}) peg(c, x, -40, 2);
}

void wagonWheel(Canvas& c, double x, double y) {
    c.at(x, y, [&] {
        c.disc(0, 0, 11).even(SEASONED, {0, 0, 14}, 2);
        around(c, 3, 0, [&](int) { c.from(0, 0).to(11, 0).stroke(SEAM, OAK.deep, .8); });
        c.disc(0, 0, 3.5).fill(LIMEWOOD.light, 1);
    });
}

void patchedBalloon(Canvas& c) {
    const auto skin = [&]() -> Canvas& {
        return c.from(-11, 52)
            .curve(-20, 30, -54, 18, -54, -18)
            .curve(-54, -84, 54, -84, 54, -18)
            .curve(54, 18, 20, 30, 11, 52)
            .close();
    };
    skin().ball(ENAMEL);
    skin().inside([&] {
        // Each strip lies between the curve for x and the one for x + 32. The seams further down
        // use the same factors, 1.3 and .16, and so fall on the strips' edges; change them
        // together.
        for (double x : {-48., 16.}) {
            c.from(0, -68).curve(x * 1.3, -56, x * 1.3, 6, x * .16, 52).to((x + 32) * .16, 52);
            c.curve((x + 32) * 1.3, 6, (x + 32) * 1.3, -56, 0, -68).solid(COPPER, {.edge = 0, .line = 0});
        }
        for (auto [x, y, turn] : {Three{-20, -28, .3}, {28, 2, -.3}}) {
            const Material& cloth = x < 0 ? VERDIGRIS : HEMP;
            c.at(x, y, turn, 1, [&] {
                c.box(-13, -12, 26, 24, 3).solid(cloth, {.edge = 0, .line = .8});
                // One pair of stitches crosses the lower edge of the patch, and the quarter turns
                // repeat it on the other three.
                around(c, 4, 0, [&](int) { c.from(-5, 9).to(-5, 16).from(5, 9).to(5, 16).stroke(1.3, INK, .8); });
            });
        }
        for (double x : {-48., -16., 16., 48.})
            c.from(0, -68).curve(x * 1.3, -56, x * 1.3, 6, x * .16, 52).stroke(1.4, HEMP.shade, .8);
    });
    lashing(c, 0, 52, 0, 22);
}

void cask(Canvas& c) {
    c.poly({{-36, -44, 6}, {22, -44, 6}, {30, -16, 30}, {22, 12, 4}, {-36, 12, 4}, {-44, -16, 30}}).column(LIMEWOOD);
    for (double x : {-24., -7., 10.}) c.from(x, -44).to(x, 12).stroke(1.2, LIMEWOOD.deep, .5);
    // Both ropes run from -41 to 27, a little past the staves at either side, so they look wound
    // round the cask.
    for (double y : {-32., 0.}) c.at(-41, y, [&] { rope(c, 68); });
}
}  // namespace woodwork
