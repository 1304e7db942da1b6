// The way of the money: the bank on its cogwheel, the chutes, the chest; and the engines that drive it.
#include "islands.h"

// Its door lies 56 above its foot.
PICTURE("w008_bank4new0000", 150, 196) {
    c.at(75, 196, [&] {
        rod(c, BRASS, 0, -140, 0, -188, 3);
        knob(c, BRASS, 0, -189, 3.5, SEAM);
        c.box(-60, -108, 120, 112).column(PARCHMENT);
        bothSides(c, [&] { c.poly({{42, -76, 6}, {54, -76, 6}, {54, -36}, {42, -36}}).fill(GLASS.body, SEAM); });
        c.from(-62, -108).curve(-62, -144, -14, -138, 0, -156).curve(14, -138, 62, -144, 62, -108).close().ball(COPPER);
        c.disc(0, -56, 33).cast(3).fill(NIGHT.deep);
        awning(c, 70, -112, 18, 7);
    });
}

PICTURE("w008_bankPennant4new0000", 56, 26) {
    c.from(2, 5)
        .curve(18, -2, 32, 13, 53, 7)
        .curve(34, 23, 18, 13, 2, 21)
        .close()
        .solid(COPPER, {.edge = 1, .line = SEAM});
}

constexpr double COIN = 24;  // a coin's radius, and a little more

// A wooden trough in which the coins roll, closed at its upper end. Its dark hollow shows over the brass lip.
static void gutter(Canvas& c, const Corner& left, const Corner& right) {
    const double length = std::hypot(right.x - left.x, right.y - left.y);
    c.at(left.x, left.y, std::atan2(right.y - left.y, right.x - left.x), 1, [&] {
        const double stop = left.y < right.y ? 0 : length;
        c.at(0, COIN, [&] {
            c.box(-2, -8, length + 4, 20, 3).cast(6, .7).fill(OAK.deep, LINE);
            c.box(0, -6, length, 4).fade(0, -6, 0, -2, {{0, OAK.light}, {1, OAK.shade}});
            c.box(-2, 0, length + 4, 12, 3).solid(LIMEWOOD, FINE);
            c.from(2, 8).to(length - 2, 8).stroke(SEAM, LIMEWOOD.shade, .6);
            c.box(-3, -2, length + 6, 4, 2).barrel(BRASS, SEAM);
            c.box(stop - 4, -15, 8, 27, 3).solid(LIMEWOOD, FINE);
        });
    });
}

// A cogged belt over two pulleys, which carries the coins up to the last gutter.
static void lift(Canvas& c, const Corner& upper, const Corner& lower) {
    const double length = std::hypot(lower.x - upper.x, lower.y - upper.y);
    c.at(upper.x, upper.y, std::atan2(lower.y - upper.y, lower.x - upper.x), 1, [&] {
        c.at(0, COIN, [&] {
            for (double x = 2; x < length; x += 12) c.box(x, -5, 4, 8, 1).fill(OAK.shade, SEAM);
            c.box(-9, -2, length + 18, 18, 9).cast(6, .7).solid(OAK, FINE);
            c.box(-5, 2, length + 10, 10, 5).solid(LIMEWOOD, FINE);
            for (double x : {0., length}) knob(c, BRASS, x, 7, 7, SEAM);
        });
    });
}

// Bolted to the rock, it holds a gutter from below.
static void bracket(Canvas& c, double x, double y, double toX, double toY) {
    c.from(x, y).to(toX, toY).tube(IRON, 6, SEAM, ROUND);
    c.box(x - 7, y - 8, 14, 20, 3).cast(3).solid(IRON, FINE);
    rivet(c, BRASS, x, y - 2, 2.4);
    rivet(c, BRASS, x, y + 6, 2.4);
}

// Seen from the bank's foot, the picture begins at (-110, 50).
PICTURE("w008_coinChute4new0000", 270, 200) {
    c.at(110, -50, [&] {
        bracket(c, 104, 136, 126, 104);
        gutter(c, {49, 126}, {133, 59});
        bracket(c, 60, 206, 64, 186);
        bracket(c, -76, 166, -54, 156);
        lift(c, {-51, 124}, {80, 158});
        bracket(c, -44, 222, -44, 212);
        bracket(c, -10, 236, -10, 224);
        gutter(c, {-83, 173}, {10, 197});
    });
}

PICTURE("w008_sideCogwheelBase4new0000", 220, 40) { c.box(3, 5, 214, 30, 4).column(darker(BRASS)); }
PICTURE("w008_sideCogwheelToothTop4new0000", 17, 40) {
    c.box(1.5, 2, 14, 36, 2).solid({BRASS.glint, BRASS.glint, BRASS.light, BRASS.body, BRASS.deep}, FINE);
}
PICTURE("w008_sideCogwheelToothSide4new0000", 8, 36) { c.box(-2, 1.5, 12, 33).fill(BRASS.shade, SEAM); }

PICTURE("w008_islandMoneyChest4new0000", 150, 124) {
    c.at(75, 62, [&] {
        c.poly({{-62, -22}, {62, -22}, {54, 40, 12}, {-54, 40, 12}}).solid(OAK);
        for (double y : {0., 20.}) c.from(-58, y).to(58, y).stroke(SEAM, OAK.deep, .6);
        for (double x : {-49., 49.}) c.box(x - 4, -22, 8, 61, 2).column(BRASS, SEAM);
        c.box(-70, -27, 140, 11, 4).barrel(BRASS);
        c.box(-45, -6, 90, 32, 6).cast(2).solid(BRASS, FINE);
        c.box(-42, -3, 84, 26, 4).fill(NIGHT.deep);
    });
}

PICTURE("w008_chestHoard4new0000", 126, 44) {
    c.at(63, 40, [&] { hoard(c, 0, -3, 46); });
}

// The lid stands open behind the coins and shows its hollow side.
PICTURE("w008_islandChestLid4new0000", 126, 60) {
    const auto arch = [&](double inset) -> Canvas& {
        const double left = 3 + inset, right = 123 - inset, top = 1.33 * inset - 9;
        return c.from(left, 64).to(left, 40).curve(left, top, right, top, right, 40).to(right, 64).close();
    };
    arch(0).solid(BRASS);
    arch(6).fill(OAK.shade, SEAM);
    arch(6).inside([&] {
        for (double y : {24., 36.}) c.from(0, y).to(126, y).stroke(SEAM, OAK.deep, .8);
        for (double x : {27., 99.}) c.box(x - 4, 0, 8, 60).column(darker(BRASS), SEAM);
        c.box(0, 0, 126, 60).fade(0, 8, 0, 52, {{0, NIGHT.deep, .7}, {.35, NIGHT.deep, .25}, {1, NIGHT.deep, 1}});
    });
}

PICTURE("w008_chainLink4new0000", 16, 24) { c.box(4, 4, 8, 16, 4).tube(STEEL, 3.5, SEAM); }

// The boiler over an engine's axle. It doesn't turn with the wheel, and shows its fire.
PICTURE("w008_centralCogEngine4new0000", 64, 92) {
    c.at(32, 46, [&] {
        c.poly({{7, -14}, {8, -36}, {17, -36}, {18, -14}}).column(IRON, 2);
        collar(c, COPPER, 12.5, -37, 17, 6);
        rod(c, BRASS, -9, -18, -9, -29, 4);
        knob(c, BRASS, -9, -30, 4, SEAM);
        bothSides(c, [&] { c.poly({{8, 18}, {16, 16}, {21, 32, 2}, {10, 32, 2}}).solid(IRON, SMALL); });
        c.disc(0, 0, 25).solid(COPPER, {.contrast = 1.4});
        around(c, 8, pi / 8, [&](int) { rivet(c, BRASS, 0, -20.5, 1.8); });
        bezel(c, BRASS, 0, 0, 16, 4);
        c.disc(0, 0, 11.5).inside([&] {
            litPane(c.disc(0, 0, 12), 0, 3, 13);
            for (double x : {-5., 0., 5.}) c.from(x, -13).to(x, 13).stroke(2, NIGHT.deep);
        });
    });
}
