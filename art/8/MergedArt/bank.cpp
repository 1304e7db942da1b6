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

// Coins roll on its brass lip, from the stop at its upper end to the open lower one. It is pale and
// slim, as it crosses the island's wheel.
static void gutter(Canvas& c, const Corner& left, const Corner& right) {
    const double length = std::hypot(right.x - left.x, right.y - left.y);
    c.at(left.x, left.y, std::atan2(right.y - left.y, right.x - left.x), 1, [&] {
        const double stop = left.y < right.y ? 0 : length;
        c.box(0, 0, length, 9, 2).cast(5).solid(LIMEWOOD, FINE);
        c.box(-1, -1, length + 2, 4, 2).barrel(BRASS, SEAM);
        c.box(stop - 2.5, -11, 5, 19, 2).solid(LIMEWOOD, FINE);
        knob(c, BRASS, stop, -11, 3.5, SEAM);
    });
}

// An iron arm from the rock to the gutter above it.
static void bracket(Canvas& c, double x, double y, double toX, double toY) {
    c.from(x, y).to(toX, toY).tube(IRON, 3.5, SEAM, ROUND);
    c.disc(x, y, 4.5).cast(2).solid(IRON, FINE);
}

// Seen from the bank's foot, the picture begins at (-110, 50).
PICTURE("w008_coinChute4new0000", 270, 200) {
    c.at(110, -50, [&] {
        bracket(c, 96, 132, 112, 98);
        bracket(c, 70, 170, 64, 150);
        bracket(c, -73, 163, -40, 177);
        bracket(c, -46, 220, -46, 204);
        bracket(c, -3, 232, -6, 214);
        gutter(c, {63, 135}, {145, 70});
        gutter(c, {-45, 171}, {84, 138});
        gutter(c, {-89, 186}, {4, 210});
    });
}

PICTURE("w008_sideCogwheelBase4new0000", 220, 40) { c.box(3, 5, 214, 30, 4).column(darker(BRASS)); }
PICTURE("w008_sideCogwheelToothTop4new0000", 17, 40) {
    c.box(1.5, 2, 14, 36, 2).solid({BRASS.glint, BRASS.glint, BRASS.light, BRASS.body, BRASS.deep}, FINE);
}
PICTURE("w008_sideCogwheelToothSide4new0000", 8, 36) { c.box(-2, 1.5, 12, 33).fill(BRASS.shade, SEAM); }

PICTURE("w008_islandMoneyChest4new0000", 150, 124) {
    c.at(75, 62, [&] {
        hoard(c, 0, -27, 46);
        c.poly({{-62, -22}, {62, -22}, {54, 40, 12}, {-54, 40, 12}}).solid(OAK);
        for (double y : {0., 20.}) c.from(-58, y).to(58, y).stroke(SEAM, OAK.deep, .6);
        for (double x : {-49., 49.}) c.box(x - 4, -22, 8, 61, 2).column(BRASS, SEAM);
        c.box(-70, -27, 140, 11, 4).barrel(BRASS);
        c.box(-45, -6, 90, 32, 6).cast(2).solid(BRASS, FINE);
        c.box(-42, -3, 84, 26, 4).fill(NIGHT.deep);
    });
}

PICTURE("w008_chainLink4new0000", 16, 24) { c.box(4, 4, 8, 16, 4).tube(STEEL, 3.5, SEAM); }

// The boiler over an engine's axle, which stays still.
PICTURE("w008_centralCogEngine4new0000", 64, 84) {
    c.at(32, 42, [&] {
        c.box(7, -36, 9, 20).column(BRASS, 2);
        collar(c, BRASS, 11.5, -35, 15, 5);
        knob(c, COPPER, 0, 0, 23);
        porthole(c, BRASS, 0, 0, 11);
    });
}
