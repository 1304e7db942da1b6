// What the shop sells, each about the origin and some 64 wide: a machine's one telling part.
#include <algorithm>

#include "paintbox.h"

static void base(Canvas& c, double width = 60) {
    c.box(-width / 2, 24, width, 8, 2).solid(IRON, {.edge = 1.4, .line = 2});
}
static void ratio(Canvas& c, const char* times) {  // of a wheel's radii
    cog(c, BRASS, 0, 0, 28, 16, 5);
    c.disc(0, 0, 14.5).solid(ENAMEL, {.edge = 1.4, .line = 2});
    number(c, times, 0, 0, 16, INK, INK, 0, .2);
}
static void money(Canvas& c, double x, double y, double radius) {
    coin(c, BRASS, x, y, radius);
    c.box(x - radius * .13, y - radius * .4, radius * .26, radius * .8, 1).fill(BRASS.glint);
}
static void glowing(Canvas& c, double x, double y, double radius, Color color) {
    c.glow(x, y, radius * 2, color, .8);
    c.disc(x, y, radius).fade({x - 2, y - 2, 0}, {x, y, radius}, {{0, rgb(0xFFFDF0)}, {1, color}});
}
static void bolt(Canvas& c, double x, double y, double size) {
    c.at(x, y, 0, size, [&] {
        c.poly({{5, -16, 1}, {-11, 3, 1}, {-2, 3}, {-5, 16, 1}, {11, -4, 1}, {2, -4}}).fill(FLAME, 2 / size);
    });
}
static void balloon(Canvas& c, double x, double y, double size, const Material& m) {
    c.at(x, y, 0, size, [&] {
        c.from(-4, 22)
            .curve(-14, 12, -20, 4, -20, -6)
            .curve(-20, -19, -11, -26, 0, -26)
            .curve(11, -26, 20, -19, 20, -6)
            .curve(20, 4, 14, 12, 4, 22)
            .close()
            .solid(m);
        c.oval(0, -4, 8, 20).fill(COPPER.light, 0, .8);
        c.box(-5, 24, 10, 8, 2).solid(OAK, {.edge = 1, .line = 2});
    });
}
static void wallOf(Canvas& c, double x, double y, double width, double height) {
    constexpr Material stone{rgb(0xC8A08A), rgb(0xA07868), rgb(0x7A5854), rgb(0x533C40), NIGHT.deep};
    c.box(x, y, width, height, 1).solid(stone);
}
static void lit(Canvas& c, double x, double y) { c.box(x - 4, y - 5, 8, 11, 3).fill(FLAME, SEAM); }
static void roof(Canvas& c, double y, double width, double height) {
    c.poly({{-width / 2, y, 1}, {0, y - height, 1}, {width / 2, y, 1}}).solid(COPPER);
}

// ---- wheels and engines
static void cog2to1(Canvas& c) { ratio(c, "2"); }
static void cog3to1(Canvas& c) { ratio(c, "3"); }
static void cog1to1(Canvas& c) { ratio(c, "1"); }
static void gearbox(Canvas& c) {
    c.box(-30, -22, 60, 46, 7).solid(IRON);
    cog(c, BRASS, -11, 0, 12, 10, 0);
    cog(c, COPPER, 14, 0, 10, 9, 0);
}
static void springEngine(Canvas& c) {
    cog(c, BRASS, 0, 0, 27, 16, 5);
    c.from(0, 0);
    for (int i = 1; i <= 40; i++) c.to(i * .42 * std::cos(i * .36), i * .42 * std::sin(i * .36));
    c.stroke(3.4, INK);
    knob(c, COPPER, 0, 0, 6);
}
static void windupEngine(Canvas& c) {
    base(c);
    c.box(-26, -6, 40, 30, 6).solid(BRASS);
    c.from(14, 8).to(24, 8).tube(STEEL, 6, 2);
    c.disc(24, -2, 7).tube(COPPER, 5, 2);
    c.disc(24, 18, 7).tube(COPPER, 5, 2);
    cog(c, COPPER, -6, -14, 13, 10, 4);
}
static void steamEngine(Canvas& c) {
    base(c);
    c.box(-28, -10, 36, 32, 8).barrel(COPPER);
    c.box(-22, -30, 10, 22, 2).column(IRON);
    rod(c, STEEL, 8, 6, 24, -2, 6);
    cog(c, BRASS, 19, 3, 13, 10, 4);
}
static void generator(Canvas& c) {
    base(c);
    for (double x : {-18.0, 18.0}) {
        c.box(x - 5, -8, 10, 32, 2).column(COPPER);
        knob(c, BRASS, x, -16, 10);
    }
    bolt(c, 0, -12, .9);
}
static void fieldGenerator(Canvas& c) {
    base(c, 40);
    c.box(-6, -10, 12, 34, 2).column(COPPER);
    for (double y : {2.0, 11.0, 20.0}) c.box(-11, y - 3, 22, 5, 2).column(BRASS, 2);
    knob(c, STEEL, 0, -18, 13);
    bolt(c, -24, -8, .75);
    bolt(c, 24, -8, .75);
}

// ---- coins
static void moneyMachine(Canvas& c) {
    base(c, 64);
    c.poly({{-24, -28, 2}, {4, -28, 2}, {-2, -16}, {-18, -16}}).solid(COPPER);
    c.box(-30, -16, 40, 40, 4).solid(VERDIGRIS);
    cog(c, BRASS, -10, 4, 12, 10, 4);
    c.box(10, 6, 18, 6, 1).solid(IRON, {.line = 2});
    money(c, 22, -6, 11);
}
static void machineWithCoin(Canvas& c) {
    cog(c, IRON, -6, -3, 24, 14, 0);
    money(c, 10, 10, 17);
}
static void tray(Canvas& c) {
    money(c, 0, -16, 14);
    c.poly({{-30, 4, 3}, {-18, 10}, {18, 10}, {30, 4, 3}, {22, 28, 4}, {-22, 28, 4}}).solid(IRON);
    c.box(-12, 14, 24, 5, 2).fill(INK);
}
static void hammer(Canvas& c) {
    base(c);
    rod(c, OAK, 4, -4, 30, -22, 8);
    c.at(-6, 2, -.6, 1, [&] { c.box(-15, -17, 30, 30, 4).solid(IRON); });
    c.box(-24, 17, 30, 8, 2).solid(STEEL, {.edge = 1.4, .line = 2});
}
static void accumulator(Canvas& c) {
    c.box(-18, -20, 36, 50, 6).column(BRASS);
    c.box(-7, -28, 14, 9, 2).column(STEEL);
    bolt(c, 0, 6, 1);
}
static void teleporter(Canvas& c) {
    glowing(c, 0, 0, 20, VERDIGRIS.light);
    c.disc(0, 0, 23).tube(COPPER, 8);
    money(c, 0, 0, 10);
}
static void portal(Canvas& c) {
    c.disc(0, 0, 23).fill(GLASS.deep);
    c.from(0, 0);
    for (int i = 1; i <= 50; i++) c.to(i * .4 * std::cos(i * .28), i * .4 * std::sin(i * .28));
    c.stroke(4, VERDIGRIS.glint, 1, ROUND);
    c.disc(0, 0, 25).tube(BRASS, 8);
}
static void portalAmplifier(Canvas& c) {
    portal(c);
    bolt(c, 17, 16, .9);
}

// ---- steam, balloons and beacons
static void pump(Canvas& c) {
    base(c);
    c.box(-26, 0, 26, 24, 5).barrel(COPPER);
    c.from(-2, 12).to(12, 12).to(12, 0).tube(BRASS, 6, 2);
    balloon(c, 12, -14, .8, PARCHMENT);
}
static void pumpBooster(Canvas& c) {
    balloon(c, -8, 0, 1, PARCHMENT);
    bolt(c, 16, 8, 1.1);
}
static void beacon(Canvas& c) {
    base(c, 44);
    c.poly({{-9, -6}, {9, -6}, {15, 24}, {-15, 24}}).solid(IRON);
    for (double side : {-1.0, 1.0})
        c.poly({{side * 6, -17}, {side * 33, -29}, {side * 33, -3}})
            .fade(side * 6, 0, side * 33, 0, {{0, FLAME, .9}, {1, FLAME, 0}});
    c.box(-10, -27, 20, 21, 4).solid(BRASS);
    c.disc(0, -16.5, 6).fill(rgb(0xFFF6D0), SEAM);
}
static void fueler(Canvas& c) {
    balloon(c, 0, -8, .95, COPPER);
    c.poly({{-16, 22, 2}, {16, 22, 2}, {11, 33, 2}, {-11, 33, 2}}).solid(IRON);
    for (double x : {-8.0, 0.0, 8.0}) knob(c, NIGHT, x, 21, 5, 2);
}
static void booster(Canvas& c) {
    base(c);
    c.box(-24, -12, 48, 36, 6).solid(COPPER);
    c.disc(0, 6, 13).solid(NIGHT, {.line = 2});
    bolt(c, 0, 6, .7);
    c.box(-14, -26, 8, 14, 1).column(BRASS);
    c.box(6, -26, 8, 14, 1).column(BRASS);
}

// ---- below the ground
static void mine(Canvas& c) {
    c.poly({{-32, 28, 2}, {-22, -8, 4}, {-4, -26, 5}, {16, -16, 4}, {32, 28, 2}}).solid(IRON);
    c.box(-15, 0, 30, 28, 14).solid(NIGHT, {.edge = 0, .line = 2});
    c.from(-15, 28).to(-15, 4).to(15, 4).to(15, 28).tube(OAK, 6, 2);
    for (double x : {-5.0, 6.0}) knob(c, BRASS, x, 24, 5.5, 2);
}
static void coalMine(Canvas& c) {
    mine(c);
    for (const Corner& lump : {Corner{-6, 23, 7}, {6, 22, 8}, {0, 15, 6}})
        c.disc(lump.x, lump.y, lump.radius).ball(NIGHT, 2);
}
static void drill(Canvas& c) {
    c.box(-16, -30, 32, 24, 4).solid(IRON);
    c.poly({{-18, -5, 1}, {18, -5, 1}, {0, 33, 1}}).solid(BRASS);
    c.from(-14, 4).to(13, 0).from(-9, 14).to(9, 10).from(-5, 23).to(5, 19).stroke(2.4, BRASS.deep);
}
static void wagonAccelerator(Canvas& c) {
    c.poly({{-28, -8, 2}, {18, -8, 2}, {12, 14, 2}, {-22, 14, 2}}).solid(COPPER);
    for (double x : {-15.0, 5.0}) cog(c, IRON, x, 20, 8, 9, 0);
    for (double y : {-18.0, -4.0, 10.0}) c.from(20, y).to(33, y).stroke(4, FLAME, .9, ROUND);
}
static void sonar(Canvas& c) {
    for (double r : {14.0, 23.0, 32.0}) c.arc(0, -8, r, .22 * pi, .78 * pi).stroke(4, FLAME, 1.1 - r / 40, ROUND);
    c.poly({{-8, -30, 4}, {8, -30, 4}, {16, -4, 2}, {-16, -4, 2}}).solid(BRASS);
    knob(c, COPPER, 0, 0, 5);
}
static void drone(Canvas& c) {
    for (double side : {-1.0, 1.0}) {
        c.oval(side * 21, -16, 12, 4).solid(STEEL, {.edge = 1, .line = 2});
        rod(c, IRON, side * 21, -14, side * 8, 0, 5);
        c.from(side * 10, 12).to(side * 15, 27).tube(IRON, 5, 2, ROUND);
    }
    c.oval(0, 4, 19, 14).ball(BRASS);
    c.disc(0, 4, 7).fill(rgb(0xFFEDB0), 2);
}

// ---- houses
static void house(Canvas& c) {
    wallOf(c, -22, -4, 44, 32);
    roof(c, -2, 56, 26);
    lit(c, -10, 10);
    lit(c, 10, 10);
}
static void storey(Canvas& c) {
    wallOf(c, -26, -16, 52, 34);
    c.box(-30, 18, 60, 8, 2).solid(OAK, {.edge = 1.4});
    c.box(-30, -24, 60, 8, 2).solid(OAK, {.edge = 1.4});
    for (double x : {-15.0, 0.0, 15.0}) lit(c, x, 1);
}
static void tower(Canvas& c) {
    wallOf(c, -13, -10, 26, 40);
    roof(c, -8, 38, 24);
    lit(c, 0, 2);
    lit(c, 0, 19);
}
static void bank(Canvas& c) {
    roof(c, -8, 64, 22);
    c.box(-28, -8, 56, 34, 1).solid(NIGHT, {.edge = 0});
    for (double x : {-21.0, 0.0, 21.0}) c.box(x - 5, -8, 10, 32, 2).column(PARCHMENT, 2);
    c.box(-32, 24, 64, 7, 1).solid(PARCHMENT, {.edge = 1.4});
}
static void windmill(Canvas& c) {
    c.poly({{-11, -10, 2}, {11, -10, 2}, {17, 30, 1}, {-17, 30, 1}}).solid(PARCHMENT);
    for (int i = 0; i < 4; i++)
        c.at(0, -8, .4 + i * pi / 2, 1, [&] { c.box(5, -2, 23, 9, 1).solid(OAK, {.edge = 1, .line = 2}); });
    knob(c, BRASS, 0, -8, 5);
}
static void island(Canvas& c) {
    c.poly({{-30, 2}, {30, 2}, {18, 16, 3}, {5, 32, 3}, {-8, 20, 2}, {-22, 14, 3}}).solid(OAK);
    c.box(-32, -4, 64, 9, 4).solid(VERDIGRIS);
    c.at(0, -14, 0, .5, [&] { house(c); });
}
static void door(Canvas& c) {
    c.box(-20, -30, 40, 60, 5).solid(BRASS);
    c.box(-14, -24, 28, 54, 3).solid(OAK);
    knob(c, BRASS, 8, 5, 4, 2);
}
static void trapdoor(Canvas& c) {
    c.box(-32, -12, 64, 10, 2).solid(IRON);
    c.box(-17, -12, 34, 10).fill(NIGHT.deep);
    c.at(-17, -3, 1.1, 1, [&] { c.box(0, -4, 30, 7, 1).solid(OAK, {.edge = 1.4, .line = 2}); });
    money(c, 8, 14, 12);
}
static void planeFactory(Canvas& c) {
    c.poly({{-31, 4, 4}, {20, -6, 8}, {31, 0, 5}, {20, 10, 8}, {-26, 12, 3}}).solid(COPPER);
    c.poly({{-14, 0, 2}, {6, -2, 2}, {-6, -28, 3}, {-16, -28, 3}}).solid(PARCHMENT);
    c.poly({{-12, 6, 2}, {8, 4, 2}, {-4, 30, 3}, {-14, 30, 3}}).solid(PARCHMENT);
    c.oval(32, 0, 2.5, 15).solid(STEEL, {.edge = 1, .line = 2});
}

// ---- the sea
static void whaleHorn(Canvas& c) {
    base(c, 40);
    c.from(-14, 24).curve(-26, 0, -14, -14, 2, -12).tube(COPPER, 9);
    c.poly({{0, -18, 1}, {26, -32, 3}, {26, 10, 3}, {0, -6, 1}}).solid(BRASS);
}
static void squirrelWheel(Canvas& c) {  // what keeps it running
    base(c);
    wheel(c, BRASS, 0, -2, 27, 0);
    c.disc(0, -2, 18).solid(NIGHT, {.edge = 0, .line = 2});
    c.from(-8, -4).curve(-9, 6, -4, 11, 0, 13).curve(4, 11, 9, 6, 8, -4).close().solid(BRASS, {.edge = 1, .line = 2});
    c.box(-10.5, -10, 21, 8, 4).solid(OAK, {.edge = 1, .line = 2});
    c.box(-1.5, -15, 3, 6, 1).fill(OAK.body, SEAM);
}

static void crate(Canvas& c) {
    c.box(-26, -24, 52, 52, 3).solid(OAK);
    c.from(-20, 22).to(20, -18).stroke(8, OAK.shade);
    c.box(-22.5, -20.5, 45, 45, 1).stroke(6, OAK.light);
    rivets(c, IRON, -22, -20, 22, -20, 2, 2.4);
    rivets(c, IRON, -22, 24, 22, 24, 2, 2.4);
}

// Whatever is not painted yet is a crate. The last frame always is one: it stands for all that has no picture.
struct Kit {
    int frame;
    void (*paint)(Canvas&);
};
constexpr int LAST = 82;
constexpr Kit KITS[] = {
    {0, hammer},          {1, machineWithCoin}, {2, cog2to1},
    {3, cog3to1},         {8, portal},          {9, accumulator},
    {10, drill},          {11, whaleHorn},      {12, squirrelWheel},
    {17, tray},           {18, moneyMachine},   {19, steamEngine},
    {22, tower},          {23, pump},           {24, door},
    {25, trapdoor},       {26, generator},      {28, coalMine},
    {31, drone},          {32, sonar},          {35, cog1to1},
    {36, teleporter},     {37, springEngine},   {38, windupEngine},
    {39, gearbox},        {40, cog3to1},        {41, springEngine},
    {42, booster},        {43, mine},           {44, pumpBooster},
    {45, fieldGenerator}, {46, bank},           {47, portalAmplifier},
    {48, house},          {49, storey},         {50, windmill},
    {51, tower},          {54, island},         {55, wagonAccelerator},
    {56, planeFactory},   {58, beacon},         {66, fueler},
    {72, mine},
};

// The price stands below the machine.
SERIES("w000_newintPurchaseIcons4deepwick", LAST + 1, 76, 76) {
    const auto kit = std::ranges::find(KITS, frame, &Kit::frame);
    c.at(38, 29, 0, .82, [&] { (kit == std::end(KITS) ? crate : kit->paint)(c); });
}
