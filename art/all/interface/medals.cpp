// The medals of the achievements, in the order of their table: copper for a first step, steel for the next, brass for
// mastery.
#include "kits.h"
#include "symbols.h"

namespace {
using Motif = std::function<void(Canvas&)>;

Motif kit(int number) {
    // The number is captured by value: the closure is kept in `MEDALS` and runs long after this
    // call has returned.
    return [number](Canvas& c) { paintKit(c, number); };
}

// A fully explored world
Motif explored(int number) {
    return [number](Canvas& c) {
        paintKit(c, number);
        // The seal goes over the lower right of the icon, so it must be painted after it, and the
        // check mark after the seal.
        c.disc(22, 24, 14).cast(2).solid(VERDIGRIS, STOUT);
        paint(c, check, 22, 24, .5);
    };
}

Motif riches(int number) {
    return [number](Canvas& c) {
        paintKit(c, number);
        // The coins overlap, their centres being about 16.6 apart with radii of 11 and 13. The
        // later one, the larger, lies on top.
        for (const Circle& one : {Circle{10, 28, 11}, {25, 21, 13}}) money(c, one.x, one.y, one.radius);
    };
}

// Wraps another motif: the thing moves up and left to make room, and the finger is laid over its
// lower right. A plain function such as `oneCog` converts to `Motif` on the way in, and the
// closure keeps its own copy.
Motif touched(Motif thing) {
    return [thing](Canvas& c) {
        c.at(-4, -6, [&] { thing(c); });
        c.at(17, 17, -.5, 1, [&] { paint(c, finger, 0, 0, .95); });
    };
}

void heap(Canvas& c) {
    // The order of the list is the order of painting, from the top of the heap down, so that lower
    // coins lie in front of higher ones.
    for (const Circle& one :
         {Circle{0, -16, 15}, {-12, -1, 15}, {12, -1, 15}, {-21, 15, 15}, {21, 15, 15}, {0, 17, 15}})
        money(c, one.x, one.y, one.radius);
}
void twoCogs(Canvas& c) {
    cog(c, BRASS, -10, 8, 22, 12, 5);
    cog(c, COPPER, 19, -15, 15, 8, 0, .1);
}
void threeCogs(Canvas& c) {
    // The brass cog stands as far from each of the others as their radii add up to: about 33 = 19
    // + 14 from the copper one, 34 = 19 + 15 from the steel one. Those two are about 35 apart,
    // more than their 29, and do not touch. `twoCogs` keeps the same rule with 37 = 22 + 15.
    cog(c, BRASS, -14, 12, 19, 10, 4);
    cog(c, COPPER, 19, 10, 14, 8, 0, .3);
    cog(c, STEEL, 0, -19, 15, 8, 0, .2);
}
void oneCog(Canvas& c) { cog(c, BRASS, 0, 0, 25, 12, 5); }
void oneCoin(Canvas& c) { money(c, 0, 0, 24); }
void oneBalloon(Canvas& c) { balloon(c, 0, 0, 1.05, PARCHMENT); }
void oneBubble(Canvas& c) { bubble(c, 0, 0, 23); }

void ripples(Canvas& c) {
    for (double radius : {12.0, 22.0, 32.0})
        c.arc(-3, -4, radius, .85 * pi, 2.05 * pi).stroke(4, FLAME, 1.3 - radius / 40, ROUND);
    paint(c, finger, 0, 14, 1.15);
}

void gremlin(Canvas& c) {
    // Used first to fill the mouth, then to clip the teeth. They start at y = 8, above the lip, so
    // without the clip they would stick out of the mouth.
    const auto grin = [&]() -> Canvas& {
        return c.from(-18, 12).curve(-8, 17, 8, 17, 19, 10).curve(15, 29, -12, 30, -18, 12).close();
    };
    bothSides(c, [&] { leaf(c, 17, 6, -.62, 30, 14).solid(GREMLIN, SMALL); });
    c.oval(0, 3, 27, 26).solid(GREMLIN, SMALL);
    bothSides(c, [&] {
        bezel(c, COPPER, 11, -4, 11, 3);
        c.disc(11, -4, 7.5).inside([&] {
            litPane(c.disc(11, -4, 8), 11, -4, 8);
            c.disc(9, -2, 3.2).fill(INK);
            c.poly({{0, -4}, {22, -11}, {22, -16}, {0, -16}}).fill(GREMLIN.shade, SEAM);
        });
    });
    c.oval(0, 8, 5, 4).ball(GREMLIN, SEAM);
    grin().fill(INK, 1);
    grin().inside([&] {
        for (double x : {-14., -5., 4., 12.}) c.poly({{x, 8}, {x + 7, 8}, {x + 3, 21}}).fill(ENAMEL.light);
    });
}

void volcano(Canvas& c) {
    // The crater is painted first, so that the jagged rim of the cone covers its front.
    c.oval(0, -9, 12, 4).fill(CORAL.deep, 2);
    c.poly({{-37, 28, 4},
            {-30, 14, 5},
            {-22, 8, 4},
            {-13, -13, 2},
            {-6, -7, 2},
            {1, -10, 2},
            {6, -6, 2},
            {13, -13, 2},
            {20, 6, 4},
            {29, 13, 5},
            {37, 28, 4}})
        .solid(CORAL, {.contrast = 1.4});
    for (const Way& crack : {Way{{-7, -6}, {-10, 4}, {-8, 9}, {-15, 19}}, {{5, -5}, {7, 5}, {13, 10}, {13, 18}}}) {
        c.from(crack[0].x, crack[0].y);
        for (const Corner& bend : crack) c.to(bend.x, bend.y);
        c.stroke(3, FOAM, 1, ROUND);
    }
    for (const Circle& one : {Circle{-4, -21, 5}, {7, -30, 7}}) bubble(c, one.x, one.y, one.radius);
}

// A row's position is the frame of its medal, so a row put in between shifts all that follow. The
// metal is held by reference and must live as long as the table.
const struct {
    const Material& metal;
    Motif motif;
} MEDALS[] = {
    // clang-format off
    {COPPER, kit(75)}, {STEEL, kit(74)}, {BRASS, heap}, {COPPER, twoCogs}, {BRASS, threeCogs}, {STEEL, kit(73)},
    // By hand
    {COPPER, touched(oneCog)}, {BRASS, touched(oneCog)}, {COPPER, touched(oneCoin)}, {BRASS, touched(oneCoin)},
    {COPPER, touched(oneBalloon)}, {BRASS, touched(oneBalloon)}, {COPPER, gremlin}, {BRASS, gremlin}, {BRASS, ripples},
    // The workshop, and its earliest edition
    {STEEL, kit(83)}, {STEEL, kit(85)}, {STEEL, kit(84)}, {STEEL, kit(88)}, {BRASS, explored(75)},
    {STEEL, riches(160)}, {BRASS, explored(161)},
    // The city and the islands
    {STEEL, riches(98)}, {COPPER, kit(104)}, {BRASS, kit(106)}, {BRASS, explored(97)},
    {STEEL, kit(125)}, {COPPER, kit(116)}, {BRASS, kit(121)}, {BRASS, explored(115)},
    // The assembly line
    {COPPER, kit(0)}, {STEEL, riches(1)}, {BRASS, heap}, {COPPER, kit(52)}, {BRASS, kit(54)}, {BRASS, explored(35)},
    // The sea
    {STEEL, kit(33)}, {COPPER, touched(oneBubble)}, {BRASS, touched(oneBubble)}, {COPPER, volcano}, {BRASS, volcano},
    {BRASS, explored(14)},
    // clang-format on
};
}  // namespace

SERIES("wadd_AchSymbols1004new", std::size(MEDALS), 108, 108) {
    // No check is needed, as the series has exactly as many frames as the table has rows.
    const auto& medal = MEDALS[frame];
    cogPath(c, 54, 54, 48, 28).solid(medal.metal);
    c.disc(54, 54, 39).fill(INK, SEAM);
    c.disc(54, 54, 39).fade({46, 42, 0}, {54, 54, 39}, {{0, GLASS.light}, {.6, GLASS.body}, {1, GLASS.shade}});
    c.at(54, 53, 0, .88, [&] { medal.motif(c); });
}

// Behind the chosen medal
PICTURE("wadd_achHalo4new0000", 140, 140) {
    // The stops are parts of the radius of 70: full brightness up to 49, flame at 56, and nothing
    // left at 70, so the glow ends without a rim at the picture's edge.
    c.disc(70, 70, 70).fade({70, 70, 0}, {70, 70, 70}, {{.7, BRIGHT}, {.8, FLAME, .6}, {1, EMBER, 0}});
}
