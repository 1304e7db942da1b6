// The medals of the achievements, in the order of their table: copper for a first step, steel for the next, brass for
// mastery.
#include "kits.h"
#include "symbols.h"

namespace {
using Motif = std::function<void(Canvas&)>;

Motif kit(int number) {
    return [number](Canvas& c) { paintKit(c, number); };
}

// A world that is known to its last corner
Motif explored(int number) {
    return [number](Canvas& c) {
        paintKit(c, number);
        c.disc(22, 24, 14).cast(2).solid(VERDIGRIS, STOUT);
        paint(c, check, 22, 24, .5);
    };
}

Motif riches(int number) {
    return [number](Canvas& c) {
        paintKit(c, number);
        for (const Circle& one : {Circle{10, 28, 11}, {25, 21, 13}}) money(c, one.x, one.y, one.radius);
    };
}

Motif touched(Motif thing) {
    return [thing](Canvas& c) {
        c.at(-4, -6, [&] { thing(c); });
        c.at(17, 17, -.5, 1, [&] { paint(c, finger, 0, 0, .95); });
    };
}

void heap(Canvas& c) {
    for (const Circle& one :
         {Circle{0, -16, 15}, {-12, -1, 15}, {12, -1, 15}, {-21, 15, 15}, {21, 15, 15}, {0, 17, 15}})
        money(c, one.x, one.y, one.radius);
}
void twoCogs(Canvas& c) {
    cog(c, BRASS, -10, 8, 22, 12, 5);
    cog(c, COPPER, 19, -15, 15, 8, 0, .1);
}
void threeCogs(Canvas& c) {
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
    for (double side : {-1.0, 1.0})
        c.poly({{side * 14, -10, 2}, {side * 35, -26, 2}, {side * 26, 8, 3}}).solid(GREMLIN);
    c.oval(0, 4, 27, 24).solid(GREMLIN);
    for (double side : {-1.0, 1.0}) {
        c.disc(side * 11, 0, 10).solid(COPPER, STOUT);
        c.disc(side * 11, 0, 7).fill(FLAME);
        c.disc(side * 9, 1, 3).fill(INK);
    }
    c.from(-15, 14).curve(-7, 25, 7, 25, 15, 14).curve(7, 18, -7, 18, -15, 14).close().fill(INK);
}

void volcano(Canvas& c) {
    c.poly({{-32, 28, 2}, {-9, -6, 2}, {9, -6, 2}, {32, 28, 2}}).solid(STONE);
    c.oval(0, -6, 9, 3).fill(EMBER, SEAM);
    for (const Circle& one : {Circle{-5, -17, 5}, {7, -27, 7}}) bubble(c, one.x, one.y, one.radius);
}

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
    const auto& medal = MEDALS[frame];
    cogPath(c, 54, 54, 48, 28).solid(medal.metal);
    c.disc(54, 54, 39).fill(INK, SEAM);
    c.disc(54, 54, 39).fade({46, 42, 0}, {54, 54, 39}, {{0, GLASS.light}, {.6, GLASS.body}, {1, GLASS.shade}});
    c.at(54, 53, 0, .88, [&] { medal.motif(c); });
}

// Behind the one that is chosen
PICTURE("wadd_achHalo4new0000", 140, 140) {
    c.disc(70, 70, 70).fade({70, 70, 0}, {70, 70, 70}, {{.7, BRIGHT}, {.8, FLAME, .6}, {1, EMBER, 0}});
}
